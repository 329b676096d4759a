#pragma once

#include "dormant/grid/GridCellBackgroundConfig.h"
#include "engine/scene/Template.h"
#include "engine/ui/UiInput.h"
#include "ui/animations/BaseAnimation.h"

#include <glm/vec2.hpp>

namespace View::Grid {

/// A number on the background that belongs to it.
class GridNumberCell : public Component {
public:
    Ref<Image> image;
    Ref<Label> numberText; // may be missing

    void SetupNumber(int number, const GridCellBackgroundConfig& config);

private:
    BOOST_DESCRIBE_CLASS(GridNumberCell, (), (image, numberText), (), ())
};

/// The small picture of what a cell brings.
class CellReward final : public Component {
public:
    Ref<Image> rewardImage;

    void SetReward(const Asset<Texture>& sprite) { rewardImage->sprite = sprite; }

private:
    BOOST_DESCRIBE_CLASS(CellReward, (), (rewardImage), (), ())
};

/// A cell of the board. It tells how a finger is dragged that went down on it.
class GridCell final : public GridNumberCell, public PointerHandler {
public:
    Event<GridCell&> OnStartDrag;
    Event<Vec2 /*pixels since the last step*/> OnProcessDrag;
    Event<> OnEndDragEvent;

    // Each may be missing.
    Ref<BaseAnimation> selectedAnimation;
    TemplateAsset rewardPrefab;
    Ref<Image> lerpImage; // white, of the shape of the cell; lies between picture and number
    Ref<Image> touchArea;

    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }
    glm::ivec2 Coordinates() const { return coordinates; }
    void SetCoordinates(glm::ivec2 newCoordinates) { coordinates = newCoordinates; }

    /// Blends the cell towards a colour, by a factor from 0 to 1.
    void SetLerpColor(const Color& color);
    void SetLerpFactor(float factor);
    /// Makes the area that takes touches larger than the cell, or smaller.
    void SetRaycastPaddingScale(float coefficient);

    void PlaySelectAnimation();
    void HideSelectedAnimation(bool isImmediate = false);

    void TrySpawnReward(const Asset<Texture>& rewardSprite);
    void DespawnReward();
    CellReward* SpawnedCellReward() const { return spawnedCellReward.Get(); }
    /// Before it goes back into its pool.
    void Despawn();

    void PointerDown(const PointerEvent&) override { OnStartDrag.Raise(*this); }
    void PointerMove(const PointerEvent& event) override { OnProcessDrag.Raise(event.delta); }
    void PointerUp(const PointerEvent&) override { OnEndDragEvent.Raise(); }

private:
    Ref<CellReward> spawnedCellReward;
    glm::ivec2 coordinates{0};
    BOOST_DESCRIBE_CLASS(GridCell, (GridNumberCell), (selectedAnimation, rewardPrefab, lerpImage, touchArea),
                         (), ())
};

} // namespace View::Grid
