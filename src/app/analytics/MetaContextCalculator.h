#pragma once

#include "app/analytics/PlayerProgress.h"

namespace Game {

/// How far the player had come when a level was reported, as JSON. Counts the levels that were started in a
/// row with each perk.
class MetaContextCalculator final {
public:
    static constexpr char LEVELS_COUNT_WITH_GARDENERS_BAG[] = "analytics:levels_with_gardeners_bag";
    static constexpr char LEVELS_COUNT_WITH_TURBO_SAW[] = "analytics:levels_with_turbo_saw";

    explicit MetaContextCalculator(const PlayerProgress& playerProgress) : playerProgress(playerProgress) {}

    /// For the start of a level, which counts.
    std::string SetLevelStartedJson() const;
    /// The additional lives are those that the player is about to win or lose.
    std::string GetJson(int additionalLives = 0) const;

private:
    const PlayerProgress& playerProgress;
};

} // namespace Game
