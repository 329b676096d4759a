/*
 * Gathers the player's boosters, lives and perks behind the PlayerProgress interface, so that
 * level reports needn't know the managers. It keeps no copies: each question is passed to the
 * model or manager that owns the answer.
 */
#pragma once

#include "app/analytics/PlayerProgress.h"
#include "meta/boosters/PlayerBoostersManager.h"
#include "meta/lives/LivesModel.h"
#include "meta/perks/GardenersBagManager.h"
#include "meta/perks/TurboSawManager.h"

namespace Game {

/// What the player has between the levels, for the reports of levels.
class MetaProgress final : public PlayerProgress {
public:
    /// All must outlive it.
    MetaProgress(Core::Boosters::PlayerBoostersManager& boostersManager, Core::Lives::Model& lives,
                 const GardenersBagManager& gardenersBagManager, const TurboSawManager& turboSawManager);

    std::vector<Amount> Boosters() const override;
    std::vector<std::string> PreBoosters(const LevelLoadout& loadout) const override;
    std::vector<BonusItems> GardenersItems(const Level& level) const override;
    int Lives() const override { return lives.Lives(); }
    bool IsInfiniteLives() const override { return lives.IsInfiniteLives(); }
    bool IsGardenersBagActive() const override { return gardenersBagManager.IsActive(); }
    bool IsTurboSawActive() const override { return turboSawManager.IsActive(); }

private:
    // Const, because after the constructor has subscribed through its own parameters these objects
    // are only read.
    const Core::Boosters::PlayerBoostersManager& boostersManager;
    const Core::Lives::Model& lives;
    const GardenersBagManager& gardenersBagManager;
    const TurboSawManager& turboSawManager;
    // The handlers raise this object's own events, so the subscriptions are kept here.
    Subscription boosterUses, refills;
};

} // namespace Game
