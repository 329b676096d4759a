/*
 * Joins a LivesManager to a clock, pauses and updates that move only by hand, so a test decides
 * how much time passes.
 */
#pragma once

#include "foundation/conditions/AlwaysPassedCondition.h"
#include "foundation/update/ManualUpdateManager.h"
#include "meta/lives/LivesManager.h"

/// Five lives, on a clock that stands at noon until it is moved.
struct SomeLives final {
    QorCommon::ManualCurrentDateGetter clock;
    QorCommon::ManualApplicationPauseHandler pauses;
    Core::Updater::ManualUpdateManager updates;
    QorCommon::AlwaysPassedConditionCreator canLose;
    Game::Savings::LivesSavings savings;
    // Members are built in the order of declaration, so all that the manager is given has to stand
    // above it.
    Core::Lives::LivesManager manager{{}, savings, {clock, pauses, updates}, canLose};

    SomeLives() {
        clock.now = QorCommon::DateTime(2026, 6, 1, 12, 0, 0, QorCommon::DateTime::Kind::Local);
        manager.Initialize();
    }
    Core::Lives::LivesManager& operator*() { return manager; }
    Core::Lives::LivesManager* operator->() { return &manager; }

    void Pass(int minutes) {
        // The clock moves before the update, so that the manager finds the new time when it is
        // called.
        clock.now = clock.now + QorCommon::TimeSpan(0, 0, minutes, 0);
        updates.Update(0.1f, 0);
    }
};
