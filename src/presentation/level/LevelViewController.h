/*
 * Presents a level through the ILevelView interface by passing its events on to a list of
 * controllers. Win, Lose and Revive keep no state here; they run through ForAll in the order of
 * adding. Other code can reach a single controller by its type, either from the view itself or,
 * with only the level manager at hand, through the free function at the end.
 */
#pragma once

#include "app/flow/ILevelManager.h"
#include "app/level/ILevelView.h"
#include "presentation/level/CameraOverrides.h"
#include "presentation/level/ILevelViewController.h"
#include "presentation/level/LevelViewConfig.h"
#include "presentation/units/OcclusionSystem.h"

namespace View::Level {

class CameraController;

/// The islands of a level, its units, and what follows it with picture and sound.
class LevelViewController final : public Game::ILevelView {
public:
    LevelViewController(World& world, const Game::LevelViewSettings& settings, const LevelViewConfig& config,
                        CameraController& camera, const CameraRemote::CameraOverrides& cameraOverrides);

    IUnitFactory& GetUnitFactory() override { return unitFactory; }
    void Initialize(Game::Level& level) override;
    void Win() override { ForAll(&ILevelViewController::Win); }
    void Lose() override { ForAll(&ILevelViewController::Lose); }
    void Revive() override { ForAll(&ILevelViewController::Revive); }
    void Dispose() override;

    /// The first one of that kind; null without any.
    template <class T> T* GetLevelViewController() const {
        // The cast also matches base classes, so asking for a shared base gives whichever of its
        // kinds was added first.
        for (const auto& controller : levelViewControllers)
            if (auto* found = dynamic_cast<T*>(controller.get())) return found;
        return nullptr;
    }

private:
    const Game::LevelVisualPreset& BuildIslands(const Game::LevelViewSettings& settings,
                                                const LevelViewConfig& config, CameraController& camera);
    void AddAnnouncers(const LevelViewConfig& config, bool isNewSawVisual);
    template <class T, class... Args> void Add(Args&&... args) {
        levelViewControllers.push_back(std::make_unique<T>(std::forward<Args>(args)...));
    }
    // An action must not add controllers: growing the vector would invalidate this loop.
    void ForAll(void (ILevelViewController::*action)()) {
        for (const auto& controller : levelViewControllers) (controller.get()->*action)();
    }

    // The order of these members matters. They are built from top to bottom, and occlusion takes
    // unitFactory in its constructor, so it has to stay below it.
    Ref<SceneObject> root;
    Bounds land;
    Units::UnitFactory unitFactory;
    Units::OcclusionSystem occlusion;
    std::vector<std::unique_ptr<ILevelViewController>> levelViewControllers;
    Subscription stopped, resumed;
};

/// The first one of that kind in the level that is running; null without any.
template <class T> T* GetLevelViewController(const Game::ILevelManager& levelManager) {
    // Casting a null pointer gives null, so a missing view and a view of another class end the
    // same way.
    const auto* view = dynamic_cast<const LevelViewController*>(levelManager.GetLevelView());
    return view ? view->GetLevelViewController<T>() : nullptr;
}

} // namespace View::Level
