#pragma once

#include "foundation/effects/EffectGenerationInfo.h"
#include "presentation/units/UnitComponentBehaviour.h"

namespace View::Units {

/// Hides a model at once, and lets it grow back, each axis in its own way.
class ShowByScaleUnitComponentBehaviour final : public UnitComponentBehaviour {
public:
    float xShowDuration = 0, yShowDuration = 0, zShowDuration = 0;
    Curve xShowCurve = Curve::Linear(), yShowCurve = Curve::Linear(), zShowCurve = Curve::Linear();
    /// What is scaled.
    Ref<SceneObject> animationParent;
    EffectGenerationInfo showEffectInfo;

    void HideImmediate();
    /// A model that was not hidden calls back at once.
    void TryShow(std::function<void()> callback);
    /// Until the next unit is connected, also when it has grown back.
    bool IsHidden() const { return isHidden; }
    float ShowDuration() const { return std::max({xShowDuration, yShowDuration, zShowDuration}); }

private:
    void TryConnectUnitInternal() override;
    void TryDisconnectUnitInternal() override;

    bool isHidden = false;
    Ref<Tween> showing;
    BOOST_DESCRIBE_CLASS(ShowByScaleUnitComponentBehaviour, (),
                         (xShowDuration, yShowDuration, zShowDuration, xShowCurve, yShowCurve, zShowCurve,
                          animationParent, showEffectInfo),
                         (), ())
};

} // namespace View::Units
