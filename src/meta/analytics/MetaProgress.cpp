#include "meta/analytics/MetaProgress.h"

namespace Game {

MetaProgress::MetaProgress(Core::Boosters::PlayerBoostersManager& boostersManager)
    : boostersManager(boostersManager),
      boosterUses(boostersManager.OnBoosterUsed.Subscribe(
          [this](const Core::Boosters::IBooster& booster, const std::string&) {
              OnBoosterUsed.Raise(booster.Key());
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
