/*
 * Computes a stat in two stages and keeps both results. A change of the base modifiers or the
 * default value recalculates both, a change of the value modifiers only the second.
 */
#include "dormant/stats/Stat.h"

namespace Core::Stats {

Stat::Stat(float baseValue, StatKey statKey)
    : Key(std::move(statKey)), defaultBaseValue(baseValue), currentBaseValue(baseValue),
      resultValue(baseValue) {
    baseChanges = baseModifiers.OnChanged.Subscribe([this](auto&) { ModifiersChanged(true); });
    changes = modifiers.OnChanged.Subscribe([this](auto&) { ModifiersChanged(false); });
}

void Stat::Dispose() {
    baseChanges.End();
    changes.End();
}

void Stat::ChangeBaseDefaultValue(float baseValue) {
    defaultBaseValue = baseValue;
    ModifiersChanged(true);
}

void Stat::ModifiersChanged(bool shouldRecalculateBaseValue) {
    if (shouldRecalculateBaseValue) currentBaseValue = baseModifiers.CalculateResultValue(defaultBaseValue);
    resultValue = modifiers.CalculateResultValue(currentBaseValue);
    // The hook runs before OnChanged, so listeners find a subclass already updated.
    ModifiersChangedInternal();
    OnChanged.Raise(*this);
}

} // namespace Core::Stats
