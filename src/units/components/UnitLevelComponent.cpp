/*
 * Adds up experience and derives the level from ascending totals, telling listeners of both.
 */
#include "units/components/UnitLevelComponent.h"

namespace Core::Units {

// The level never falls here. Listeners of OnExperienceAdded see the new total but still the old
// level.
void UnitLevelComponent::AddExperience(int experience, ExperiencePlacement placement) {
    currentExperience += experience;
    OnExperienceAdded.Raise(experience, placement);
    const int reached = GetLevelByExperience(currentExperience);
    if (reached <= level) return;
    level = reached;
    OnLevelChanged.Raise(*this, level);
}

// With totals 10 and 30, 9 gives level 1, 10 gives 2 and 30 gives 3.
int UnitLevelComponent::GetLevelByExperience(int experience) const {
    int reached = 1;
    for (const int needed : experiencesForLevel) {
        if (needed > experience) break;
        ++reached;
    }
    return reached;
}

int UnitLevelComponent::NextNeededExperience() const {
    if (experiencesForLevel.empty()) return 0;
    return IsMaxLevel() ? -1 : experiencesForLevel[std::size_t(level - 1)];
}

int UnitLevelComponent::PreviousNeededExperience() const {
    return level > 1 ? experiencesForLevel[std::size_t(level - 2)] : 0;
}

float UnitLevelComponent::CurrentLevelFactor() const {
    // Must come first, as there is no next total to divide by. Otherwise, with totals 10 and 30,
    // 15 gives 5 / 20 = 0.25.
    if (IsMaxLevel()) return 1;
    const int previous = PreviousNeededExperience();
    return float(currentExperience - previous) / float(NextNeededExperience() - previous);
}

} // namespace Core::Units
