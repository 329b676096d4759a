#pragma once

#include "foundation/modules/Controller.h"
#include "foundation/types/CurrentDateGetter.h"
#include "foundation/update/IApplicationPauseHandler.h"
#include "foundation/update/IUpdateManager.h"
#include "meta/lives/LivesModel.h"
#include "meta/lives/LivesSavings.h"

#include <vector>

namespace Core::Lives {

/// Gives the model what was saved, and saves what changes in it.
class LivesSavingsController final : public ModelController<Model> {
public:
    LivesSavingsController(Model& model, Game::Savings::LivesSavings& livesSaving);

private:
    std::vector<Subscription> changes;
};

/// What the two controllers with a clock run on; all of it must outlive them.
struct Timing {
    const ICurrentDateGetter& currentDate;
    IApplicationPauseHandler& applicationPauseHandler;
    IUpdateManager& updateManager;
};

/// Ends the time of infinite lives.
class LivesInfiniteController final : public ModelController<Model>, public IUpdate {
public:
    LivesInfiniteController(Model& model, const Timing& timing);
    ~LivesInfiniteController() override { timing.updateManager.RemoveFromUpdate(*this); }
    void Initialize();

    /// On top of what is left.
    void AddTime(float seconds, const std::string& placement);
    void UpdateInfiniteLives();

    void CustomUpdate(float deltaTime) override;
    bool IsIndependenceUpdate() const override { return true; }

private:
    const Timing timing;
    Subscription resuming;
};

/// Brings lost lives back, one after the other, also for the time in which the game was closed.
class LivesRecoveryController final : public ModelController<Model>, public IUpdate {
public:
    static constexpr char PLACEMENT[] = "lives_recovery";

    LivesRecoveryController(Model& model, const Timing& timing);
    ~LivesRecoveryController() override { timing.updateManager.RemoveFromUpdate(*this); }
    void Initialize();

    /// The next life takes its full time from then on.
    void Restart(DateTime start);
    /// The same, from the moment at which lives can come back again.
    void RestartNow() { Restart(timing.currentDate.Now() + model.LeftInfiniteLivesTime); }
    /// Adds the lives that have come back meanwhile.
    void CheckRecovering();

    void CustomUpdate(float deltaTime) override;
    bool IsIndependenceUpdate() const override { return true; }

private:
    void CatchUp();

    const Timing timing;
    Subscription resuming, losses, infiniteTimes;
};

} // namespace Core::Lives
