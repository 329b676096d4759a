#pragma once

#include "engine/scene/Template.h"
#include "foundation/effects/EffectHandler.h"
#include "foundation/update/IUpdateManager.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/cutting/ICuttableViewComponentBehaviour.h"
#include "presentation/units/cutting/ICuttingEffectModifierComponentBehaviour.h"
#include "ui/animations/TweenAnimationInfo.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/HealthComponent.h"

namespace View::Units {

/// An object under the saw: chips fly where they touch, and it leans away from each hit, more and more. What
/// is too big for the saw hardly moves, sparks fly, and the saw is thrown back.
class SingleCuttableUnitComponentBehaviour final : public TUnitComponentBehaviour<CuttableUnitComponent>,
                                                   public ICuttableViewComponentBehaviour,
                                                   public IUpdate {
public:
    /// Loops while a saw is at work; nothing flies without one.
    TemplateAsset cuttingEffectHandler;
    TemplateAsset tooBigEffectHandler;
    /// How many chips each hit throws up on top.
    int chipsPerHit = 0;
    bool shouldUseLeanAnimation = true;
    /// Its curve is the way of the lean.
    TweenAnimationInfo leanTweenAnimationInfo;
    float leanMultiplier = 0; // degrees, or a distance when it moves
    bool isMoveOnLean = false;

    void CustomUpdate(float deltaTime) override;

private:
    /// The effect of one saw.
    struct EffectInfo {
        Unit* who;
        Ref<EffectHandler> effectHandler;
        TemplateAsset original;
        ICuttingEffectModifierComponentBehaviour* modifier;
        Subscription modifierChanges;
    };

    void OnInitialize() override;
    void OnDeitilitalize() override;
    void Cuttable_OnPreCut(Unit* whoCut);
    void TakeHit(Unit& who);
    void StartCutting(Unit& who);
    void StopCutting(const Unit* who /*null: everybody*/);
    void Place(const EffectInfo& info) const;
    void ApplyModifier(const EffectInfo& info) const;
    void Lean(Vec3 from, float strength);

    std::vector<EffectInfo> currentEffects;
    Ref<Tween> leanTween;
    BOOST_DESCRIBE_CLASS(SingleCuttableUnitComponentBehaviour, (),
                         (cuttingEffectHandler, tooBigEffectHandler, chipsPerHit, shouldUseLeanAnimation,
                          leanTweenAnimationInfo, leanMultiplier, isMoveOnLean),
                         (), ())
};

} // namespace View::Units
