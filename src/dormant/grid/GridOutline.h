#pragma once

#include "dormant/grid/GridCell.h"

namespace View::Grid {

/// What shows around one cell of an outline.
class GridOutlineCell final : public Component {
public:
    Ref<BaseAnimation> showHideAnimation; // may be missing
    float outlineSize = 0;                // how much larger than the cell it is

    void Initialize(Vec2 cellSize);
    void Show();
    void Hide(BaseAnimation::Callback callback);
    /// Nobody is called back any more.
    void Stop();

private:
    BOOST_DESCRIBE_CLASS(GridOutlineCell, (), (showHideAnimation, outlineSize), (), ())
};

/// Marks some cells by pieces that lie behind all of them.
class GridOutline final {
public:
    /// The pieces are put below the parent, before all that is there.
    GridOutline(TemplateAsset outlineCellPrefab, SceneObject& parent, std::vector<Ref<GridCell>> cells)
        : outlineCellPrefab(std::move(outlineCellPrefab)), parent(parent), cells(std::move(cells)) {}
    ~GridOutline() { DestroyOutline(); }
    GridOutline(const GridOutline&) = delete;

    void ShowOutline();
    /// The pieces go when the last of them is hidden; without an animation they stay.
    void HideOutline();
    void DestroyOutline();

private:
    void CreateOutline();

    const TemplateAsset outlineCellPrefab;
    const Ref<SceneObject> parent;
    const std::vector<Ref<GridCell>> cells;
    std::vector<Ref<GridOutlineCell>> outlineCells;
};

} // namespace View::Grid
