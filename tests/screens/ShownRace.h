/*
 * Builds a race manager on a pause handler, a clock and an update source that the test holds
 * itself, then starts it at a fixed moment. The constructor first lets the members build one
 * another in declaration order, then sets the clock, and only then initializes the race.
 */
#pragma once

#include "app/flow/StreakManager.h"
#include "foundation/update/ManualUpdateManager.h"
#include "publisher-sdk/sdk/NuviKitGameConfig.h"
#include "screens/race/RaceServices.h"

namespace View {

/// A race from level 14 on, in which three share 1000 coins, and all that it takes to play it.
struct ShownRace {
    ShownRace(WindowManager& windows, Game::IGameManager& flow)
        : streaks(flow, streakSavings, nullptr),
          race(Race::Config::Create(Remote(), flow), {wallet, pauses, streaks, clock, updates}),
          uiManager(race, looks), services{windows, uiManager} {
        // The clock has to stand at its date before Initialize runs, so that the race begins at a
        // known time.
        clock.now = DateTime(2026, 6, 1, 10, 0, 0, DateTime::Kind::Local);
        race.Initialize();
    }

    static NuviKitGameConfig Remote() {
        NuviKitGameConfig remote;
        // In hours, the wait is 12 after a win and 4 after a loss, and a race lasts 24.
        remote.daduvivor_uvavaz =
            R"({"isEnabled":true,"availableOnLevel":14,"bankRewardAmount":1000,
                "winPlayersRange":{"minValue":3,"maxValue":4},"rechargeAfterWonSeconds":43200,
                "rechargeAfterLoseSeconds":14400,"eventDurationSeconds":86400})";
        return remote;
    }

    Game::StreakSavings streakSavings;
    Game::StreakManager streaks;
    Game::Savings::PlayerCurrencySavings walletSavings;
    Core::Items::PlayerCurrencyStorage wallet{walletSavings};
    ManualApplicationPauseHandler pauses;
    ManualCurrentDateGetter clock;
    ManualUpdateManager updates;
    Race::DaduvivorUvavazEventManager race;
    const DaduvivorUvavazViewConfig looks = DaduvivorUvavazViewConfig::Load();
    DaduvivorUvavazUiManager uiManager;
    const RaceServices services;
};

} // namespace View
