#include "app/config/GeneralLevelConfig.h"
#include "app/shell/UpdateDispatcher.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "engine/run/Sample.h"
#include "foundation/sound/SoundManager.h"
#include "presentation/units/OcclusionSystem.h"
#include "presentation/units/level/EnableDynamicRigidbodyOnUnitIfPlayerNear.h"
#include "presentation/units/level/HideModelsOnCutViewController.h"
#include "presentation/units/level/TipsOfPlantsSpawnerController.h"
#include "samples/Island.h"
#include "units/core/CreatorOverrides.h"
#include "units/core/Layers.h"
#include "units/detectors/AreaDetectorFactory.h"
#include "units/grass/GrassZoneCuttingBendingSystem.h"
#include "units/grass/GrassesSystem.h"
#include "units/systems/AddExperienceOnCuttingSystem.h"
#include "units/systems/DestroyAfterAllCuttedSystem.h"
#include "units/systems/GrassUnitsCuttingSystem.h"
#include "units/systems/MoveSystem.h"
#include "units/systems/PlayerMovementSystem.h"
#include "units/systems/SystemsContainer.h"
#include "units/systems/UpgradeSystem.h"

using namespace Core;
using namespace View::Units;
using Core::Utilities::Layers;

namespace {

/// Steers by the dragged finger; until the first touch it goes up and down the rows by itself.
class Driver final : public Component, public IInputHandler {
public:
    Ref<UnitBehaviour> saw;
    std::vector<Vec3> path;

    void Update(float) override {
        for (const Touch& touch : GetWorld().input.GetTouches()) {
            path.clear();
            if (touch.phase == Touch::Phase::Down) start = touch.position;
            const Vec2 way = (touch.position - start) / (GetWorld().graphics.screenSize.x * 0.12f);
            const float strength = std::min(glm::length(way), 1.0f);
            if (touch.phase == Touch::Phase::Up)
                OnInputUp.Raise();
            else
                OnInput.Raise(Normalized(Vec3(way.x, 0, way.y)), strength);
        }
        if (!saw) return;
        Camera::Main(GetWorld())
            ->GetTransform()
            .SetPosition(saw->GetTransform().GetPosition() + Vec3(0, 19, -14));
        if (path.empty()) return;
        const Vec3 way = (path.front() - saw->GetTransform().GetPosition()) * Vec3(1, 0, 1);
        if (glm::length(way) > 0.4f) return OnInput.Raise(Normalized(way), 1);
        path.erase(path.begin());
        if (path.empty()) OnInputUp.Raise();
    }

private:
    Vec2 start{0};
};

/// A small level without goals: every view that there is, in rows on a lawn, and a saw that cuts them.
class Gallery final : public Component {
public:
    Island island{{11.5f, 20}};

    void Created() override {
        World& world = GetWorld();
        if (!SoundManager::Instance()) GetObject().Add<SoundManager>();
        updates = &GetObject().Add<LevelUpdateManager>();
        driver = &GetObject().Add<Driver>();
        factory = std::make_unique<UnitFactory>(world, *updates);
        occlusion = std::make_unique<OcclusionSystem>(*factory, *updates, *Camera::Main(world));
        std::vector<std::unique_ptr<ISystem>> list;
        list.push_back(std::make_unique<PlayerMovementSystem>(std::vector<IInputHandler*>{driver}, *updates));
        list.push_back(std::make_unique<MoveSystem>(*updates));
        list.push_back(std::make_unique<GrassUnitsCuttingSystem>(areas, *updates));
        list.push_back(std::make_unique<GrassZoneCuttingBendingSystem>(*updates));
        list.push_back(std::make_unique<GrassesSystem>(1, false));
        list.push_back(std::make_unique<AddExperienceOnCuttingSystem>());
        list.push_back(std::make_unique<UpgradeSystem>());
        list.push_back(std::make_unique<DestroyAfterAllCuttedSystem>(*factory, *updates));
        systems = std::make_unique<SystemsContainer>(std::move(list));
        systems->Initialize();
        adder = std::make_unique<UnitsToSystemAdder>(*factory, *systems);
        hiding = std::make_unique<HideModelsOnCutViewController>(world.graphics, *factory,
                                                                 TweenAnimationInfo(0.25f, 0), 0.5f);
        hiding->Initialize(*updates);
        tips = std::make_unique<TipsOfPlantsSpawnerController>(world.graphics, *factory);
        tips->Initialize();
        waking = std::make_unique<EnableDynamicRigidbodyOnUnitIfPlayerNear>(*factory);
        Plant();
        const auto player = VortaConfigs::GeneralLevelConfig::Load().CreateBasePlayerConfig(true);
        Unit& saw = factory->CreateUnit(*player, {-9.5f, 0, -15.5f});
        driver->saw = dynamic_cast<UnitBehaviour*>(saw.View());
        waking->Initialize(*updates, saw.GetUnitComponent<CuttingUnitComponent>());
    }
    void Destroyed() override {
        occlusion->Dispose();
        hiding->Dispose();
        tips->Dispose();
        waking->Dispose();
        factory->DespawnAll();
        systems->Dispose();
    }

private:
    void Plant() {
        const std::vector<std::vector<const char*>> rows = {
            {"flower_daisy", "flower_poppy", "flower_tulip", "mushroom", "flower_pot", "bush_small", "coin"},
            {"bush", "bush_pink", "bush_orange", "stump", "crate", "barrel"},
            {"rock", "fence", "bench", "hay_bale", "boulder"},
            {"tree", "tree_pink", "tree_orange", "tree_apple", "pine"},
            {"shed", "tree_big", "cactus", "palm", "bomb"},
        };
        float z = -13;
        for (const auto& row : rows) {
            const float step = 19.0f / float(row.size());
            for (std::size_t i = 0; i < row.size(); ++i) {
                const Vec3 place(-9.5f + step * (float(i) + 0.5f), 0, z);
                Make(row[i], place);
            }
            const float side = driver->path.size() % 4 < 2 ? 9 : -9;
            driver->path.emplace_back(-side, 0, z);
            driver->path.emplace_back(side, 0, z);
            z += 5.2f;
        }
        driver->path.emplace_back(driver->path.back().x, 0, 16);
        driver->path.emplace_back(-driver->path.back().x, 0, 16);
        const char* fields[] = {"grass_field",    "tall_grass_field", "clover_field",
                                "lavender_field", "wheat_field",      "reed_field"};
        for (int i = 0; i < 6; ++i)
            MakeField(fields[i], {{-12.0f + 4 * float(i), 13}, {-8.0f + 4 * float(i), 20}});
        MakeField("grass_field", {{-12, -20}, {12, 13}});
    }
    void Make(const std::string& view, Vec3 place) {
        const bool isFlower = view.starts_with("flower_") && view != "flower_pot";
        const UnitConfigAsset kind = view == "bomb"   ? "units/bomb"
                                     : view == "coin" ? "units/coin"
                                     : isFlower       ? "units/flower"
                                                      : "units/plant";
        const UnitConfig config(view, kind, {TemplateAsset("views/" + view), {}});
        Unit& unit = factory->CreateUnit(config, place);
        factory->SpawnViewFor(unit);
        if (!unit.View()) return;
        for (const DeadZoneConfig& zone : unit.ViewPrefab()->PlacementData().deadCuttingZonesConfigs)
            taken.emplace_back(place.x, place.z, zone.radius);
    }
    void MakeField(const std::string& view, Rect area) {
        const UnitTypeSerialized type{TemplateAsset("views/" + view), {}};
        const UnitPlacementData& placement = type.ViewTemplate()->PlacementData();
        auto blades = std::make_shared<CuttableZoneOverride>();
        const float step = placement.distanceBetweenUnitsOnField.x;
        for (float z = area.min.y; z < area.max.y; z += step)
            for (float x = area.min.x; x < area.max.x; x += step) {
                const Vec3 jitter = MinMaxVector3(-placement.randomDistanceBetweenUnitsOnField,
                                                  placement.randomDistanceBetweenUnitsOnField)
                                        .RandomValue();
                const float turn = placement.yAngles.RandomValue(),
                            size = placement.minMaxSpawnScale.RandomValue();
                const Vec3 place = Vec3(x, 0, z) + jitter;
                const auto covers = [&](Vec3 spot) {
                    return glm::distance(Vec2(place.x, place.z), Vec2(spot)) < spot.z;
                };
                if (!island.Contains({place.x, place.z}, 0.85f) || std::ranges::any_of(taken, covers))
                    continue;
                blades->positions.push_back(place);
                blades->rotations.push_back(AngleAxis(turn, Up));
                blades->scales.emplace_back(size);
            }
        blades->bounds = {{area.Center().x, 0.5f, area.Center().y},
                          {area.Size().x / 2, 0.5f, area.Size().y / 2}};
        const auto worth = std::make_shared<ExperienceZoneConfig>(ExperienceZoneConfig{3000, 600});
        factory->CreateUnit(
            UnitConfig(view, "units/field", type, {blades, std::make_shared<ExperienceOverride>(worth)}),
            Vec3(0));
    }

    LevelUpdateManager* updates = nullptr;
    Driver* driver = nullptr;
    AreaDetectorFactory areas;
    std::unique_ptr<UnitFactory> factory;
    std::unique_ptr<OcclusionSystem> occlusion;
    std::unique_ptr<SystemsContainer> systems;
    std::unique_ptr<UnitsToSystemAdder> adder;
    std::unique_ptr<HideModelsOnCutViewController> hiding;
    std::unique_ptr<TipsOfPlantsSpawnerController> tips;
    std::unique_ptr<EnableDynamicRigidbodyOnUnitIfPlayerNear> waking;
    std::vector<Vec3> taken;
};

} // namespace

SAMPLE(views, "everything that a level can hold, and a saw that cuts it") {
    Island{{11.5f, 20}}.Make(world);
    SceneObject& ground = world.Create("Ground");
    ground.layer = Layers::Islands;
    ground.Add<BoxCollider>(Vec3(0, -0.5f, 0), Vec3(60, 1, 60));
    for (int layer = 0; layer < 32; ++layer) {
        world.physics.SetLayersCollide(Layers::Player, layer, layer == Layers::UnitsCollisions);
        world.physics.SetLayersCollide(Layers::Debris, layer,
                                       layer == Layers::Islands || layer == Layers::Player);
    }
    auto& camera = world.Create("Camera").Add<Camera>();
    camera.fieldOfView = 40;
    camera.GetTransform().SetRotation(FromEuler({52, 0, 0}));
    world.Create("Gallery").Add<Gallery>();
}
