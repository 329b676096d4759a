#pragma once

#include "meta/boosters/BoosterViewConfig.h"
#include "meta/boosters/PlayerBoostersManager.h"

namespace Game {

/// Reports which boosters the player gets and uses.
class BoostersAnalyticController final {
public:
    static constexpr char BOOSTER_USED_EVENT[] = "booster_used",
                          BOOSTER_OBTAINED_EVENT[] = "booster_obtained";

    /// Both must outlive it.
    BoostersAnalyticController(const Core::Boosters::BoosterViewConfigsStorage& boosterViewConfigs,
                               Core::Boosters::PlayerBoostersManager& boostersManager);

private:
    Subscription gains, uses;
};

} // namespace Game
