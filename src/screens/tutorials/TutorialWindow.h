#pragma once

#include "screens/tutorials/AreaItemSelector.h"
#include "screens/tutorials/RoundQuadShaderImage.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// What lessons are drawn with: the dark, a text in a box, a finger, an arrow, and "tap to continue". Each
/// step of a lesson shows what it needs, and takes it back.
class TutorialWindow final : public BaseWindow {
public:
    static constexpr int DESCRIPTION_DEFAULT_SORTING_ORDER = 550;
    static constexpr float FINGER_EULER_ANGLE = 47;
    /// Between a text and what it explains.
    static constexpr float DESCRIPTION_GAP = 12;

    /// The width or height of a text.
    struct TextSizeInfo {
        bool isPreferredSize = false;
        float value = 0; // 0: as it was before

        static TextSizeInfo PreferredSize() { return {true, 0}; }
        static TextSizeInfo Fixed(float value) { return {false, value}; }
        static TextSizeInfo Empty() { return {}; }
    };
    struct DescriptionConfig {
        Vec2 sizeDelta{0}; // of the box, or how much larger than the text it is
        bool isSizeRelativeText = false;
        float fontSize = 0; // it shrinks where the box has too little room
        Vec2 anchor{0};
        Vec2 anchoredPosition{0};
        bool shouldShowArrow = false;
        float arrowXOffset = 0;
        TextSizeInfo xTextSizeInfo = TextSizeInfo::PreferredSize();
        TextSizeInfo yTextSizeInfo = TextSizeInfo::PreferredSize();
        std::optional<int> overrideDescriptionSortingOrder;
    };

    /// Each frame, after the camera has moved.
    Event<> OnLateUpdate;

    BaseAnimationList showHideFingerAnimations;
    Ref<AreaItemSelector> uiAreaSelector;
    Ref<RoundQuadShaderImage> roundMaskImage;
    float roundMaskAdditionalSize = 0;
    BaseAnimationList showHideRoundMaskAnimations;
    Asset<Texture> defaultMaskSprite;
    Ref<BaseAnimation> showTutorialDescriptionAnimation;
    Ref<Image> descriptionBackground;
    Ref<Canvas> descriptionCanvas;
    Ref<Image> topArrowImageInDescription;
    Ref<Label> descriptionText;
    Ref<RectTransform> fingerTransform;
    Ref<Image> fingerImage;
    Vec2 fingerTapOffset{0};
    TweenAnimationInfo fingerTapAnimationInfo;
    float fingerTapScale = 0.8f;
    Ref<RectTransform> arrowParent;
    BaseAnimationList showHideArrowAnimations;
    Ref<CustomButton> tapToContinueButton;
    Ref<RectTransform> tapToContinueGroup;
    BaseAnimationList showHideTapToContinueAnimations;

    bool ShouldStopLevel() const override { return false; }

    void ShowDescription(const std::string& text, const DescriptionConfig& descriptionConfig,
                         float showAdditionalDelay = 0);
    /// With the box above something, so that it stays in sight.
    void ShowDescriptionAbove(Vec2 leftBottomPoint, const std::string& text,
                              DescriptionConfig descriptionConfig);
    /// For a box that was shown so, when what it explains has moved.
    void MoveDescriptionAbove(Vec2 leftBottomPoint);
    /// In a small box below the counters of a level: in the saw's way, for lessons during which it rests.
    void ShowDescriptionBelowCounters(const std::string& text, float showAdditionalDelay);
    /// Where it hides nothing, beside up to three goals.
    void ShowDescriptionBesideCounters(const std::string& text, int sortingOrder);
    void HideDescription();
    /// What the upper edge of the screen is covered by, in units of this window.
    float GetTopInset() const;

    void ShowTapToContinue();
    /// The token is lifted when that has gone, or when the window hides.
    void HideTapToContinue(Token held = {});

    /// From 0, bright, to 1, black.
    void ShowRoundMask(float darkness, float additionalDelay = 0);
    void HideRoundMask(Token held = {});
    /// The corners of what stays bright, in units from the window's left bottom corner.
    void UpdateRoundMask(Vec2 leftBottom, Vec2 rightTop, Vec2 rightBottom, Vec2 leftTop, float roundSize);
    /// Those of a box in the world, seen from above.
    void UpdateRoundMask(const Bounds& area, float roundSize);

    /// A reversed finger points from the left.
    void UpdateFingerPosition(Vec3 globalPosition, Vec2 anchoredOffset, bool isReversed);
    void ShowFinger(float delay, bool shouldPlayTapAnimation);
    void HideFinger();
    void PlayFingerTapAnimation();
    void StopFingerTapAnimation();

    /// From the window's left bottom corner. Should the window be resized, it keeps to the counters' edge.
    void ShowArrow(Vec2 screenPosition);
    void HideArrow();

    void Created() override;
    void LateUpdate(float) override { OnLateUpdate.Raise(); }

private:
    /// As large as the text wants to be, but never larger than the room.
    void FitDescriptionText(const DescriptionConfig& config, Vec2 room);
    void HideWith(AnimationPlayer& player, const BaseAnimationList& hidden, SceneObject& object, Token held);

    AnimationPlayer finger{*this}, arrow{*this}, tapToContinue{*this}, roundMask{*this};
    Ref<Tween> fingerTapAnimation;
    BOOST_DESCRIBE_CLASS(TutorialWindow, (BaseWindow),
                         (showHideFingerAnimations, uiAreaSelector, roundMaskImage, roundMaskAdditionalSize,
                          showHideRoundMaskAnimations, defaultMaskSprite, showTutorialDescriptionAnimation,
                          descriptionBackground, descriptionCanvas, topArrowImageInDescription,
                          descriptionText, fingerTransform, fingerImage, fingerTapOffset,
                          fingerTapAnimationInfo, fingerTapScale, arrowParent, showHideArrowAnimations,
                          tapToContinueButton, tapToContinueGroup, showHideTapToContinueAnimations),
                         (), ())
};

} // namespace View
