/*
 * Spawns a pooled piece for each marked cell and shows, hides and returns these pieces together.
 * They are created on the first showing and used again until DestroyOutline empties the list,
 * after which the next showing creates new ones. Hiding ends in DestroyOutline through the
 * callback of the last piece.
 */
#include "dormant/grid/GridOutline.h"

#include "engine/scene/Pools.h"

COMPONENT(View::Grid::GridOutlineCell)

namespace View::Grid {

void GridOutlineCell::Initialize(Vec2 cellSize) {
    GetObject().Get<RectTransform>()->SetSize(cellSize + Vec2(outlineSize));
}

void GridOutlineCell::Show() {
    if (showHideAnimation) showHideAnimation->Show();
}

void GridOutlineCell::Hide(BaseAnimation::Callback callback) {
    if (showHideAnimation) showHideAnimation->Hide(false, std::move(callback));
}

void GridOutlineCell::Stop() {
    if (showHideAnimation) showHideAnimation->Stop();
}

void GridOutline::ShowOutline() {
    if (outlineCells.empty()) CreateOutline();
    for (const auto& piece : outlineCells)
        if (piece) piece->Show();
}

void GridOutline::CreateOutline() {
    if (!parent) return;
    for (const auto& cell : cells) {
        if (!cell) continue;
        SceneObject& piece = parent->GetWorld()->pools.Spawn(*outlineCellPrefab, parent.Get());
        // Index 0 puts the piece before its siblings, so it is drawn behind them.
        piece.SetSiblingIndex(0);
        piece.Get<GridOutlineCell>()->Initialize(cell->GetRectTransform().GetSize());
        piece.transform.SetPosition(cell->GetTransform().GetPosition());
        outlineCells.emplace_back(piece.Get<GridOutlineCell>());
    }
}

void GridOutline::HideOutline() {
    // Loops over a copy, because the last piece's callback may empty outlineCells while the loop
    // still runs.
    for (const auto& piece : std::vector(outlineCells)) {
        const bool isLast = piece == outlineCells.back();
        if (piece) piece->Hide(isLast ? [this] { DestroyOutline(); } : BaseAnimation::Callback());
    }
}

void GridOutline::DestroyOutline() {
    // The list is emptied first, so a nested call finds nothing to despawn twice.
    for (const auto& piece : std::exchange(outlineCells, {})) {
        if (!piece) continue;
        // Must come before the despawn: a pending hide callback holds this outline and must not
        // fire later.
        piece->Stop();
        piece->GetWorld().pools.Despawn(piece->GetObject());
    }
}

} // namespace View::Grid
