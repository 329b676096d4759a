#pragma once

#include "app/shell/IGameWindow.h"
#include "meta/coins/CurrencyBar.h"
#include "screens/hud/AddTimeFlyAnimation.h"
#include "screens/hud/FloatingJoystick.h"
#include "screens/hud/GoalsView.h"
#include "screens/hud/LevelInfoWithTimerGroup.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/BaseWindow.h"

namespace Game {
class LevelTimerController;
}

namespace View {

/// What the player sees all through a level: time, goals, coins, and the joystick.
class GameWindow final : public BaseWindow, public Game::IGameWindow {
public:
    TemplateAsset compassItemViewPrefab;
    Ref<GoalsView> goalsView;
    Ref<View::FloatingJoystick> floatingJoystick;
    Ref<CustomButton> settingsButton;
    Ref<BaseLoopAnimation> restartButtonAnimation; // for a window with such a button
    Ref<CurrencyBar> currencyBar;
    Ref<LevelInfoWithTimerGroup> levelInfoWithTimerGroup;
    TemplateAsset spawnTimerEffect, timerFlewEffect;
    AddTimeAnimationConfig addTimeAnimationConfig;
    TemplateAsset flyingTimerIconPrefab;
    Ref<SceneObject> flyingIconsParent;

    bool ShouldStopLevel() const override { return false; }
    View::FloatingJoystick& FloatingJoystick() override { return *floatingJoystick; }

    void SetTimeUpdater(const Game::LevelTimerController& controller);
    /// The display stands still from now on.
    void StopVignetteAndTimer();
    /// From a point on the screen, in pixels. The timer counts the seconds once they have arrived.
    void PlayAddTimeAnimation(Vec3 fromPosition, float addedSeconds,
                              std::function<void()> callback = nullptr);

    void StartRestartLoopAnimation();
    void StopRestartLoopAnimation();

    void Update(float deltaTime) override;

private:
    const Game::LevelTimerController* levelTimerController = nullptr;
    BOOST_DESCRIBE_CLASS(GameWindow, (BaseWindow),
                         (compassItemViewPrefab, goalsView, floatingJoystick, settingsButton,
                          restartButtonAnimation, currencyBar, levelInfoWithTimerGroup, spawnTimerEffect,
                          timerFlewEffect, addTimeAnimationConfig, flyingTimerIconPrefab, flyingIconsParent),
                         (), ())
};

} // namespace View
