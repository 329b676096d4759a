#pragma once

#include "foundation/types/MinMax.h"
#include "units/components/Experience.h"
#include "units/components/SlowDown.h"
#include "units/core/ComponentsOverrides.h"

#include <optional>
#include <vector>

/// What levels and the variants of views change about the components of a unit.
namespace Core::Units {

/// The blades of a field; the lists go by blade.
struct CuttableZoneOverride final : IComponentCreatorOverride {
    bool isGrass = true;
    std::vector<Vec3> positions, scales;
    std::vector<Quat> rotations;
    Engine::Bounds bounds;
};

/// Units whose overrides hold the same config pay together.
struct ExperienceOverride final : IComponentCreatorOverride {
    explicit ExperienceOverride(ExperienceZoneConfigPtr config) : experienceZoneConfig(std::move(config)) {}
    ExperienceZoneConfigPtr experienceZoneConfig;
};

/// The totals that reach level 2, 3, … in one level of the game.
struct UpgradeLevelExperienceOverrides final : IComponentCreatorOverride {
    explicit UpgradeLevelExperienceOverrides(std::vector<int> counts)
        : experiencesForLevels(std::move(counts)) {}
    std::vector<int> experiencesForLevels;
};

struct LoseSpeedOverride final : IComponentCreatorOverride {
    explicit LoseSpeedOverride(SlowDownType type) : slowDownType(type) {}
    SlowDownType slowDownType;
};

struct AutoCutOnMissionOverride final : IComponentCreatorOverride {
    explicit AutoCutOnMissionOverride(int count) : autoCutOnMissionAfter(count) {}
    int autoCutOnMissionAfter;
};

/// How far apart blades are placed.
struct GrassFieldDistanceOverride final : IComponentCreatorOverride {
    explicit GrassFieldDistanceOverride(float distance) : distance(distance) {}
    float distance;
};

/// How large blades are placed; what is missing stays as the template says.
struct GrassScaleOverride final : IComponentCreatorOverride {
    std::optional<MinMaxValue> scale, yScaleCoefficient;
};

} // namespace Core::Units
