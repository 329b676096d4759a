#pragma once

#include "app/analytics/PlayerProgress.h"
#include "meta/boosters/PlayerBoostersManager.h"
#include "meta/lives/LivesModel.h"

namespace Game {

/// What the player has between the levels, for the reports of levels.
class MetaProgress final : public PlayerProgress {
public:
    /// Both must outlive it.
    MetaProgress(Core::Boosters::PlayerBoostersManager& boostersManager, Core::Lives::Model& lives);

    std::vector<Amount> Boosters() const override;
    std::vector<std::string> PreBoosters(const LevelLoadout& loadout) const override;
    int Lives() const override { return lives.Lives(); }
    bool IsInfiniteLives() const override { return lives.IsInfiniteLives(); }

private:
    const Core::Boosters::PlayerBoostersManager& boostersManager;
    const Core::Lives::Model& lives;
    Subscription boosterUses, refills;
};

} // namespace Game
