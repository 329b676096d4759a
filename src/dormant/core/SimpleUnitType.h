/*
 * Describes a type of unit by an icon, a view and two plain numbers that its maker may change
 * after construction. Two objects with the same icon and colour have equal keys but still count as
 * different types.
 */
#pragma once

#include "units/core/UnitType.h"

namespace Core::Units {

/// A type that is nothing but an icon in a colour; only the same object is the same type.
class SimpleUnitType final : public IUnitType {
public:
    SimpleUnitType(Asset<Texture> unitIcon, const Color& unitColor);

    float goalIconScaleFactor = 1, amountViewCoefficient = 1;
    TemplateAsset view;

    Asset<Texture> CreateIcon() const override { return unitIcon; }
    float GoalIconScaleFactor() const override { return goalIconScaleFactor; }
    float AmountViewCoefficient() const override { return amountViewCoefficient; }
    const std::vector<int>& OverridesIndexes() const override { return none; }
    IUnitViewTemplate* UnitViewPrefab() const override { return UnitTypeSerialized{view, {}}.ViewTemplate(); }
    const TemplateAsset& ViewTemplate() const override { return view; }
    const std::string& CreateKey() const override { return key; }
    bool IsSame(const IUnitType& other) const override { return this == &other; }
    bool IsParentFor(const IUnitType& other) const override { return this == &other; }

private:
    // Must stay declared before key: the constructor moves its argument in here and then reads the
    // name from this member.
    Asset<Texture> unitIcon;
    std::string key;
    // Stays empty; it exists because OverridesIndexes() returns a reference.
    std::vector<int> none;
};

} // namespace Core::Units
