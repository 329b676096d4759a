#pragma once

#include "app/shell/UpdateDispatcher.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/level/CameraController.h"
#include "presentation/units/OcclusionSystem.h"
#include "presentation/units/level/EnableDynamicRigidbodyOnUnitIfPlayerNear.h"
#include "presentation/units/level/HideModelsOnCutViewController.h"
#include "presentation/units/level/TipsOfPlantsSpawnerController.h"
#include "units/detectors/AreaDetectorFactory.h"
#include "units/systems/IInputHandler.h"
#include "units/systems/SystemsContainer.h"

/// A level without clock, goals and windows: units in their views, the rules that run them, and a saw that
/// follows the dragged finger.
class Playground final : public Engine::Component, public Core::Units::IInputHandler {
public:
    /// Builds what a level file holds; gives the saw.
    Core::Units::Unit& Play(const Engine::Asset<View::Level::LevelBehaviourConfig>& level);

    const std::vector<Core::Units::Unit*>& GetUnits() const { return factory->GetUnitsCashed(); }

    void Created() override;
    void Update(float deltaTime) override;
    void Destroyed() override;

private:
    void CreateSystems();
    Core::Units::Unit& StartSaw(Engine::Vec3 place);

    Core::Updater::LevelUpdateManager* updates = nullptr;
    View::Level::CameraController* camera = nullptr;
    Core::Units::AreaDetectorFactory areas;
    std::optional<View::Units::UnitFactory> factory;
    std::optional<View::Units::OcclusionSystem> occlusion;
    std::optional<View::Units::HideModelsOnCutViewController> hiding;
    std::optional<View::Units::TipsOfPlantsSpawnerController> tips;
    std::optional<View::Units::EnableDynamicRigidbodyOnUnitIfPlayerNear> waking;
    std::optional<Core::Units::SystemsContainer> systems;
    std::optional<Core::Units::UnitsToSystemAdder> adder;
    Engine::Subscription levelChanges;
    Engine::Vec2 touched{0}; // where the finger went down
};
