#pragma once

#include "app/flow/IGameManager.h"
#include "app/shell/GameExtensions.h"
#include "foundation/conditions/ConditionDecorator.h"

namespace Game {

/// Passed once the player may go to the main menu.
class MainMenuAvailableCondition final : public ConditionDecorator {
public:
    explicit MainMenuAvailableCondition(IGameManager& gameManager)
        : ConditionDecorator(&gameManager.CanGoToMenuCondition()) {}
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
