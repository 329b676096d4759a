/*
 * Dims the screen and lifts a chosen element above the dark by its canvas, or leaves a hole over
 * an area. Both forms of ShowBlackout first put the previous element back, then darken and size
 * two rectangles: one decides where touches pass, the other is seen. LateUpdate keeps both on
 * their target, and Accepts asks the first. ResetBlackout undoes this, while DisableTouchesExcept
 * and ResetTouches are a separate pair whose saved state lies with the caller.
 */
#include "screens/tutorials/AreaItemSelector.h"

#include "screens/tutorials/RectResizer.h"
#include "ui/buttons/CustomButton.h"

COMPONENT(View::AreaItemSelector)

namespace View {

void AreaItemSelector::Created() {
    blackout->SetActive(false);
    blackAllImage->SetEnabled(false);
}

// Raises the item by its own canvas and notes the former values for ResetOverlayInfo. An item
// without a canvas gets one for the time being.
OverlayItemInfo AreaItemSelector::SetRectOverBlackout(SceneObject& item) {
    OverlayItemInfo info{.item = item, .connectedCanvas = item.Get<Canvas>()};
    info.wasCanvas = bool(info.connectedCanvas);
    if (!info.wasCanvas) info.connectedCanvas = item.Add<Canvas>();
    Canvas& canvas = *info.connectedCanvas;
    info.wasCanvasEnabled = canvas.IsEnabledSelf();
    info.hadOwnOrder = std::exchange(canvas.hasOwnOrder, true);
    info.receivedTouches = std::exchange(canvas.receivesTouches, true);
    info.oldSortingOrder = std::exchange(canvas.sortingOrder, CANVAS_SORTING_ORDER);
    canvas.SetEnabled(true);
    return info;
}

void AreaItemSelector::ResetOverlayInfo(const OverlayItemInfo& info) {
    // Item or canvas may have been destroyed meanwhile; then there is nothing to restore.
    if (!info.item || !info.connectedCanvas) return;
    Canvas& canvas = *info.connectedCanvas;
    // A canvas that was added goes away whole, so its noted values don't matter.
    if (!info.wasCanvas) return info.item->Remove(canvas);
    canvas.hasOwnOrder = info.hadOwnOrder;
    canvas.receivesTouches = info.receivedTouches;
    canvas.sortingOrder = info.oldSortingOrder;
    canvas.SetEnabled(info.wasCanvasEnabled);
}

void AreaItemSelector::PutItemBack() {
    if (mainOverlayItemInfo) ResetOverlayInfo(*mainOverlayItemInfo);
    mainOverlayItemInfo.reset();
    currentSelectedItemRectTransform = nullptr;
}

void AreaItemSelector::Darken(bool hasHole, const Asset<Texture>& overrideMaskSprite) {
    blackout->SetActive(true);
    allowRaycastRectTransform->GetObject().SetActive(hasHole);
    visualOnlyMaskImage->SetEnabled(hasHole); // its object carries the dark
    // An empty override keeps the sprite used last. The rim copies the sprite after this, so that
    // it has the same shape as the hole.
    if (overrideMaskSprite) visualOnlyMaskImage->sprite = overrideMaskSprite;
    holeRim->GetObject().SetActive(hasHole);
    holeRim->sprite = visualOnlyMaskImage->sprite;
    simpleBackout->isTouchable = true;
    showHideBlackoutAnimation->Show(false, nullptr, 0, false); // it may be dark already
}

void AreaItemSelector::ShowBlackout(RectTransform& item, const RectTransform* masked,
                                    const Asset<Texture>& overrideMaskSprite) {
    // Must come before the item is raised: if the same item is shown twice, its order of 501 would
    // otherwise be noted as the old one and stay for good.
    PutItemBack();
    currentSelectedItemRectTransform = item;
    mainOverlayItemInfo = SetRectOverBlackout(item.GetObject());
    Darken(masked, overrideMaskSprite);
    currentMaskRectTransform = masked;
    currentUpdateTime = 0;
    if (!masked) return;
    // The touch area takes its size at once and without an offset; the visible hole gets there by
    // animation.
    RectResizer::ResizeRectTo(*allowRaycastRectTransform, *masked, nullptr, 0);
    RectResizer::ResizeRectTo(*selectRectVisual, *masked, &showMaskAnimationInfo, visualOnlyMaskOffset);
}

void AreaItemSelector::ShowBlackout(Vec3 worldPosition, Vec2 pivot, Vec2 sizeDelta,
                                    std::function<Vec3()> updateByPosition,
                                    const Asset<Texture>& overrideMaskSprite) {
    // No item is lit in this form, so CurrentItem gives null and OnItemLost stays silent.
    PutItemBack();
    positionableBlackoutData = {std::move(updateByPosition), pivot, sizeDelta};
    Darken(true, overrideMaskSprite);
    RectResizer::ResizeRectTo(*allowRaycastRectTransform, worldPosition, sizeDelta, pivot, nullptr, 0);
    RectResizer::ResizeRectTo(*selectRectVisual, worldPosition, sizeDelta, pivot, &showMaskAnimationInfo,
                              visualOnlyMaskOffset);
}

void AreaItemSelector::ResetBlackout() {
    positionableBlackoutData.reset();
    currentMaskRectTransform = nullptr;
    PutItemBack();
    // Touches are let go at once, the dark itself in the callback of the hiding animation. The
    // callback holds the blackout and not this selector, and checks that it still exists.
    simpleBackout->isTouchable = false;
    showHideBlackoutAnimation->Hide(false, [dark = blackout] {
        if (dark) dark->SetActive(false);
    });
}

// Works without the dark: another image takes the touches, and the rectangle gets the order 501.
// The noted state isn't kept in mainOverlayItemInfo, so a lit item is not disturbed.
OverlayItemInfo AreaItemSelector::DisableTouchesExcept(RectTransform& touchableRect) {
    blackAllImage->SetEnabled(true);
    return SetRectOverBlackout(touchableRect.GetObject());
}

void AreaItemSelector::ResetTouches(const OverlayItemInfo& overlayed) {
    ResetOverlayInfo(overlayed);
    blackAllImage->SetEnabled(false);
}

/// Whether a tap on it could still do anything.
static bool CanBeTapped(const RectTransform* item) {
    if (!item || !item->GetObject().IsActive()) return false;
    const auto* button = item->GetObject().GetBelow<CustomButton>();
    // An active item without a button counts as tappable; with one, the button must be running and
    // unlocked.
    return !button || (button->IsRunning() && !button->IsLocked());
}

void AreaItemSelector::LateUpdate(float deltaTime) {
    FollowArea(deltaTime);
    // Raised again in every frame until the item is put back, so a listener may hear it more than
    // once.
    if (mainOverlayItemInfo && !CanBeTapped(currentSelectedItemRectTransform.Get())) OnItemLost.Raise();
}

void AreaItemSelector::FollowArea(float deltaTime) {
    if (currentMaskRectTransform) {
        const RectTransform& followed = *currentMaskRectTransform;
        // With frames of 0.02 s the size is taken about once in 150 frames, so a target that grows
        // is caught up with late.
        if ((currentUpdateTime += deltaTime) >= DELAY_FOR_FORCE_UPDATE_MASK) {
            currentUpdateTime = 0;
            RectResizer::ResizeRectTo(*allowRaycastRectTransform, followed, nullptr, 0);
            RectResizer::ResizeRectTo(*selectRectVisual, followed, nullptr, visualOnlyMaskOffset);
        }
        RectResizer::MoveTo(*allowRaycastRectTransform, followed);
        RectResizer::MoveTo(*selectRectVisual, followed);
    }
    // Without a function the hole stays where it was put.
    if (!positionableBlackoutData || !positionableBlackoutData->updateByPosition) return;
    const auto& [updateByPosition, pivot, size] = *positionableBlackoutData;
    const Vec3 place = updateByPosition();
    RectResizer::MoveTo(*allowRaycastRectTransform, place, pivot, size);
    RectResizer::MoveTo(*selectRectVisual, place, pivot, size);
}

// The lit item may outlive the selector and would otherwise keep its raised order.
void AreaItemSelector::Destroyed() { PutItemBack(); }

bool AreaItemSelector::Accepts(Vec2 screen) const {
    const RectTransform* area = allowRaycastRectTransform.Get();
    // Without an active touch area nothing is filtered: a blackout with no masked rectangle
    // switches the area off, and the whole screen is accepted.
    return !area || !area->GetObject().IsActive() || area->ContainsScreenPoint(screen);
}

} // namespace View
