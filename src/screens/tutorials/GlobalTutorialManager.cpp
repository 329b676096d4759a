/*
 * Starts the lessons of the menu when the level window opens. PlayLevelWindow_OnOpened offers the
 * candidates in order: boosters, then the gardener's bag, then the turbo saw. TryStartTutorials
 * lets one run at a time, so the first that fits wins and the others wait for another opening.
 * tutorialHidden is the sign that a lesson is running. The keys of the lessons are kept in memory
 * and in the preferences, and are added when a lesson starts, not when it ends.
 */
#include "screens/tutorials/GlobalTutorialManager.h"

#include "engine/scene/RecordFile.h"
#include "foundation/prefs/SavedObjects.h"
#include "screens/tutorials/DelayTutorial.h"
#include "screens/tutorials/ShowInfoButtonTutorial.h"
#include "screens/tutorials/UsePreBoosterTutorial.h"

#include <algorithm>

namespace View {

MenuTutorialsConfig MenuTutorialsConfig::Load() {
    const auto config = LoadRecord<MenuTutorialsConfig>("lessons of the menu", "config/menu_tutorials");
    // If no record comes back, the defaults apply.
    return config ? *config : MenuTutorialsConfig();
}

GlobalTutorialManager::GlobalTutorialManager(const Services& services, MenuTutorialsConfig config)
    : services(services), config(std::move(config)),
      completedTutorials(
          CustomPlayerPrefs::GetObjectValue<std::vector<std::string>>(COMPLETED_TUTORIALS_KEY)),
      openings(PlayLevelWindowController::OnOpened.Subscribe(
          this, &GlobalTutorialManager::PlayLevelWindow_OnOpened)),
      unloading(services.sceneLoader.OnUnloadScene.Subscribe([this](Game::SceneType) {
          // Hides a running lesson at once when a scene is unloaded. The check also guards the
          // pointer, which is null before the first lesson.
          if (tutorialHidden) tutorialWindowController->Hide(true);
      })) {}

bool GlobalTutorialManager::IsTutorialCompleted(const std::string& key) const {
    return std::ranges::find(completedTutorials, key) != completedTutorials.end();
}

void GlobalTutorialManager::CompleteTutorial(const std::string& key) {
    // Doesn't look for duplicates: the callers ask IsTutorialCompleted first.
    completedTutorials.push_back(key);
    CustomPlayerPrefs::SetObjectValue(COMPLETED_TUTORIALS_KEY, completedTutorials);
}

void GlobalTutorialManager::PlayLevelWindow_OnOpened(PlayLevelWindowController& playLevelWindow) {
    if (ShouldDisableTutorialDebug) return;
    for (const auto& entry : services.boosters.boostersManager.GetAllBoosters())
        TeachPreBooster(playLevelWindow, *entry.booster);
    if (services.isGardenersBagAvailable.IsPassed())
        TeachInfoButton(playLevelWindow, GARDENERS_BAG_TUTORIAL_KEY,
                        playLevelWindow.GetGardenersBagInfoButton(), config.delayToStartGardenersBagTutorial,
                        config.gardenersBagTutorialFingerOffset);
    if (services.isTurboSawAvailable.IsPassed())
        TeachInfoButton(playLevelWindow, TURBO_SAW_TUTORIAL_KEY, playLevelWindow.GetTurboSawInfoButton(),
                        config.delayToStartTurboSawTutorial, config.turboSawTutorialFingerOffset);
}

void GlobalTutorialManager::TeachPreBooster(PlayLevelWindowController& playLevelWindow,
                                            const Core::Boosters::IBooster& booster) {
    const std::string key = PRE_BOOSTER_TUTORIAL_PREFIX + booster.Key();
    // The window may have no button for this booster; then its lesson stays open for another time.
    const bool isReady = booster.IsUnlocked() && playLevelWindow.GetPreBoosterButtonTransform(booster.Key());
    if (!isReady || IsTutorialCompleted(key)) return;
    // With an amount of 0 the booster is marked as taught without a lesson, so none comes up when
    // the player has some later.
    if (services.boosters.boostersManager.GetBoosterAmount(booster.GetType()) < 1)
        return CompleteTutorial(key);
    const auto* view = services.boosters.boosterViewConfigs.GetBoosterViewConfig(booster.GetType());
    auto lesson = std::make_unique<UsePreBoosterTutorial>(
        playLevelWindow, booster, view->GetDescriptionText(booster), config.boosterTutorialFingerOffset);
    // While another lesson runs, nothing is recorded and this one gets its chance later. The
    // booster is made free just when its own lesson has started.
    if (!TryStartTutorials(playLevelWindow, config.delayToStartBoosterTutorial, std::move(lesson))) return;
    playLevelWindow.SetPreBoosterFree(booster.Key());
    CompleteTutorial(key);
}

void GlobalTutorialManager::TeachInfoButton(PlayLevelWindowController& playLevelWindow,
                                            const std::string& key, CustomButton& button, float delay,
                                            Vec2 fingerOffset) {
    // A hidden button doesn't use up the lesson, as its key isn't stored.
    if (!button.GetObject().IsActive() || IsTutorialCompleted(key)) return;
    if (TryStartTutorials(playLevelWindow, delay,
                          std::make_unique<ShowInfoButtonTutorial>(button, fingerOffset)))
        CompleteTutorial(key);
}

bool GlobalTutorialManager::TryStartTutorials(PlayLevelWindowController& playLevelWindow, float delay,
                                              std::unique_ptr<ITutorial> tutorial) {
    if (tutorialHidden) return false;
    Tutorials tutorials;
    // The pause comes first and asks for input to be disabled, so that taps don't get in between
    // the opening and the lesson.
    tutorials.push_back(std::make_unique<DelayTutorial>(delay, true));
    tutorials.push_back(std::move(tutorial));
    tutorialWindowController = std::make_unique<TutorialWindowController>(
        std::move(tutorials), services.boosters.windowManager, true);
    // Ending tutorialHidden is what allows the next lesson. The controller is disposed of but
    // stays in its pointer until the next one replaces it, since it is still raising this event.
    tutorialHidden = tutorialWindowController->OnHidden.Subscribe([this](IWindowController& hidden) {
        tutorialHidden.End();
        closing.End();
        hidden.Dispose();
    });
    // Closing the level window takes the lesson along. The subscription ends with the lesson, so a
    // later closing doesn't hide it a second time.
    closing =
        playLevelWindow.OnHidden.Subscribe([this](IWindowController&) { tutorialWindowController->Hide(); });
    return true;
}

} // namespace View
