#pragma once

#include "app/flow/ILevelManager.h"
#include "foundation/device/HapticsManager.h"
#include "foundation/update/IUpdateManager.h"

namespace Core::Units {
class CuttingUnitComponent;
class UnitLevelComponent;
} // namespace Core::Units

namespace View {

namespace Units {
class PlayerSawAnimationBehaviour;
}

/// How the saw feels in the hand: content/config/haptics.json.
struct HapticsConfigs {
    HapticType cuttingHapticType = HapticType::None;
    /// The least seconds between two, at the saw's usual speed.
    float cuttingHapticDelay = 0.1f;
    HapticType upgradeHaptic = HapticType::None, deathHaptic = HapticType::None;

    static HapticsConfigs Load();
    BOOST_DESCRIBE_CLASS(HapticsConfigs, (),
                         (cuttingHapticType, cuttingHapticDelay, upgradeHaptic, deathHaptic), (), ())
};

/// Lets the phone tremble while the saw cuts, faster with a faster saw, and once when it grows or dies.
class HapticController final : public IUpdate {
public:
    HapticController(const HapticsConfigs& configs, IUpdateManager& updateManager,
                     Game::ILevelManager& levelManager);
    ~HapticController() override { updateManager.RemoveFromUpdate(*this); }

    /// Endless while the saw's speed is not known.
    float GetCurrentCutDuration() const;
    void CustomUpdate(float deltaTime) override { currentCutHapticDuration += deltaTime; }

private:
    void LevelCreated();
    void OnCut();
    void OnLevelChanged();

    const HapticsConfigs hapticsConfigs;
    IUpdateManager& updateManager;
    Game::ILevelManager& levelManager;
    Ref<Units::PlayerSawAnimationBehaviour> playerSawAnimationBehaviour;
    float currentCutHapticDuration = 0;
    Subscription levelCreated;
    std::vector<Subscription> playerEvents;
};

} // namespace View
