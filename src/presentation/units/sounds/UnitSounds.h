#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/sounds/ILoopSoundsComponentBehaviour.h"
#include "units/components/HealthComponent.h"
#include "units/components/ICuttableUnitComponent.h"

namespace View::Units {

/// One sound for each cut that the rules report: an object, or the blades of one frame.
class SoundOnCutComponentBehaviour final : public TUnitComponentBehaviour<ICuttableUnitComponent> {
public:
    SoundKey cutSound;

private:
    void OnInitialize() override;
    BOOST_DESCRIBE_CLASS(SoundOnCutComponentBehaviour, (), (cutSound), (), ())
};

class SoundOnDamageComponentBehaviour final : public TUnitComponentBehaviour<HealthComponent> {
public:
    SoundKey damageSound;
    /// In its place, when the thing is too big for the saw.
    SoundKey tooBigSound;

private:
    void OnInitialize() override;
    BOOST_DESCRIBE_CLASS(SoundOnDamageComponentBehaviour, (), (damageSound, tooBigSound), (), ())
};

/// One sound for everything that is seen to fall, each blade of grass too. The sound table limits what is
/// heard of it.
class VisualCutSoundComponentBehaviour final : public UnitComponentBehaviour {
public:
    SoundKey cutSoundKey;

private:
    void TryConnectUnitInternal() override;
    BOOST_DESCRIBE_CLASS(VisualCutSoundComponentBehaviour, (), (cutSoundKey), (), ())
};

} // namespace View::Units
