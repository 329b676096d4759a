#pragma once

#include "app/analytics/LiveOpsAnalytic.h"
#include "engine/data/Json.h"

namespace Game {

/// Reports the steps of all timed events.
class LiveOpsAnalyticController final {
public:
    explicit LiveOpsAnalyticController(
        std::vector<std::unique_ptr<LiveOpsAnalytic>> liveOpsAnalyticList = {});

private:
    void Follow(LiveOpsAnalytic& liveOps);
    static void Track(const LiveOpsAnalytic& liveOps, const char* eventName,
                      const Json& parameters = Json::object(), int step = 0);

    std::vector<std::unique_ptr<LiveOpsAnalytic>> liveOpsAnalyticList;
};

} // namespace Game
