#pragma once

#include "engine/math/Curve.h"
#include "foundation/types/MinMax.h"
#include "presentation/units/breaking/BreakParts.h"

namespace View::Units {

enum class ForceType { None, Simple, RelativePoint };
BOOST_DESCRIBE_ENUM(ForceType, None, Simple, RelativePoint)

/// How parts fly off: forces are changes of velocity, torques changes of spin in degrees a second.
struct BreakConfig {
    /// Simple: just as drawn. RelativePoint: upwards, and aside as the one who broke it sees it.
    ForceType forceType = ForceType::Simple;
    MinMaxVector3 partForce;
    bool shouldAddForceToCenterMass = false;
    MinMaxValue upForce, forwardForce;
    bool isRandomSignForwardForce = false;
    MinMaxVector3 partTorque;
    MinMaxValue upTorque, forwardTorque;
    bool isRandomSignUpTorque = false;
    float timeToHidePart = 4, hidePartDuration = 1;
    Curve hideTween = Curve::Linear(1, 0); // scale over the time of hiding

    BOOST_DESCRIBE_CLASS(BreakConfig, (),
                         (forceType, partForce, shouldAddForceToCenterMass, upForce, forwardForce,
                          isRandomSignForwardForce, partTorque, upTorque, forwardTorque, isRandomSignUpTorque,
                          timeToHidePart, hidePartDuration, hideTween),
                         (), ())
};

/// Something whole that falls apart, piece by piece or all at once. It comes from a pool and goes back by
/// itself when its last piece has shrunk away.
class BreakableObject final : public Component {
public:
    Event<BaseBreakPart&, int /*its place among all parts*/> OnBroke;

    /// One at a time, in this order, while it is being cut down.
    std::vector<Ref<BaseBreakPart>> partsToBreakWhileCutting;
    BreakConfig breakConfig;

    /// Also of a template.
    std::vector<BaseBreakPart*> AllBreakingParts() const { return GetObject().GetAllBelow<BaseBreakPart>(); }

    /// Whole again. Pieces that fly off are laid below `debris`.
    void Initialize(const std::optional<BreakConfig>& overridenConfig, SceneObject* debris);
    void SetLayerToPhysics(int layer);
    void BrokeAllParts(Vec3 invokerPosition);
    void TryBrokeCuttingPart(Vec3 invokerPosition);
    void TryBrokeCuttingPartImmediate();
    /// Back to the pool, now or as soon as nothing flies any more. True when it is gone.
    bool DespawnOnEnd();
    /// Back to the pool at once, with all that flies.
    void Despawn();

    void Created() override { parts = AllBreakingParts(); }
    void Update(float deltaTime) override;

private:
    struct BrokenPartInfo {
        PhysicsBreakPart* breakPart;
        Vec3 startScale;
        float timeToDisable, hideDuration;
        bool isHiding = false;
    };

    bool TryBroke(BaseBreakPart& part, Vec3 invokerPosition);
    void Push(PhysicsBreakPart& part, Vec3 invokerPosition) const;
    /// False once the piece is gone.
    bool Step(BrokenPartInfo& info, float deltaTime) const;
    void TakeBack(const BrokenPartInfo& info) const;
    void Tell(BaseBreakPart& part);

    std::vector<BaseBreakPart*> parts; // pieces that fly are no children meanwhile
    std::vector<BrokenPartInfo> brokenParts;
    BreakConfig currentBreakConfig;
    Ref<SceneObject> debris;
    bool shouldDespawnOnEnd = false;
    BOOST_DESCRIBE_CLASS(BreakableObject, (), (partsToBreakWhileCutting, breakConfig), (), ())
};

} // namespace View::Units
