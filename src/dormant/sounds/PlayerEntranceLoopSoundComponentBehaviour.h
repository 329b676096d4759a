#pragma once

#include "foundation/types/MinMax.h"
#include "foundation/update/IUpdateManager.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/sounds/ILoopSoundsComponentBehaviour.h"
#include "units/detectors/TriggerAreaDetector.h"

namespace View::Units {

enum class FadeType { None, OnStart, ByDistance };
BOOST_DESCRIBE_ENUM(FadeType, None, OnStart, ByDistance)

/// Sounds while the player is inside a trigger around the unit, which must let nobody else in.
class PlayerEntranceLoopSoundComponentBehaviour final : public UnitComponentBehaviour,
                                                        public ILoopSoundsComponentBehaviour,
                                                        public IUpdate {
public:
    Ref<TriggerEventsTracker> triggerEventsTracker;
    SoundKey sound;
    FadeType fadeType = FadeType::OnStart;
    float playFadeDuration = 0, stopFadeDuration = 0;
    /// Silent at the first distance, at full volume at the second.
    MinMaxValue fadeDistance;

    SoundHandle GetActiveLoopSound() const override { return playing; }
    void CustomUpdate(float deltaTime) override;

private:
    void TryConnectUnitInternal() override;
    void TryDisconnectUnitInternal() override;
    void Enter(Unit& who);
    void Leave();

    std::unique_ptr<ConnectedTriggerAreaDetector> connectedTriggerArea;
    SoundHandle playing;
    Unit* player = nullptr;
    BOOST_DESCRIBE_CLASS(PlayerEntranceLoopSoundComponentBehaviour, (),
                         (triggerEventsTracker, sound, fadeType, playFadeDuration, stopFadeDuration,
                          fadeDistance),
                         (), ())
};

} // namespace View::Units
