#pragma once

#include "app/flow/ISceneLoader.h"
#include "foundation/conditions/ICondition.h"
#include "screens/menu/PlayLevelWindowController.h"
#include "screens/tutorials/TutorialWindowController.h"

namespace View {

/// When the lessons of the menu begin, in seconds, and where their finger starts;
/// `content/config/menu_tutorials.json`.
struct MenuTutorialsConfig {
    float delayToStartBoosterTutorial = 1;
    Vec2 boosterTutorialFingerOffset{0};
    float delayToStartGardenersBagTutorial = 1;
    Vec2 gardenersBagTutorialFingerOffset{0};
    float delayToStartTurboSawTutorial = 1;
    Vec2 turboSawTutorialFingerOffset{0};

    static MenuTutorialsConfig Load();
    BOOST_DESCRIBE_CLASS(MenuTutorialsConfig, (),
                         (delayToStartBoosterTutorial, boosterTutorialFingerOffset,
                          delayToStartGardenersBagTutorial, gardenersBagTutorialFingerOffset,
                          delayToStartTurboSawTutorial, turboSawTutorialFingerOffset),
                         (), ())
};

/// The lessons of the main menu: one at a time, each once, in the window before a level.
class GlobalTutorialManager final {
public:
    static constexpr char COMPLETED_TUTORIALS_KEY[] = "completed_tutorials";
    static constexpr char PRE_BOOSTER_TUTORIAL_PREFIX[] = "pre_booster_";
    static constexpr char GARDENERS_BAG_TUTORIAL_KEY[] = "show_gardeners_bag";
    static constexpr char TURBO_SAW_TUTORIAL_KEY[] = "show_turbo_saw";

    /// A developer's switch: no lesson begins any more, in menu and levels, until the program ends.
    static inline bool ShouldDisableTutorialDebug = false;

    /// All must outlive it.
    struct Services {
        Game::ISceneLoader& sceneLoader;
        BoostersServices boosters;
        IReadOnlyCondition &isGardenersBagAvailable, &isTurboSawAvailable;
    };

    explicit GlobalTutorialManager(const Services& services,
                                   MenuTutorialsConfig config = MenuTutorialsConfig::Load());

    bool IsTutorialCompleted(const std::string& key) const;

private:
    void PlayLevelWindow_OnOpened(PlayLevelWindowController& playLevelWindow);
    void TeachPreBooster(PlayLevelWindowController& playLevelWindow, const Core::Boosters::IBooster& booster);
    void TeachInfoButton(PlayLevelWindowController& playLevelWindow, const std::string& key,
                         CustomButton& button, float delay, Vec2 fingerOffset);
    /// False while another lesson is being given. It ends with the window that it is about.
    bool TryStartTutorials(PlayLevelWindowController& playLevelWindow, float delay,
                           std::unique_ptr<ITutorial> tutorial);
    void CompleteTutorial(const std::string& key);

    const Services services;
    const MenuTutorialsConfig config;
    std::vector<std::string> completedTutorials; // in the order in which they were given
    std::unique_ptr<TutorialWindowController> tutorialWindowController; // the last one
    Subscription tutorialHidden;                                        // while it is open
    Subscription openings, closing, unloading;
};

} // namespace View
