/*
 * Owns the race's config, model and controllers and ties them to the outside services.
 * Construction loads the savings and connects the controllers; Initialize then sets the lock if
 * the condition fails and starts the joining and event controllers. A resumed game or a changed
 * clock leads to a correction of the model's date.
 */
#include "meta/race/DaduvivorUvavazEventManager.h"

#include "foundation/conditions/AlwaysFailedCondition.h"

namespace Core::Events::DaduvivorUvavaz {

DaduvivorUvavazEventManager::DaduvivorUvavazEventManager(Config given, const Services& services)
    : config(std::move(given)), currentDateGetter(services.currentDateGetter),
      model(config.rewardAmount, currentDateGetter),
      savingsController(model, currentDateGetter, services.applicationPauseHandler, savings),
      rewardController(model, services.wallet), joiningController(model, config, currentDateGetter),
      eventController(model, services.streakManager, services.updateManager, currentDateGetter, savings),
      resuming(services.applicationPauseHandler.OnResume.Subscribe(
          [this] { joiningController.KeepDateInReach(); })),
      clockChanges(QorDateTime::OnDateTimeChanged().Subscribe([this](TimeSpan change) {
          // GetDate is empty while the race is locked or has no state yet, and then there is
          // nothing to shift.
          if (const auto date = model.GetDate()) model.ChangeDate(*date - change);
      })) {}

bool DaduvivorUvavazEventManager::IsSwitchedOff() const {
    // Goes by the type of the condition without evaluating it, so one that merely fails for now
    // gives false.
    return dynamic_cast<const AlwaysFailedCondition*>(config.availableCondition.get());
}

void DaduvivorUvavazEventManager::Initialize() {
    // The lock borrows the condition from config, which is declared before the model and so
    // outlives it.
    if (!config.availableCondition->IsPassed())
        model.ChangeState(LockedState{config.availableCondition.get()});
    joiningController.Initialize();
    eventController.Initialize();
}

} // namespace Core::Events::DaduvivorUvavaz
