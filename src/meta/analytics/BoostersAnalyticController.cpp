/*
 * Sends an analytics event for each gain and each use of a booster that the boosters manager
 * announces. Both handlers are set up in the constructor and keep references to its arguments, so
 * the looks are consulted when an event arrives, not beforehand.
 */
#include "meta/analytics/BoostersAnalyticController.h"

#include "foundation/service/ApiService.h"

namespace Game {

using Core::Boosters::BoosterViewConfigsStorage, Core::Boosters::IBooster;
using Core::Boosters::PlayerBoostersManager;

BoostersAnalyticController::BoostersAnalyticController(const BoosterViewConfigsStorage& boosterViewConfigs,
                                                       PlayerBoostersManager& boostersManager)
    : gains(boostersManager.OnBoosterAmountAdded.Subscribe(
          [&](const IBooster& booster, int amount, const std::string& placement) {
              // The amount is read after the gain, so the earlier one is found by subtraction: 5
              // now after a gain of 2 gives 3 before.
              const int before = boostersManager.GetBoosterAmount(booster.GetType()) - amount;
              ApiService::Instance()->TrackTagEvent(BOOSTER_OBTAINED_EVENT, booster.Key(), amount, before,
                                                    int(boosterViewConfigs.IsPreBooster(booster.GetType())),
                                                    placement);
          })),
      uses(boostersManager.OnBoosterUsed.Subscribe([&](const IBooster& booster, const std::string& from) {
          // A use sends zeros where a gain sends its amount and the earlier count.
          ApiService::Instance()->TrackTagEvent(BOOSTER_USED_EVENT, booster.Key(), 0, 0,
                                                int(boosterViewConfigs.IsPreBooster(booster.GetType())),
                                                from);
      })) {}

} // namespace Game
