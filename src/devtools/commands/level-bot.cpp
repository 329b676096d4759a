// Plays levels as a person would, and tells how it went: to balance them, and to see that they can be won.
#include "app/composition/Game.h"
#include "app/level/LevelManager.h"
#include "app/shell/GameExtensions.h"
#include "devtools/bot/Bot.h"
#include "engine/core/Log.h"
#include "engine/run/Program.h"
#include "units/components/UnitLevelComponent.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <thread>

using namespace Engine;
using QorCommon::FailType;

namespace {

constexpr char Help[] = R"(Plays levels, and tells how each went.
  level-bot [--from 1] [--to 8] [--seeds 5]
  --touches FOLDER   keeps each run there as LEVEL-SEED.touches, for vorta --level LEVEL --seed SEED --touch FILE
)";

struct Settings {
    int from = 1, to = 8, seeds = 5;
    std::string touches;

    bool Read(int argc, char** argv) {
        for (int i = 1; i + 1 < argc; i += 2) {
            const std::string name = argv[i], value = argv[i + 1];
            if (name == "--from")
                from = std::atoi(value.c_str());
            else if (name == "--to")
                to = std::atoi(value.c_str());
            else if (name == "--seeds")
                seeds = std::atoi(value.c_str());
            else if (name == "--touches")
                touches = value;
            else
                return false;
        }
        return argc % 2 == 1 && from >= 1 && to >= from && seeds >= 1;
    }
};

/// How one run ended.
struct Outcome {
    bool isWon = false;
    FailType failType = FailType::None;
    float leftTime = 0, fullTime = 0; // seconds
    int sawLevel = 1, coins = 0;
};

Outcome Play(int level, int seed, const std::string& touchFile) {
    const auto folder = std::filesystem::temp_directory_path() / ("level-bot-" + std::to_string(getpid()));
    Options options;
    options.isOffscreen = true;
    options.profile = folder;
    options.seed = seed;
    options.level = level;
    options.quitAfter = 600;
    Program program(options);
    Outcome outcome;
    std::optional<Game::Bots::Bot> bot;
    std::vector<Subscription> listening;
    program.Run([&](Program&) {
        StartGame(program);
        auto& levels = *Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
        bot.emplace(program.world, levels, seed, touchFile);
        listening.push_back(program.OnFrameEnded.Subscribe([&](float) { bot->Play(); }));
        const auto end = [&](FailType failType) {
            const Game::Level& played = *levels.CurrentLevel();
            outcome = {failType == FailType::None,
                       failType,
                       levels.GetLevelManager()->CalculateLeftTime(),
                       played.levelConfig.timerToComplete,
                       played.GetPlayerUnit()->GetUnitComponent<Core::Units::UnitLevelComponent>()->Level(),
                       levels.GetLevelManager()->CalculateWinRewardAmount()};
            program.Quit();
        };
        listening.push_back(levels.OnWin.Subscribe([=] { end(FailType::None); }));
        listening.push_back(levels.OnFailWithRevive.Subscribe(end));
        listening.push_back(program.OnQuit.Subscribe([&] { bot.reset(); }));
    });
    std::filesystem::remove_all(folder);
    return outcome;
}

/// Each run in a process of its own, several at a time.
std::vector<Outcome> PlayAll(int level, const Settings& settings) {
    std::vector<Outcome> outcomes(settings.seeds);
    const int together = std::max(1, int(std::thread::hardware_concurrency()) / 2);
    for (int first = 1; first <= settings.seeds; first += together) {
        std::vector<int> pipes;
        for (int seed = first; seed < first + together && seed <= settings.seeds; ++seed) {
            int ends[2];
            if (pipe(ends) != 0) return outcomes;
            if (fork() == 0) {
                const std::string name = std::to_string(level) + "-" + std::to_string(seed) + ".touches";
                const Outcome outcome =
                    Play(level, seed, settings.touches.empty() ? "" : settings.touches + "/" + name);
                const bool isTold = write(ends[1], &outcome, sizeof(outcome)) == sizeof(outcome);
                _exit(isTold ? 0 : 1);
            }
            close(ends[1]);
            pipes.push_back(ends[0]);
        }
        for (std::size_t i = 0; i < pipes.size(); ++i) {
            if (read(pipes[i], &outcomes[first - 1 + i], sizeof(Outcome)) != sizeof(Outcome))
                std::fprintf(stderr, "level %d, seed %d: the game broke off\n", level, first + int(i));
            close(pipes[i]);
        }
        while (wait(nullptr) > 0) {}
    }
    return outcomes;
}

void Tell(int level, const std::vector<Outcome>& outcomes) {
    int won = 0;
    std::string runs;
    for (const Outcome& outcome : outcomes) {
        won += outcome.isWon;
        char text[64];
        std::snprintf(text, sizeof(text), "  %s %2.0f%% saw %d",
                      outcome.isWon                        ? "won "
                      : outcome.failType == FailType::Bomb ? "bomb"
                                                           : "late",
                      100 * outcome.leftTime / std::max(outcome.fullTime, 1.0f), outcome.sawLevel);
        runs += text;
    }
    std::printf("level %d (%.0f s): %d of %d won %s\n", level, outcomes.front().fullTime, won,
                int(outcomes.size()), runs.c_str());
    std::fflush(stdout);
}

} // namespace

int main(int argc, char** argv) {
    Settings settings;
    if (!settings.Read(argc, argv)) {
        std::fputs(Help, stderr);
        return 2;
    }
    Log::ShowFrom(LogLevel::Warning);
    if (!settings.touches.empty()) std::filesystem::create_directories(settings.touches);
    for (int level = settings.from; level <= settings.to; ++level) Tell(level, PlayAll(level, settings));
    return 0;
}
