/*
 * Turns events of the player's unit into haptics: zero health, a level change and a cut. The
 * subscriptions are rebuilt for each created level, while the update only adds time to a counter.
 * A cut gets through when that counter has reached a delay that shrinks with a faster saw. Cuts
 * that get through and level changes both set the counter back to 0.
 */
#include "screens/feedback/HapticController.h"

#include "app/level/Level.h"
#include "engine/scene/RecordFile.h"
#include "presentation/units/saw/PlayerSawAnimationBehaviour.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/HealthComponent.h"
#include "units/components/UnitLevelComponent.h"

#include <limits>

namespace View {

HapticsConfigs HapticsConfigs::Load() {
    const auto loaded = LoadRecord<HapticsConfigs>("haptics", "config/haptics");
    // Without a record the defaults apply, in which all haptic types are None.
    return loaded ? *loaded : HapticsConfigs();
}

HapticController::HapticController(const HapticsConfigs& configs, IUpdateManager& updateManager,
                                   Game::ILevelManager& levelManager)
    : hapticsConfigs(configs), updateManager(updateManager), levelManager(levelManager) {
    levelCreated = levelManager.OnLevelCreated.Subscribe(this, &HapticController::LevelCreated);
    // A level that exists already will not raise the event again, so it is taken up here.
    if (levelManager.CurrentLevel()) LevelCreated();
    updateManager.AddToUpdate(*this);
}

void HapticController::LevelCreated() {
    // Dropped before the player is looked up, so that a level without one does not keep the
    // handlers of the last.
    playerEvents.clear();
    Unit* player = levelManager.CurrentLevel()->GetPlayerUnit();
    if (!player) return;
    if (auto* health = player->GetUnitComponent<HealthComponent>())
        playerEvents.push_back(health->OnHealthZero.Subscribe(
            [this](Unit*) { HapticsManager::Haptic(hapticsConfigs.deathHaptic, true); }));
    if (auto* level = player->GetUnitComponent<UnitLevelComponent>())
        playerEvents.push_back(
            level->OnLevelChanged.Subscribe([this](UnitLevelComponent&, int) { OnLevelChanged(); }));
    if (auto* saw = player->GetUnitComponent<CuttingUnitComponent>())
        playerEvents.push_back(
            saw->OnCut.Subscribe([this](CuttingUnitComponent&, ICuttableUnitComponent&) { OnCut(); }));
    playerSawAnimationBehaviour =
        player->View() ? player->View()->GetViewComponent<Units::PlayerSawAnimationBehaviour>() : nullptr;
}

float HapticController::GetCurrentCutDuration() const {
    const float speed = playerSawAnimationBehaviour ? playerSawAnimationBehaviour->SpeedMultiplier() : 0;
    // With a delay of 0.1, speed 2 gives 0.05 seconds and speed 0.5 gives 0.2. Speed 0 gives
    // infinity, which the counter does not reach, so cuts stay silent.
    return speed > 0 ? hapticsConfigs.cuttingHapticDelay / speed : std::numeric_limits<float>::infinity();
}

void HapticController::OnCut() {
    if (currentCutHapticDuration < GetCurrentCutDuration()) return;
    HapticsManager::Haptic(hapticsConfigs.cuttingHapticType, true);
    currentCutHapticDuration = 0;
}

void HapticController::OnLevelChanged() {
    // Makes the next cut wait a full delay, so that it does not follow right on the upgrade
    // haptic.
    currentCutHapticDuration = 0;
    HapticsManager::Haptic(hapticsConfigs.upgradeHaptic, true);
}

} // namespace View
