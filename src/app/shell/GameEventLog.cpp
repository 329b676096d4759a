/*
 * Turns events of windows and levels into entries of the event log. WindowEventLog writes when a
 * window is shown and hooks onto its hiding. LevelEventLog listens to the level manager and, when
 * a level is created, also subscribes to that level's input, goals and player. Its entries go
 * through Write, which adds the level's number.
 */
#include "app/shell/GameEventLog.h"

#include "app/level/LevelManager.h"
#include "engine/data/RecordWriting.h"
#include "foundation/extensions/StringExtensions.h"
#include "units/components/UnitLevelComponent.h"
#include "units/systems/PlayerMovementSystem.h"

namespace Game {

WindowEventLog::WindowEventLog(EventLog& events, WindowManager& windowManager)
    : windowShown(windowManager.OnWindowShown.Subscribe([&events](BaseWindow& window) {
          const std::string name = window.GetObject().name;
          events.Write("window_shown", {{"window", name}});
          window.OnHide
              .Subscribe([&events, name](BaseWindow&) {
                  events.Write("window_hidden", {{"window", name}});
              })
              .Detach();
      })) {}

LevelEventLog::LevelEventLog(EventLog& events, ILevelManager& levelManager)
    : events(events), levelManager(levelManager) {
    const auto listen = [this](Subscription subscription) { gameEvents.push_back(std::move(subscription)); };
    listen(levelManager.OnLevelCreated.Subscribe(this, &LevelEventLog::LevelManager_OnLevelCreated));
    listen(levelManager.OnLevelStarted.Subscribe([this] {
        // The constructor's parameter hides the member of the same name here and is not captured,
        // so the member has to be reached through this.
        const Level& level = *this->levelManager.CurrentLevel();
        Write("level_started", {{"key", level.LevelKey()}, {"difficulty", ToSnakeCase(level.Difficulty())}});
    }));
    listen(levelManager.OnWin.Subscribe(this, &LevelEventLog::LevelManager_OnWin));
    listen(levelManager.OnFailWithRevive.Subscribe([this](FailType type) {
        Write("level_lost", {{"reason", ToSnakeCase(type)}});
    }));
    listen(levelManager.OnRevive.Subscribe([this](FailType type, bool isByAds) {
        Write("revived", {{"from", ToSnakeCase(type)}, {"by_ads", isByAds}});
    }));
}

void LevelEventLog::Write(std::string_view event, Json fields) {
    // The number is read at the moment of writing. A field of this name that a caller passed in
    // would be replaced.
    fields["level"] = levelManager.CurrentLevelNumber();
    events.Write(event, fields);
}

void LevelEventLog::LevelManager_OnLevelCreated() {
    Level& level = *levelManager.CurrentLevel();
    // Drops the subscriptions made for the level before, or they would pile up from level to
    // level.
    levelEvents.clear();
    firstInput = level.systemsContainer.GetSystem<PlayerMovementSystem>()->OnInput.Subscribe([this] {
        Write("first_input", Json::object());
        // Ends its own subscription, so a level gets one such entry; the next level that is
        // created subscribes anew.
        firstInput.End();
    });
    levelEvents.push_back(level.GetLevelController<ILevelGoalsController>()->OnGoalProgressChanged.Subscribe(
        [this](IGoal& goal, Unit& unit, float) {
            // The key comes from the unit handed over with the event, not from the goal.
            Write("goal_progress", {{"goal", unit.UnitType().CreateKey()},
                                    {"current", goal.Current()},
                                    {"required", goal.Required()}});
        }));
    // A player without this component gets no entries about its level.
    if (auto* playerLevel = level.GetPlayerUnit()->GetUnitComponent<UnitLevelComponent>())
        levelEvents.push_back(
            playerLevel->OnLevelChanged.Subscribe([this](UnitLevelComponent&, int newLevel) {
                Write("player_level", {{"player_level", newLevel}});
            }));
}

void LevelEventLog::LevelManager_OnWin() {
    const LevelManager& won = *levelManager.GetLevelManager();
    Write("level_won", {{"stars", won.CalculateCurrentStarsCount()},
                        {"coins", won.CalculateWinRewardAmount()},
                        {"left_time", ToJson(won.CalculateLeftTime())}});
}

} // namespace Game
