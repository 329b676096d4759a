#pragma once

#include "dormant/stats/ValueModifiers.h"

#include <boost/describe/class.hpp>
#include <string>

namespace Core::Stats {

/// Names a stat.
struct StatKey {
    std::string key;

    static const StatKey none;

    bool operator==(const StatKey&) const = default;
    BOOST_DESCRIBE_CLASS(StatKey, (), (key), (), ())
};
inline const StatKey StatKey::none{"none"};

/// A number that upgrades and the like may change: the base modifiers turn the configured value into the
/// base, the value modifiers turn that into the result.
class Stat {
public:
    using ModifierPtr = ValueModifiers::ModifierPtr;

    /// After each change of a chain, also when the result is the same.
    Event<Stat&> OnChanged;
    const StatKey Key;

    Stat(float baseValue, StatKey statKey);
    virtual ~Stat() = default;

    float CurrentBaseValue() const { return currentBaseValue; }
    float ResultValue() const { return resultValue; }

    ValueModifiers::ModifiersContainer& BaseValueModifiersContainer() { return baseModifiers; }
    ValueModifiers::ModifiersContainer& ModifiersContainer() { return modifiers; }
    void AddBaseValueModifier(ModifierPtr modifier) { baseModifiers.AddModifier(std::move(modifier)); }
    void RemoveBaseValueModifier(const ModifierPtr& modifier) { baseModifiers.RemoveModifier(modifier); }
    void AddValueModifier(ModifierPtr modifier) { modifiers.AddModifier(std::move(modifier)); }
    void RemoveValueModifier(const ModifierPtr& modifier) { modifiers.RemoveModifier(modifier); }
    /// What the result would be; either modifier may be null.
    float PreviewValueWithModifier(const ModifierPtr& added, const ModifierPtr& removed) const {
        return modifiers.CalculateResultValue(currentBaseValue, added, removed);
    }

    /// From now on its values stay as they are.
    void Dispose();

protected:
    void ChangeBaseDefaultValue(float baseValue);
    /// Both values are new, and nobody has heard of it yet.
    virtual void ModifiersChangedInternal() {}

private:
    void ModifiersChanged(bool shouldRecalculateBaseValue);

    ValueModifiers::ModifiersContainer baseModifiers, modifiers;
    float defaultBaseValue, currentBaseValue, resultValue;
    Subscription baseChanges, changes;
};

} // namespace Core::Stats
