#pragma once

#include "foundation/effects/EffectGenerationInfo.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "units/components/ICuttableUnitComponent.h"

namespace View::Units {

/// Plays an effect with every cut, whatever is cut.
class EffectOnCutUnitComponentBehaviour final : public TUnitComponentBehaviour<ICuttableUnitComponent> {
public:
    EffectGenerationInfo effectGenerationInfo;
    Ref<SceneObject> effectPosition; // the view's own without one

private:
    void OnInitialize() override;
    BOOST_DESCRIBE_CLASS(EffectOnCutUnitComponentBehaviour, (), (effectGenerationInfo, effectPosition), (),
                         ())
};

} // namespace View::Units
