/*
 * Keeps two lists of too tough things that the saw touches, single ones and zones, and repeats a
 * text for each list on its own timer. The cutting component's events fill and empty the lists, a
 * level change prunes them, and CustomUpdate speaks for those that are not empty. Dispose cuts all
 * these ties, as the lists point into the level.
 */
#include "presentation/announcers/NotEnoughPlayerLevelAnnouncerController.h"

#include "app/level/Level.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/UnitLevelComponent.h"
#include "units/grass/CuttableZoneUnitComponent.h"

namespace View::Level {

using Core::Units::CuttableZoneUnitComponent, Core::Units::CuttingUnitComponent;
using Core::Units::UnitLevelComponent;

namespace {

constexpr float ReadingTime = 1.5f;

} // namespace

void NotEnoughPlayerLevelAnnouncerController::Initialize(Game::Level& level) {
    BaseAnnouncerController::Initialize(level);
    const Unit* player = level.GetPlayerUnit();
    auto* grown = player ? player->GetUnitComponent<UnitLevelComponent>() : nullptr;
    auto* cutting = player ? player->GetUnitComponent<CuttingUnitComponent>() : nullptr;
    // Without a player that both grows and cuts, nothing is subscribed or updated, and Dispose
    // finds updateManager null.
    if (!grown || !cutting) return;
    playerLevel = grown;
    subscriptions.push_back(
        cutting->OnCuttableAdded.Subscribe(this, &NotEnoughPlayerLevelAnnouncerController::Add));
    subscriptions.push_back(
        cutting->OnCuttableRemoved.Subscribe(this, &NotEnoughPlayerLevelAnnouncerController::Remove));
    subscriptions.push_back(grown->OnLevelChanged.Subscribe([this](UnitLevelComponent&, int) {
        HideShown(); // the new size is told in the same place
        for (Kind* kind : {&single, &zone}) {
            // Holds back a text that is nearly due: 0.4 seconds left become 1.5, while 2.5 stay.
            kind->timer = std::max(kind->timer, ReadingTime);
            std::erase_if(kind->touched, [&](const auto* touched) { return !IsTooTough(*kind, *touched); });
        }
    }));
    updateManager = &level.levelUpdateManager;
    updateManager->AddToUpdate(*this);
}

bool NotEnoughPlayerLevelAnnouncerController::IsTooTough(const Kind& kind, const ICuttable& cuttable) const {
    // Level 5 needed against level 3 gives 2, which counts for a levelDifference of 1 or 2, but
    // not of 3.
    return cuttable.MinLevelToCut() - playerLevel->Level() >= kind.config.levelDifference;
}

void NotEnoughPlayerLevelAnnouncerController::Add(const ICuttable& cuttable) {
    Kind& kind = dynamic_cast<const CuttableZoneUnitComponent*>(&cuttable) ? zone : single;
    if (IsTooTough(kind, cuttable)) kind.touched.push_back(&cuttable);
}

void NotEnoughPlayerLevelAnnouncerController::Remove(const ICuttable& cuttable) {
    // The kind need not be known again: the address is only compared, and erasing one that is
    // absent does nothing.
    std::erase(single.touched, &cuttable);
    std::erase(zone.touched, &cuttable);
}

/// Otherwise the same words stand twice, one half over the other.
bool NotEnoughPlayerLevelAnnouncerController::IsStillRead(const Kind& said, const Kind& next) {
    // With a delay of 3 the timer is above 1.5 for the first 1.5 seconds after a text, and the
    // other kind waits that long if its key is the same.
    return said.config.announcerKey == next.config.announcerKey &&
           said.timer > said.config.announcersDelay - ReadingTime;
}

void NotEnoughPlayerLevelAnnouncerController::CustomUpdate(float deltaTime) {
    for (Kind* kind : {&single, &zone}) {
        // Runs down even while nothing is touched, so the first touch after a long pause is
        // answered at the next update.
        kind->timer -= deltaTime;
        if (kind->timer > 0 || kind->touched.empty() || IsStillRead(kind == &single ? zone : single, *kind))
            continue;
        Play(1, GetText(kind->config.announcerKey));
        kind->timer = kind->config.announcersDelay;
    }
}

void NotEnoughPlayerLevelAnnouncerController::Dispose() {
    BaseAnnouncerController::Dispose();
    subscriptions.clear();
    if (updateManager) updateManager->RemoveFromUpdate(*this);
    // Null again, so that a second Dispose does not remove it twice.
    updateManager = nullptr;
    for (Kind* kind : {&single, &zone}) kind->touched.clear();
}

} // namespace View::Level
