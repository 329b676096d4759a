/*
 * Raises the events of a level on demand while its getters keep reporting no level, number 0 and a
 * default loadout. StartLevel raises only the started event; TestCreateStartLevel raises the
 * created event before it, for listeners that need both.
 */
#pragma once

#include "app/flow/ILevelManager.h"
#include "engine/core/Log.h"

namespace Game {

/// Builds no level, but tells of one when it is asked to: for screens and services that are driven by hand.
class ManualLevelManager : public ILevelManager {
public:
    Level* CurrentLevel() const override { return nullptr; }
    int CurrentLevelNumber() const override { return 0; }
    LevelManager* GetLevelManager() const override { return nullptr; }
    LevelSequenceType GetLevelSequenceType() const override { return LevelSequenceType::None; }
    const LevelLoadout& GetLevelLoadout() const override { return loadout; }

    void StartLevel(const GeneratorLevelData&, const RandomLevelData&, ILevelSaver&, LevelSequenceType, int,
                    const LevelLoadout&) override {
        // The arguments are dropped, so the getters answer the same before and after.
        OnLevelStarted.Raise();
    }
    void RecreateLevel() override { RefuseToBuild(); }
    void DestroyCurrentLevel() override { RefuseToBuild(); }

    void CompleteLevel() {
        // Listeners of OnPostWin can count on those of OnWin having been called.
        OnWin.Raise();
        OnPostWin.Raise();
    }
    void LoseLevel(FailType failType) {
        OnFailed.Raise(failType);
        OnAfterFailed.Raise(failType);
    }
    void TestCreateStartLevel() {
        OnLevelCreated.Raise();
        OnLevelStarted.Raise();
    }

private:
    // Only logs: the caller goes on, and no event is raised.
    static void RefuseToBuild() { Log::Error("[ManualLevelManager] there is no level to build or destroy"); }

    // A member because GetLevelLoadout returns a reference to it.
    LevelLoadout loadout;
};

} // namespace Game
