#pragma once

#include "app/level/LevelUiManager.h"
#include "foundation/effects/EffectHandler.h"
#include "ui/buttons/CustomButton.h"
#include "ui/layouts/CustomLayout.h"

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
    Vec2 heartGroupOffsetWithPreBoosters{0};
    Ref<CustomLayout> preBoostersLayout;

    bool ShouldStopLevel() const override { return false; }
    void Initialize(LevelFailedHeart heart);
    void SetupPreBoostersView();

private:
    void BreakHeart();
    BOOST_DESCRIBE_CLASS(LevelFailedWindow, (BaseWindow),
                         (closeButton, tryAgainButton, heartIcon, brokenHeartSprite, infiniteHeartIcon,
                          liveLostText, showSoundKey, lifeLostSoundKey, heartBeat, tryAgainPulse,
                          heartBreakDelay, heartEffect, heartGroup, heartGroupScaleWithPreBoosters,
                          heartGroupOffsetWithPreBoosters, preBoostersLayout),
                         (), ())
};

/// Leads to another try, or to the menu. Without a life it offers to fill them up first.
class LevelFailedWindowController final : public WindowController<LevelFailedWindow> {
public:
    /// Opens the window in which lives are filled up, which calls back when it is closed.
    using OpenLivesRefill = std::function<std::unique_ptr<IWindowController>(std::function<void()> onClosed)>;
    /// Fills the row with pre-boosters, whose own windows lie in that order; gives what tells the choice.
    using GetLoadout = std::function<Game::LevelLoadout()>;
    using AddPreBoosters = std::function<GetLoadout(CustomLayout& row, int sortingOrder)>;

    /// Without the last there are no pre-boosters.
    LevelFailedWindowController(WindowManager& windowManager, LevelFailedHeart heart,
                                IReadOnlyCondition& canPlayLevelCondition, OpenLivesRefill openLivesRefill,
                                Game::LevelUiManager::OnTryAgain onClose,
                                const AddPreBoosters& addPreBoosters = nullptr);

    void Hide(bool isImmediate = false) override;
    void Dispose() override;

private:
    void TryAgain();
    void Close(bool isTryAgain);

    IReadOnlyCondition& canPlayLevelCondition;
    const OpenLivesRefill openLivesRefill;
    GetLoadout getLoadout;
    Game::LevelUiManager::OnTryAgain onClose; // empty once it was called
    std::unique_ptr<IWindowController> livesRefillWindowController;
    Subscription closeClicks, tryAgainClicks;
};

} // namespace View
