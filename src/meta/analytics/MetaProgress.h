#pragma once

#include "app/analytics/PlayerProgress.h"
#include "meta/boosters/PlayerBoostersManager.h"

namespace Game {

/// What the player has between the levels, for the reports of levels.
class MetaProgress final : public PlayerProgress {
public:
    /// It must outlive this.
    explicit MetaProgress(Core::Boosters::PlayerBoostersManager& boostersManager);

    std::vector<Amount> Boosters() const override;
    std::vector<std::string> PreBoosters(const LevelLoadout& loadout) const override;

private:
    const Core::Boosters::PlayerBoostersManager& boostersManager;
    Subscription boosterUses;
};

} // namespace Game
