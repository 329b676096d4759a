/*
 * Three small parts of a view that play a sound on an event: a cut reported by the unit, a loss of
 * health, or a cut reported by the view itself.
 */
#include "presentation/units/sounds/UnitSounds.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/ICuttableViewComponentBehaviour.h"
#include "presentation/units/cutting/TooBig.h"

COMPONENT(View::Units::SoundOnCutComponentBehaviour)
COMPONENT(View::Units::SoundOnDamageComponentBehaviour)
COMPONENT(View::Units::VisualCutSoundComponentBehaviour)

namespace View::Units {

void SoundOnCutComponentBehaviour::OnInitialize() {
    Listen(ConnectedUnitComponent().OnCut.Subscribe(
        [this](ICuttableUnitComponent&, Unit*, int) { PlaySound(cutSound); }));
}

void SoundOnDamageComponentBehaviour::OnInitialize() {
    Listen(ConnectedUnitComponent().OnHealthChanged.Subscribe(
        [this](HealthComponent&, Unit* who, bool isIncreased) {
            // Healing is silent. The size test weighs this unit against whoever did the damage.
            if (!isIncreased) PlaySound(IsTooBig(*ConnectedUnit(), who) ? tooBigSound : damageSound);
        }));
}

void VisualCutSoundComponentBehaviour::TryConnectUnitInternal() {
    // This listens to the view's own cutting part, not to a component of the unit; a view without
    // one stays silent.
    if (auto* cuttable = UnitBehaviour().GetViewComponent<ICuttableViewComponentBehaviour>())
        Listen(cuttable->OnCut.Subscribe([this](const Mat4&, int, Vec3, float) { PlaySound(cutSoundKey); }));
}

} // namespace View::Units
