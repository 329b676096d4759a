/*
 * Turns haptic types into strength and duration for the Vibrate callback. Haptic() is the gate
 * that single calls and loops pass through: it checks the player's switch and the time since the
 * last one, which Update() adds up.
 */
#include "foundation/device/HapticsManager.h"

#include "engine/scene/ComponentType.h"
#include "foundation/prefs/CommonPlayerPrefs.h"

COMPONENT(QorCommon::HapticsManager)

namespace QorCommon {

namespace {

void Play(HapticType hapticType) {
    struct Feel {
        float strength, seconds;
    };
    // Indexed by the number of the HapticType: HeavyImpact is 6 and gives strength 0.9 for 0.08
    // seconds. None is -1 and plays nothing.
    static constexpr Feel Feels[] = {{0.25f, 0.02f}, {0.5f, 0.12f}, {0.6f, 0.2f}, {0.8f, 0.3f}, {0.3f, 0.03f},
                                     {0.5f, 0.05f},  {0.9f, 0.08f}, {1, 0.03f},   {0.4f, 0.08f}};
    const int index = int(hapticType);
    if (HapticsManager::Vibrate && index >= 0 && index < int(std::size(Feels)))
        HapticsManager::Vibrate(Feels[index].strength, Feels[index].seconds);
}

} // namespace

void HapticsManager::Created() {
    isHapticEnabledCached = CommonPlayerPrefs::IsHapticEnabled();
    // Starts with the gap already over, so the first haptic isn't held back.
    currentDelay = minDelayBetweenHaptic;
}

void HapticsManager::Haptic(HapticType hapticType, bool shouldIgnoreDelay) {
    HapticsManager* const manager = Instance();
    if (!manager || !manager->isHapticEnabledCached) return;
    // What comes too early is dropped, not put off: with a gap of 0.2, a call 0.15 seconds after
    // the last one is lost.
    if (!shouldIgnoreDelay && manager->currentDelay < manager->minDelayBetweenHaptic) return;
    Play(hapticType);
    manager->currentDelay = 0;
}

// Each round passes the gate again. A delay shorter than the gap loses rounds, and switching
// haptics off silences a running loop without ending it; StopHapticLoop() with the same id does
// that.
void HapticsManager::HapticLoop(HapticType hapticType, float delay, const std::string& id) {
    Haptic(hapticType);
    if (HapticsManager* const manager = Instance())
        manager->GetWorld()
            .tweens.Sequence()
            .Wait(delay)
            .Call([=] { Haptic(hapticType); })
            .SetLoops(-1)
            .SetId(id);
}

void HapticsManager::StopHapticLoop(const std::string& id) {
    if (IsInstanceExist()) Instance()->GetWorld().tweens.Kill(id);
}

bool HapticsManager::IsHapticEnable() { return Instance() && Instance()->isHapticEnabledCached; }

void HapticsManager::SetHapticEnable(bool isEnabled) {
    if (HapticsManager* const manager = Instance()) manager->isHapticEnabledCached = isEnabled;
    // Strength 0 cuts off what still vibrates, whichever way the switch is turned.
    if (Vibrate) Vibrate(0, 0);
    CommonPlayerPrefs::SetHapticEnabled(isEnabled);
}

} // namespace QorCommon
