/*
 * Shows sawing on a single object. The unit's start and stop events add and remove entries in
 * currentEffects, and while that list isn't empty CustomUpdate keeps each effect at the spot where
 * its saw touches. Losses of health go to TakeHit, which leans the object and then either jolts
 * the saw or adds chips to its running effect. OnPreCut hands the pose to TellCut for the other
 * components of the view.
 */
#include "presentation/units/cutting/SingleCuttableUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "foundation/effects/EffectGenerationInfo.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/TooBig.h"
#include "presentation/units/saw/JoltUnitComponentBehaviour.h"
#include "units/components/CuttingUnitComponent.h"

#include <algorithm>
#include <cmath>

COMPONENT(View::Units::SingleCuttableUnitComponentBehaviour)

namespace View::Units {

namespace {

Vec3 DirectionOnGround(Vec3 from, Vec3 to) { return Normalized(Vec3(to.x - from.x, 0, to.z - from.z)); }

} // namespace

void SingleCuttableUnitComponentBehaviour::OnInitialize() {
    auto& cuttable = ConnectedUnitComponent();
    auto* health = ConnectedUnit()->GetUnitComponent<HealthComponent>();
    if (health)
        Listen(health->OnHealthChanged.Subscribe([this](HealthComponent&, Unit* who, bool isIncreased) {
            if (!isIncreased && who) TakeHit(*who);
        }));
    Listen(cuttable.OnPreCut.Subscribe(
        [this](ICuttableUnitComponent&, Unit* whoCut, int) { Cuttable_OnPreCut(whoCut); }));
    // Without this template no effect starts at all, not even the sparks of tooBigEffectHandler;
    // leaning and jolting still work.
    if (cuttingEffectHandler) {
        Listen(cuttable.OnStartCutting.Subscribe(
            [this](ICuttableUnitComponent&, CuttingUnitComponent& who) { StartCutting(who.GetUnit()); }));
        Listen(cuttable.OnStopCutting.Subscribe(
            [this](ICuttableUnitComponent&, CuttingUnitComponent& who) { StopCutting(&who.GetUnit()); }));
    }
    // TellCut sends the same seed, so whoever draws the cut piece can match the look of these
    // renderers.
    UnitBehaviour().View().ForByAllRenderers(
        [seed = UnitBehaviour().RandomSeed()](SimpleRendererObject& object) {
            object.Renderer().look.seed = seed;
        });
}

void SingleCuttableUnitComponentBehaviour::OnDeitilitalize() {
    StopCutting(nullptr);
    if (leanTween) leanTween->Kill();
}

void SingleCuttableUnitComponentBehaviour::Cuttable_OnPreCut(Unit* whoCut) {
    const auto* model = UnitBehaviour().visualTransform.Get();
    // A cut without a unit behind it gives the object's own position as the cutter's.
    const Vec3 cutter = whoCut ? whoCut->transform.Position() : GetTransform().GetPosition();
    TellCut((model ? *model : GetObject()).transform.GetMatrix(), 0, cutter, UnitBehaviour().RandomSeed());
}

void SingleCuttableUnitComponentBehaviour::TakeHit(Unit& who) {
    // The health component must exist here, which holds because its own event is the way in.
    const auto& health = *ConnectedUnit()->GetUnitComponent<HealthComponent>();
    const bool isTooBig = IsTooBig(*ConnectedUnit(), &who);
    // With 3 of 4 health left the lean gets a strength of 1.6 - 0.75 = 0.85, and with none left
    // 1.6. The max keeps a default of 0 from dividing by zero.
    const float left = float(health.HealthCount()) / float(std::max(health.DefaultHealthCount(), 1));
    if (shouldUseLeanAnimation) Lean(who.transform.Position(), isTooBig ? 0.3f : 1.6f - left);
    if (isTooBig) {
        auto* jolt = who.View() ? who.View()->GetViewComponent<JoltUnitComponentBehaviour>() : nullptr;
        if (jolt) jolt->Jolt(GetTransform().GetPosition());
        return;
    }
    const auto found = std::ranges::find(currentEffects, &who, &EffectInfo::who);
    if (found == currentEffects.end()) return;
    // Hits that are too big have returned above, so another template here means the sparks still
    // run; a restart picks the chips. Both calls change currentEffects, so found is no longer
    // valid after them.
    if (found->original != cuttingEffectHandler) { // the saw has grown at work
        StopCutting(&who);
        StartCutting(who);
    } else if (found->effectHandler) {
        found->effectHandler->EmitParticle(chipsPerHit);
    }
}

void SingleCuttableUnitComponentBehaviour::StartCutting(Unit& who) {
    EffectGenerationInfo info;
    const bool hasSparks = tooBigEffectHandler && IsTooBig(*ConnectedUnit(), &who);
    info.effect = hasSparks ? tooBigEffectHandler : cuttingEffectHandler;
    info.isFromPool = true;
    auto* effect = info.CreateEffect(GetTransform().GetPosition(), NoRotation, GetObject().GetParent());
    if (!effect) return;
    auto* modifier =
        who.View() ? who.View()->GetViewComponent<ICuttingEffectModifierComponentBehaviour>() : nullptr;
    EffectInfo& added = currentEffects.emplace_back(EffectInfo{&who, effect, info.effect, modifier, {}});
    if (modifier)
        added.modifierChanges = modifier->OnCutEffectModifiesChanged.Subscribe([this, modifier] {
            // Looks entries up by modifier instead of capturing a reference to the new one,
            // because adding to or erasing from currentEffects moves entries in memory.
            for (const EffectInfo& known : currentEffects)
                if (known.modifier == modifier) ApplyModifier(known);
        });
    ApplyModifier(added);
    Place(added);
    effect->PlayLoopingEffect(true, true);
    UnitBehaviour().UnitUpdateManager().AddToUpdate(*this);
}

void SingleCuttableUnitComponentBehaviour::StopCutting(const Unit* who) {
    std::erase_if(currentEffects, [who](const EffectInfo& info) {
        if (who && info.who != who) return false;
        if (info.effectHandler) info.effectHandler->StopWithDestroy();
        return true;
    });
    // The update goes on as long as another saw still has an entry.
    if (currentEffects.empty()) UnitBehaviour().UnitUpdateManager().RemoveFromUpdate(*this);
}

void SingleCuttableUnitComponentBehaviour::CustomUpdate(float) {
    for (const EffectInfo& info : currentEffects) Place(info);
}

void SingleCuttableUnitComponentBehaviour::Place(const EffectInfo& info) const {
    if (!info.effectHandler) return;
    const Vec3 cutter = info.who->transform.Position();
    const auto& colliders = UnitBehaviour().MainColliders();
    Transform& transform = info.effectHandler->GetTransform();
    transform.SetPosition(colliders.empty() ? GetTransform().GetPosition()
                                            : colliders.front()->GetClosestPoint(cutter));
    // A flat vector at right angles to the line from saw to object: with the saw to the east, the
    // direction is (-1, 0, 0) and along is (0, 0, 1).
    const Vec3 along = glm::cross(Up, DirectionOnGround(cutter, GetTransform().GetPosition()));
    // With the saw straight above or below there is no direction to look in, so the effect keeps
    // its rotation.
    if (glm::dot(along, along) >= 0.0001f) transform.SetRotation(LookRotation(along));
}

// Scale and particle limits are worked out from the template, not from the running effect, so
// repeated changes don't pile up: a scale of 1.5 applied twice stays 1.5. The particle systems of
// both are paired by their order.
void SingleCuttableUnitComponentBehaviour::ApplyModifier(const EffectInfo& info) const {
    if (!info.effectHandler) return;
    const SceneObject& original = info.original->GetRoot();
    const float scale = info.modifier ? info.modifier->EffectScale() : 1;
    const float density = info.modifier ? info.modifier->ParticlesMultiplier() : 1;
    info.effectHandler->GetTransform().SetLocalScale(original.transform.GetLocalScale() * scale);
    const auto defaults = original.GetAllBelow<ParticleSystem>();
    const auto systems = info.effectHandler->GetObject().GetAllBelow<ParticleSystem>();
    for (std::size_t i = 0; i < std::min(defaults.size(), systems.size()); ++i) {
        // Rounded up, so a low density still leaves a particle: 0.25 of 10 gives 3, and 0.25 of 1
        // gives 1.
        systems[i]->maxParticles = int(std::ceil(density * float(defaults[i]->maxParticles)));
        systems[i]->rateMultiplier = systems[i]->distanceRateMultiplier = density;
    }
}

void SingleCuttableUnitComponentBehaviour::Lean(Vec3 from, float strength) {
    // A hit during a held lean is ignored. When moving, a second lean would take the displaced
    // position as its start.
    if (leanTween) return;
    Transform& parent = UnitBehaviour().MainParent().transform;
    const Vec3 away = DirectionOnGround(from, (isMoveOnLean ? parent : GetTransform()).GetPosition());
    std::function<void(float)> set;
    if (isMoveOnLean) {
        const SceneObject* above = UnitBehaviour().MainParent().GetParent();
        // Local positions count in the space of the object above, so the world direction is
        // converted to that space.
        const Vec3 way = above ? above->transform.VectorToLocal(away) : away;
        set = [&parent, start = parent.GetLocalPosition(), way](float a) {
            parent.SetLocalPosition(start + a * way);
        };
    } else {
        // The axis lies flat, across the way of the lean. It is zero when there is no direction
        // away from the saw, and the rotation is then reset.
        const Vec3 axis = glm::cross(Up, Normalized(parent.VectorToLocal(away)));
        set = [&parent, axis](float a) {
            parent.SetLocalRotation(axis == Vec3(0) ? NoRotation : AngleAxis(a, axis));
        };
    }
    // With a leanMultiplier of 5 and a strength of 0.85, a curve value of 1 gives 4.25 degrees, or
    // that distance when moving.
    const auto step = [set = std::move(set), curve = leanTweenAnimationInfo.curve,
                       multiplier = leanMultiplier * strength](float t) { set(multiplier * curve.At(t)); };
    leanTween = GetWorld()
                    .tweens.Add(leanTweenAnimationInfo.Duration(), step)
                    .SetEase(Ease::Linear)
                    .SetDelay(leanTweenAnimationInfo.Delay())
                    .Link(GetObject());
}

} // namespace View::Units
