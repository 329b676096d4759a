#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

namespace View::Units {

/// The part of a saw's view that tells how large and how dense the effects of its cuts are.
class ICuttingEffectModifierComponentBehaviour {
public:
    virtual ~ICuttingEffectModifierComponentBehaviour() = default;
    Event<> OnCutEffectModifiesChanged;
    virtual float EffectScale() const = 0;
    virtual float ParticlesMultiplier() const = 0;
};

} // namespace View::Units
