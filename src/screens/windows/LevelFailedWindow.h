/*
 * Declares the window for a failed level and the controller that turns its buttons into one
 * answer. The window only shows the state of the heart and makes room for pre-boosters, while the
 * controller owns the booster selection, the refill window and the callback.
 */
#pragma once

#include "app/level/LevelUiManager.h"
#include "foundation/effects/EffectHandler.h"
#include "screens/boosters/PreBoostersSelectionController.h"
#include "screens/lives/LivesRefillWindowController.h"

#include <optional>

namespace View {

/// What became of the player's life.
enum class LevelFailedHeart { Whole, Infinite, Lost };

/// A lost level is over: is it tried again?
class LevelFailedWindow final : public BaseWindow {
public:
    Ref<CustomButton> closeButton, tryAgainButton;
    Ref<Image> heartIcon;
    Asset<Texture> brokenHeartSprite;
    Ref<Image> infiniteHeartIcon;
    Ref<Label> liveLostText;
    SoundKey showSoundKey, lifeLostSoundKey;
    Ref<BaseLoopAnimation> heartBeat, tryAgainPulse;
    float heartBreakDelay = 1.1f; // seconds
    Ref<EffectHandler> heartEffect;
    /// Makes room for what can be taken along.
    Ref<RectTransform> heartGroup;
    float heartGroupScaleWithPreBoosters = 1;
    // Added to the positions from the layout, not used in place of them; zero leaves things where
    // they are.
    Vec2 heartGroupOffsetWithPreBoosters{0}, tryAgainButtonOffsetWithPreBoosters{0};
    Ref<CustomLayout> preBoostersLayout;
    TemplateAsset preBoosterButtonPrefab;

    bool ShouldStopLevel() const override { return false; }
    // With Lost, the heart breaks after heartBreakDelay and only then does the try again button
    // pulse; the other states let it pulse immediately.
    void Initialize(LevelFailedHeart heart);
    // To be called once, as it shifts positions relative to where they are.
    void SetupPreBoostersView();

private:
    void BreakHeart();
    BOOST_DESCRIBE_CLASS(LevelFailedWindow, (BaseWindow),
                         (closeButton, tryAgainButton, heartIcon, brokenHeartSprite, infiniteHeartIcon,
                          liveLostText, showSoundKey, lifeLostSoundKey, heartBeat, tryAgainPulse,
                          heartBreakDelay, heartEffect, heartGroup, heartGroupScaleWithPreBoosters,
                          heartGroupOffsetWithPreBoosters, tryAgainButtonOffsetWithPreBoosters,
                          preBoostersLayout, preBoosterButtonPrefab),
                         (), ())
};

/// Leads to another try, or to the menu. Without a life it offers to fill them up first.
class LevelFailedWindowController final : public WindowController<LevelFailedWindow> {
public:
    static constexpr char PRE_BOOSTERS_PLACEMENT[] = "level_failed_window";

    struct Services {
        LivesRefillWindowController::Services refills;
        BoostersServices boosters;
    };

    LevelFailedWindowController(const Services& services, LevelFailedHeart heart, bool isPreBoostersEnabled,
                                IReadOnlyCondition& canPlayLevelCondition,
                                Game::LevelUiManager::OnTryAgain onClose);

    // Also forgets onClose and hides the refill window. Code that wants an answer to reach the
    // caller has to go through Close, not through this.
    void Hide(bool isImmediate = false) override;
    void Dispose() override;

private:
    void TryAgain();
    // Later calls do nothing, since the first one empties onClose.
    void Close(bool isTryAgain);

    // Asked anew at each click on try again, so it must outlive the controller.
    IReadOnlyCondition& canPlayLevelCondition;
    // Kept as a member because the refill window is created only when try again is clicked, long
    // after the constructor's argument may be gone.
    const LivesRefillWindowController::Services refills;
    // Empty when pre-boosters are not enabled; Close and Dispose check for that.
    std::optional<PreBoostersSelectionController> preBoosters;
    Game::LevelUiManager::OnTryAgain onClose; // empty once it was called
    // Exists only after a try again that the condition refused.
    std::optional<LivesRefillWindowController> livesRefillWindowController;
    Subscription closeClicks, tryAgainClicks;
};

} // namespace View
