/*
 * Holds the longer effects of the boosters: what they change in a level's timer, compass or
 * player's unit, and how that is undone. The methods are reached through the base classes in the
 * header, which decide when an effect begins and ends.
 */
#include "meta/boosters/BoosterAppliers.h"

namespace Core::Boosters {

void ExtraTimeBoosterApplier::Apply() {
    // Needs no null check: TryApply gets here only if CanApply has found a timer.
    timer->AddTime(booster.addedSeconds);
    OnApplied.Raise(*this);
}

void InstanceXpBoosterApplier::Apply() {
    playerLevel->AddExperience(booster.addedXp, Units::ExperiencePlacement::InstanceXpBooster);
    OnApplied.Raise(*this);
}

CompasBoosterApplier::CompasBoosterApplier(const CompassBooster& booster, Game::Level& level)
    : TimableBoosterApplier(booster.compassTime, booster, level),
      compass(level.GetLevelController<Game::LevelCompassController>()) {
    auto* const goals = level.GetLevelController<Game::CutUnitsLevelGoalController>();
    hasGoals = goals && !goals->Goals().empty();
    if (goals)
        goalsCompleted = goals->OnGoalsCompleted.Subscribe([this] {
            // Cleared before the event is raised, so that a listener asking CanApply gets the new
            // answer.
            hasGoals = false;
            OnCanApplyChanged.Raise(*this);
        });
}

void CompasBoosterApplier::Begin() {
    compass->StartCompass(booster.maxGoalsCountAtTime, booster.minDistanceBetweenGrassGoal);
}

void PowerUpBoosterApplier::Begin() {
    upgrades->ChangeAdditionalLevel(booster.upOnLevelsCount);
    // Only the upgrades component is required by CanApply; a unit may lack these two.
    if (move) move->AddSpeedMultiply(*this);
    if (cutting) cutting->SetRadiusMultiplier(booster.sizeCoefficient);
}

void PowerUpBoosterApplier::Revert() {
    upgrades->ChangeAdditionalLevel(0);
    if (move) move->RemoveSpeedMultiply(*this);
    if (cutting) cutting->SetRadiusMultiplier(1);
}

void XpBoostBoosterApplier::AddTimeOrApply(float seconds) {
    // This way in skips CanApply, so the component is checked here. In a running boost only the
    // time left grows: 10 seconds of 30 plus 20 leave 30, and Duration stays 30.
    if (!playerLevel) return;
    if (IsActive())
        ChangeLeftDuration(seconds);
    else
        StartFor(seconds);
}

} // namespace Core::Boosters
