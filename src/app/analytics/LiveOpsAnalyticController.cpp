/*
 * Turns the signals of each timed event into tag events for ApiService, all carrying the event's
 * id, type and number. The subscriptions are detached and capture the event by reference. This
 * works because the signals are members of that same event, which the list holds by pointer, so
 * its address stays the same when the list is moved.
 */
#include "app/analytics/LiveOpsAnalyticController.h"

#include "engine/data/RecordWriting.h"
#include "foundation/service/ApiService.h"

namespace Game {

static void Track(const LiveOpsAnalytic& liveOps, const char* eventName,
                  const Json& parameters = Json::object(), int step = 0) {
    Json info{{"event_id", ToJson(liveOps.CurrentUniqueId())}};
    // Merged over the id, so a parameter called event_id would replace it.
    info.update(parameters);
    ApiService::Instance()->TrackTagEvent(eventName, liveOps.LiveOpsType(), liveOps.EventNumber(), step, 0,
                                          WriteJson(info));
}

LiveOpsAnalyticController::LiveOpsAnalyticController(std::vector<std::unique_ptr<LiveOpsAnalytic>> list)
    : liveOpsAnalyticList(std::move(list)) {
    for (const auto& liveOps : liveOpsAnalyticList) {
        // Followed before it is initialized, or a step raised during Initialize would go
        // unreported.
        Follow(*liveOps);
        liveOps->Initialize();
    }
}

void LiveOpsAnalyticController::Follow(LiveOpsAnalytic& liveOps) {
    liveOps.OnAvailable.Subscribe([&liveOps] { Track(liveOps, "liveops_available"); }).Detach();
    liveOps.OnScreenFirstOpened
        .Subscribe([&liveOps](const std::string& screenName) {
            Track(liveOps, "liveops_screen_first_open", {{"screen_name", screenName}});
        })
        .Detach();
    liveOps.OnStarted.Subscribe([&liveOps] { Track(liveOps, "liveops_started"); }).Detach();
    liveOps.OnMileStoneReached
        .Subscribe([&liveOps](int step, const std::string& stepName) {
            // The only report that passes a step; the others send 0.
            Track(liveOps, "liveops_milestone", {{"milestone_name", stepName}}, step);
        })
        .Detach();
    liveOps.OnResult
        .Subscribe([&liveOps](const LiveOpsAnalytic::ResultData& result) {
            // The saved data is already reset at this point, but the id and the number that Track
            // reads still belong to the event that ended.
            Track(liveOps, "liveops_result",
                  {{"lvl_count", result.completedLevelsCount},
                   {"completion_type", result.completeType},
                   {"timer", result.timerLeft},
                   {"gold", result.reward},
                   {"all_milestones_done", int(result.isAllMilestonesCompleted)}});
        })
        .Detach();
}

} // namespace Game
