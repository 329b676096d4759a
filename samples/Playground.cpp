/*
 * Runs a level without the rest of the game around it. Created sets up collisions, camera, unit
 * factory, helpers and systems; Play then builds the environment and the units, and StartSaw adds
 * the player and hooks the camera and helpers to it. Each frame Update turns touches into input
 * events, which the movement system hears because this object is its input handler. Created has to
 * come before Play, since the factory and the systems are made there.
 */
#include "samples/Playground.h"

#include "app/config/GeneralLevelConfig.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "foundation/sound/SoundManager.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/Layers.h"
#include "units/grass/GrassZoneCuttingBendingSystem.h"
#include "units/grass/GrassesSystem.h"
#include "units/systems/AddExperienceOnCuttingSystem.h"
#include "units/systems/DestroyAfterAllCuttedSystem.h"
#include "units/systems/GrassUnitsCuttingSystem.h"
#include "units/systems/MoveSystem.h"
#include "units/systems/PlayerMovementSystem.h"
#include "units/systems/SlowDownZoneSystem.h"
#include "units/systems/UpgradeSystem.h"

using namespace Core;
using namespace Core::Units;

void Playground::Created() {
    World& world = GetWorld();
    using Core::Utilities::Layers;
    // Each layer is set to collide or not, so nothing of the earlier settings stays: debris meets
    // only the islands, and the player only unit collisions and island borders.
    for (int layer = 0; layer < 32; ++layer) {
        world.physics.SetLayersCollide(Layers::Debris, layer, layer == Layers::Islands);
        world.physics.SetLayersCollide(Layers::Player, layer,
                                       layer == Layers::UnitsCollisions || layer == Layers::IslandBorders);
    }
    SceneObject& eye = world.Create("Camera");
    eye.transform.SetRotation(FromEuler({57, 0, 0}));
    eye.Add<Camera>().fieldOfView = 40;
    camera = &eye.Add<View::Level::CameraController>();
    // Made before the factory, the helpers and the systems, as they take it by reference.
    updates = &GetObject().Add<LevelUpdateManager>();
    factory.emplace(world, *updates);
    occlusion.emplace(*factory, *updates, camera->MainCamera());
    hiding.emplace(world.graphics, *factory, View::TweenAnimationInfo(0.25f, 0), 0.5f);
    hiding->Initialize(*updates);
    tips.emplace(world.graphics, *factory);
    tips->Initialize();
    waking.emplace(*factory);
    CreateSystems();
}

void Playground::CreateSystems() {
    std::vector<std::unique_ptr<ISystem>> list;
    const auto add = [&](auto system) { list.push_back(std::move(system)); };
    add(std::make_unique<SlowDownZoneSystem>(*updates));
    add(std::make_unique<PlayerMovementSystem>(std::vector<IInputHandler*>{this}, *updates));
    add(std::make_unique<GrassUnitsCuttingSystem>(areas, *updates));
    add(std::make_unique<GrassesSystem>(0.95f, false));
    add(std::make_unique<GrassZoneCuttingBendingSystem>(*updates));
    add(std::make_unique<AddExperienceOnCuttingSystem>());
    add(std::make_unique<UpgradeSystem>());
    add(std::make_unique<DestroyAfterAllCuttedSystem>(*factory, *updates));
    add(std::make_unique<MoveSystem>(*updates));
    systems.emplace(std::move(list));
    systems->Initialize();
    // Connects the factory to the systems, so it needs both, and is made before Play creates any
    // units.
    adder.emplace(*factory, *systems);
}

Unit& Playground::Play(const Asset<View::Level::LevelBehaviourConfig>& file) {
    const auto& level = *file;
    const Asset<Game::LevelVisualPresetsStorage> looks = "islands/looks";
    Game::BuildEnvironment(GetObject(), level.environment,
                           looks->GetVisualPreset(level.environment.overrideMaterialsPresetKey));
    for (const auto& group : level.CreateUnitsGroupAndGoalIds(true).unitsGroups)
        for (const auto& spawn : group.unitSpawns) {
            // The factory takes only the position; turn and scale follow on the finished unit.
            Unit& unit = factory->CreateUnit(*spawn.unitConfig, spawn.position);
            unit.transform.SetRotation(spawn.rotation);
            unit.transform.SetScale(spawn.scale);
        }
    return StartSaw(level.playerPosition);
}

Unit& Playground::StartSaw(Vec3 place) {
    const auto player = VortaConfigs::GeneralLevelConfig::Load().CreateBasePlayerConfig(true);
    Unit& saw = factory->CreateUnit(*player, place);
    camera->Initialize(saw.View()->Object(), false, {}, {});
    // The saw is captured by reference, so this subscription is of use only while the saw lives.
    // Another saw replaces it.
    levelChanges = saw.GetUnitComponent<UnitLevelComponent>()->OnLevelChanged.Subscribe(
        [this, &saw](UnitLevelComponent&, int level) {
            camera->SetCameraOffset(saw.UnitContainer().playerUpgrades->CameraOffset(level), false);
        });
    waking->Initialize(*updates, saw.GetUnitComponent<CuttingUnitComponent>());
    // Comes last, when the units and the camera are in place.
    occlusion->Cull();
    return saw;
}

void Playground::Update(float) {
    for (const Touch& touch : GetWorld().input.GetTouches()) {
        if (touch.phase == Touch::Phase::Up) {
            OnInputUp.Raise();
            continue;
        }
        // The stick's centre is wherever the finger came down, so the way is zero in that frame.
        // All touches share this one centre.
        if (touch.phase == Touch::Phase::Down) touched = touch.position;
        // Full strength is reached at 12% of the screen's width: on 1000 pixels a drag of 60 gives
        // 0.5, and anything from 120 on gives 1. The screen's y becomes z on the ground.
        const Vec2 way = (touch.position - touched) / (GetWorld().graphics.screenSize.x * 0.12f);
        OnInput.Raise(Normalized(Vec3(way.x, 0, way.y)), std::min(glm::length(way), 1.0f));
    }
}

void Playground::Destroyed() {
    occlusion->Dispose();
    hiding->Dispose();
    tips->Dispose();
    waking->Dispose();
    // Units go before the systems are disposed, so the systems are still there while the units are
    // despawned.
    factory->DespawnAll();
    systems->Dispose();
}
