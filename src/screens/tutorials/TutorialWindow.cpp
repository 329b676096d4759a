/*
 * Places, sizes and animates what a lesson draws over the level, working in canvas units. The
 * finger, arrow, mask and "tap to continue" share one path: showing activates the object and then
 * plays its list, hiding plays the list and deactivates the object only when that has ended. The
 * description goes through its own animation instead, and its text is measured before its box.
 * Callers place the mask and the finger through the update methods, and can do so again while
 * these are in sight.
 */
#include "screens/tutorials/TutorialWindow.h"

#include "engine/render/Graphics.h"

#include <algorithm>

COMPONENT(View::TutorialWindow)

namespace View {

// These four start inactive and wait for their show methods. The description is not among them,
// since its animation alone shows and hides it.
void TutorialWindow::Created() {
    BaseWindow::Created();
    for (SceneObject* hidden : {&fingerTransform->GetObject(), &arrowParent->GetObject(),
                                &tapToContinueGroup->GetObject(), &roundMaskImage->GetObject()})
        hidden->SetActive(false);
}

// The pixels above the safe area, divided by the canvas scale: a screen 2400 high with a safe area
// up to 2280 and a scale of 2 gives 60.
float TutorialWindow::GetTopInset() const {
    const Graphics& graphics = GetWorld().graphics;
    return (graphics.screenSize.y - graphics.safeArea.max.y) / MainCanvas().GetScaleFactor();
}

// The width is settled first, because the preferred height depends on where the lines break at
// that width. A size that is neither preferred nor above 0 stays as the last description left it,
// as the label is reused.
void TutorialWindow::FitDescriptionText(const DescriptionConfig& config, Vec2 room) {
    Label& label = *descriptionText;
    Vec2 size = label.GetRectTransform().GetSize();
    // Rounding up and adding 1 leaves the text slightly more than it asked for: 300.2 becomes 302,
    // unless the room is only 290, which then wins.
    if (config.xTextSizeInfo.isPreferredSize)
        size.x = std::min(std::ceil(label.GetPreferredWidth()) + 1, room.x);
    else if (config.xTextSizeInfo.value > 0)
        size.x = config.xTextSizeInfo.value;
    if (config.yTextSizeInfo.isPreferredSize)
        size.y = std::min(std::ceil(label.GetPreferredHeight(size.x)) + 1, room.y);
    else if (config.yTextSizeInfo.value > 0)
        size.y = config.yTextSizeInfo.value;
    label.GetRectTransform().SetSizeDelta(size);
}

// The order matters: text and font size go in before the label is measured, and the label gets its
// size before a box relative to it is computed.
void TutorialWindow::ShowDescription(const std::string& text, const DescriptionConfig& config,
                                     float showAdditionalDelay) {
    constexpr Vec2 Margins{70, 50};
    showTutorialDescriptionAnimation->Show(false, nullptr, showAdditionalDelay);
    descriptionText->text = text;
    descriptionText->fontSize = config.fontSize;
    // A fixed box limits its text to its own inside: 522 by 173 less the margins leaves 452 by
    // 123. A box that follows its text is limited by the canvas instead.
    const Vec2 room = config.isSizeRelativeText ? CanvasTransform().GetSize() : config.sizeDelta;
    FitDescriptionText(config, room - Margins);

    RectTransform& box = descriptionBackground->GetRectTransform();
    const Vec2 textSize = descriptionText->GetRectTransform().GetSize();
    // In the relative case a text of 300 by 60 with a sizeDelta of 80 by 40 gives a box of 380 by
    // 100.
    box.SetSizeDelta(config.isSizeRelativeText ? textSize + config.sizeDelta : config.sizeDelta);
    box.SetAnchors(config.anchor, config.anchor);
    box.SetAnchoredPosition(config.anchoredPosition);
    // Set on each call, so that one step's override does not carry over to the next.
    descriptionCanvas->sortingOrder =
        config.overrideDescriptionSortingOrder.value_or(DESCRIPTION_DEFAULT_SORTING_ORDER);
    RectTransform& top = topArrowImageInDescription->GetRectTransform();
    top.GetObject().SetActive(config.shouldShowArrow);
    if (config.shouldShowArrow) top.SetAnchoredPosition({config.arrowXOffset, top.GetAnchoredPosition().y});
}

// The config is a copy because its anchor is replaced by the middle of the lower edge; its
// anchoredPosition is overwritten too. Moving comes last, since it reads the height that showing
// has just set.
void TutorialWindow::ShowDescriptionAbove(Vec2 leftBottomPoint, const std::string& text,
                                          DescriptionConfig config) {
    config.anchor = {0.5f, 0};
    ShowDescription(text, config);
    MoveDescriptionAbove(leftBottomPoint);
}

// Expects the anchor set above and a box positioned by its middle: for a point at 400 and a box
// 180 high, y is 400 + 12 + 90 = 502. The point's x is ignored, so the box stays centred.
void TutorialWindow::MoveDescriptionAbove(Vec2 leftBottomPoint) {
    RectTransform& box = descriptionBackground->GetRectTransform();
    box.SetAnchoredPosition({0, leftBottomPoint.y + DESCRIPTION_GAP + box.GetSize().y / 2});
}

// Measured downwards from the upper edge, so the inset is subtracted: with an inset of 60 the box
// sits at -607.
void TutorialWindow::ShowDescriptionBelowCounters(const std::string& text, float showAdditionalDelay) {
    ShowDescription(text,
                    {.sizeDelta = {522, 173},
                     .fontSize = 46,
                     .anchor = {0.5f, 1},
                     .anchoredPosition = {0, -547 - GetTopInset()}},
                    showAdditionalDelay);
}

void TutorialWindow::ShowDescriptionBesideCounters(const std::string& text, int sortingOrder) {
    ShowDescription(text, {.sizeDelta = {300, 173},
                           .fontSize = 46,
                           .anchor = {0.5f, 1},
                           .anchoredPosition = {374, -283 - GetTopInset()},
                           .overrideDescriptionSortingOrder = sortingOrder});
}

void TutorialWindow::HideDescription() { showTutorialDescriptionAnimation->Hide(); }

/// Whatever has gone must catch no touches.
void TutorialWindow::HideWith(AnimationPlayer& player, const BaseAnimationList& hidden, SceneObject& object,
                              Token held) {
    // The end of the animation and the closing of the window both need the token, so they share
    // it. Whichever comes first lifts it, and lifting it again must do no harm.
    const auto shared = std::make_shared<Token>(std::move(held));
    HoldWhileOpen(Token([shared] { shared->Lift(); }));
    // The object may be gone by the time the animation ends, hence a reference that is tested
    // before use.
    player.Hide(hidden, false, [shared, object = Ref(object)] {
        shared->Lift();
        if (object) object->SetActive(false);
    });
}

void TutorialWindow::ShowTapToContinue() {
    tapToContinueGroup->GetObject().SetActive(true);
    tapToContinue.Show(showHideTapToContinueAnimations);
}

void TutorialWindow::HideTapToContinue(Token held) {
    HideWith(tapToContinue, showHideTapToContinueAnimations, tapToContinueGroup->GetObject(),
             std::move(held));
}

void TutorialWindow::ShowRoundMask(float darkness, float additionalDelay) {
    roundMaskImage->color.a = darkness;
    roundMaskImage->GetObject().SetActive(true);
    roundMask.Show(showHideRoundMaskAnimations, false, nullptr, additionalDelay);
}

void TutorialWindow::HideRoundMask(Token held) {
    HideWith(roundMask, showHideRoundMaskAnimations, roundMaskImage->GetObject(), std::move(held));
}

// The image covers the box around the four widened corners, and the shader gets each corner as a
// share of that box. With a margin of 10, bottom corners (110, 210) and (290, 210) and top corners
// (130, 390) and (270, 390), the box runs from (100, 200) to (300, 400), and the left top corner
// becomes (0.1, 1).
void TutorialWindow::UpdateRoundMask(Vec2 leftBottom, Vec2 rightTop, Vec2 rightBottom, Vec2 leftTop,
                                     float roundSize) {
    const float margin = roundMaskAdditionalSize;
    leftBottom += Vec2(-margin, -margin);
    leftTop += Vec2(-margin, margin);
    rightTop += Vec2(margin, margin);
    rightBottom += Vec2(margin, -margin);
    // Only the left corners are asked for the least x and only the bottom ones for the least y, so
    // callers must pass each corner in its own place. The size divides below and must not be 0
    // either way.
    const Vec2 min(std::min(leftBottom.x, leftTop.x), std::min(leftBottom.y, rightBottom.y));
    const Vec2 max(std::max(rightTop.x, rightBottom.x), std::max(rightTop.y, leftTop.y));
    const Vec2 size = max - min;
    RectTransform& rect = roundMaskImage->GetRectTransform();
    rect.SetAnchoredPosition(min + size * 0.5f);
    rect.SetSizeDelta(size);
    roundMaskImage->UpdateData((leftBottom - min) / size, (rightTop - min) / size, (rightBottom - min) / size,
                               (leftTop - min) / size, roundSize);
}

// The near edge is taken at the bottom of the box and the far edge at its top, so its height
// counts in the picture as well.
void TutorialWindow::UpdateRoundMask(const Bounds& area, float roundSize) {
    const Vec3 min = area.Min(), max = area.Max();
    UpdateRoundMask(WorldToLocalScreenPointRelativeLB(min), WorldToLocalScreenPointRelativeLB(max),
                    WorldToLocalScreenPointRelativeLB({max.x, min.y, min.z}),
                    WorldToLocalScreenPointRelativeLB({min.x, max.y, max.z}), roundSize);
}

// The world position is set before the offset is added, so calling this each frame does not pile
// offsets up.
void TutorialWindow::UpdateFingerPosition(Vec3 globalPosition, Vec2 anchoredOffset, bool isReversed) {
    Transform& transform = fingerTransform->GetTransform();
    transform.SetPosition(globalPosition);
    fingerImage->GetTransform().SetLocalScale({isReversed ? -1 : 1, 1, 1});
    transform.SetLocalRotation(FromEuler({0, 0, isReversed ? -FINGER_EULER_ANGLE : FINGER_EULER_ANGLE}));
    fingerTransform->SetAnchoredPosition(fingerTransform->GetAnchoredPosition() + anchoredOffset);
}

void TutorialWindow::ShowFinger(float delay, bool shouldPlayTapAnimation) {
    StopFingerTapAnimation();
    fingerTransform->GetObject().SetActive(true);
    // Unless reversed, the tap moves back by this same offset and so ends on the spot: with (20,
    // -30) and a spot at (200, 300) the finger starts at (220, 270).
    if (shouldPlayTapAnimation)
        fingerTransform->SetAnchoredPosition(fingerTransform->GetAnchoredPosition() + fingerTapOffset);
    finger.Show(
        showHideFingerAnimations, false,
        [this, shouldPlayTapAnimation] {
            if (shouldPlayTapAnimation) PlayFingerTapAnimation();
        },
        delay);
}

// Both ends are fixed here, and the running tween writes the position itself, so a finger moved
// meanwhile is pulled back to the old path.
void TutorialWindow::PlayFingerTapAnimation() {
    StopFingerTapAnimation();
    const bool isReversed = fingerImage->GetTransform().GetLocalScale().x < 0;
    const Vec2 from = fingerTransform->GetAnchoredPosition();
    const Vec2 to = from + (isReversed ? fingerTapOffset : -fingerTapOffset);
    Tween& tap = GetWorld().tweens.Add(fingerTapAnimationInfo.Duration(), [this, from, to](float share) {
        fingerTransform->SetAnchoredPosition(glm::mix(from, to, Clamp01(share)));
        // The share is clamped so that no curve leaves the range: with a scale of 0.8, half way
        // gives 0.9.
        fingerTransform->GetTransform().SetLocalScale(Vec3(Lerp(1, fingerTapScale, Clamp01(share))));
    });
    fingerTapAnimation = fingerTapAnimationInfo.Setup(tap, fingerTransform->GetObject()).SetLoops(-1, true);
}

// Restores the scale only; the position stays where the tween left it.
void TutorialWindow::StopFingerTapAnimation() {
    if (fingerTapAnimation) fingerTapAnimation->Kill();
    fingerTransform->GetTransform().SetLocalScale(Vec3(1));
}

void TutorialWindow::HideFinger() {
    HideWith(finger, showHideFingerAnimations, fingerTransform->GetObject(), {});
}

// An anchored position counts from the anchor, so the anchor's own place is taken off: on a canvas
// of 1080 by 1920 with an anchor at (0.5, 1), (540, 1500) becomes (0, -420).
void TutorialWindow::ShowArrow(Vec2 screenPosition) {
    arrowParent->GetObject().SetActive(true);
    arrowParent->SetAnchoredPosition(screenPosition -
                                     CanvasTransform().GetSize() * arrowParent->GetAnchorMin());
    arrow.Show(showHideArrowAnimations);
}

void TutorialWindow::HideArrow() { HideWith(arrow, showHideArrowAnimations, arrowParent->GetObject(), {}); }

} // namespace View
