#include "meta/analytics/MetaProgress.h"

namespace Game {

using Core::Lives::LifeChangeType;

MetaProgress::MetaProgress(Core::Boosters::PlayerBoostersManager& boostersManager, Core::Lives::Model& lives)
    : boostersManager(boostersManager), lives(lives),
      boosterUses(boostersManager.OnBoosterUsed.Subscribe(
          [this](const Core::Boosters::IBooster& booster, const std::string&) {
              OnBoosterUsed.Raise(booster.Key());
          })),
      refills(lives.OnLivesAdded.Subscribe([this](int amount, LifeChangeType type, const std::string&) {
          if (type == LifeChangeType::Ads || type == LifeChangeType::Coins)
              OnLivesRefilled.Raise(amount, type == LifeChangeType::Ads);
      })) {}

std::vector<PlayerProgress::Amount> MetaProgress::Boosters() const {
    std::vector<Amount> amounts;
    for (const auto& [booster, buyInfo] : boostersManager.GetAllBoosters())
        amounts.push_back({booster->Key(), boostersManager.GetBoosterAmount(booster->GetType())});
    return amounts;
}

std::vector<std::string> MetaProgress::PreBoosters(const LevelLoadout& loadout) const {
    std::vector<std::string> keys;
    for (const auto* booster : loadout.preBoosters) keys.push_back(booster->Key());
    return keys;
}

} // namespace Game
