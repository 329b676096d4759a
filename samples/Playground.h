#pragma once

#include "app/shell/UpdateDispatcher.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/level/CameraController.h"
#include "presentation/units/OcclusionSystem.h"
#include "presentation/units/level/EnableDynamicRigidbodyOnUnitIfPlayerNear.h"
#include "presentation/units/level/HideModelsOnCutViewController.h"
#include "units/detectors/AreaDetectorFactory.h"
#include "units/systems/IInputHandler.h"
#include "units/systems/SystemsContainer.h"

/// A level without clock, goals and windows: units in their views, the rules that run them, and a saw that
/// follows the dragged finger.
class Playground final : public Engine::Component, public Core::Units::IInputHandler {
public:
    /// Its islands and units; only the saw is missing.
    void Build(const View::Level::LevelBehaviourConfig& level);
    Core::Units::Unit& StartSaw(Engine::Vec3 place);

    void Created() override;
    void Update(float deltaTime) override;
    void Destroyed() override;

private:
    void CreateSystems();

    Core::Updater::LevelUpdateManager* updates = nullptr;
    View::Level::CameraController* camera = nullptr;
    Core::Units::AreaDetectorFactory areas;
    std::optional<View::Units::UnitFactory> factory;
    std::optional<View::Units::OcclusionSystem> occlusion;
    std::optional<View::Units::HideModelsOnCutViewController> hiding;
    std::optional<View::Units::EnableDynamicRigidbodyOnUnitIfPlayerNear> waking;
    std::optional<Core::Units::SystemsContainer> systems;
    std::optional<Core::Units::UnitsToSystemAdder> adder;
    Engine::Subscription levelChanges;
    Engine::Vec2 touched{0}; // where the finger went down
};
