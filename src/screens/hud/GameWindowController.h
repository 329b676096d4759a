#pragma once

#include "app/flow/ILevelManager.h"
#include "app/level/LevelUiManager.h"
#include "meta/coins/CurrencyBarController.h"
#include "screens/hud/CompassViewController.h"
#include "screens/hud/GameWindow.h"
#include "screens/hud/GoalsViewController.h"
#include "ui/windows/WindowController.h"

#include <optional>

namespace View {

/// Fills the game window from the running level. It makes room while the end of the level is shown.
class GameWindowController final : public WindowController<GameWindow>, public Game::IMainWindowController {
public:
    /// All must outlive it; the shower may go earlier.
    struct Services {
        WindowManager& windowManager;
        Game::ILevelManager& levelManager;
        Core::Items::ItemsStorage& playerCurrencyStorage;
        const VortaConfigs::Currency::CurrenciesConfig& currenciesViews;
        UiElementsShower& uiElementsShower;
        const Level::CameraController& cameraController;
    };

    /// Without anything to open there is no settings button.
    GameWindowController(const Services& services, std::function<void()> onSettingsClicked);

    void ShowAfterEnd() override { window->PlayShowAnimations(); }
    void HideOnEnd() override { window->PlayHideAnimations(); }
    void Hide(bool isImmediate = false) override;
    void Dispose() override;

    View::FloatingJoystick& Joystick() const { return *window->floatingJoystick; }
    void SetJoystickVisible(bool isVisible) { Joystick().GetObject().SetActive(isVisible); }
    /// Goals and clock lie in these places among all layers for as long as the token lives.
    Token RaiseCounters(int goalsViewOrder, int levelInfoOrder);
    /// The settings can't be opened for as long as the token lives.
    Token DisableButtonsClick();
    Vec3 GetBottomGoalViewPosition(const Game::IGoal& goal) const {
        return goalsViewController->GetGoalBottomPosition(goal);
    }
    void PlayAddTimeAnimationFromWorldPosition(Vec3 gameWorldPosition, float addedSeconds,
                                               std::function<void()> callback = nullptr);

private:
    void LevelManager_OnWin();
    void SetTimeUpdater();
    void StopTimer();
    /// Seconds of a booster come from the saw.
    void FollowExtraTime();
    /// No joystick while the gardener's bag is in the picture; seconds fly from their present to the clock.
    void FollowPresents();

    Game::ILevelManager& levelManager;
    const Level::CameraController& cameraController;
    std::optional<CurrencyBarController> currencyBarController;
    std::optional<float> coinsBeforeWin;
    std::optional<GoalsViewController> goalsViewController;
    std::optional<CompassViewController> compassViewController;
    std::vector<Subscription> levelEvents;
};

} // namespace View
