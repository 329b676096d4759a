#pragma once

#include "foundation/types/MinMax.h"
#include "foundation/types/NameContainer.h"
#include "foundation/types/OverridingType.h"
#include "units/core/ComponentsOverrides.h"
#include "units/core/IUnitGameObject.h"

#include <boost/describe/enum.hpp>
#include <string>

namespace Core::Units {

/// How the icon of a unit type is drawn; the icon makers know its kinds.
class IUnitUiData {
public:
    virtual ~IUnitUiData() = default;
    /// Its size in the list of goals.
    virtual float GoalIconScaleFactor() const = 0;
};

/// The numbers also tell the order in which they are named.
enum class OverrideCategory { None = 0, Color = 1, Visual = 2, Size = 3, SlowDown = 4, Custom = 100 };
BOOST_DESCRIBE_ENUM(OverrideCategory, None, Color, Visual, Size, SlowDown, Custom)

/// One of the changes that make up a variant.
class IOverrideBehaviour {
public:
    virtual ~IOverrideBehaviour() = default;
};

/// A variant that a view template offers: red, tall, slow …
class IUnitOverrides {
public:
    virtual ~IUnitOverrides() = default;
    /// By which authored files select it.
    virtual const NameContainer& ShortName() const = 0;
    /// Its part in the key of a unit type.
    virtual std::string FullName() const = 0;
    virtual OverrideCategory Category() const = 0;
    /// Null when the variant has no icon of its own.
    virtual const IUnitUiData* OverrideUiData() const = 0;
    virtual const std::vector<IOverrideBehaviour*>& OverrideBehaviours() const = 0;
    virtual ComponentOverrideList CreateComponentsOverrides() const = 0;
};

/// How copies turn when they are placed.
enum class RotateType { None, LikeParent, Random };
BOOST_DESCRIBE_ENUM(RotateType, None, LikeParent, Random)

/// A circle around a placed unit that others stay out of, such as the grass below a tree.
struct DeadZoneConfig {
    Vec3 offset{0};
    float radius = 0;
    BOOST_DESCRIBE_CLASS(DeadZoneConfig, (), (offset, radius), (), ())
};

/// How many units of a kind stand, and how they are turned and scaled, where a level places them.
struct UnitPlacementData {
    bool isGrass = false;
    std::vector<DeadZoneConfig> deadCuttingZonesConfigs{{Vec3(0), 0.5f}};
    Vec3 distanceBetweenUnitsOnField{0.5f};
    Vec3 randomDistanceBetweenUnitsOnField{0};
    RotateType rotateType = RotateType::None;
    MinMaxValue xAngles{0, 0}, yAngles{-90, 90}, zAngles{0, 0};
    MinMaxValue minMaxSpawnScale{1, 1};
    BOOST_DESCRIBE_CLASS(UnitPlacementData, (),
                         (isGrass, deadCuttingZonesConfigs, distanceBetweenUnitsOnField,
                          randomDistanceBetweenUnitsOnField, rotateType, xAngles, yAngles, zAngles,
                          minMaxSpawnScale),
                         (), ())
};

/// What units, levels and icons read from a view template without making a view. The component on the root
/// of a template that answers to this is its view.
class IUnitViewTemplate : public IUnitGameObject {
public:
    /// The name of the object, without "Behaviour".
    virtual const NameContainer& Name() const = 0;
    virtual const std::vector<IUnitOverrides*>& AvailableOverrides() const = 0;
    /// Null when the kind has no icon.
    virtual const IUnitUiData* UnitUiData() const = 0;
    virtual OverridingType<float> GoalAmountViewCoefficient() const = 0;
    /// Its body rests until the player comes near.
    virtual bool ShouldEnableDynamicIfNear() const = 0;
    virtual const UnitPlacementData& PlacementData() const = 0;
};

} // namespace Core::Units
