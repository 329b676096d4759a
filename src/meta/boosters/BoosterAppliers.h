/*
 * Turns each kind of booster into an object that can apply it to one level. TryApply is the common
 * way in: it asks CanApply and then runs Apply. Instant boosters do their work there, while
 * lasting ones go through StartFor, which calls Begin, registers for updates and counts the time
 * down until Revert. Subclasses look up the controllers or components they need at construction,
 * and CanApply refuses when a required one is null, so the effects can use it unchecked.
 */
#pragma once

#include "app/level/CutUnitsGoal.h"
#include "app/level/Level.h"
#include "app/level/LevelCompassController.h"
#include "app/level/LevelTimerController.h"
#include "meta/boosters/Boosters.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/MoveComponent.h"
#include "units/components/UnitLevelComponent.h"
#include "units/components/UpgradeByLevelComponent.h"

namespace Core::Boosters {

/// Brings the effect of a booster into one level. `Contract` is what it answers to.
template <class TBooster, class Contract = IBoosterApplier> class BoosterApplier : public Contract {
public:
    BoosterApplier(const TBooster& booster, Game::Level& level) : booster(booster), level(level) {}

    const IBooster& Booster() const final { return booster; }
    const std::string& AppliedFrom() const final { return appliedFrom; }
    void TryApply(const std::string& from) final {
        // Stored before Apply, so that listeners of OnApplied can already read it. It changes even
        // when the booster then can't be applied.
        appliedFrom = from;
        if (this->CanApply()) Apply();
    }

protected:
    virtual void Apply() = 0;
    /// Of the player's unit; null when it has none.
    template <class T> T* GetPlayerComponent() const { return level.GetPlayerUnit()->GetUnitComponent<T>(); }

    // Both are references, so the booster and the level must outlive the applier.
    const TBooster& booster;
    Game::Level& level;

private:
    std::string appliedFrom;
};

/// One whose effect lasts. Its time runs while the level does, from the player's first touch on.
template <class TBooster>
class TimableBoosterApplier : public BoosterApplier<TBooster, ITimableBoosterApplier>, private IUpdate {
public:
    TimableBoosterApplier(float duration, const TBooster& booster, Game::Level& level)
        : BoosterApplier<TBooster, ITimableBoosterApplier>(booster, level), ownDuration(duration) {}

    // A running effect can't be applied again, so Begin isn't repeated before Revert. Subclasses
    // add their own conditions and must keep this one.
    bool CanApply() const override { return !isActive; }
    float LeftDuration() const final { return leftDuration; }
    float Duration() const final { return duration; }
    bool IsActive() const final { return isActive; }
    void Dispose() override {
        // Leaves the update manager only if the effect is running, so a second call does nothing.
        // It doesn't call Revert: the effect is undone only when the time runs out in
        // ChangeLeftDuration.
        if (isActive) this->level.levelUpdateManager.RemoveFromUpdate(*this);
        isActive = false;
    }

protected:
    void Apply() final { StartFor(ownDuration); }
    void StartFor(float seconds) {
        // The effect is in place before any listener hears of it.
        Begin();
        isActive = true;
        // Duration belongs to this run, and may differ from ownDuration when a subclass starts one
        // with a time of its own.
        leftDuration = duration = seconds;
        this->OnAnyStateChanged.Raise(*this);
        this->level.levelUpdateManager.AddToUpdate(*this);
        this->OnApplied.Raise(*this);
        // CanApply has just turned false through isActive.
        this->OnCanApplyChanged.Raise(*this);
    }
    void ChangeLeftDuration(float change) {
        // Takes both the negative steps of the clock and added time.
        leftDuration += change;
        if (leftDuration > 0) return this->OnAnyStateChanged.Raise(*this);
        // The time is up. Dispose comes first, which stops the updates and clears isActive, and
        // the rest is set to exactly 0: 0.1 seconds less a step of 0.25 would otherwise show as
        // -0.15.
        Dispose();
        leftDuration = 0;
        this->OnAnyStateChanged.Raise(*this);
        // Undone before OnCanApplyChanged, so that a listener of that event who applies the
        // booster again starts from the normal state, and the new effect isn't reverted.
        Revert();
        this->OnCanApplyChanged.Raise(*this);
    }
    virtual void Begin() = 0;
    virtual void Revert() = 0;

private:
    void CustomUpdate(float deltaTime) override {
        if (this->level.IsStartedByPlayer()) ChangeLeftDuration(-deltaTime);
    }

    // The booster's usual time, as against the two below, which describe the latest run and are 0
    // before the first.
    const float ownDuration;
    float duration = 0, leftDuration = 0;
    bool isActive = false;
};

class ExtraTimeBoosterApplier final : public BoosterApplier<ExtraTimeBooster> {
public:
    using BoosterApplier::BoosterApplier;
    bool CanApply() const override { return timer; }
    int AddedTime() const { return booster.addedSeconds; }

private:
    void Apply() override;
    // Initialised after the base class, so `level` is already set here. Null in a level without a
    // timer, and CanApply is then false.
    Game::LevelTimerController* const timer = level.GetLevelController<Game::LevelTimerController>();
};

class InstanceXpBoosterApplier final : public BoosterApplier<InstanceXpBooster> {
public:
    using BoosterApplier::BoosterApplier;
    bool CanApply() const override { return playerLevel; }

private:
    void Apply() override;
    Units::UnitLevelComponent* const playerLevel = GetPlayerComponent<Units::UnitLevelComponent>();
};

class CompasBoosterApplier final : public TimableBoosterApplier<CompassBooster> {
public:
    // Also subscribes to the completion of the goals, after which the compass can't be applied any
    // more.
    CompasBoosterApplier(const CompassBooster& booster, Game::Level& level);
    /// While there is a goal left to point at.
    bool CanApply() const override { return hasGoals && compass && TimableBoosterApplier::CanApply(); }

private:
    void Begin() override;
    void Revert() override { compass->StopCompass(); }

    Game::LevelCompassController* const compass;
    // False from the start if the level has no goal controller or its list of goals is empty.
    bool hasGoals;
    Subscription goalsCompleted;
};

// The applier is itself the speed multiplier: it hands itself to the move component and takes the
// same object back in Revert, so it must stay alive while the effect runs.
class PowerUpBoosterApplier final : public TimableBoosterApplier<PowerUpBooster>,
                                    private Units::IMultiplySpeed {
public:
    PowerUpBoosterApplier(const PowerUpBooster& booster, Game::Level& level)
        : TimableBoosterApplier(booster.resizeDuration, booster, level) {}
    bool CanApply() const override { return upgrades && TimableBoosterApplier::CanApply(); }

private:
    float Coefficient() const override { return booster.speedMultiplier; }
    void Begin() override;
    void Revert() override;

    Units::UpgradeByLevelComponent* const upgrades = GetPlayerComponent<Units::UpgradeByLevelComponent>();
    Units::MoveComponent* const move = GetPlayerComponent<Units::MoveComponent>();
    Units::CuttingUnitComponent* const cutting = GetPlayerComponent<Units::CuttingUnitComponent>();
};

class XpBoostBoosterApplier final : public TimableBoosterApplier<XpBoostBooster> {
public:
    XpBoostBoosterApplier(const XpBoostBooster& booster, Game::Level& level)
        : TimableBoosterApplier(float(booster.duration), booster, level) {}
    bool CanApply() const override { return playerLevel && TimableBoosterApplier::CanApply(); }
    /// A present: it uses up no booster, and prolongs a boost that runs already.
    void AddTimeOrApply(float seconds);

private:
    // Added and later subtracted rather than set, so other bonuses survive: 2 becomes 5 with a
    // booster of 3, and 2 again afterwards.
    void Begin() override { playerLevel->additionalExperiencePerCut += booster.addedXpByCut; }
    void Revert() override { playerLevel->additionalExperiencePerCut -= booster.addedXpByCut; }

    Units::UnitLevelComponent* const playerLevel = GetPlayerComponent<Units::UnitLevelComponent>();
};

class FreezeTimerBoosterApplier final : public TimableBoosterApplier<FreezeTimerBooster> {
public:
    FreezeTimerBoosterApplier(const FreezeTimerBooster& booster, Game::Level& level)
        : TimableBoosterApplier(booster.FreezeTime, booster, level) {}
    bool CanApply() const override { return timer && TimableBoosterApplier::CanApply(); }

private:
    // The token stands for this booster's own block on the timer, and is kept until Revert lifts
    // it.
    void Begin() override { block = timer->Block(); }
    void Revert() override { block.Lift(); }

    Game::LevelTimerController* const timer = level.GetLevelController<Game::LevelTimerController>();
    Token block;
};

} // namespace Core::Boosters
