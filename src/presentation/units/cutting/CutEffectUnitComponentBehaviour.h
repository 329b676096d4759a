#pragma once

#include "engine/scene/Template.h"
#include "level-content/presets/ImageColorsComponent.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/overrides/ViewOverrides.h"
#include "units/effects/CutEffectHandler.h"

namespace View::Units {

/// Throws up leaves, chips or clippings where something is cut off.
class CutEffectUnitComponentBehaviour final : public UnitComponentBehaviour {
public:
    /// A template with a CutEffectHandler; nothing happens without one.
    TemplateAsset cutEffectHandler;
    Vec3 effectOffset{0};
    bool shouldIgnoreScale = false, shouldIgnoreCutDirection = false;
    EffectSettings effectSettings;

    /// What a variant changes, on top of earlier changes.
    void Override(const CutEffectOverrideBehaviour& changes);
    void ResetOverrides() { overrides = {}; }

private:
    void TryConnectUnitInternal() override;
    std::optional<Color> FindColor(int subUnitIndex) const;
    void Burst(const Mat4& pose, int subUnitIndex, Vec3 cutter);

    CutEffectOverrideBehaviour overrides;
    const Level::Presets::ImageColorsComponent* imageColorsComponent = nullptr;
    int currentCutGrassesCountForParticle = 0;
    BOOST_DESCRIBE_CLASS(CutEffectUnitComponentBehaviour, (),
                         (cutEffectHandler, effectOffset, shouldIgnoreScale, shouldIgnoreCutDirection,
                          effectSettings),
                         (), ())
};

} // namespace View::Units
