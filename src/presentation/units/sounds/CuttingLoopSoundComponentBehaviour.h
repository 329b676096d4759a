#pragma once

#include "foundation/update/IUpdateManager.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/sounds/ILoopSoundsComponentBehaviour.h"
#include "units/components/ICuttableUnitComponent.h"

namespace View::Units {

/// Sounds for as long as a saw is at work on the unit: a loop, or one sound after the other.
class CuttingLoopSoundComponentBehaviour final : public TUnitComponentBehaviour<ICuttableUnitComponent>,
                                                 public ILoopSoundsComponentBehaviour,
                                                 public IUpdate {
public:
    /// A loop goes on for so long, so that a short break is not heard.
    static constexpr float LOOP_SOUND_PROLONGED_TIME = 0.1f;

    SoundKey soundKey;
    bool isLoop = false;
    float delayBetweenSounds = 0;

    SoundHandle GetActiveLoopSound() const override { return loopSound; }
    void CustomUpdate(float deltaTime) override;

private:
    void OnInitialize() override;
    void OnDeitilitalize() override;
    void StartCutting();
    void StopCutting();

    SoundHandle loopSound;
    bool isCutting = false, isProlongedTime = false;
    float cuttingTimer = 0;
    BOOST_DESCRIBE_CLASS(CuttingLoopSoundComponentBehaviour, (), (soundKey, isLoop, delayBetweenSounds), (),
                         ())
};

} // namespace View::Units
