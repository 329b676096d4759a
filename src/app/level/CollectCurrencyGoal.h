/*
 * Describes an open-ended goal and the controller that owns it. The goal itself only holds an
 * amount; the controller creates it in Initialize, pushes each new coin total into it and passes
 * the change on as a progress event. Dispose ends the subscription but keeps the goal, so the
 * final amount can still be read afterwards.
 */
#pragma once

#include "app/level/LevelGoals.h"
#include "foundation/items/CurrencyData.h"

#include <functional>

namespace Game {

using Core::Currency::CurrencyKey;

/// Pick up as much of a currency as you can.
class CollectCurrencyGoal final : public IGoal {
public:
    CollectCurrencyGoal(CurrencyKey currencyKey, std::unique_ptr<IGoalViewCreator> goalViewCreator)
        : currencyKey(std::move(currencyKey)), goalViewCreator(std::move(goalViewCreator)) {}

    const CurrencyKey currencyKey;

    const IGoalViewCreator* GoalViewCreator() const override { return goalViewCreator.get(); }
    int Current() const override { return current; }
    int Required() const override { return 0; }
    // With nothing required there is no point at which the goal is met, so ProgressAmount gives
    // the plain count and not a share.
    bool IsCompleted() const override { return false; }
    bool ShouldUseProgressBar() const override { return false; }
    float ProgressAmount() const override { return float(current); }

    void SetAmount(int amount) { current = amount; }

private:
    std::unique_ptr<IGoalViewCreator> goalViewCreator;
    int current = 0;
};

/// The one goal of a bonus level: coins, until the time runs out.
class CollectCurrencyLevelGoalController final : public ILevelGoalsController {
public:
    using CreateGoalView = std::function<std::unique_ptr<IGoalViewCreator>(const CurrencyKey&)>;

    /// Without a function the goal has no view.
    explicit CollectCurrencyLevelGoalController(CreateGoalView createIconCreator)
        : createIconCreator(std::move(createIconCreator)) {}

    std::vector<IGoal*> Goals() const override { return {goal ? goal.get() : nullptr}; }

    void Initialize(Level& level) override;
    void Dispose() override { currencyChanged.End(); }

private:
    // Is told of every currency that the component reports, and passes over those that aren't the
    // goal's.
    void Collect_OnCurrencyChanged(Unit& unit, const CurrencyKey& key, float total);

    CreateGoalView createIconCreator;
    std::unique_ptr<CollectCurrencyGoal> goal;
    Subscription currencyChanged;
};

} // namespace Game
