/*
 * Acts as a game manager that is in a level all the time: conditions pass, the level number is a
 * plain field, and requests to play or go to the menu do nothing. Tests drive it by raising its
 * events themselves.
 */
#pragma once

#include "app/flow/Generator.h"
#include "app/flow/IGameManager.h"
#include "foundation/conditions/AlwaysPassedCondition.h"
#include "tests/app/FakeLevelScene.h"

namespace Game {

/// The level scene is entered from the start.
struct FakeGameManager final : IGameManager {
    FakeLevelManager level;
    Event<ILevelManager&> entered, exited;
    Generators generators;
    AlwaysPassedCondition passed;
    int levelNumber = 1;

    const Generators& LevelGenerators() const override { return generators; }
    int GetLevelNumber(LevelSequenceType) const override { return levelNumber; }
    LevelSequenceType CurrentLevelSequenceType() const override { return LevelSequenceType::General; }
    IReadOnlyCondition& CanPlayLevelCondition() override { return passed; }
    IReadOnlyCondition& CanGoToMenuCondition() override { return passed; }
    Subscription AddLevelEnteredListener(LevelListener listener) override {
        // The level counts as entered already, so a new listener is called at once and again with
        // each raise of the event.
        listener(level);
        return entered.Subscribe(std::move(listener));
    }
    Subscription AddLevelExitedListener(LevelListener listener) override {
        return exited.Subscribe(std::move(listener));
    }
    // The callback is never called, here or in GoToMenu.
    void TryPlayCurrentLevel(LevelSequenceType, const LevelLoadout&, Callback) override {}
    void GoToMenu(Callback) override {}
};

} // namespace Game
