#pragma once

#include "app/level/Level.h"
#include "units/core/IUnitType.h"

namespace Game {

/// How a goal is shown.
class IGoalViewCreator {
public:
    virtual ~IGoalViewCreator() = default;
    virtual float IconScaleFactor() const = 0;
    virtual Asset<Texture> CreateIcon() const = 0;
    /// How many icons fly to the goal for one step of progress.
    virtual int GetFlyAmount(float progress) const = 0;
};

/// One thing to reach in a level.
class IGoal {
public:
    virtual ~IGoal() = default;
    virtual const IGoalViewCreator* GoalViewCreator() const = 0;
    virtual int Current() const = 0;
    /// 0 where there is no end to it.
    virtual int Required() const = 0;
    virtual bool IsCompleted() const = 0;
    /// Shown as a bar of what is done, rather than as a number.
    virtual bool ShouldUseProgressBar() const = 0;
    /// The done share for a bar, otherwise the number to show.
    virtual float ProgressAmount() const = 0;
};

/// The goals of a level.
class ILevelGoalsController : public ILevelController {
public:
    /// When the last goal is met.
    Event<> OnGoalsCompleted;
    /// With the unit that caused it, and by how much the shown amount changed.
    Event<IGoal&, Unit&, float> OnGoalProgressChanged;

    /// Those that are still to be met, in the order in which they are shown. A met goal leaves the list, and
    /// lives as long as its level.
    virtual std::vector<IGoal*> Goals() const = 0;
};

} // namespace Game
