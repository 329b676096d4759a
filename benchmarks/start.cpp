// How long a player waits: for the first picture, for a level, and on the ways between level and menu.
#include "app/flow/GameManager.h"
#include "app/shell/GameExtensions.h"
#include "composition/StartGame.h"
#include "engine/render/Texture.h"
#include "engine/run/Program.h"

#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <fstream>

namespace {

using Game::ISceneLoader, Game::SceneType;

double Now() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

/// A game offscreen, in a profile of its own, of which every picture is drawn.
class DrawnGame final {
public:
    explicit DrawnGame(std::optional<int> level) : program(MakeOptions(level)) {}
    ~DrawnGame() { std::filesystem::remove_all(program.options.profile); }

    /// Hears how long each frame took, until it says that it has heard enough.
    void Run(const std::function<bool(double seconds)>& hear) {
        double last = Now();
        const auto frames = program.OnFrameEnded.Subscribe([&](float) {
            program.world.graphics.renderer->Draw(program.world);
            program.world.graphics.renderer->Capture(); // waits until it is drawn
            const double now = Now();
            if (hear(now - std::exchange(last, now))) program.Quit();
        });
        program.Run(StartGame);
    }

private:
    static Engine::Options MakeOptions(std::optional<int> level) {
        Engine::Options options;
        options.isOffscreen = true;
        options.profile =
            std::filesystem::temp_directory_path() / ("bench-start-" + std::to_string(getpid()));
        options.level = level;
        options.shots = {{1e6, ""}}; // never taken, but there is a renderer
        return options;
    }

    Engine::Program program;
};

void Print(const char* what, double seconds) { std::printf("%-28s %6.0f ms\n", what, seconds * 1000); }

void MeasureStart(const char* what, std::optional<int> level) {
    DrawnGame(level).Run([&](double seconds) {
        Print(what, seconds);
        return true;
    });
}

/// The longest frame on the way: in it the old scene ends, and the new one is made and drawn for the first
/// time.
void MeasureWays() {
    DrawnGame game(6);
    ISceneLoader* scenes = nullptr;
    Engine::Subscription shown;
    double longest = 0;
    int visits = 0;
    game.Run([&](double seconds) {
        const auto* services = Game::Extensions::GameExtensions::Container();
        auto* const manager = services->Resolve<Game::GameManager>();
        if (!scenes) {
            scenes = services->Resolve<ISceneLoader>();
            shown = scenes->OnNewSceneShown.Subscribe([&, manager](SceneType type) {
                Print(type == SceneType::MainMenu ? "from a level to the menu" : "from the menu to a level",
                      std::exchange(longest, 0));
                if (++visits == 1) manager->TryPlayCurrentLevel(Game::LevelSequenceType::General, {});
            });
            manager->GoToMenu();
            return false;
        }
        longest = std::max(longest, seconds);
        return visits == 2;
    });
}

} // namespace

int main() {
    MeasureStart("the first picture", std::nullopt);
    MeasureStart("a level that can be played", 6);
    MeasureWays();
}
