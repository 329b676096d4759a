/*
 * Listens to the lives model and sends one event for lives gained and another for lives lost. Both
 * handlers read the count from the model after the change and work back to the earlier one.
 */
#pragma once

#include "foundation/extensions/StringExtensions.h"
#include "foundation/service/ApiService.h"
#include "meta/lives/LivesModel.h"

namespace Game {

/// Reports the lives that come and go, with how many there were before.
class HealthAnalyticController final {
public:
    static constexpr char HEALTH_INCOME_KEY[] = "health_income", HEALTH_OUTCOME_KEY[] = "health_outcome";

    explicit HealthAnalyticController(Core::Lives::Model& lives)
        : gains(lives.OnLivesAdded.Subscribe(
              [&lives](int amount, Core::Lives::LifeChangeType type, const std::string& placement) {
                  // A gain without a placement is not reported. With 5 lives now and a gain of 2,
                  // the event says 3 before.
                  if (!placement.empty())
                      ApiService::Instance()->TrackEvent(HEALTH_INCOME_KEY, amount, lives.Lives() - amount, 0,
                                                         placement, ToSnakeCase(type));
              })),
          losses(lives.OnLivesRemoved.Subscribe([&lives](int amount, const std::string& placement) {
              // The lost lives are added back: 4 left after losing 1 means 5 before. A loss
              // without a placement is skipped too.
              if (!placement.empty())
                  ApiService::Instance()->TrackEvent(HEALTH_OUTCOME_KEY, amount, lives.Lives() + amount, 0,
                                                     placement);
          })) {}

private:
    Subscription gains, losses;
};

} // namespace Game
