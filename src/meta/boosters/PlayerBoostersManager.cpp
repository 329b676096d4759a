/*
 * Keeps count of the player's boosters: gives the free ones, sells packs, and takes one away when
 * its effect starts. Boosters are looked up by type in the config, while their amounts are stored
 * under their keys, so each change goes from type to entry to key. Additions and removals run
 * through AddBoosters and DecreaseBoosterAmount, which change the storage first and raise the
 * events afterwards. For a level the manager makes a second object that holds an applier for each
 * booster and sends requests to use one back here.
 */
#include "meta/boosters/PlayerBoostersManager.h"

#include "foundation/extensions/StringExtensions.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <algorithm>
#include <cmath>

namespace Game::Savings {

std::string BoosterItemsSavings::DefaultBoostersGotByPlayer() const {
    return CustomPlayerPrefs::GetString(DEFAULT_BOOSTERS);
}
void BoosterItemsSavings::SetDefaultBoostersGotByPlayer(const std::string& keys) {
    CustomPlayerPrefs::SetString(DEFAULT_BOOSTERS, keys);
}

} // namespace Game::Savings

namespace Core::Boosters {

using Currency::CurrencyKey;

// isClear has to be read before anything is saved, as Initialize saves and still needs to know
// whether the player was new at the start. It is declared before amounts, so it is also set before
// the storage is built on the savings.
PlayerBoostersManager::PlayerBoostersManager(Config config, Game::Savings::BoosterItemsSavings& savings,
                                             Items::PlayerCurrencyStorage& wallet)
    : config(std::move(config)), savings(savings), wallet(wallet), isClear(savings.IsClear()),
      amounts(&savings) {}

void PlayerBoostersManager::Initialize() {
    if (config.boosters.empty()) return; // nothing is decided before there are any
    if (isClear) amounts.Save();
    const std::string before = savings.DefaultBoostersGotByPlayer();
    std::string decided = before;
    for (const auto& [booster, buyInfo] : config.boosters) {
        // Compares whole keys, because one can be the beginning of another, as with "freeze_timer"
        // and "freeze_timer_2".
        if (std::ranges::count(Split(decided, ";"), std::string_view(booster->Key()))) continue;
        const BoosterType type = booster->GetType();
        const bool isForNewPlayers =
            type == BoosterType::Compass || type == BoosterType::Clock || type == BoosterType::PowerUp;
        // A player with savings gets no free boosters of the three in-level types, but does get
        // the pre-level ones not yet in the list.
        if (isClear || !isForNewPlayers) AddBoosters(type, "start_amount", booster->FreeAmount());
        // Noted even if nothing was given, so the decision is final: an old player doesn't get a
        // free compass at a later start, and raising a free amount from 0 to 3 doesn't reach those
        // already noted.
        decided += ';' + booster->Key();
    }
    if (decided != before) savings.SetDefaultBoostersGotByPlayer(decided);
}

const Config::Entry* PlayerBoostersManager::Find(BoosterType type) const {
    // The first entry of the type wins. The pointer leads into the config, which is const, so it
    // stays good as long as the manager lives.
    const auto found = std::ranges::find(config.boosters, type,
                                         [](const Config::Entry& entry) { return entry.booster->GetType(); });
    return found == config.boosters.end() ? nullptr : &*found;
}

const IBooster* PlayerBoostersManager::GetBooster(BoosterType type) const {
    const Config::Entry* const entry = Find(type);
    return entry ? entry->booster.get() : nullptr;
}

const BuyBoosterInfo* PlayerBoostersManager::GetBuyInfo(BoosterType type) const {
    const Config::Entry* const entry = Find(type);
    return entry ? &entry->buyInfo : nullptr;
}

int PlayerBoostersManager::GetBoosterAmount(BoosterType type) const {
    const IBooster* const booster = GetBooster(type);
    // The storage counts in floats; rounding rather than cutting keeps a 2.9999 from showing as 2.
    return booster ? RoundToInt(amounts.GetAmount(booster->Key())) : 0;
}

bool PlayerBoostersManager::CanApplyBooster(BoosterType type) const {
    const IBooster* const booster = GetBooster(type);
    return booster && booster->IsUnlocked() && GetBoosterAmount(type) > 0;
}

bool PlayerBoostersManager::TryApplyBooster(BoosterType type, const Game::IBoostersLevelApplierManager& level,
                                            const std::string& placement) {
    IBoosterApplier* const applier = level.GetApplier(type);
    // Three separate questions: whether this level has an applier, whether the player has one that
    // is unlocked, and whether the applier can work right now.
    if (!applier || !CanApplyBooster(type) || !applier->CanApply()) return false;
    // Only during the call: an effect that a present starts later uses up nothing.
    const Subscription applied = applier->OnApplied.Subscribe([&](IReadOnlyBoosterApplier&) {
        // Raised before the amount goes down, so whoever listens still sees the old count: with 3
        // left, GetBoosterAmount says 3 here and 2 after the next line.
        OnBoosterUsed.Raise(applier->Booster(), placement);
        DecreaseBoosterAmount(type, 1);
    });
    applier->TryApply(placement);
    // Says that the applier was asked, not that one was used up; that depends on OnApplied being
    // raised during the call.
    return true;
}

void PlayerBoostersManager::AddBoosters(BoosterType type, const std::string& placement, int amount) {
    const IBooster* const booster = GetBooster(type);
    if (!booster) return;
    // An amount of 0 comes through here too, from Initialize, and raises both events like any
    // other.
    amounts.AddItem(booster->Key(), placement, float(amount));
    OnBoosterAmountAdded.Raise(*booster, amount, placement);
    // Read again from the storage, so listeners get the real total and not a sum worked out here.
    OnBoosterAmountChanged.Raise(*booster, GetBoosterAmount(type));
}

void PlayerBoostersManager::DecreaseBoosterAmount(BoosterType type, int amount) {
    const IBooster* const booster = GetBooster(type);
    if (!booster) return;
    // Doesn't check how many there are; TryApplyBooster has made sure of at least one before it
    // gets here.
    amounts.RemoveItem(booster->Key(), float(amount), "");
    OnBoosterAmountDecreased.Raise(*booster, amount);
    OnBoosterAmountChanged.Raise(*booster, GetBoosterAmount(type));
}

bool PlayerBoostersManager::TryBuyBooster(BoosterType type, const std::string& placement) {
    const Config::Entry* const entry = Find(type);
    if (!entry) return false;
    const auto& [amount, price] = entry->buyInfo;
    // A free pack skips the wallet, so no payment of 0 is recorded there.
    if (price.amount > 0) {
        if (!wallet.HasItem(price.key.key, price.amount)) return false;
        // Paid before the pack is added, so listeners to the new amount find the wallet already
        // charged. The reason is put together from key and placement, such as
        // "booster_compass_shop" for the placement "shop".
        wallet.RemoveItem(price.key.key, price.amount, "booster_" + entry->booster->Key() + "_" + placement);
    }
    AddBoosters(type, placement, amount);
    return true;
}

std::unique_ptr<Game::IBoostersLevelApplierManager>
PlayerBoostersManager::CreateLevelApplierManager(Game::Level& level) {
    return std::make_unique<BoostersLevelApplierManager>(*this, level);
}

BoostersLevelApplierManager::BoostersLevelApplierManager(PlayerBoostersManager& boostersManager,
                                                         Game::Level& level)
    : boostersManager(boostersManager) {
    // Makes appliers for locked and used-up boosters as well, as either can change during the
    // level; whether one may be used is asked at the time of use. Their order is that of the
    // config, by priority.
    for (const auto& entry : boostersManager.GetAllBoosters())
        appliers.push_back(entry.booster->CreateApplier(level));
}

void BoostersLevelApplierManager::Dispose() {
    for (const auto& applier : appliers) applier->Dispose();
    appliers.clear();
}

} // namespace Core::Boosters
