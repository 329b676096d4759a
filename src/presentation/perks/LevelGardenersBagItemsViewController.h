#pragma once

#include "engine/core/Token.h"
#include "foundation/sound/SoundManager.h"
#include "presentation/level/ILevelViewController.h"
#include "presentation/perks/GardenersBagBehaviour.h"
#include "presentation/perks/GardenersBagViewConfig.h"
#include "presentation/units/UnitFactory.h"

namespace View::Level {

class CameraController;

/// Brings the presents of the perks into the picture. Those of the gardener's bag are sown: the bag swings in
/// before the camera, shoots out a seed for each, and leaves; meanwhile there is no input. Those for levels
/// lost in a row lie there from the start.
class LevelGardenersBagItemsViewController final : public ILevelViewController {
public:
    Event<> OnStartAnimation, OnStopAnimation;

    /// All must outlive it.
    LevelGardenersBagItemsViewController(const GardenersBagViewConfig& config, const Game::LevelPerks& perks,
                                         CameraController& camera, Units::UnitFactory& unitFactory)
        : config(config), perks(perks), camera(camera), unitFactory(unitFactory) {}

    bool IsAnimationStarted() const { return bool(inputBlock); }
    /// Once the bag has gone; at once without one. For what would be overlooked beside it.
    void CallAfterAnimation(std::function<void()> call);

    void Initialize(Game::Level& level) override;
    /// Whatever is still on its way goes at once.
    void Dispose() override;

private:
    using Present = Ref<Units::UnitBehaviour>;

    std::vector<Present> SpawnPresents(const Game::UnitsGroup& group);
    void StartAnimation();
    void ShowBag();
    void LaunchSeeds();
    void LaunchSeed(const Present& present, bool isLast);
    void GrowPresent(const Present& present);
    void StopAnimation();
    void CutGrassAround(const Units::UnitBehaviour& present);
    void CutGrass(Vec3 centre, float radius);

    const GardenersBagViewConfig& config;
    const Game::LevelPerks& perks;
    CameraController& camera;
    Units::UnitFactory& unitFactory;
    Game::Level* level = nullptr;
    std::vector<Present> hidden; // until their seeds have landed
    int growing = 0;
    Ref<SceneObject> stage; // all that runs belongs to it
    Ref<GardenersBagBehaviour> bag;
    Token inputBlock;
    std::vector<std::function<void()>> waiting;
    std::vector<SoundHandle> sounds;
};

} // namespace View::Level
