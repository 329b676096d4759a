/*
 * Holds the settings of the level lessons and the class that starts them. The manager listens to
 * windows appearing and to wins from its construction on, so its owner only has to keep it alive.
 * Between these events it remembers whether the level already has a lesson and which key a win
 * should save.
 */
#pragma once

#include "app/level/LevelManager.h"
#include "foundation/types/MinMax.h"
#include "screens/boosters/BoostersWindowController.h"
#include "screens/hud/GameWindowController.h"
#include "screens/tutorials/ITutorial.h"

namespace View {

/// When the lessons of levels begin, in seconds, and how they look; `content/config/tutorials.json`.
struct TutorialsConfig {
    float delayToStartJoystick = 2;
    Vec2 joystickFingerOffset{0};
    float showFingerAfterDelay = 0.2f;
    // Passed to the joystick step with the three settings around it.
    float joystickTutorialPlayerSelectorWidth = 200;
    float delayToShowJoystickAnimation = 0.5f;
    float delayToStartCutFieldTutorial = 1;
    float additionalXSize = 0, additionalZSize = 0;
    float delayToStartCompleteLevelTutorial = 1;
    float delayToStartReachPlayerLevelTutorial = 1;
    // The player level that the lesson of level 2 is about.
    int targetPlayerLevel = 3;
    float delayToStartBombTutorial = 1;
    // This and the next three go to the step that shows the bomb, which reads the last as its end
    // delay in unscaled time.
    MinMaxVector2 bombMaskSizeIncreaseOffsets;
    float bombShowMaskAdditionalDelay = 0, bombShowDescriptionAdditionalDelay = 0;
    float endTutorialDelay = 2.7f;
    float delayToStartBoosterTutorial = 1;
    Vec2 boosterTutorialFingerOffset{0};
    float delayToStartBonusLevelTutorial = 1;

    static TutorialsConfig Load();
    // A new field must be listed here as well, or code that reads the struct through its
    // description will not see it.
    BOOST_DESCRIBE_CLASS(TutorialsConfig, (),
                         (delayToStartJoystick, joystickFingerOffset, showFingerAfterDelay,
                          joystickTutorialPlayerSelectorWidth, delayToShowJoystickAnimation,
                          delayToStartCutFieldTutorial, additionalXSize, additionalZSize,
                          delayToStartCompleteLevelTutorial, delayToStartReachPlayerLevelTutorial,
                          targetPlayerLevel, delayToStartBombTutorial, bombMaskSizeIncreaseOffsets,
                          bombShowMaskAdditionalDelay, bombShowDescriptionAdditionalDelay, endTutorialDelay,
                          delayToStartBoosterTutorial, boosterTutorialFingerOffset,
                          delayToStartBonusLevelTutorial),
                         (), ())
};

/// Decides what a level teaches, if anything. Levels 1 and 2 teach each time; what is new later is shown
/// once.
class TutorialsManager final {
public:
    // The booster's own key is appended, so each booster has its own mark. All three names are
    // kept in the player's saved values; changing one would make its lessons appear again.
    static constexpr char IS_BOOSTER_TUTORIAL_SHOWN_PREFIX[] = "is_booster_tutorial_shown_";
    static constexpr char IS_BOMB_TUTORIAL_COMPLETED[] = "is_bomb_tutorial_completed";
    static constexpr char IS_BONUS_LEVEL_TUTORIAL_COMPLETED[] = "is_bonus_level_tutorial_completed";

    /// All must outlive it.
    struct Services {
        WindowManager& windowManager;
        Game::ILevelManager& levelManager;
        Game::LevelUiManager& levelUiManager;
        Level::CameraController& cameraController;
        BoostersServices boosters;
    };

    // The handlers registered here hold this object's address, so it must stay where it was built.
    explicit TutorialsManager(const Services& services, TutorialsConfig config = TutorialsConfig::Load());

private:
    void LevelUiManager_OnGameShowed(GameWindowController& gameWindowController);
    void LevelUiManager_OnBoostersShowed(const BoostersWindowController& boostersWindowController);
    Tutorials CreateFirstLevelTutorials(GameWindowController& gameWindowController) const;
    Tutorials CreateReachPlayerLevelTutorials() const;
    /// Empty when there is nothing to tell.
    Tutorials TryStartBonusLevelTutorial(GameWindowController& gameWindowController);
    Tutorials TryStartBombTutorial();
    // Const, as it notes no key for a win: it writes its mark to the saved values directly.
    Tutorials TryStartBoosterTutorial(const BoostersWindowController& boostersWindowController) const;
    /// Once the gardener's bag has flown.
    void ShowTutorials(Tutorials tutorials);
    void LevelManager_OnWin();

    // A copy of the struct, but its references still lead to the caller's objects.
    const Services services;
    const TutorialsConfig config;
    // Cleared when a game window appears, and set as soon as a lesson is chosen, even if its
    // window has to wait.
    bool isTutorialShown = false;             // in this level
    // Points to one of the constants above and owns nothing; null when a win has nothing to save.
    const char* keyToCompleteOnWin = nullptr; // of what was shown in it
    // Declared last and so destroyed first, while the members its handlers use still exist.
    std::vector<Subscription> subscriptions;
};

} // namespace View
