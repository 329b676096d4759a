#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Template.h"
#include "foundation/Vocabulary.h"

#include <memory>
#include <string>
#include <vector>

namespace Core::Units {

class IUnitViewTemplate;
class UnitType;

/// What a unit counts as for goals, icons and groups: this kind of tree, in this colour, at this size.
/// Compare types with `IsSame`, since every config makes its own.
class IUnitType {
public:
    virtual ~IUnitType() = default;

    /// Without a picture when nobody draws icons.
    virtual Asset<Texture> CreateIcon() const = 0;
    virtual float GoalIconScaleFactor() const = 0;
    /// Times the counted amount: what a goal asks for and shows.
    virtual float AmountViewCoefficient() const = 0;
    /// The variants, as places in the template's list.
    virtual const std::vector<int>& OverridesIndexes() const = 0;
    virtual IUnitViewTemplate* UnitViewPrefab() const = 0;
    /// The same, as pools take it to make views.
    virtual const TemplateAsset& ViewTemplate() const = 0;
    /// Such as "Tree_Big_RED_TallSize".
    virtual const std::string& CreateKey() const = 0;
    virtual bool IsSame(const IUnitType& other) const = 0;
    /// Whether this is the same kind with at least the other's variants.
    virtual bool IsParentFor(const IUnitType& other) const = 0;
};

using UnitTypePtr = std::shared_ptr<const IUnitType>;

/// Draws the icons of unit types, and keeps them.
class IIconsPool {
public:
    virtual ~IIconsPool() = default;
    virtual Asset<Texture> CreateSprite(const UnitType& type) = 0;

    /// The one that unit types ask; null until somebody sets it.
    inline static IIconsPool* current = nullptr;
};

} // namespace Core::Units
