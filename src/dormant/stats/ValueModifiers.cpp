/*
 * Folds a base value through a list of modifiers in the order they were added, giving each both
 * the base and the result so far. Modifiers are matched by pointer, so two with equal values are
 * still different ones.
 */
#include "dormant/stats/ValueModifiers.h"

#include <algorithm>

namespace Core::ValueModifiers {

void ModifiersContainer::AddModifier(ModifierPtr modifier) {
    modifiers.push_back(std::move(modifier));
    OnChanged.Raise(*this);
}

void ModifiersContainer::RemoveModifier(const ModifierPtr& modifier) {
    const auto found = std::ranges::find(modifiers, modifier);
    if (found != modifiers.end()) modifiers.erase(found);
    OnChanged.Raise(*this);
}

void ModifiersContainer::ReplaceModifier(ModifierPtr modifier) {
    if (std::ranges::find(modifiers, modifier) == modifiers.end()) modifiers.push_back(std::move(modifier));
    OnChanged.Raise(*this);
}

float ModifiersContainer::CalculateResultValue(float baseValue) const {
    return CalculateResultValue(baseValue, nullptr, nullptr);
}

// A base of 10 with an added 5 and a factor of 1.5 gives 10 + 5 + 5 = 20.
float ModifiersContainer::CalculateResultValue(float baseValue, const ModifierPtr& addedModifier,
                                               const ModifierPtr& removedModifier) const {
    float current = baseValue;
    bool isFound = !addedModifier;
    for (const ModifierPtr& modifier : modifiers) {
        // Leaves out every place of this modifier, while RemoveModifier erases just the first.
        if (modifier == removedModifier) continue;
        current = modifier->GetResult(baseValue, current);
        isFound |= modifier == addedModifier;
    }
    return isFound ? current : addedModifier->GetResult(baseValue, current);
}

} // namespace Core::ValueModifiers
