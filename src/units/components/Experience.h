#pragma once

#include "units/components/ICuttableUnitComponent.h"

#include <boost/describe/enum.hpp>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace Core::Units {

/// What an experience gain is for.
enum class ExperiencePlacement { None = 0, DefaultCutting = 1, InstanceXpBooster = 2 };
BOOST_DESCRIBE_ENUM(ExperiencePlacement, None, DefaultCutting, InstanceXpBooster)

/// What cutting all of a group of units is worth, and in how many payments it comes. Units that share this
/// very object are one group.
struct ExperienceZoneConfig {
    int addExperience = 0, divideBy = 0;
};

using ExperienceZoneConfigPtr = std::shared_ptr<const ExperienceZoneConfig>;

/// Makes a cuttable unit pay.
class AddExperienceAfterCutComponent final : public UnitComponent {
public:
    explicit AddExperienceAfterCutComponent(ExperienceZoneConfigPtr zoneConfig)
        : zoneConfig(std::move(zoneConfig)) {}
    const ExperienceZoneConfigPtr zoneConfig;
};

/// Splits the pieces of a zone into equal payments. Pieces are counted multiplied by the number of payments,
/// so that nothing is left over.
class ExperienceCalculator final {
public:
    ExperienceCalculator(std::int64_t summaryAmount, int divideBy, int addExperience);

    std::int64_t Multiply(int amount) const { return amount * multiplier; }
    /// How many multiplied pieces bring the next payment; 0 when nothing is ever paid.
    std::int64_t GetAddExperienceAfterCutValue() const { return summaryAmount; }
    int AddedExperienceAmount() const { return addedExperienceAmount; }

private:
    std::int64_t multiplier, summaryAmount;
    int addedExperienceAmount;
};

/// The cuttables that pay together. From the first cut on no others count.
class ExperienceZone final {
public:
    explicit ExperienceZone(ExperienceZoneConfigPtr config) : config(std::move(config)) {}

    void AddUnit(const ICuttableUnitComponent& cuttable);
    void Remove(const ICuttableUnitComponent& cuttable) { std::erase(cuttables, &cuttable); }
    int UnitCount() const { return int(cuttables.size()); }
    const ExperienceCalculator& Calculator();

private:
    ExperienceZoneConfigPtr config;
    std::vector<const ICuttableUnitComponent*> cuttables;
    std::optional<ExperienceCalculator> calculator;
};

} // namespace Core::Units
