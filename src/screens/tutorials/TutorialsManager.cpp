/*
 * Chooses the lesson for a level and hands its steps to a tutorial window. The game window's
 * appearance resets the state for the level and picks by level number, then bonus level, then
 * bomb; the boosters' bar gets its chance only if nothing was picked. Each lesson is a list of
 * steps, usually opened by a delay. Bonus and bomb lessons are remembered when the level is won, a
 * booster's as soon as it is considered.
 */
#include "screens/tutorials/TutorialsManager.h"

#include "engine/scene/RecordFile.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelViewController.h"
#include "presentation/perks/LevelGardenersBagItemsViewController.h"
#include "screens/tutorials/BonusLevelTutorial.h"
#include "screens/tutorials/CompleteLevelTutorial.h"
#include "screens/tutorials/CutFieldTutorial.h"
#include "screens/tutorials/DelayTutorial.h"
#include "screens/tutorials/GlobalTutorialManager.h"
#include "screens/tutorials/JoystickTutorial.h"
#include "screens/tutorials/ReachPlayerLevelTutorial.h"
#include "screens/tutorials/ShowUnitTutorial.h"
#include "screens/tutorials/TutorialWindowController.h"
#include "screens/tutorials/UseBoosterTutorial.h"

namespace View {

// Without a readable record the defaults of the struct apply.
TutorialsConfig TutorialsConfig::Load() {
    const auto config = LoadRecord<TutorialsConfig>("lessons of levels", "config/tutorials");
    return config ? *config : TutorialsConfig();
}

template <class T, class... Args> static void Add(Tutorials& tutorials, Args&&... args) {
    tutorials.push_back(std::make_unique<T>(std::forward<Args>(args)...));
}

TutorialsManager::TutorialsManager(const Services& services, TutorialsConfig config)
    : services(services), config(std::move(config)) {
    Game::LevelUiManager& windows = services.levelUiManager;
    // The event passes a general window, so the cast picks out the game window and ignores others.
    subscriptions.push_back(windows.OnGameShowed.Subscribe([this](IWindowController& window) {
        if (auto* game = dynamic_cast<GameWindowController*>(&window)) LevelUiManager_OnGameShowed(*game);
    }));
    subscriptions.push_back(windows.OnBoostersShowed.Subscribe([this](IWindowController& window) {
        if (const auto* bar = dynamic_cast<BoostersWindowController*>(&window))
            LevelUiManager_OnBoostersShowed(*bar);
    }));
    subscriptions.push_back(
        services.levelManager.OnWin.Subscribe(this, &TutorialsManager::LevelManager_OnWin));
}

// Clearing both here means that a level left without a win drops its key, and that lesson is
// offered again. The game window has to be announced before the boosters' bar, which relies on the
// fresh flag.
void TutorialsManager::LevelUiManager_OnGameShowed(GameWindowController& gameWindowController) {
    isTutorialShown = false;
    keyToCompleteOnWin = nullptr;
    if (GlobalTutorialManager::ShouldDisableTutorialDebug) return;
    const int levelNumber = services.levelManager.CurrentLevelNumber();
    if (levelNumber == 1) return ShowTutorials(CreateFirstLevelTutorials(gameWindowController));
    if (levelNumber == 2) return ShowTutorials(CreateReachPlayerLevelTutorials());
    // The bomb is tried only when there is no bonus lesson, so at most one of them sets the key.
    Tutorials tutorials = TryStartBonusLevelTutorial(gameWindowController);
    ShowTutorials(tutorials.empty() ? TryStartBombTutorial() : std::move(tutorials));
}

void TutorialsManager::LevelUiManager_OnBoostersShowed(
    const BoostersWindowController& boostersWindowController) {
    // A booster lesson held back here is not marked as shown, so a later level can still give it.
    if (isTutorialShown || GlobalTutorialManager::ShouldDisableTutorialDebug) return;
    ShowTutorials(TryStartBoosterTutorial(boostersWindowController));
}

void TutorialsManager::ShowTutorials(Tutorials tutorials) {
    if (tutorials.empty()) return;
    // Set before the window exists: the bag may still be flying when the boosters' bar appears,
    // and a second lesson must not start then.
    isTutorialShown = true;
    // The steps are moved out of the shared list when this runs, so it must run once only. Sharing
    // lets the callback be copied although the steps cannot be.
    const auto show = [this, shared = std::make_shared<Tutorials>(std::move(tutorials))] {
        services.levelUiManager.ShowTutorialWindow(
            std::make_unique<TutorialWindowController>(std::move(*shared), services.windowManager, false));
    };
    using Bag = Level::LevelGardenersBagItemsViewController;
    if (auto* bag = Level::GetLevelViewController<Bag>(services.levelManager))
        bag->CallAfterAnimation(show);
    else
        show();
}

Tutorials TutorialsManager::CreateFirstLevelTutorials(GameWindowController& gameWindowController) const {
    Game::Level& level = *services.levelManager.CurrentLevel();
    // Asked anew on each call, because the player moves. It refers to the level, which must
    // outlive the steps.
    const auto getPlayerPosition = [&level] { return level.GetPlayerUnit()->transform.Position(); };
    Tutorials tutorials;
    Add<DelayTutorial>(tutorials, config.delayToStartJoystick, true);
    Add<JoystickTutorial>(tutorials, gameWindowController.Joystick(), getPlayerPosition,
                          JoystickTutorial::Settings{config.joystickFingerOffset, config.showFingerAfterDelay,
                                                     config.joystickTutorialPlayerSelectorWidth,
                                                     config.delayToShowJoystickAnimation});
    Add<DelayTutorial>(tutorials, config.delayToStartCutFieldTutorial, false, &gameWindowController);
    Add<CutFieldTutorial>(tutorials, level, gameWindowController, config.additionalXSize,
                          config.additionalZSize);
    Add<DelayTutorial>(tutorials, config.delayToStartCompleteLevelTutorial, false);
    Add<CompleteLevelTutorial>(tutorials, services.levelManager);
    return tutorials;
}

Tutorials TutorialsManager::CreateReachPlayerLevelTutorials() const {
    // The step gets the level component of this very unit, so the player's unit must exist by now.
    const Unit& player = *services.levelManager.CurrentLevel()->GetPlayerUnit();
    Tutorials tutorials;
    Add<DelayTutorial>(tutorials, config.delayToStartReachPlayerLevelTutorial, false);
    Add<ReachPlayerLevelTutorial>(tutorials, player.GetUnitComponent<Core::Units::UnitLevelComponent>(),
                                  config.targetPlayerLevel);
    return tutorials;
}

Tutorials TutorialsManager::TryStartBonusLevelTutorial(GameWindowController& gameWindowController) {
    Tutorials tutorials;
    // Nothing is saved yet: the key is only noted below, and a lost level leaves the lesson to be
    // given again.
    if (!services.levelManager.CurrentLevel()->IsBonusLevel() ||
        CustomPlayerPrefs::GetBool(IS_BONUS_LEVEL_TUTORIAL_COMPLETED))
        return tutorials;
    Add<DelayTutorial>(tutorials, config.delayToStartBonusLevelTutorial, true);
    Add<BonusLevelTutorial>(tutorials, gameWindowController);
    keyToCompleteOnWin = IS_BONUS_LEVEL_TUTORIAL_COMPLETED;
    return tutorials;
}

/// The nearest one; null without any.
static const Unit* FindBomb(const Game::ILevelManager& levelManager) {
    const Vec3 saw = levelManager.CurrentLevel()->GetPlayerUnit()->transform.Position();
    const Unit* nearest = nullptr;
    const auto distance = [&saw](const Unit& unit) { return glm::distance(unit.transform.Position(), saw); };
    // What counts as a bomb is decided by the component that kills on cutting. The strict
    // comparison keeps the first of equals: of distances 7, 4 and 4 the second unit is returned.
    for (const Unit* unit : levelManager.GetLevelView()->GetUnitFactory().GetUnitsCashed())
        if (unit->GetUnitComponentAs<Core::Units::IKillOnCutUnitComponent>())
            if (!nearest || distance(*unit) < distance(*nearest)) nearest = unit;
    return nearest;
}

Tutorials TutorialsManager::TryStartBombTutorial() {
    Tutorials tutorials;
    if (CustomPlayerPrefs::GetBool(IS_BOMB_TUTORIAL_COMPLETED)) return tutorials;
    const Unit* bomb = FindBomb(services.levelManager);
    if (!bomb) return tutorials;
    Add<DelayTutorial>(tutorials, config.delayToStartBombTutorial, true);
    // The position is copied now, so the camera goes to where the bomb stood when the lesson was
    // put together.
    Add<ShowUnitTutorial>(
        tutorials, services.cameraController, bomb->transform.Position(),
        ShowUnitTutorial::Settings{config.bombMaskSizeIncreaseOffsets, config.bombShowMaskAdditionalDelay,
                                   config.bombShowDescriptionAdditionalDelay, config.endTutorialDelay});
    // Until the camera is back nobody sees where the saw goes.
    Add<DelayTutorial>(tutorials, Level::CameraController::LookAroundDuration, true);
    // Set only once a bomb was found, so winning a level without one does not use up the lesson.
    keyToCompleteOnWin = IS_BOMB_TUTORIAL_COMPLETED;
    return tutorials;
}

// Goes through the boosters in their order and gives a lesson for the first that is unlocked,
// applicable, on the bar, not yet marked and in stock.
Tutorials
TutorialsManager::TryStartBoosterTutorial(const BoostersWindowController& boostersWindowController) const {
    Tutorials tutorials;
    const auto& boosters = services.boosters.boostersManager;
    for (const auto& entry : boosters.GetAllBoosters()) {
        const Core::Boosters::IBooster& booster = *entry.booster;
        const std::string key = IS_BOOSTER_TUTORIAL_SHOWN_PREFIX + booster.Key();
        auto* applier = services.levelManager.GetLevelManager()->GetBoosters()->GetApplier(booster.GetType());
        // The applier may be null, so it is tested before it is asked. The button is needed
        // because the lesson points at it.
        const bool canBeUsed = booster.IsUnlocked() && applier && applier->CanApply() &&
                               boostersWindowController.GetBoosterButtonTransform(booster.GetType());
        SavedValues& values = CustomPlayerPrefs::GetStore();
        // A booster that cannot be used now is passed over without a mark, so it keeps its chance
        // for a later level.
        if (!canBeUsed || values.GetInt(key, 0) == 1) continue;
        // Marked before the stock is looked at: a usable booster with an amount of 0 counts as
        // dealt with, and the search goes on to the next.
        values.SetInt(key, 1);
        if (boosters.GetBoosterAmount(booster.GetType()) < 1) continue;
        Add<DelayTutorial>(tutorials, config.delayToStartBoosterTutorial, true);
        Add<UseBoosterTutorial>(tutorials, services.boosters, boostersWindowController, booster, *applier,
                                config.boosterTutorialFingerOffset);
        // One booster for each showing of the bar; those further on stay unmarked.
        break;
    }
    return tutorials;
}

/// What was shown counts once the player has won with it.
void TutorialsManager::LevelManager_OnWin() {
    // The exchange empties the key as it is used, so a further win writes nothing until another
    // lesson sets it.
    if (keyToCompleteOnWin) CustomPlayerPrefs::SetBool(std::exchange(keyToCompleteOnWin, nullptr), true);
}

} // namespace View
