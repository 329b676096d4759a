#pragma once

#include "app/level/LevelCompassController.h"
#include "engine/ui/Graphic.h"
#include "ui/animations/BaseAnimation.h"
#include "ui/world/UiElementsShower.h"

namespace View {

/// Points at something to cut: an icon over it, or, when it is off the screen, an arrow at the border.
class CompassItemView final : public Component, public IUiToInGameLinkedElement {
public:
    Ref<BaseAnimation> showHideAnimation;
    Vec2 xBordersOffsets{0}, yBordersOffsets{0};
    Ref<RectTransform> rotatedParent; // its arrow points down while it isn't turned
    Ref<Image> iconImage;
    Ref<SceneObject> inScreenView, outScreenView;
    Ref<BaseAnimation> inScreenShowHideAnimation, outScreenShowHideAnimation;

    void Initialize(const Asset<Texture>& icon, const Game::GoalCompassObject& compassObject,
                    int compassObjectSubUnitIndex);
    void Hide(std::function<void()> callback) { showHideAnimation->Hide(false, std::move(callback)); }
    /// For as long as it is shown.
    bool PointsAt(const Game::GoalCompassObject& object, int subUnitIndex) const {
        return compassObject == &object && compassObjectSubUnitIndex == subUnitIndex;
    }

    RectTransform& GetRectTransform() const override { return *GetObject().Get<RectTransform>(); }
    int Priority() const override { return 0; }
    bool ShouldUpdate() const override { return true; }
    bool ShouldShowOnBordersIfOutside() const override { return true; }
    Vec2 XBordersOffsets() const override { return xBordersOffsets; }
    Vec2 YBordersOffsets() const override { return yBordersOffsets; }
    void Updated(Vec2 resultPosition, Vec2 targetPosition) override;

private:
    const Game::GoalCompassObject* compassObject = nullptr;
    int compassObjectSubUnitIndex = 0;
    std::optional<bool> isInScreen; // kept from use to use, as its looks are
    BOOST_DESCRIBE_CLASS(CompassItemView, (),
                         (showHideAnimation, xBordersOffsets, yBordersOffsets, rotatedParent, iconImage,
                          inScreenView, outScreenView, inScreenShowHideAnimation, outScreenShowHideAnimation),
                         (), ())
};

} // namespace View
