#pragma once

#include "app/shell/SharedServices.h"
#include "composition/ApplicationScope.h"
#include "foundation/service/LocalApiService.h"

namespace Game {

/// The game from its start to its end.
class Game final : public Component {
public:
    explicit Game(Program& program) : program(program) {}

    void Created() override;
    void Destroyed() override;

private:
    Program& program;
    std::optional<LocalApiService> apiService;
    std::optional<SharedServices> shared;
    std::optional<ApplicationScope> application;
    Subscription quitting;
};

} // namespace Game

/// Starts the game, or the sample that the program was asked for.
void StartGame(Engine::Program& program);
