#pragma once

#include "foundation/effects/EffectGenerationInfo.h"
#include "foundation/sound/SoundKey.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/saw/VisualBehaviour.h"
#include "units/components/UnitLevelComponent.h"

#include <map>

namespace View::Units {

/// Gives the saw another model in its levels.
class UpgradeByLevelComponentBehaviour final : public TUnitComponentBehaviour<UnitLevelComponent> {
public:
    Event<VisualBehaviour&> OnAdded, OnRemoved;

    /// From that level on; there must be one for level 1.
    std::map<int, TemplateAsset> visualsByLevel;
    EffectGenerationInfo levelUpEffectGenerationInfo;
    SoundKey upgradeSound;

    VisualBehaviour* CurrentVisual() const { return currentVisual.Get(); }

private:
    void OnInitialize() override;
    void UpdateVisual();
    void UnitLevelComponent_OnLevelChanged();

    Ref<VisualBehaviour> currentVisual; // stays for the next connection
    int currentVisualLevel = 0;
    BOOST_DESCRIBE_CLASS(UpgradeByLevelComponentBehaviour, (),
                         (visualsByLevel, levelUpEffectGenerationInfo, upgradeSound), (), ())
};

} // namespace View::Units
