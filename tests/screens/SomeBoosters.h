/*
 * Gives booster screens a booster manager, a wallet and view configs, gathered in one services
 * object. Members are built top down, and the manager is initialized last, in the constructor's
 * body.
 */
#pragma once

#include "meta/boosters/BoostersRemoteConfig.h"
#include "screens/boosters/BuyBoosterWindow.h"
#include "tests/app/FakeGameManager.h"

namespace View {

/// Two of the pre-booster that brings more time.
struct SomeBoosters final {
    explicit SomeBoosters(WindowManager& windows) : services{windows, owned, views, wallet, currencies} {
        owned.Initialize();
    }
    const Core::Boosters::IBooster* ExtraTime() const {
        return owned.GetBooster(Core::Boosters::BoosterType::ExtraTimePreBooster);
    }

    // Comes before owned, because parsing the booster config takes this game manager.
    Game::FakeGameManager game;
    Game::Savings::PlayerCurrencySavings walletSavings;
    Core::Items::PlayerCurrencyStorage wallet{walletSavings};
    Game::Savings::BoosterItemsSavings savings;
    // Built from the parsed config, the booster savings and the wallet, so all of them have to
    // stand above it.
    Core::Boosters::PlayerBoostersManager owned{
        Core::Boosters::Config::Parse({.extraTimePreBooster = {{true, 0, 0, 2, 90, 3}, 15}}, game), savings,
        wallet};
    const Core::Boosters::BoosterViewConfigsStorage views = Core::Boosters::BoosterViewConfigsStorage::Load();
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    const BoostersServices services;
};

} // namespace View
