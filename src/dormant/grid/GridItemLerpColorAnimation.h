#pragma once

#include "dormant/grid/GridCell.h"

namespace View::Grid {

/// A colour that runs over some cells, in rings around the middle one.
class GridItemLerpColorAnimation final {
public:
    struct Config {
        Color color;
        TweenAnimationInfo lerpColorAnimationInfo; // of one ring
        float delayToNextCells = 0;
        BOOST_DESCRIBE_CLASS(Config, (), (color, lerpColorAnimationInfo, delayToNextCells), (), ())
    };

    GridItemLerpColorAnimation(Config config, std::vector<Ref<GridCell>> gridCells);
    ~GridItemLerpColorAnimation() { ForceStop(); }
    GridItemLerpColorAnimation(const GridItemLerpColorAnimation&) = delete;

    /// Starts anew when it runs already. Without cells it is over at once.
    void PlayAnimation(std::function<void()> callback = nullptr);
    /// The cells look as before, and nobody is called back.
    void ForceStop();

    /// The first of those that lie nearest to the mean of all. Null without cells.
    const GridCell* CenterCell() const { return centerCell.Get(); }

private:
    const Config config;
    const std::vector<Ref<GridCell>> gridCells;
    Ref<GridCell> centerCell;
    Ref<Tween> animationSequence;
};

} // namespace View::Grid
