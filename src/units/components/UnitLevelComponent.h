#pragma once

#include "engine/core/Event.h"
#include "units/components/Experience.h"

#include <vector>

namespace Core::Units {

/// The experience of a unit, and the level that it gives.
class UnitLevelComponent final : public UnitComponent {
public:
    Event<int /*amount*/, ExperiencePlacement> OnExperienceAdded;
    /// Once for each gain that reaches a higher level, however many it passes.
    Event<UnitLevelComponent&, int /*newLevel*/> OnLevelChanged;

    /// The totals that reach level 2, 3, …
    explicit UnitLevelComponent(std::vector<int> experiencesForLevel)
        : experiencesForLevel(std::move(experiencesForLevel)) {}

    /// Comes on top of every payment for cutting.
    int additionalExperiencePerCut = 0;

    void AddExperience(int experience, ExperiencePlacement placement = ExperiencePlacement::DefaultCutting);
    /// From 1.
    int Level() const { return level; }
    int GetLevelByExperience(int experience) const;
    bool IsMaxLevel() const { return level > int(experiencesForLevel.size()); }
    int CurrentExperience() const { return currentExperience; }
    /// -1 on the highest level.
    int NextNeededExperience() const;
    int PreviousNeededExperience() const;
    /// How far it is to the next level, from 0 to 1.
    float CurrentLevelFactor() const;

private:
    std::vector<int> experiencesForLevel;
    int currentExperience = 0, level = 1;
};

} // namespace Core::Units
