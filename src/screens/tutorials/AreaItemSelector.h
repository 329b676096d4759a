#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "ui/animations/BaseAnimation.h"

#include <optional>

namespace View {

/// What was changed on an element that lies above the dark, to put it back. The element itself is neither
/// moved nor switched off: a finger may hold it.
struct OverlayItemInfo {
    Ref<SceneObject> item;
    Ref<Canvas> connectedCanvas;
    bool wasCanvas = false, wasCanvasEnabled = false, hadOwnOrder = false, receivedTouches = false;
    int oldSortingOrder = 0;
};

/// Darkens the screen, but for one element that stays bright and can be touched, or for a hole over an area.
class AreaItemSelector final : public Component, public TouchFilter {
public:
    static constexpr int CANVAS_SORTING_ORDER = 501;
    /// Seconds; a hole over an element takes its size anew that often, its place in every frame.
    static constexpr float DELAY_FOR_FORCE_UPDATE_MASK = 3;

    /// The bright element is gone, hidden or locked: whoever waits for a tap on it waits in vain.
    Event<> OnItemLost;

    Ref<SceneObject> blackout; // everything that is dark
    Ref<BaseAnimation> showHideBlackoutAnimation;
    Ref<Image> simpleBackout; // catches touches while it is dark; below the hole, and larger than the screen
    Ref<Image> blackAllImage; // catches all touches; neither below this object nor below the hole
    Ref<RectTransform> allowRaycastRectTransform;
    Ref<RectTransform> selectRectVisual;
    Ref<Mask> visualOnlyMaskImage; // of the hole, on `selectRectVisual`
    Ref<Image> holeRim;            // a little larger than the hole
    float visualOnlyMaskOffset = 0;
    TweenAnimationInfo showMaskAnimationInfo;

    /// A hole over the masked rectangle, if there is one.
    void ShowBlackout(RectTransform& item, const RectTransform* masked = nullptr,
                      const Asset<Texture>& overrideMaskSprite = {});
    /// A hole over an area around a point on the screen, in pixels. It follows the point that the function
    /// gives.
    void ShowBlackout(Vec3 worldPosition, Vec2 pivot, Vec2 sizeDelta, std::function<Vec3()> updateByPosition,
                      const Asset<Texture>& overrideMaskSprite = {});
    void ResetBlackout();

    /// Only this element can be touched. The caller keeps what undoes it.
    OverlayItemInfo DisableTouchesExcept(RectTransform& touchableRect);
    void ResetTouches(const OverlayItemInfo& overlayed);

    const RectTransform& CurrentSelectVisualRect() const { return *selectRectVisual; }
    /// Null while none is lit.
    RectTransform* CurrentItem() const { return currentSelectedItemRectTransform.Get(); }

    bool Accepts(Vec2 screen) const override;
    void Created() override;
    void LateUpdate(float deltaTime) override;
    void Destroyed() override;

private:
    struct PositionableBlackoutData {
        std::function<Vec3()> updateByPosition;
        Vec2 currentPivot{0}, sizeDelta{0};
    };
    static OverlayItemInfo SetRectOverBlackout(SceneObject& item);
    static void ResetOverlayInfo(const OverlayItemInfo& info);
    void Darken(bool hasHole, const Asset<Texture>& overrideMaskSprite);
    void PutItemBack();
    void FollowArea(float deltaTime);

    float currentUpdateTime = 0;
    std::optional<PositionableBlackoutData> positionableBlackoutData;
    Ref<const RectTransform> currentMaskRectTransform;
    std::optional<OverlayItemInfo> mainOverlayItemInfo;
    Ref<RectTransform> currentSelectedItemRectTransform;
    BOOST_DESCRIBE_CLASS(AreaItemSelector, (),
                         (blackout, showHideBlackoutAnimation, simpleBackout, blackAllImage,
                          allowRaycastRectTransform, selectRectVisual, visualOnlyMaskImage, holeRim,
                          visualOnlyMaskOffset, showMaskAnimationInfo),
                         (), ())
};

} // namespace View
