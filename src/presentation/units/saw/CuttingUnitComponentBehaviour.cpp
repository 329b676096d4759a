/*
 * Keeps three things in step with the cut radius: the scale of the model's parent, the sphere that
 * cuts, and the scale reported to the cut effects. Connecting a unit sets them all at once; later
 * each change of the radius goes through Scale, which tweens model and sphere by way of SetSize.
 * The level has a say only in the particle multiplier. The collision sphere is shaped once, and
 * its radius is put back when the unit leaves.
 */
#include "presentation/units/saw/CuttingUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "units/components/UnitLevelComponent.h"
#include "units/detectors/TriggerAreaDetector.h"

COMPONENT(View::Units::CuttingUnitComponentBehaviour)

namespace View::Units {

namespace {

/// A sphere that meets the ground in a circle of this radius and rises to the height above it. Below the
/// ground it would be wider, and reach what is rooted there too early.
void ShapeDome(SphereCollider& sphere, float radius, float height) {
    // Both must be positive, as the height is a divisor below; otherwise the sphere stays as it
    // was.
    if (radius <= 0 || height <= 0) return;
    // With radius 2 and height 1 the sphere's own radius is (1 + 4) / 2 = 2.5 and its centre lies
    // 1.5 below the ground. There it is sqrt(6.25 - 2.25) = 2 wide from the middle, and its top is
    // at 1.
    const float whole = (height * height + radius * radius) / (2 * height);
    sphere.SetSize(Up * (height - whole), whole, 0);
}

// Null while there is no area, when it is of another kind, or when it has no tracker yet; SetSize
// then scales the model alone.
SphereCollider* FindCuttingSphere(IAreaDetector* area) {
    const auto* detector = dynamic_cast<TriggerAreaDetector*>(area);
    return detector && detector->EventsTracker()
               ? detector->EventsTracker()->GetObject().Get<SphereCollider>()
               : nullptr;
}

} // namespace

void CuttingUnitComponentBehaviour::OnInitialize() {
    auto& cutting = ConnectedUnitComponent();
    Listen(cutting.OnCutRadiusChanged.Subscribe([this](float before, float) { Scale(before); }));
    if (auto* levels = ConnectedUnit()->GetUnitComponent<UnitLevelComponent>())
        Listen(levels->OnLevelChanged.Subscribe([this](UnitLevelComponent&, int level) {
            // Level 3 reads entry 2. A level past the end of the list changes nothing, so the last
            // multiplier stays.
            if (std::size_t(level) <= cutEffectParticleMultiplierPerLevel.size())
                ChangeEffects(cutEffectScale, cutEffectParticleMultiplierPerLevel[std::size_t(level) - 1]);
        }));
    cutEffectParticleMultiplier =
        cutEffectParticleMultiplierPerLevel.empty() ? 1 : cutEffectParticleMultiplierPerLevel.front();
    for (Collider* collider : UnitBehaviour().MainColliders())
        if (auto* sphere = dynamic_cast<SphereCollider*>(collider)) {
            sphereCollider = sphere;
            // Read before ShapeDome, which gives the sphere another radius; OnDeitilitalize needs
            // this one.
            defaultRadius = sphere->GetRadius();
            ShapeDome(*sphere, defaultRadius, playerCollisionHeight);
            break;
        }
    const float scale = TargetScale();
    UnitBehaviour().SetCurrentMainScale(Vec3(scale));
    SetSize(scale, cutting.CutRadius());
    ChangeEffects(scale, cutEffectParticleMultiplier);
    // The area may come later than the unit, and SetSize finds no sphere until then, so the size
    // is set again here. By that time this behaviour or its unit may be gone, hence both checks.
    cutting.AddOnAreaCreatedOrExistedCallback([me = Ref(*this)](IAreaDetector&) {
        if (me && me->ConnectedUnit())
            me->SetSize(me->TargetScale(), me->ConnectedUnitComponent().CutRadius());
    });
}

void CuttingUnitComponentBehaviour::OnDeitilitalize() {
    // A tween left running would go on calling SetSize for a unit that has left.
    if (tween) tween->Kill();
    if (sphereCollider) sphereCollider->SetSize(Vec3(0), defaultRadius);
    sphereCollider = nullptr;
}

float CuttingUnitComponentBehaviour::TargetScale() const {
    const auto& cutting = ConnectedUnitComponent();
    // A cut radius of 3 against a default of 2 on a model scaled 0.5 gives 1.5 * 0.5 = 0.75.
    // Without a default radius the model keeps its own scale.
    const float growth = cutting.DefaultRadius() > 0 ? cutting.CutRadius() / cutting.DefaultRadius() : 1;
    return growth * UnitBehaviour().VisualParentDefaultScale().x;
}

void CuttingUnitComponentBehaviour::SetSize(float scale, float radius) {
    UnitBehaviour().MainParent().transform.SetLocalScale(Vec3(scale));
    // What has fallen onto a large saw is within its reach, too.
    const float height = std::max(playerCuttingHeight, playerCollisionHeight * scale);
    // With the default heights of 1 and 0.4 the dome stays 1 high up to scale 2.5 and grows with
    // the saw from there.
    if (auto* sphere = FindCuttingSphere(ConnectedUnitComponent().AreaDetector()))
        ShapeDome(*sphere, radius, height);
}

void CuttingUnitComponentBehaviour::Scale(float radiusFrom) {
    if (tween) tween->Kill();
    // Starts from the scale the model has now, so a change in the middle of a tween doesn't make
    // it jump.
    const float from = UnitBehaviour().MainParent().transform.GetLocalScale().x, to = TargetScale();
    const float radiusTo = ConnectedUnitComponent().CutRadius();
    // The main scale and the effects take the final size at once; only model and sphere get there
    // by degrees.
    UnitBehaviour().SetCurrentMainScale(Vec3(to));
    ChangeEffects(to, cutEffectParticleMultiplier);
    SetSize(from, radiusFrom);
    const TweenAnimationInfo& info = to < from ? downScaleAnimationInfo : scaleAnimationInfo;
    auto& growth = GetWorld().tweens.Add(info.Duration(), [=, this](float share) {
        SetSize(Lerp(from, to, share), Lerp(radiusFrom, radiusTo, share));
    });
    // Lands exactly on the target, whatever share the last step had.
    growth.OnComplete([=, this] { SetSize(to, radiusTo); });
    tween = info.Setup(growth, GetObject());
}

void CuttingUnitComponentBehaviour::ChangeEffects(float scale, float particleMultiplier) {
    cutEffectScale = scale;
    cutEffectParticleMultiplier = particleMultiplier;
    // Raised after both values are stored, so that a listener asking EffectScale or
    // ParticlesMultiplier gets the new ones.
    OnCutEffectModifiesChanged.Raise();
}

} // namespace View::Units
