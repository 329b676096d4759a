#pragma once

#include "meta/boosters/BoostersRemoteConfig.h"
#include "meta/boosters/PlayerBoostersManager.h"
#include "tests/app/FakeGameManager.h"
#include "tests/app/LevelGame.h"

namespace Core::Boosters {

/// A level in a game with boosters: two of each, three more for 90 coins.
struct BoostersGame : Game::LevelGame {
    Game::FakeGameManager progress;
    Game::Remote::BoostersRemoteConfig remote;
    Game::Savings::BoosterItemsSavings savings;
    std::optional<PlayerBoostersManager> owned;

    BoostersGame() {
        for (Game::Remote::BaseBoosterRemoteConfig* booster :
             std::initializer_list<Game::Remote::BaseBoosterRemoteConfig*>{
                 &remote.clockBooster, &remote.compassBooster, &remote.extraTimePreBooster,
                 &remote.xpBoostPreBooster}) {
            booster->isEnabled = true;
            booster->freeAmount = 2;
            booster->coinsPrice = 90;
            booster->buyAmount = 3;
        }
        remote.clockBooster.addSeconds = remote.extraTimePreBooster.addedSeconds = 15;
        remote.clockBooster.priority = 60;
        remote.compassBooster.duration = 20;
        remote.compassBooster.priority = 40;
        remote.xpBoostPreBooster.additionalExperience = 1;
        remote.xpBoostPreBooster.duration = 5;
    }
    ~BoostersGame() override { End(); } // before the boosters that it works with

    /// As at a start of the program.
    PlayerBoostersManager& StartGame() {
        owned.emplace(Config::Parse(remote, progress), savings, wallet);
        owned->Initialize();
        return *owned;
    }
};

} // namespace Core::Boosters
