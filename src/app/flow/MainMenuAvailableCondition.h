#pragma once

#include "app/flow/IGameManager.h"
#include "app/shell/GameExtensions.h"

namespace Game {

/// Passed once the player may go to the main menu.
class MainMenuAvailableCondition final : public ICondition {
public:
    explicit MainMenuAvailableCondition(IGameManager& gameManager)
        : condition(gameManager.CanGoToMenuCondition()),
          passing(condition.OnPassed.Subscribe([this](ICondition&) { OnPassed.Raise(*this); })),
          unPassing(condition.OnUnPassed.Subscribe([this](ICondition&) { OnUnPassed.Raise(*this); })) {}

    bool IsPassed() const override { return condition.IsPassed(); }
    void Dispose() override {
        passing.End();
        unPassing.End();
    }

private:
    IReadOnlyCondition& condition;
    Subscription passing, unPassing;
};

/// For services that are made before the game manager: it is looked up when the condition is made.
class MainMenuAvailableConditionCreator final : public IConditionCreator {
public:
    std::unique_ptr<ICondition> Create() const override {
        return std::make_unique<MainMenuAvailableCondition>(
            *Extensions::GameExtensions::Resolve<IGameManager>());
    }
};

} // namespace Game
