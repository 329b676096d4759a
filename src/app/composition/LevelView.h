/*
 * Declares the view of a single level, which passes what happens in the level on to a list of
 * controllers. Winning, losing and reviving arrive as calls, stopping and resuming as events of
 * the level.
 */
#pragma once

#include "app/level/ILevelView.h"
#include "presentation/level/ILevelViewController.h"
#include "presentation/units/OcclusionSystem.h"

namespace View::Level {

class CameraController;

/// The islands of a level, its units, and what follows it with picture and sound.
class LevelView final : public Game::ILevelView {
public:
    LevelView(World& world, const Game::LevelViewSettings& settings, CameraController& camera);

    IUnitFactory& GetUnitFactory() override { return unitFactory; }
    void Initialize(Game::Level& level) override;
    void Win() override { ForAll(&ILevelViewController::Win); }
    void Lose() override { ForAll(&ILevelViewController::Lose); }
    void Revive() override { ForAll(&ILevelViewController::Revive); }
    void Dispose() override;

private:
    void ForAll(void (ILevelViewController::*action)()) {
        for (const auto& controller : controllers) (controller.get()->*action)();
    }

    // Members are constructed in this order, and occlusion is given unitFactory, so it has to stay
    // below it.
    Ref<SceneObject> root;
    Units::UnitFactory unitFactory;
    Units::OcclusionSystem occlusion;
    std::vector<std::unique_ptr<ILevelViewController>> controllers;
    Subscription stopped, resumed;
};

} // namespace View::Level
