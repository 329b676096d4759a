/*
 * Answers the level reports' questions about boosters and gardeners' items, and passes on two
 * kinds of events from the managers. The lists are built anew on each call from the current state,
 * with keys and snake-case names in place of the game's own types. Booster uses and refills of
 * lives travel the other way, through subscriptions made in the constructor.
 */
#include "meta/analytics/MetaProgress.h"

#include "foundation/extensions/StringExtensions.h"
#include "meta/perks/ApplyGardenersItemsController.h"

#include <algorithm>

namespace Game {

using Core::Lives::LifeChangeType;

MetaProgress::MetaProgress(Core::Boosters::PlayerBoostersManager& boostersManager, Core::Lives::Model& lives,
                           const GardenersBagManager& gardenersBagManager,
                           const TurboSawManager& turboSawManager)
    : boostersManager(boostersManager), lives(lives), gardenersBagManager(gardenersBagManager),
      turboSawManager(turboSawManager),
      boosterUses(boostersManager.OnBoosterUsed.Subscribe(
          [this](const Core::Boosters::IBooster& booster, const std::string&) {
              // Only the key goes on; where the booster was used from is dropped.
              OnBoosterUsed.Raise(booster.Key());
          })),
      refills(lives.OnLivesAdded.Subscribe([this](int amount, LifeChangeType type, const std::string&) {
          // Lives from other sources are not refills and raise nothing. The flag tells the two
          // kinds apart: true for ads, false for coins.
          if (type == LifeChangeType::Ads || type == LifeChangeType::Coins)
              OnLivesRefilled.Raise(amount, type == LifeChangeType::Ads);
      })) {}

std::vector<PlayerProgress::Amount> MetaProgress::Boosters() const {
    std::vector<Amount> amounts;
    // Boosters of which the player has none are not filtered out.
    for (const auto& [booster, buyInfo] : boostersManager.GetAllBoosters())
        amounts.push_back({booster->Key(), boostersManager.GetBoosterAmount(booster->GetType())});
    return amounts;
}

std::vector<std::string> MetaProgress::PreBoosters(const LevelLoadout& loadout) const {
    std::vector<std::string> keys;
    for (const auto* booster : loadout.preBoosters) keys.push_back(booster->Key());
    return keys;
}

std::vector<PlayerProgress::BonusItems> MetaProgress::GardenersItems(const Level& level) const {
    std::vector<BonusItems> items;
    const auto* presents = level.GetLevelController<ApplyGardenersItemsController>();
    // A level without this controller has no items to report, so the list is empty.
    if (!presents) return items;
    const auto& left = presents->LeftUnitsIdToGardenersItemType();
    // Goes by the types at the start, so a type that is used up still appears, with 0 left. Three
    // at the start and one unit still holding its item give 3 and 1.
    for (const auto& [type, count] : presents->StartGardenersItemTypeToCount())
        items.push_back({ToSnakeCase(type), count,
                         int(std::ranges::count(left, type, [](const auto& unit) { return unit.second; }))});
    return items;
}

} // namespace Game
