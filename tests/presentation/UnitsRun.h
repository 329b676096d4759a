/*
 * Gives tests a world with a unit factory and short ways to make units and show their views. The
 * Make functions gather component creators and overrides into a config and hand it to the factory;
 * Show then asks the factory for the view. Run advances the world, whose frames drive the update
 * manager through a component in the scene, so units and views move only while a test runs it.
 */
#pragma once

#include "engine/scene/World.h"
#include "foundation/update/ManualUpdateManager.h"
#include "presentation/units/UnitFactory.h"
#include "tests/RunWorld.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/core/ComponentCreators.h"
#include "units/core/CreatorOverrides.h"
#include "units/core/UnitConfig.h"
#include "units/grass/CuttableZoneUnitComponent.h"

#include <gmock/gmock.h>

namespace View::Units {

/// A world in which units get their views from the game's own templates.
struct UnitsRun : testing::Test {
    // Passes each world frame on to the manager, which does not run by itself.
    struct Dispatcher final : Component {
        ManualUpdateManager manager;
        void Update(float deltaTime) override { manager.Update(deltaTime, GetWorld().clock.Frame()); }
    };

    World world;
    // The order of these members matters: the manager lives in an object of the world, and the
    // factory takes both, so it is built last and destroyed first.
    ManualUpdateManager& updates = world.Create("Level").Add<Dispatcher>().manager;
    UnitFactory factory{world, updates};

    void Run(float seconds, float frame = 0.02f) { RunWorld(world, seconds, frame); }

    /// Has health where `health` is above 0; can be cut in any case.
    Unit& Make(const std::string& view, int health = 0, Vec3 place = Vec3(0),
               std::vector<std::string> variants = {}) {
        auto cuttable = std::make_shared<CuttableUnitComponentCreator>();
        ComponentCreatorList creators{cuttable};
        if (health > 0) {
            auto healthy = std::make_shared<HealthComponentCreator>();
            healthy->health = health;
            creators.push_back(healthy);
        }
        return Make({TemplateAsset("views/" + view), std::move(variants)}, std::move(creators), {}, place);
    }
    /// A square of blades, one unit apart.
    Unit& MakeField(const std::string& view, int side, Vec3 corner = Vec3(0)) {
        auto blades = std::make_shared<CuttableZoneOverride>();
        // Fills row by row along x: side 2 gives (0,0), (1,0), (0,1) and (1,1) in x and z, counted
        // from the corner.
        for (int i = 0; i < side * side; ++i)
            blades->positions.push_back(corner + Vec3(i % side, 0, i / side));
        // Scales and rotations run parallel to the positions, so each list needs one entry for
        // each blade.
        blades->scales.assign(blades->positions.size(), Vec3(1));
        blades->rotations.assign(blades->positions.size(), NoRotation);
        // Divided as a float so that an odd side keeps its half: 3 gives 1.5, not 1.
        const float half = float(side) / 2;
        blades->bounds = {corner + Vec3(half, 0, half), {half, 1, half}};
        return Make({TemplateAsset("views/" + view), {}}, {std::make_shared<FieldUnitComponentCreator>()},
                    {blades}, Vec3(0));
    }
    Unit& Make(UnitTypeSerialized type, ComponentCreatorList creators, ComponentOverrideList overrides,
               Vec3 place) {
        const UnitConfigAsset kind(std::make_shared<UnitConfigBehaviour>(std::move(creators)));
        // Units made here share the id "unit"; a test that depends on the id has to call the
        // factory itself.
        return factory.CreateUnit(UnitConfig("unit", kind, std::move(type), overrides), place);
    }
    UnitBehaviour& Show(Unit& unit) {
        factory.SpawnViewFor(unit);
        // Cast as a reference, so a view of another type throws std::bad_cast instead of giving a
        // null pointer.
        return dynamic_cast<UnitBehaviour&>(*unit.View());
    }
};

} // namespace View::Units
