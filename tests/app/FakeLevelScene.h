/*
 * Replaces the level and the scene loader with versions that a test moves step by step. StartLevel
 * keeps what it was given and announces the start; LoadScene only notes the request and leaves the
 * rest in finish, which the test calls when the scene is to be there.
 */
#pragma once

#include "app/flow/ISceneLoader.h"
#include "app/level/ManualLevelManager.h"
#include "app/shell/GameExtensions.h"

#include <gmock/gmock.h>

namespace Game {

/// A level scene in which nothing happens by itself.
struct FakeLevelManager final : ManualLevelManager {
    GeneratorLevelData entry;
    RandomLevelData variant;
    LevelLoadout loadout;
    // Zero tells a test that no level was started yet.
    int levelNumber = 0, destroyed = 0;
    Level* level = nullptr;
    LevelManager* outcome = nullptr;

    Level* CurrentLevel() const override { return level; }
    int CurrentLevelNumber() const override { return levelNumber; }
    LevelManager* GetLevelManager() const override { return outcome; }
    LevelSequenceType GetLevelSequenceType() const override { return LevelSequenceType::General; }
    const LevelLoadout& GetLevelLoadout() const override { return loadout; }
    void StartLevel(const GeneratorLevelData& newEntry, const RandomLevelData& newVariant, ILevelSaver&,
                    LevelSequenceType, int number, const LevelLoadout&) override {
        entry = newEntry;
        variant = newVariant;
        levelNumber = number;
        // Raised last, so that listeners already find the new entry, variant and number.
        OnLevelStarted.Raise();
    }
    void RecreateLevel() override {}
    void DestroyCurrentLevel() override { ++destroyed; }
};

/// Loads scenes when it is told to, and notes what was asked for.
struct FakeSceneLoader final : ISceneLoader {
    SceneType current = SceneType::None;
    std::vector<SceneType> requests;
    std::function<void()> finish;

    SceneType CurrentSceneType() const override { return current; }
    void LoadScene(SceneType type, LoadSceneMode, bool, std::function<void()> callback,
                   std::function<void()> onSceneLoaded) override {
        requests.push_back(type);
        // Told at the request, while current is still the scene being left.
        OnUnloadScene.Raise(current);
        // Captures by value, because the callbacks must outlive this call; a second request before
        // finish replaces the first one.
        finish = [=, this] {
            // The scene changes before anyone is told, so listeners that ask for it get the new
            // one; the caller's callback comes last.
            current = type;
            OnNewScene.Raise(type);
            if (onSceneLoaded) onSceneLoaded();
            if (callback) callback();
        };
    }
    void ChangeBehindTransition(std::function<void()> change) override { change(); }
};

} // namespace Game
