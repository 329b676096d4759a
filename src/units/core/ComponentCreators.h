#pragma once

#include "engine/data/RecordCodec.h"
#include "foundation/items/CurrencyData.h"
#include "foundation/types/Layer.h"
#include "units/components/SlowDown.h"
#include "units/core/IUnitComponentCreator.h"

#include <boost/describe/class.hpp>
#include <string>

/// What the file of a kind of unit may list, as {"type": "HealthComponentCreator", "health": 40}.
namespace Core::Units {

#define COMPONENT_CREATOR(Type, ...)                                                                         \
    void CreateComponents(const UnitContainer& container, const ComponentsOverrides& overrides,              \
                          UnitComponentList& components) const override;                                     \
    BOOST_DESCRIBE_CLASS(Type, (), (__VA_ARGS__), (), ())

/// Collects what others give when they are cut.
struct CollectCurrencyComponentCreator final : IUnitComponentCreator {
    COMPONENT_CREATOR(CollectCurrencyComponentCreator)
};

/// An object that can be cut.
struct CuttableUnitComponentCreator final : IUnitComponentCreator {
    /// Levels estimate with it what their objects are worth.
    int defaultExperienceByUnit = 0;
    int minLevelToCut = 0;
    COMPONENT_CREATOR(CuttableUnitComponentCreator, defaultExperienceByUnit, minLevelToCut)
};

/// What hurts others, or, as a bomb, kills who touches it.
struct DamageComponentCreator final : IUnitComponentCreator {
    bool isKillOnCollision = false;
    float killOnCutDelay = 1;
    int minLevelToCut = 0;
    /// Only the player can.
    bool shouldTakeConfigFronUpgradeConfig = true;
    int damage = 10;
    float damageDelay = 0.5f;
    COMPONENT_CREATOR(DamageComponentCreator, isKillOnCollision, killOnCutDelay, minLevelToCut,
                      shouldTakeConfigFronUpgradeConfig, damage, damageDelay)
};

/// A field of grass; its blades come as a CuttableZoneOverride.
struct FieldUnitComponentCreator final : IUnitComponentCreator {
    /// Levels estimate with these what their fields are worth.
    int defaultAddedExperienceBySquare = 0;
    bool isExperienceByUnit = false;
    int autoCutOnMissionAfter = -1;
    int minLevelToCut = 0;
    SlowDownType slowDownType = SlowDownType::None;
    COMPONENT_CREATOR(FieldUnitComponentCreator, defaultAddedExperienceBySquare, isExperienceByUnit,
                      autoCutOnMissionAfter, minLevelToCut, slowDownType)
};

struct GiveCurrencyOnCutComponentCreator final : IUnitComponentCreator {
    std::vector<Currency::CurrencyData> giveCurrencyOnCut;
    COMPONENT_CREATOR(GiveCurrencyOnCutComponentCreator, giveCurrencyOnCut)
};

/// The saw. Only the player can have one.
struct GrassCutterUnitComponentCreator final : IUnitComponentCreator {
    Layer cutLayer;
    float bendRadiusFactor = 1 / 0.83f;
    COMPONENT_CREATOR(GrassCutterUnitComponentCreator, cutLayer, bendRadiusFactor)
};

struct HealthComponentCreator final : IUnitComponentCreator {
    bool dontUse = false;
    int health = 100;
    COMPONENT_CREATOR(HealthComponentCreator, dontUse, health)
};

/// Follows the player's finger. Only the player can.
struct PlayerMoveBehaviourComponentCreator final : IUnitComponentCreator {
    /// With 0 it never moves.
    float changeSpeedSpeed = 0;
    COMPONENT_CREATOR(PlayerMoveBehaviourComponentCreator, changeSpeedSpeed)
};

/// Gathers experience. Only the player can, unless the level brings its own table.
struct UnitLevelComponentCreator final : IUnitComponentCreator {
    COMPONENT_CREATOR(UnitLevelComponentCreator)
};

/// Grows with its level. Only the player can.
struct UpgradeUnitComponentCreator final : IUnitComponentCreator {
    COMPONENT_CREATOR(UpgradeUnitComponentCreator)
};

#undef COMPONENT_CREATOR

/// For a unit that sits in another one; levels add it to the config of such a unit.
class ConnectedToInsidePointsUnitComponentCreator final : public IUnitComponentCreator {
public:
    ConnectedToInsidePointsUnitComponentCreator(std::string connectedUnitId, int connectedPointIndex)
        : connectedUnitId(std::move(connectedUnitId)), connectedPointIndex(connectedPointIndex) {}
    void CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                          UnitComponentList& components) const override;

private:
    std::string connectedUnitId;
    int connectedPointIndex;
};

} // namespace Core::Units

template <> struct Engine::RecordCodec<std::shared_ptr<const Core::Units::IUnitComponentCreator>> {
    using Creator = std::shared_ptr<const Core::Units::IUnitComponentCreator>;
    static Json Write(const Creator&);
    static void Read(const Json& json, Creator& creator, RecordReading& reading);
};
