#pragma once

#include "app/shell/StaticInitializer.h"
#include "composition/ApplicationScope.h"
#include "publisher-sdk/NuviKitApp.h"

namespace Game {

/// The game from its start to its end: the shared services, the loading screen, then the application.
class Game final : public Component {
public:
    explicit Game(Program& program) : program(program), publisher(program) {}

    Program& program;

    void Created() override;
    void Destroyed() override;

private:
    GameManager& Compose();
    void OpenLoadingScreen();
    /// Without loading screen and menu.
    void PlayLevel(int number);
    /// It finds the shared services, but no application. Without a name there is a list to choose from.
    void StartSample(const std::string& name);
    void End();

    NuviKitApp publisher;
    std::optional<StaticInitializer> initializer;
    std::optional<ApplicationScope> application;
    int loadingScene = 0;
    Subscription loaded, quitting;
};

} // namespace Game
