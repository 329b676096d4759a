/*
 * Wires the bag and saw perk managers to one remote config and hands them, with their view
 * configs, to the services that perk screens are built from. Each member is built from those
 * declared above it: savings, then streaks, then both managers, then the looks, and last the
 * services.
 */
#pragma once

#include "publisher-sdk/sdk/NuviKitGameConfig.h"
#include "screens/perks/PerksServices.h"

namespace View {

/// A bag from level 10 on, and a turbo saw from 12 on, that is shown from 10 on.
struct ShownPerks {
    static NuviKitGameConfig Remote() {
        NuviKitGameConfig remote;
        remote.should_enable_pre_boosters_and_speedster = 1;
        remote.gardeners_bag_remote_config =
            R"({"extraTime":10,"level1":[1],"level2":[1,1,2],"availableOnLevel":10})";
        // On levels 10 and 11 the bag is available while the saw is shown but not yet open, since
        // it opens on 12.
        remote.turbo_saw_remote_config = R"({"openOnLevel":12,"showInUiOnLevel":10,"addedSpeed":2})";
        return remote;
    }

    ShownPerks(WindowManager& windows, Game::IGameManager& flow)
        : streaks(flow, streakSavings, nullptr),
          bag(streaks, Game::GardenersBagConfig::Create(Remote(), flow)),
          saw(streaks, Game::TurboSawConfig::Create(Remote(), flow), nullptr), services{windows, bag,
                                                                                        *bagLooks, saw,
                                                                                        sawLooks} {}

    // Stays above streaks, which is constructed with it, because C++ initialises members in the
    // order of their declaration.
    Game::StreakSavings streakSavings;
    Game::StreakManager streaks;
    Game::GardenersBagManager bag;
    Game::TurboSawManager saw;
    const Asset<GardenersBagViewConfig> bagLooks = "config/gardeners_bag";
    const TurboSawViewConfig sawLooks = TurboSawViewConfig::Load();
    const PerksServices services;
};

} // namespace View
