#pragma once

#include "foundation/update/IUpdateManager.h"
#include "presentation/level/ILevelViewController.h"
#include "presentation/units/UnitFactory.h"
#include "presentation/units/cutting/HideModelOnCutComponentBehaviour.h"
#include "presentation/units/level/ModelBatches.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <unordered_map>

namespace View::Units {

/// Lets what was cut rise a little and shrink away, also while the level is paused.
class HideModelsOnCutViewController final : public Level::ILevelViewController, public IUpdate {
public:
    /// The curve of the timing is the share that has vanished.
    HideModelsOnCutViewController(Graphics& graphics, UnitFactory& unitFactory, TweenAnimationInfo timing,
                                  float hideOnCutDistance)
        : models(graphics), unitFactory(unitFactory), timing(std::move(timing)),
          hideOnCutDistance(hideOnCutDistance) {}

    void Initialize(Game::Level& level) override;
    /// Without a level: for views that are shown by themselves.
    void Initialize(IUpdateManager& levelUpdateManager);
    void Dispose() override;
    void CustomUpdate(float deltaTime) override;
    bool IsIndependenceUpdate() const override { return true; }

private:
    /// One that vanishes; it is at the same place in its batch.
    struct HideModelInfo {
        Mat4 start;
        float timer = 0;
    };
    void AddView(UnitBehaviour& view);
    void Hide(const HideModelOnCutComponentBehaviour& component, const Mat4& pose, float seed);
    void Step(InstanceBatch& batch, std::vector<HideModelInfo>& infos, float deltaTime) const;

    ModelBatches models;
    std::unordered_map<const InstanceBatch*, std::vector<HideModelInfo>> hideModelInfos;
    UnitFactory& unitFactory;
    TweenAnimationInfo timing;
    float hideOnCutDistance;
    IUpdateManager* updateManager = nullptr;
    std::unordered_map<const UnitBehaviour*, Subscription> cuts;
    Subscription viewSpawned, viewDespawned;
};

} // namespace View::Units
