/*
 * Blends a colour into a group of cells as a wave. The constructor picks the middle cell once;
 * each start then sorts the cells into rings by their distance from it and joins one delayed tween
 * for each ring into a sequence. That sequence is kept so that a restart or a stop can kill it.
 */
#include "dormant/grid/GridItemLerpColorAnimation.h"

#include <algorithm>
#include <map>

namespace View::Grid {

GridItemLerpColorAnimation::GridItemLerpColorAnimation(Config config, std::vector<Ref<GridCell>> gridCells)
    : config(std::move(config)), gridCells(std::move(gridCells)) {
    if (this->gridCells.empty()) return;
    Vec2 sum(0);
    for (const auto& cell : this->gridCells) sum += Vec2(cell->Coordinates());
    const Vec2 mean = sum / float(this->gridCells.size());
    // The squared distance gives the same order as the real one, without a root.
    centerCell = *std::ranges::min_element(this->gridCells, {}, [mean](const auto& cell) {
        const Vec2 way = Vec2(cell->Coordinates()) - mean;
        return glm::dot(way, way);
    });
}

void GridItemLerpColorAnimation::PlayAnimation(std::function<void()> callback) {
    if (animationSequence) animationSequence->Kill();
    if (!centerCell) {
        if (callback) callback();
        return;
    }
    // Distance counts steps along x and y, so (2, 1) away is ring 3. The map keeps the rings
    // sorted, which lets the delay grow outwards.
    std::map<int, std::vector<Ref<GridCell>>> rings;
    for (const auto& cell : gridCells) {
        if (!cell) continue;
        const glm::ivec2 way = glm::abs(cell->Coordinates() - centerCell->Coordinates());
        rings[way.x + way.y].push_back(cell);
        cell->SetLerpColor(config.color);
    }
    Tweens& tweens = centerCell->GetWorld().tweens;
    Tween& sequence = tweens.Sequence();
    const TweenAnimationInfo& info = config.lerpColorAnimationInfo;
    float delay = 0;
    for (const auto& [distance, ring] : rings) {
        const auto set = [ring = ring](float factor) {
            for (const auto& cell : ring)
                if (cell) cell->SetLerpFactor(factor);
        };
        sequence.Join(info.Setup(tweens.Add(info.Duration(), set), delay));
        // Grows for each ring that exists, not for each step: with 0.1, rings 0, 1 and 3 start at
        // 0, 0.1 and 0.2.
        delay += config.delayToNextCells;
    }
    if (callback) sequence.OnComplete(std::move(callback));
    animationSequence = sequence;
}

void GridItemLerpColorAnimation::ForceStop() {
    if (animationSequence) animationSequence->Kill();
    for (const auto& cell : gridCells)
        if (cell) cell->SetLerpFactor(0);
}

} // namespace View::Grid
