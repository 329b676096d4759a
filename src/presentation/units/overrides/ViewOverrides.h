/*
 * Holds what a variant may change on a unit's view: the effects of a cut, a grass field, the tip
 * of a plant, or materials picked by a map. An empty optional or an empty map is how a behaviour
 * says that nothing was named. Each Apply gets the view to work on and hands back a function that
 * takes nothing. The grass field also has a side for the level: it answers IGrassFieldVariant and
 * adds component overrides to a list.
 */
#pragma once

#include "engine/scene/Template.h"
#include "foundation/types/MinMax.h"
#include "level-content/presets/ViewContracts.h"
#include "presentation/units/View.h"
#include "presentation/units/overrides/UnitOverridesBehaviour.h"
#include "units/components/SlowDown.h"

/// What variants can change. Whatever a file doesn't name stays as the template has it.
namespace View::Units {

/// How many bursts a cut throws up, and how many cuts one burst stands for.
struct EffectSettings {
    int effectsCount = 1, playerEveryCuts = 1;
    // Code that walks the Boost.Describe data finds just the members listed here, so a new field
    // has to be added to this list too.
    BOOST_DESCRIBE_CLASS(EffectSettings, (), (effectsCount, playerEveryCuts), (), ())
};

struct CutEffectOverrideBehaviour final : IViewOverrideBehaviour {
    std::optional<TemplateAsset> particleSystemEffect;
    std::optional<Asset<Material>> particleSystemMaterial;
    std::optional<float> cutParticleStartScale;
    std::optional<Vec3> particleSpawnOffset;
    std::optional<Asset<Mesh>> cutParticleMesh;
    // Optional as a whole: once it is there, both counts are, and one that nobody set holds 1
    // instead of being absent.
    std::optional<EffectSettings> effectSettings;

    std::function<void()> Apply(UnitBehaviour& view) const override;
    BOOST_DESCRIBE_CLASS(CutEffectOverrideBehaviour, (),
                         (particleSystemEffect, particleSystemMaterial, cutParticleStartScale,
                          particleSpawnOffset, cutParticleMesh, effectSettings),
                         (), ())
};

/// Other blades, and how the level sets them.
struct GrassFieldOverridesBehaviour final : IViewOverrideBehaviour, Level::Presets::IGrassFieldVariant {
    std::optional<SlowDownType> overridingSlowDownType;
    std::optional<float> distance;
    std::optional<int> autoCutOnMissionAfter;
    // Not an optional like its neighbours, so "not named" and "false" are the same here.
    bool canApplyColorFromImagePreset = false;
    std::optional<Asset<Mesh>> overrideMesh;
    std::optional<Materials> overrideMaterials;
    // Two separate optionals, so either may be set without the other.
    std::optional<MinMaxValue> yScaleCoefficient, minMaxScale;

    bool CanApplyColorFromImagePreset() const override { return canApplyColorFromImagePreset; }
    std::function<void()> Apply(UnitBehaviour& view) const override;
    void CreateComponentOverrides(ComponentOverrideList& overrides) const override;
    BOOST_DESCRIBE_CLASS(GrassFieldOverridesBehaviour, (),
                         (overridingSlowDownType, distance, autoCutOnMissionAfter,
                          canApplyColorFromImagePreset, overrideMesh, overrideMaterials, yScaleCoefficient,
                          minMaxScale),
                         (), ())
};

struct TipOfPlantOverrideBehaviour final : IViewOverrideBehaviour {
    std::optional<Materials> overrideMaterials;

    std::function<void()> Apply(UnitBehaviour& view) const override;
    BOOST_DESCRIBE_CLASS(TipOfPlantOverrideBehaviour, (), (overrideMaterials), (), ())
};

struct SingleUnitMaterialOverridesBehaviour final : IViewOverrideBehaviour {
    MaterialMap replacedMaterials;

    std::function<void()> Apply(UnitBehaviour& view) const override;
    BOOST_DESCRIBE_CLASS(SingleUnitMaterialOverridesBehaviour, (), (replacedMaterials), (), ())
};

} // namespace View::Units
