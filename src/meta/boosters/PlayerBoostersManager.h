#pragma once

#include "foundation/items/CurrencyData.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "meta/boosters/Boosters.h"

#include <map>

namespace Game::Savings {

/// The amounts of boosters, and which of them the player was given for nothing.
class BoosterItemsSavings final : public ItemsSavings {
public:
    static constexpr char BOOSTERS_STORAGE[] = "boosters_storage";
    static constexpr char DEFAULT_BOOSTERS[] = "default_boosters";

    BoosterItemsSavings() : ItemsSavings(BOOSTERS_STORAGE) {}
    /// Keys, with a ';' between them.
    std::string DefaultBoostersGotByPlayer() const;
    void SetDefaultBoostersGotByPlayer(const std::string& keys);
};

} // namespace Game::Savings

namespace Game::Remote {
struct BoostersRemoteConfig;
}

namespace Core::Boosters {

/// A pack that can be bought.
struct BuyBoosterInfo {
    int amount = 0;
    Currency::CurrencyData price;
};

/// The boosters that the game has, the highest priority first.
struct Config {
    struct Entry {
        std::unique_ptr<IBooster> booster;
        BuyBoosterInfo buyInfo;
    };
    std::vector<Entry> boosters;

    /// Leaves out what makes no sense, with a log line.
    static Config Parse(const Game::Remote::BoostersRemoteConfig& remote, Game::IGameManager& gameManager);
};

/// The player's boosters: how many there are of each, given, bought and used.
class PlayerBoostersManager final : public Game::IPlayerBoosters {
public:
    Event<const IBooster&, int /*the new total*/> OnBoosterAmountChanged;
    Event<const IBooster&, int /*how many fewer*/> OnBoosterAmountDecreased;
    Event<const IBooster&, const std::string& /*from*/> OnBoosterUsed;
    Event<const IBooster&, int /*how many*/, const std::string& /*placement*/> OnBoosterAmountAdded;

    /// All must outlive it.
    PlayerBoostersManager(Config config, Game::Savings::BoosterItemsSavings& savings,
                          Items::PlayerCurrencyStorage& wallet);

    /// Gives what everybody gets once: of the boosters in levels only to a new player, of those before a
    /// level to everybody who hasn't had it.
    void Initialize();

    const std::vector<Config::Entry>& GetAllBoosters() const { return config.boosters; }
    /// Null for one that the game doesn't have.
    const IBooster* GetBooster(BoosterType type) const;
    const BuyBoosterInfo* GetBuyInfo(BoosterType type) const;
    int GetBoosterAmount(BoosterType type) const;

    bool CanApplyBooster(BoosterType type) const;
    /// One is used up when it takes effect.
    bool TryApplyBooster(BoosterType type, const Game::IBoostersLevelApplierManager& level,
                         const std::string& placement);
    void AddBoosters(BoosterType type, const std::string& placement, int amount = 1);
    void DecreaseBoosterAmount(BoosterType type, int amount);
    /// False, and nothing has changed, when the player can't pay.
    bool TryBuyBooster(BoosterType type, const std::string& placement);

    std::unique_ptr<Game::IBoostersLevelApplierManager>
    CreateLevelApplierManager(Game::Level& level) override;

private:
    const Config::Entry* Find(BoosterType type) const;

    const Config config;
    Game::Savings::BoosterItemsSavings& savings;
    Items::PlayerCurrencyStorage& wallet;
    const bool isClear; // nothing was ever saved
    Items::ItemsStorage amounts;
};

/// The appliers of all boosters in one level.
class BoostersLevelApplierManager final : public Game::IBoostersLevelApplierManager {
public:
    BoostersLevelApplierManager(PlayerBoostersManager& boostersManager, Game::Level& level);

    void TryApplyBooster(const IBooster& booster, const std::string& placement) override {
        boostersManager.TryApplyBooster(booster.GetType(), *this, placement);
    }
    const std::vector<std::unique_ptr<IBoosterApplier>>& Appliers() const override { return appliers; }
    void Dispose() override;

private:
    PlayerBoostersManager& boostersManager;
    std::vector<std::unique_ptr<IBoosterApplier>> appliers;
};

} // namespace Core::Boosters
