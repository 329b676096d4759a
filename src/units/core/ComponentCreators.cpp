/*
 * Turns the creators that a unit's file lists into the components of one unit.
 * ComponentCreatorKinds finds the creator type for a name in the JSON, and CreateComponents of
 * each creator then appends to the list it is given. The values come from the creator's own
 * fields, from the overrides of the variant, or from the player's upgrades in the container. A
 * creator may append several components, or none when something it needs is absent.
 */
#include "units/core/ComponentCreators.h"

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "units/components/Currency.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/DamageUnitComponent.h"
#include "units/components/HealthComponent.h"
#include "units/components/InsidePoints.h"
#include "units/components/MoveComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/ComponentCreatorKinds.h"
#include "units/core/CreatorOverrides.h"
#include "units/grass/CuttableZoneUnitComponent.h"

namespace Core::Units {

namespace {

// The list owns what is made, and components stand in it in the order of these calls.
template <class T, class... Args> void Make(UnitComponentList& components, Args&&... args) {
    components.push_back(std::make_unique<T>(std::forward<Args>(args)...));
}

// Shared by objects and fields. Without an ExperienceOverride nothing is added and nothing is
// logged.
void MakeExperience(const ComponentsOverrides& overrides, UnitComponentList& components) {
    if (const auto* experience = overrides.TryGetOverride<ExperienceOverride>())
        Make<AddExperienceAfterCutComponent>(components, experience->experienceZoneConfig);
}

/// Null, and logged, for a unit that isn't the player's.
const PlayerUpgradeConfig* FindUpgrades(const UnitContainer& container) {
    if (!container.playerUpgrades)
        Log::Error("A unit without a player's upgrades can't have what needs them");
    // The container keeps the ownership; the creators below copy the values they need before they
    // return.
    return container.playerUpgrades.get();
}

} // namespace

void CollectCurrencyComponentCreator::CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                                                       UnitComponentList& components) const {
    Make<CollectCurrencyComponent>(components);
}

void CuttableUnitComponentCreator::CreateComponents(const UnitContainer&,
                                                    const ComponentsOverrides& overrides,
                                                    UnitComponentList& components) const {
    // The default experience of this creator is not passed on; what a cut pays comes from the
    // ExperienceOverride alone.
    Make<CuttableUnitComponent>(components, minLevelToCut);
    MakeExperience(overrides, components);
}

void DamageComponentCreator::CreateComponents(const UnitContainer& container, const ComponentsOverrides&,
                                              UnitComponentList& components) const {
    // The bomb is decided first, so its damage fields have no effect. Next, the creator's own
    // damage counts only if the upgrade flag is off, and that flag is on by default: a unit
    // without upgrades that sets just "damage": 25 gets an error in the log and no damage
    // component.
    if (isKillOnCollision)
        Make<KillOnCutUnitComponent>(components, minLevelToCut, killOnCutDelay);
    else if (!shouldTakeConfigFronUpgradeConfig)
        Make<DamageUnitComponent>(components, damage, damageDelay);
    else if (const auto* upgrades = FindUpgrades(container)) {
        // These are the values of level 1.
        const UpgradeConfig first = upgrades->Default();
        Make<DamageUnitComponent>(components, first.newDamage, first.newDamageDelay);
    }
}

void FieldUnitComponentCreator::CreateComponents(const UnitContainer&, const ComponentsOverrides& overrides,
                                                 UnitComponentList& components) const {
    // The blades exist only in the override, so without it there is no zone. The other two
    // overrides are optional and replace single authored values: an authored autoCutOnMissionAfter
    // of -1 with an override of 5 gives 5.
    if (const auto* zone = overrides.TryGetOverride<CuttableZoneOverride>()) {
        const auto* speed = overrides.TryGetOverride<LoseSpeedOverride>();
        const auto* autoCut = overrides.TryGetOverride<AutoCutOnMissionOverride>();
        Make<CuttableZoneUnitComponent>(components, zone->isGrass,
                                        autoCut ? autoCut->autoCutOnMissionAfter : autoCutOnMissionAfter,
                                        zone->positions, zone->scales, zone->rotations, zone->bounds,
                                        speed ? speed->slowDownType : slowDownType, minLevelToCut);
    }
    // Stands outside the condition, so a field without blades can still get its experience
    // component.
    MakeExperience(overrides, components);
}

void GiveCurrencyOnCutComponentCreator::CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                                                         UnitComponentList& components) const {
    Make<GiveCurrencyOnCutComponent>(components, giveCurrencyOnCut);
}

void GrassCutterUnitComponentCreator::CreateComponents(const UnitContainer& container,
                                                       const ComponentsOverrides&,
                                                       UnitComponentList& components) const {
    const auto* upgrades = FindUpgrades(container);
    // Leaves before anything is made, so a unit has both the cutter and its slow-down data from
    // here, or neither.
    if (!upgrades) return;
    const UpgradeConfig first = upgrades->Default();
    Make<CuttingUnitComponent>(components, cutLayer, first.cutRadius, bendRadiusFactor);
    // Kinds of grass that level 1 doesn't list count as 1, which is full speed.
    Make<SlowDownDataComponent>(components, first.newSlowDownCoefficients);
}

void HealthComponentCreator::CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                                              UnitComponentList& components) const {
    // With dontUse the entry stays valid in the file but adds no component, whatever its health
    // says.
    if (!dontUse) Make<HealthComponent>(components, health);
}

void PlayerMoveBehaviourComponentCreator::CreateComponents(const UnitContainer& container,
                                                           const ComponentsOverrides&,
                                                           UnitComponentList& components) const {
    const auto* upgrades = FindUpgrades(container);
    if (!upgrades) return;
    // The last argument makes this a unit that is moved by its body in fixed steps. The speed is
    // that of level 1, which also becomes the component's startSpeed.
    Make<MoveComponent>(components, upgrades->Default().newSpeed, changeSpeedSpeed, true);
    Make<PlayerMoveComponent>(components);
}

void UnitLevelComponentCreator::CreateComponents(const UnitContainer& container,
                                                 const ComponentsOverrides& overrides,
                                                 UnitComponentList& components) const {
    // The level's own table is looked up first, so a unit that has one needs no upgrades and logs
    // no error. Either table holds the totals for level 2, 3 and so on.
    if (const auto* own = overrides.TryGetOverride<UpgradeLevelExperienceOverrides>())
        Make<UnitLevelComponent>(components, own->experiencesForLevels);
    else if (const auto* upgrades = FindUpgrades(container))
        Make<UnitLevelComponent>(components, upgrades->ExperienceCountsForLevels());
}

void UpgradeUnitComponentCreator::CreateComponents(const UnitContainer& container, const ComponentsOverrides&,
                                                   UnitComponentList& components) const {
    // Level 1 is handed over apart from the rest, because GetUpgrade counts the list from level 2.
    // With three levels the list has two entries, and level 5 still gets the second.
    if (const auto* upgrades = FindUpgrades(container))
        Make<UpgradeByLevelComponent>(components, upgrades->Default(), upgrades->Upgrades());
}

// Takes its values through its constructor and is not among the kinds added below, unlike the
// creators that are read from files.
void ConnectedToInsidePointsUnitComponentCreator::CreateComponents(const UnitContainer&,
                                                                   const ComponentsOverrides&,
                                                                   UnitComponentList& components) const {
    Make<ConnectedToInsidePointsUnitComponent>(components, connectedUnitId, connectedPointIndex);
}

// The table is made on the first call, so static initialisers of other layers can add to it before
// main, in whatever order they run. It is returned by reference, so that what they add reaches the
// one table that Read uses. The strings are the "type" names in unit files; changing one means
// changing the files that use it.
RecordKinds<const IUnitComponentCreator>& ComponentCreatorKinds() {
    static auto kinds = RecordKinds<const IUnitComponentCreator>()
                            .Add<CollectCurrencyComponentCreator>("CollectCurrencyComponentCreator")
                            .Add<CuttableUnitComponentCreator>("CuttableUnitComponentCreator")
                            .Add<DamageComponentCreator>("DamageComponentCreator")
                            .Add<FieldUnitComponentCreator>("FieldUnitComponentCreator")
                            .Add<GiveCurrencyOnCutComponentCreator>("GiveCurrencyOnCutComponentCreator")
                            .Add<GrassCutterUnitComponentCreator>("GrassCutterUnitComponentCreator")
                            .Add<HealthComponentCreator>("HealthComponentCreator")
                            .Add<PlayerMoveBehaviourComponentCreator>("PlayerMoveBehaviourComponentCreator")
                            .Add<UnitLevelComponentCreator>("UnitLevelComponentCreator")
                            .Add<UpgradeUnitComponentCreator>("UpgradeUnitComponentCreator");
    return kinds;
}

} // namespace Core::Units

namespace Engine {

using Creator = std::shared_ptr<const Core::Units::IUnitComponentCreator>;

Json RecordCodec<Creator>::Write(const Creator&) { return nullptr; } // they are authored, never written

// Leaves the choice of type to the shared table, so a kind that another layer adds can be read
// without a change here.
void RecordCodec<Creator>::Read(const Json& json, Creator& creator, RecordReading& reading) {
    Core::Units::ComponentCreatorKinds().Read(json, creator, reading);
}

} // namespace Engine
