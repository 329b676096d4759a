#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <memory>

namespace QorCommon {

class ICondition;

/// Something that is passed or not at any moment.
class IPassableCondition {
public:
    virtual ~IPassableCondition() = default;
    virtual bool IsPassed() const = 0;
};

/// Also tells when that changes. The state may be told again though it is the same.
class IReadOnlyCondition : public IPassableCondition {
public:
    Event<ICondition&> OnPassed, OnUnPassed;
};

/// A condition in the hands of its one owner.
class ICondition : public IReadOnlyCondition {
public:
    /// Lets go of its sources and tells nothing from then on.
    virtual void Dispose() {}
};

/// The recipe for a condition, kept in a configuration; each feature makes a condition of its own from it.
class IConditionCreator {
public:
    virtual ~IConditionCreator() = default;
    virtual std::unique_ptr<ICondition> Create() const = 0;
};

} // namespace QorCommon
