/*
 * Loads and saves the lives, counts down infinite time, and turns elapsed time into lives. The
 * three controllers share one Model and talk through its events: a loss, or added infinite time,
 * moves the start of the recovery, and the savings follow the changed count and dates. The
 * infinite controller must be initialised before the recovery one, because CatchUp and RestartNow
 * read the LeftInfiniteLivesTime that it works out.
 */
#include "meta/lives/LivesControllers.h"

namespace Core::Lives {

LivesSavingsController::LivesSavingsController(Model& model, Game::Savings::LivesSavings& livesSaving)
    : ModelController(model) {
    // Without a saved count the model's starting count is saved instead. Loading comes before the
    // subscriptions below, so it isn't written back.
    if (livesSaving.HasLivesInSave())
        model.SetLives(livesSaving.LivesCount(), LifeChangeType::Auto, "");
    else
        livesSaving.SetLivesCount(model.Lives());
    model.SetLastRecoveryStartTime(livesSaving.GetLastRecoveryStartTime());
    model.SetLoseInfiniteLivesDate(livesSaving.GetLoseInfiniteLivesDate());

    const auto listen = [this](auto& event, auto handler) {
        changes.push_back(event.Subscribe(std::move(handler)));
    };
    // The handlers keep references to the model and the savings, so both must outlive the
    // subscriptions.
    const auto saveLives = [&](auto&&...) { livesSaving.SetLivesCount(model.Lives()); };
    listen(model.OnLivesAdded, saveLives);
    listen(model.OnLivesRemoved, saveLives);
    listen(model.OnLastRecoveryStartTimeChanged,
           [&] { livesSaving.SetLastRecoveryStartTime(model.LastRecoveryStartTime()); });
    listen(model.OnLoseInfiniteLivesDateChanged,
           [&] { livesSaving.SetLoseInfiniteLivesDate(model.LoseInfiniteLivesDate()); });
}

LivesInfiniteController::LivesInfiniteController(Model& model, const Timing& timing)
    : ModelController(model), timing(timing) {
    timing.updateManager.AddToUpdate(*this);
}

void LivesInfiniteController::Initialize() {
    resuming = timing.applicationPauseHandler.OnResume.Subscribe([this] { UpdateInfiniteLives(); });
    UpdateInfiniteLives();
}

void LivesInfiniteController::AddTime(float seconds, const std::string& placement) {
    if (seconds <= 0) return;
    const DateTime now = timing.currentDate.Now();
    // With 600 seconds left, adding 1800 ends the infinite time 2400 seconds from now; without any
    // left it counts from now.
    const DateTime start = model.IsInfiniteLives() ? model.LoseInfiniteLivesDate() : now;
    model.SetInfiniteLives(true);
    model.SetLoseInfiniteLivesDate(start + TimeSpan::FromSeconds(seconds));
    model.LeftInfiniteLivesTime = model.LoseInfiniteLivesDate() - now;
    // Raised last, so that listeners find the new date and the time left already in the model.
    model.OnInfiniteLivesTimeAdded.Raise(seconds, placement);
}

void LivesInfiniteController::UpdateInfiniteLives() {
    const TimeSpan left = model.LoseInfiniteLivesDate() - timing.currentDate.Now();
    // After the end the difference is negative; the model shows zero then.
    model.LeftInfiniteLivesTime = std::max(left, TimeSpan());
    model.SetInfiniteLives(left > TimeSpan());
}

void LivesInfiniteController::CustomUpdate(float) {
    if (model.IsInfiniteLives()) UpdateInfiniteLives();
}

LivesRecoveryController::LivesRecoveryController(Model& model, const Timing& timing)
    : ModelController(model), timing(timing),
      losses(model.OnLivesRemoved.Subscribe([this](int, const std::string&) { RestartNow(); })),
      infiniteTimes(
          model.OnInfiniteLivesTimeAdded.Subscribe([this, &model](float seconds, const std::string&) {
              // Moving the start by the added seconds keeps the progress made. If 600 of 1800
              // seconds had passed and 3600 are added, the life is back in 4800: the infinite time
              // and the missing 1200.
              Restart(model.LastRecoveryStartTime() + TimeSpan::FromSeconds(seconds));
          })) {
    timing.updateManager.AddToUpdate(*this);
}

void LivesRecoveryController::Initialize() {
    resuming = timing.applicationPauseHandler.OnResume.Subscribe([this] { CatchUp(); });
    CatchUp();
}

/// A clock that was wrong by more than a day, and has been put right, doesn't hold lives back.
void LivesRecoveryController::CatchUp() {
    const DateTime now = timing.currentDate.Now();
    // Infinite time may rightly put the start in the future, so what is left of it is allowed on
    // top of the day. With none left, a start two days ahead becomes now, and one ten hours ahead
    // stays.
    if (model.LastRecoveryStartTime() - now > model.LeftInfiniteLivesTime + TimeSpan(1, 0, 0, 0))
        model.SetLastRecoveryStartTime(now);
    CheckRecovering();
}

void LivesRecoveryController::Restart(DateTime start) {
    model.SetLastRecoveryStartTime(start);
    // The recovery time depends on the number of lives, so that must be set before this is called.
    model.TimeWhenRecovered = start + model.GetRecoveryTime();
    model.LeftRecoveringTime = model.TimeWhenRecovered - timing.currentDate.Now();
}

void LivesRecoveryController::CheckRecovering() {
    const DateTime now = timing.currentDate.Now();
    DateTime start = model.LastRecoveryStartTime();
    // At 2 of 5 lives, 1800 seconds a life and 4000 passed, two lives come back and the start
    // moves by 3600. The remaining 400 count for the next life. A start in the future adds
    // nothing.
    while (!model.IsMaxLives()) {
        // Read anew for each life, as the time may differ with the count.
        const TimeSpan needed = model.GetRecoveryTime();
        if (now - start < needed) break;
        start = start + needed;
        model.SetLives(model.Lives() + 1, LifeChangeType::Auto, PLACEMENT);
    }
    Restart(start);
}

void LivesRecoveryController::CustomUpdate(float) {
    if (model.IsMaxLives() || model.IsInfiniteLives()) return;
    model.LeftRecoveringTime = model.TimeWhenRecovered - timing.currentDate.Now();
    if (model.LeftRecoveringTime <= TimeSpan()) CheckRecovering();
}

} // namespace Core::Lives
