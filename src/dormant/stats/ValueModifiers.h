#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <memory>
#include <vector>

namespace Core::ValueModifiers {

/// One step of a chain that turns a base value into a result. It never changes, so that several may share it.
class IValueModifier {
public:
    virtual ~IValueModifier() = default;
    virtual float ModifiedValue() const = 0;
    /// `currentValue` is what the chain has reached so far.
    virtual float GetResult(float baseValue, float currentValue) const = 0;
};
using ModifierPtr = std::shared_ptr<const IValueModifier>;

class AdditiveModifierFloat final : public IValueModifier {
public:
    explicit AdditiveModifierFloat(float additiveValue) : additiveValue(additiveValue) {}
    float ModifiedValue() const override { return additiveValue; }
    float GetResult(float, float currentValue) const override { return additiveValue + currentValue; }

private:
    const float additiveValue;
};

/// Adds a share of the base: two of them with the factor 1.5 make twice the base.
class MultiplyModifierFloat final : public IValueModifier {
public:
    explicit MultiplyModifierFloat(float factor) : multiplyValue(factor - 1) {}
    float ModifiedValue() const override { return multiplyValue; }
    float GetResult(float baseValue, float currentValue) const override {
        return multiplyValue * baseValue + currentValue;
    }

private:
    const float multiplyValue;
};

/// A chain of modifiers, in which one may stand more than once.
class ModifiersContainer final {
public:
    /// After each call of one of the three below, also when it changed nothing.
    Event<ModifiersContainer&> OnChanged;

    void AddModifier(ModifierPtr modifier);
    /// Only its first place.
    void RemoveModifier(const ModifierPtr& modifier);
    /// Adds it unless it is there.
    void ReplaceModifier(ModifierPtr modifier);

    float CalculateResultValue(float baseValue) const;
    /// What the chain would give with one modifier left out and another one in it, at its end unless it has a
    /// place already. Either may be null.
    float CalculateResultValue(float baseValue, const ModifierPtr& addedModifier,
                               const ModifierPtr& removedModifier) const;

private:
    std::vector<ModifierPtr> modifiers;
};

} // namespace Core::ValueModifiers
