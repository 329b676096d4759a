#pragma once

#include "app/analytics/LiveOpsAnalytic.h"

namespace Game {

/// Reports the steps of all timed events.
class LiveOpsAnalyticController final {
public:
    explicit LiveOpsAnalyticController(
        std::vector<std::unique_ptr<LiveOpsAnalytic>> liveOpsAnalyticList = {});

private:
    void Follow(LiveOpsAnalytic& liveOps);

    std::vector<std::unique_ptr<LiveOpsAnalytic>> liveOpsAnalyticList;
};

} // namespace Game
