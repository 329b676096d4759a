#pragma once

#include "engine/math/Curve.h"
#include "foundation/types/IScaleModifier.h"
#include "foundation/types/MinMax.h"

#include <optional>

namespace Game::HandTentacles {

/// A swelling of a tentacle: thickest in its middle, gone at its ends.
struct TentacleScaleSettings {
    float modifierTime = 0; // where its middle is; 0 at the base, 1 at the tip
    float rangeTime = 0;    // to each side
    float modifierRadius = 0;
};

/// How thick a tentacle is along its length.
class TentacleScaleModifier final : public IScaleModifier {
public:
    explicit TentacleScaleModifier(Curve curve) : animationCurve(std::move(curve)) {}

    std::optional<TentacleScaleSettings> additionalModifier;

    void ChangeCurve(Curve newCurve) { animationCurve = std::move(newCurve); }
    float GetScale(float time) const override;

private:
    Curve animationCurve;
};

/// How something that is sucked in travels down a tentacle.
struct SuctionAnimationSettings {
    MinMaxValue fromTo{0, 1}; // 0 is the tip, 1 the base
    float range = 0, additionalScale = 0;
    float duration = 0, delayBetweenSuction = 0;
    BOOST_DESCRIBE_CLASS(SuctionAnimationSettings, (),
                         (fromTo, range, additionalScale, duration, delayBetweenSuction), (), ())
};

/// Sends one pulse after the other down a tentacle.
class SuctionAnimation final {
public:
    /// The modifier must outlive it.
    SuctionAnimation(TentacleScaleModifier& tentacleScaleModifier, const SuctionAnimationSettings& settings)
        : tentacleScaleModifier(tentacleScaleModifier), settings(settings) {}

    /// What is under way goes on.
    void Start();
    /// After the pulse that is under way.
    void Stop();
    /// A new pulse, whatever is under way. After `Stop` it is the last one.
    void PrepareForStart();
    /// At once; nothing of the swelling is left.
    void PrepareToStop();
    void Update(float deltaTime);

private:
    enum class State { Off, Pulse, Pause };

    TentacleScaleModifier& tentacleScaleModifier;
    const SuctionAnimationSettings settings;
    State state = State::Off;
    bool isStopped = false;
    float currentSuctionTime = 0;
};

} // namespace Game::HandTentacles
