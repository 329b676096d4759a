#pragma once

#include "app/flow/LevelLoadout.h"
#include "engine/core/Event.h"

#include <vector>

namespace Game {

class Level;

/// What the reports of levels tell of the player's boosters, lives and perks. By itself it knows of none.
class PlayerProgress {
public:
    struct Amount {
        std::string key;
        int amount = 0;
    };
    /// Those of one kind that a perk has put into a level.
    struct BonusItems {
        std::string name;
        int placed = 0, left = 0;
    };

    Event<const std::string& /*key*/> OnBoosterUsed;
    /// Those that were paid for, not those that come with time.
    Event<int /*amount*/, bool /*isByAds*/> OnLivesRefilled;

    virtual ~PlayerProgress() = default;

    virtual std::vector<Amount> Boosters() const { return {}; }
    virtual std::vector<std::string> PreBoosters(const LevelLoadout&) const { return {}; }
    virtual std::vector<BonusItems> GardenersItems(const Level&) const { return {}; }
    virtual int Lives() const { return 0; }
    virtual bool IsInfiniteLives() const { return false; }
    virtual bool IsGardenersBagActive() const { return false; }
    virtual bool IsTurboSawActive() const { return false; }
};

} // namespace Game
