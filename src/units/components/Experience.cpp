/*
 * Works out how many cut pieces of a zone bring one payment, and how large it is. With 10 pieces,
 * 100 experience and 4 payments, each piece counts as 4, and every 10 counted bring 25.
 */
#include "units/components/Experience.h"

#include "engine/core/Log.h"

#include <algorithm>

namespace Core::Units {

// With the pieces multiplied by the number of payments, each payment takes as many of them as there are
// pieces.
ExperienceCalculator::ExperienceCalculator(std::int64_t summaryAmount, int divideBy, int addExperience)
    : multiplier(std::max(divideBy, 1)), summaryAmount(summaryAmount),
      addedExperienceAmount(addExperience / std::max(divideBy, 1)) {
    // Only logged: the division drops the remainder, so 10 experience in 4 payments pays 2 each, 8
    // in all.
    if (addExperience % multiplier != 0)
        Log::Error("Work only with add experience who dividable on divideBy. Experience " +
                   std::to_string(addExperience) + ". Divide by - " + std::to_string(multiplier));
}

void ExperienceZone::AddUnit(const ICuttableUnitComponent& cuttable) {
    if (calculator)
        Log::Error("All field already calculates. Runtimes adds not allowed");
    else
        cuttables.push_back(&cuttable);
}

const ExperienceCalculator& ExperienceZone::Calculator() {
    // The first call fixes the piece count; AddUnit then refuses, and Remove no longer alters the
    // result.
    if (!calculator) {
        std::int64_t pieces = 0;
        for (const auto* cuttable : cuttables) pieces += cuttable->MaxCount();
        calculator.emplace(pieces, config->divideBy, config->addExperience);
    }
    return *calculator;
}

} // namespace Core::Units
