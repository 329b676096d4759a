#pragma once

#include "engine/scene/ComponentType.h"
#include "ui/animations/BaseLoopAnimation.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <functional>

namespace QorCommon {

/// Takes an element from its hidden state to its shown one and back.
///
/// Each show or hide replaces the one under way, whose callback is then lost. The loop animations of the same
/// object run while it is shown.
class BaseAnimation : public Component {
public:
    using Callback = std::function<void()>;

    std::string note;
    bool shouldControlLoopAnimations = true;
    bool shouldStopLoopAnimationsOnStartHide = false; // else when it is hidden
    bool useShow = true;
    TweenAnimationInfo showUiAnimationInfo;
    bool useHide = true;
    bool useAsShow = false; // hides with the timing of the show
    TweenAnimationInfo hideUiAnimationInfo;
    /// Hidden before it is shown, also before its first frame.
    bool setInBegin = false;

    virtual bool CanShow() const { return useShow; }
    virtual bool CanHide() const { return useHide; }

    /// The callback always runs once it is over, at once where there is nothing to do.
    virtual void Show(bool isImmediately = false, Callback callback = nullptr, float additionalDelay = 0,
                      bool isForce = true);
    virtual void Hide(bool isImmediately = false, Callback callback = nullptr, float additionalDelay = 0,
                      bool isForce = true);
    /// Shows, then hides.
    virtual void Play(bool isImmediately = false, Callback callback = nullptr,
                      Callback showedCallback = nullptr);
    /// `isNeedComplete` jumps to the end and runs the callback.
    virtual void Stop(bool isNeedComplete = false);
    virtual void Complete() { Stop(true); }

    /// Takes the element as it is now for the shown state, or for the hidden one.
    virtual void RecalculateValues() = 0;
    virtual void SetInBegin() = 0;
    void TrySetInBegin() {
        if (setInBegin) SetInBegin();
    }

    void AddDelay(float seconds) { showUiAnimationInfo.SetDelay(showUiAnimationInfo.Delay() + seconds); }
    void ChangeShowAnimationDuration(float seconds) { showUiAnimationInfo.SetDuration(seconds); }
    void ChangeHideAnimationDuration(float seconds) {
        (useAsShow ? showUiAnimationInfo : hideUiAnimationInfo).SetDuration(seconds);
    }

    float ShowDuration() const { return useShow ? showUiAnimationInfo.Duration() : 0; }
    float ShowDelay() const { return useShow ? showUiAnimationInfo.Delay() : 0; }
    float ShowTime() const { return ShowDuration() + ShowDelay(); }
    float HideDuration() const { return useHide ? HideUiAnimationInfo().Duration() : 0; }
    float HideDelay() const { return useHide ? HideUiAnimationInfo().Delay() : 0; }
    float HideTime() const { return HideDuration() + HideDelay(); }
    struct Timing {
        float delay = 0, duration = 0;
        bool isUnscaled = false;
        float Whole() const { return delay + duration; }
        bool operator<(const Timing& other) const { return Whole() < other.Whole(); }
    };
    /// With the random delays that the next show and hide will take.
    Timing DrawShowTiming(float additionalDelay = 0);
    Timing DrawHideTiming(float additionalDelay = 0);

    const TweenAnimationInfo& ShowUiAnimationInfo() const { return showUiAnimationInfo; }
    const TweenAnimationInfo& HideUiAnimationInfo() const {
        return useAsShow ? showUiAnimationInfo : hideUiAnimationInfo;
    }
    Tween* ActiveTween() const { return activeTween.Get(); }
    /// What was last asked for.
    bool IsShow() const { return isShow; }

    void Created() override;
    void Started() override;
    void Destroyed() override { Stop(); }

protected:
    virtual void SetShowImmediately() = 0;
    virtual void SetHideImmediately() = 0;
    virtual Tween& CreateShowTween() = 0;
    virtual Tween& CreateHideTween() = 0;

private:
    void Start(Tween& tween, const TweenAnimationInfo& info, std::optional<float> drawnDelay,
               float additionalDelay, Callback completion);
    void StartLoopAnimations();
    void StopLoopAnimations();

    Ref<Tween> activeTween;
    std::vector<Ref<BaseLoopAnimation>> loopAnimations;
    std::optional<float> drawnShowDelay, drawnHideDelay;
    bool canSetInBegin = true, isShow = false;
    BOOST_DESCRIBE_CLASS(BaseAnimation, (),
                         (note, shouldControlLoopAnimations, shouldStopLoopAnimationsOnStartHide, useShow,
                          showUiAnimationInfo, useHide, useAsShow, hideUiAnimationInfo, setInBegin),
                         (), ())
};

} // namespace QorCommon
