#pragma once

#include "foundation/singletons/Singleton.h"

#include <boost/describe/enum.hpp>
#include <functional>
#include <string>

namespace QorCommon {

/// How it feels; authored content also names it by its number.
enum class HapticType {
    None = -1,
    Selection = 0,
    Success = 1,
    Warning = 2,
    Failure = 3,
    LightImpact = 4,
    MediumImpact = 5,
    HeavyImpact = 6,
    RigidImpact = 7,
    SoftImpact = 8,
};
BOOST_DESCRIBE_ENUM(HapticType, None, Selection, Success, Warning, Failure, LightImpact, MediumImpact,
                    HeavyImpact, RigidImpact, SoftImpact)

/// Lets the player's device vibrate, if the player wants that: never twice within a short gap.
class HapticsManager final : public Singleton<HapticsManager> {
public:
    /// Strength from 0 to 1, and seconds; strength 0 stops it. The program sets it when something can
    /// vibrate.
    inline static std::function<void(float strength, float seconds)> Vibrate;

    float minDelayBetweenHaptic = 0.2f;

    static void Haptic(HapticType hapticType, bool shouldIgnoreDelay = false);
    /// Now, and again after each delay, in game time.
    static void HapticLoop(HapticType hapticType, float delay, const std::string& id);
    static void StopHapticLoop(const std::string& id);

    /// The player's switch, which is remembered.
    static bool IsHapticEnable();
    static void SetHapticEnable(bool isEnabled);

    void Created() override;
    void Update(float deltaTime) override { currentDelay += deltaTime; }

private:
    float currentDelay = 0;
    bool isHapticEnabledCached = true;
    BOOST_DESCRIBE_CLASS(HapticsManager, (), (minDelayBetweenHaptic), (), ())
};

} // namespace QorCommon
