#include "meta/boosters/BoosterAppliers.h"

namespace Core::Boosters {

template <class TBooster> void TimableBoosterApplier<TBooster>::StartFor(float seconds) {
    Begin();
    isActive = true;
    leftDuration = duration = seconds;
    this->OnAnyStateChanged.Raise(*this);
    this->level.levelUpdateManager.AddToUpdate(*this);
    this->OnApplied.Raise(*this);
    this->OnCanApplyChanged.Raise(*this);
}

template <class TBooster> void TimableBoosterApplier<TBooster>::ChangeLeftDuration(float change) {
    leftDuration += change;
    if (leftDuration > 0) return this->OnAnyStateChanged.Raise(*this);
    Dispose();
    leftDuration = 0;
    this->OnAnyStateChanged.Raise(*this);
    Revert();
    this->OnCanApplyChanged.Raise(*this);
}

template class TimableBoosterApplier<CompassBooster>;
template class TimableBoosterApplier<FreezeTimerBooster>;
template class TimableBoosterApplier<PowerUpBooster>;
template class TimableBoosterApplier<XpBoostBooster>;

void ExtraTimeBoosterApplier::Apply() {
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
            hasGoals = false;
            OnCanApplyChanged.Raise(*this);
        });
}

void CompasBoosterApplier::Begin() {
    compass->StartCompass(booster.maxGoalsCountAtTime, booster.minDistanceBetweenGrassGoal);
}

void PowerUpBoosterApplier::Begin() {
    upgrades->ChangeAdditionalLevel(booster.upOnLevelsCount);
    if (move) move->AddSpeedMultiply(*this);
    if (cutting) cutting->SetRadiusMultiplier(booster.sizeCoefficient);
}

void PowerUpBoosterApplier::Revert() {
    upgrades->ChangeAdditionalLevel(0);
    if (move) move->RemoveSpeedMultiply(*this);
    if (cutting) cutting->SetRadiusMultiplier(1);
}

void XpBoostBoosterApplier::AddTimeOrApply(float seconds) {
    if (!playerLevel) return;
    if (IsActive())
        ChangeLeftDuration(seconds);
    else
        StartFor(seconds);
}

} // namespace Core::Boosters
