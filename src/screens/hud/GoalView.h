/*
 * Declares the counters that show a level goal's progress, one writing a number and the other
 * filling a bar, both behind one interface. Each counter holds a shared part with the icon, the
 * bounce and the tick, and passes on to it whatever doesn't depend on how progress is drawn. A
 * counter is first initialized, then given amounts, and at the end told to complete and hide,
 * after which the action it was handed may return it to its pool.
 */
#pragma once

#include "app/level/LevelGoals.h"
#include "engine/ui/Graphic.h"
#include "ui/animations/AnimationPlayer.h"
#include "ui/elements/FilledImage.h"

namespace View {

/// The counter of one goal.
class IGoalView {
public:
    virtual ~IGoalView() = default;
    // The interface is no component itself, so this is the way from a counter to its scene object,
    // for the layout and for despawning.
    virtual RectTransform& GetRectTransform() const = 0;
    // Also decides the landing sound: a bar gets a prolonged loop, a number one sound per icon.
    virtual bool IsProgressBar() const = 0;
    virtual Vec2 IconSize() const = 0;
    // Icons in flight ask for this again, so it has to be the present position, not one stored at
    // setup.
    virtual Vec3 IconPosition() const = 0;
    // Comes before the first amount. The view is taken from a pool and may carry traces of an
    // earlier use.
    virtual void Initialize(const Game::IGoalViewCreator& goalViewCreator) = 0;
    virtual void UpdateProgressAmount(float amount) = 0;
    /// The action runs when nothing is to be seen any more.
    virtual void PlayCompleteAndHide(std::function<void()> action) = 0;
    virtual void Bounce() = 0;
};

/// What all counters have: an icon, a bounce, and a tick when the goal is met.
class GoalView final : public Component {
public:
    // The counters read its size and place, so that flying icons can match it.
    Ref<Image> iconImage;
    BaseAnimationList showHideAnimations;
    TweenAnimationInfo bounceAnimationInfo;
    BaseAnimationList showMarkCompletedAnimation;
    Ref<SceneObject> markObject;

    void Setup(const Game::IGoalViewCreator& goalViewCreator);
    void Bounce();
    void PlayMarkAndHide(std::function<void()> action);

private:
    AnimationPlayer animationPlayer{*this};
    Ref<Tween> bounceTween;
    // Only the listed fields are visible to reflection; the player and the tween are running state
    // and stay out.
    BOOST_DESCRIBE_CLASS(GoalView, (),
                         (iconImage, showHideAnimations, bounceAnimationInfo, showMarkCompletedAnimation,
                          markObject),
                         (), ())
};

/// Counts in a number.
class AmountGoalView final : public Component, public IGoalView {
public:
    Ref<Label> amountText;
    Ref<BaseAnimation> hideAmountAnimation;
    Ref<GoalView> goalView;

    RectTransform& GetRectTransform() const override { return *GetObject().Get<RectTransform>(); }
    bool IsProgressBar() const override { return false; }
    Vec2 IconSize() const override { return goalView->iconImage->GetRectTransform().GetSize(); }
    Vec3 IconPosition() const override { return goalView->iconImage->GetTransform().GetPosition(); }
    void Initialize(const Game::IGoalViewCreator& goalViewCreator) override;
    // The fraction is cut off, not rounded: 7.9 shows as 7. Amounts between two icons can be
    // fractional.
    void UpdateProgressAmount(float amount) override { amountText->text = std::to_string(int(amount)); }
    void PlayCompleteAndHide(std::function<void()> action) override;
    void Bounce() override { goalView->Bounce(); }

private:
    BOOST_DESCRIBE_CLASS(AmountGoalView, (), (amountText, hideAmountAnimation, goalView), (), ())
};

/// Fills a bar.
class ProgressGoalView final : public Component, public IGoalView {
public:
    Ref<FilledImage> progressImage;
    Ref<BaseAnimation> hideProgressAnimation;
    Ref<GoalView> goalView;

    RectTransform& GetRectTransform() const override { return *GetObject().Get<RectTransform>(); }
    bool IsProgressBar() const override { return true; }
    Vec2 IconSize() const override { return goalView->iconImage->GetRectTransform().GetSize(); }
    Vec3 IconPosition() const override { return goalView->iconImage->GetTransform().GetPosition(); }
    void Initialize(const Game::IGoalViewCreator& goalViewCreator) override;
    // The amount goes to the bar unscaled, so the goal has to report it in the bar's own range.
    void UpdateProgressAmount(float amount) override { progressImage->SetValue(amount); }
    void PlayCompleteAndHide(std::function<void()> action) override;
    void Bounce() override { goalView->Bounce(); }

private:
    BOOST_DESCRIBE_CLASS(ProgressGoalView, (), (progressImage, hideProgressAnimation, goalView), (), ())
};

} // namespace View
