/*
 * Sends an event for each grant of infinite lives, with its length written into the event's text,
 * while the amount stays 1.
 */
#pragma once

#include "foundation/service/ApiService.h"
#include "meta/lives/LivesModel.h"

#include <cmath>

namespace Game {

/// Reports the time of infinite lives that the player gets, in minutes.
class LivesAnalyticController final {
public:
    static constexpr char LIVES_OBTAINED_EVENT_NAME[] = "lives_obtained";

    explicit LivesAnalyticController(Core::Lives::Model& lives)
        : infiniteTimes(
              lives.OnInfiniteLivesTimeAdded.Subscribe([](float seconds, const std::string& placement) {
                  // A started minute counts in full: 90 seconds are 1.5 minutes, sent as
                  // "lives_2". The cap keeps a very long time within the range of int.
                  const int minutes = int(std::ceil(std::min(seconds / 60, 1e9f)));
                  ApiService::Instance()->TrackTagEvent(
                      LIVES_OBTAINED_EVENT_NAME, "lives_" + std::to_string(minutes), 1, 0, 0, placement);
              })) {}

private:
    Subscription infiniteTimes;
};

} // namespace Game
