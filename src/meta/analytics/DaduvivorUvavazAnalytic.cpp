/*
 * Translates what happens in the race into the marks of a live-ops report: available, first open,
 * start, milestone and result. The constructor subscribes to the race model and the UI manager for
 * most of these, while availability is polled on every update. Both ways end in the TryMark
 * methods of the base class.
 */
#include "meta/analytics/DaduvivorUvavazAnalytic.h"

#include "foundation/extensions/StringExtensions.h"

namespace Game {

DaduvivorUvavazAnalytic::DaduvivorUvavazAnalytic(View::DaduvivorUvavazUiManager& uiManager,
                                                 IGameManager& gameManager, IUpdateManager& updateManager)
    : LiveOpsAnalytic(LIVE_OPS_TYPE, uiManager.eventManager.CurrentDateGetter(), gameManager),
      race(uiManager.eventManager), updateManager(updateManager) {
    const auto listen = [this](auto& event, auto handler) {
        // Keeps the subscription with the object, as the handlers use its `this`.
        changes.push_back(event.Subscribe(std::move(handler)));
    };
    auto& model = race.GetModel();
    listen(model.OnStateChanged, [this, &model] {
        if (model.CurrentState() == View::Race::State::Playing) TryMarkStart();
    });
    listen(uiManager.OnJoinAvailable, [this](const std::string& placement) { TryMarkFirstOpen(placement); });
    listen(model.OnProgressChanged, [this](const View::Race::Model::ChangeProgressData& step) {
        // Each change of progress is a milestone of its own: progress 3 is raised as 3 with
        // "step_3".
        OnMileStoneReached.Raise(step.newProgress, "step_" + std::to_string(step.newProgress));
    });
    listen(model.OnWin,
           [this](int winAmount, int) { TryMarkResult(COMPLETE_TYPE, GetSecondsLeft(), winAmount, true); });
    listen(model.OnLose, [this](View::Race::LoseType loseType, auto&&...) {
        // A loss has no win amount, so 0 is sent, and the kind of loss takes the place of
        // COMPLETE_TYPE.
        TryMarkResult(ToSnakeCase(loseType), GetSecondsLeft(), 0, false);
    });
    updateManager.AddToUpdate(*this);
}

void DaduvivorUvavazAnalytic::CustomUpdate(float) {
    if (CanMarkAvailable() && race.GetModel().CanJoin()) TryMarkAvailable();
}

int DaduvivorUvavazAnalytic::GetSecondsLeft() const {
    const auto end = race.GetModel().GetDate();
    // Fractions are cut off, so 12.9 seconds give 12. A date that has passed, or none at all,
    // gives 0.
    return end ? std::max(0, int((*end - race.CurrentDateGetter().Now()).TotalSeconds())) : 0;
}

} // namespace Game
