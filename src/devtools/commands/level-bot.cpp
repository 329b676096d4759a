// Plays levels as a person would, and tells how it went: to balance them, and to see that they can be won.
#include "app/config/AllLevelsConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/config/RandomLevelData.h"
#include "app/flow/ISceneLoader.h"
#include "app/flow/StreakSavings.h"
#include "app/level/LevelManager.h"
#include "app/shell/GameExtensions.h"
#include "composition/StartGame.h"
#include "devtools/bot/Bot.h"
#include "devtools/bot/DifficultyTable.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/run/Program.h"
#include "engine/scene/RecordFile.h"
#include "meta/perks/GardenersBagManager.h"
#include "meta/perks/TurboSawManager.h"
#include "units/components/UnitLevelComponent.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <limits>
#include <thread>

using namespace Engine;
using Game::Bots::Outcome;
using QorCommon::FailType;

namespace {

constexpr char Help[] = R"(Plays levels, and tells how each went.
  level-bot [--from 1] [--to 8] [--seeds 5]
  --minutes N        one long game instead, from level --from on; tells what it takes and what goes wrong
  --clumsy 2         plays like somebody who is half as quick and half as precise
  --streak 5         plays like somebody who has just won five levels in a row, or with -2 lost two: with all
                     that this brings
  --report FILE      plays the whole sequence, carefully, clumsily and very clumsily, and writes a table of it
  --variant NAME     plays each level turned or mirrored, as level-sequence names it: MirrorByZ, RotateByY_90
  --touches FOLDER   keeps each run there as LEVEL-SEED.touches, for vorta --level LEVEL --seed SEED --touch FILE;
                     its profile has to begin with content/samples/taught_player.json as its values.json
)";

struct Settings {
    int from = 1, to = 8, seeds = 5, minutes = 0, streak = 0;
    float clumsiness = 1;
    std::string touches, variant, report;

    // Switches come in pairs with their values, so argc has to be odd; a last switch without a
    // value makes it even and is refused. Text that is no number becomes 0, which from and seeds
    // don't accept. The range is checked after all are read: "--from 9" alone fails because to is
    // still 8, but with --minutes over 0 the end doesn't matter. An unknown variant ends up in the
    // last branch, like an unknown switch.
    bool Read(int argc, char** argv) {
        for (int i = 1; i + 1 < argc; i += 2) {
            const std::string name = argv[i], value = argv[i + 1];
            if (name == "--from")
                from = std::atoi(value.c_str());
            else if (name == "--to")
                to = std::atoi(value.c_str());
            else if (name == "--seeds")
                seeds = std::atoi(value.c_str());
            else if (name == "--minutes")
                minutes = std::atoi(value.c_str());
            else if (name == "--clumsy")
                clumsiness = std::strtof(value.c_str(), nullptr);
            else if (name == "--streak")
                streak = std::atoi(value.c_str());
            else if (name == "--touches")
                touches = value;
            else if (name == "--report")
                report = value;
            else if (name == "--variant" && Game::FindVariant(value))
                variant = value;
            else
                return false;
        }
        return argc % 2 == 1 && from >= 1 && (to >= from || minutes > 0) && seeds >= 1;
    }
};

/// The game with a bot that plays it, in a profile of its own.
class BotGame final {
public:
    BotGame(int level, int seed, int seconds, const std::string& touchFile, const Settings& settings)
        : seed(seed), touchFile(touchFile), clumsiness(settings.clumsiness),
          program(MakeOptions(level, settings.variant, seed, seconds)) {
        // The long game starts from an empty set of saved values, so neither the taught player nor
        // --streak has an effect on it.
        if (settings.minutes > 0) return;
        // Single levels would look easier with the boosters that lessons give.
        const Json values = ReadContentJson("values", "samples/taught_player");
        // Written in the constructor, before Run calls StartGame, so that the game finds these
        // values when it starts.
        for (const auto& [key, isGiven] : values.items()) program.savedValues.SetInt(key, isGiven);
        SaveStreak(settings.streak);
    }
    // The path is read from the program, which still exists while this body runs.
    ~BotGame() { std::filesystem::remove_all(program.options.profile); }

    Program& GetProgram() { return program; }
    Game::ILevelManager& Levels() { return *levels; }

    // The order matters: the level manager can be resolved once StartGame has run, the bot needs
    // that manager, and start may use Levels(), which follows a null pointer before this point.
    // The bot then plays once after each frame.
    void Run(const std::function<void()>& start) {
        program.Run([&](Program&) {
            StartGame(program);
            levels = Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
            bot.emplace(program.world, *levels, seed, touchFile, clumsiness);
            playing = program.OnFrameEnded.Subscribe([&](float) { bot->Play(); });
            start();
        });
    }

private:
    // One number holds both kinds of streak: 5 saves 5 wins and no losses, -2 saves no wins and 2
    // losses. The gardener's bag and the turbo saw get the same count of wins, so that the three
    // records agree with each other.
    void SaveStreak(int streak) {
        const auto save = [&](const char* key, const Json& record) {
            program.savedValues.SetString(key, record.dump());
        };
        const int wins = std::max(streak, 0);
        save(Game::StreakSavings::SAVE_KEY, {{"streak", wins}, {"loseStreak", std::max(-streak, 0)}});
        save(Game::GardenersBagManager::SAVE_KEY, {{"level", wins}});
        save(Game::TurboSawManager::SAVE_KEY, {{"winsCount", wins}, {"lastWinStreakWithTurboSaw", wins}});
    }
    static Options MakeOptions(int level, const std::string& variant, int seed, int seconds) {
        Options options;
        options.isOffscreen = true;
        // The process id keeps runs that go on at the same time out of each other's profile.
        options.profile = std::filesystem::temp_directory_path() / ("level-bot-" + std::to_string(getpid()));
        options.seed = seed;
        options.level = level;
        options.variant = variant;
        // An upper limit in seconds, for a game that doesn't come to its end otherwise.
        options.quitAfter = seconds;
        return options;
    }

    const int seed;
    const std::string touchFile;
    const float clumsiness;
    // Members go in reverse order: the subscription first, then the bot, then the program whose
    // world the bot was given. Keep the program above both.
    Program program;
    Game::ILevelManager* levels = nullptr;
    std::optional<Game::Bots::Bot> bot;
    Subscription playing;
};

// Plays one level in a game of its own and collects the outcome through events. If neither a win
// nor a failure comes within the 600 seconds, the outcome keeps the values it was made with, apart
// from the times of pieces.
Outcome Play(int level, int seed, const std::string& touchFile, const Settings& settings) {
    BotGame game(level, seed, 600, touchFile, settings);
    Outcome outcome;
    // Takes the figures at the moment of the win or failure, because the game runs on after it and
    // the current level may be another one later.
    const auto end = [&](FailType failType) {
        const Game::LevelManager& rules = *game.Levels().GetLevelManager();
        const Game::Level& played = *game.Levels().CurrentLevel();
        const auto* saw = played.GetPlayerUnit()->GetUnitComponent<Core::Units::UnitLevelComponent>();
        outcome.isWon = failType == FailType::None;
        outcome.failType = failType;
        outcome.leftTime = rules.CalculateLeftTime();
        outcome.fullTime = played.levelConfig.timerToComplete;
        outcome.stars = outcome.isWon ? rules.CalculateCurrentStarsCount() : 0;
        outcome.sawLevel = saw->Level();
        outcome.difficulty = played.Difficulty();
    };
    float lastPiece = 0;
    // Measures the gaps between steps towards the goals, in seconds since the level began. With a
    // timer of 60 and 56 left, now is 4. Steps at 4, 10 and 13 give a firstPiece of 4 and a
    // longestWait of 6. The time before the first step counts as a wait; the time after the last
    // one doesn't. A lastPiece of 0 stands for "none yet".
    const auto takePiece = [&](auto&&...) {
        const Game::LevelManager& rules = *game.Levels().GetLevelManager();
        const float now =
            game.Levels().CurrentLevel()->levelConfig.timerToComplete - rules.CalculateLeftTime();
        if (lastPiece == 0) outcome.firstPiece = now;
        outcome.longestWait = std::max(outcome.longestWait, now - lastPiece);
        lastPiece = now;
    };
    // The touches lead through the end, up to the next level or the menu.
    const auto quit = [&](auto...) { game.GetProgram().Quit(); };
    game.Run([&] {
        game.Levels().OnLevelStarted.Subscribe(quit).Detach();
        Game::Extensions::GameExtensions::Resolve<Game::ISceneLoader>()
            ->OnUnloadScene.Subscribe(quit)
            .Detach();
        // Uses the current level at once, so StartGame has to have brought it up by now. A level
        // without such a controller leaves firstPiece and longestWait untouched.
        if (auto* goals = game.Levels().CurrentLevel()->GetLevelController<Game::ILevelGoalsController>())
            goals->OnGoalProgressChanged.Subscribe(takePiece).Detach();
        game.Levels().OnWin.Subscribe([&] { end(FailType::None); }).Detach();
        game.Levels().OnFailWithRevive.Subscribe(end).Detach();
    });
    return outcome;
}

double MegabytesInUse() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

/// False when something went wrong meanwhile, or when more and more memory is taken.
bool PlayOn(const Settings& settings) {
    constexpr int Interval = 600; // seconds
    // One level scene all along: the way never leads through the menu.
    NuviKitAppConfig::NuviKitDefaultConfig::Config().open_menu_level_number = std::numeric_limits<int>::max();
    BotGame game(settings.from, 1, settings.minutes * 60, "", settings);
    int won = 0, lost = 0, errors = 0;
    double early = 0;
    // The handle has to stay in scope as long as errors are to be counted.
    const auto log = Log::OnWritten().Subscribe(
        [&](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });
    Subscription telling;
    game.Run([&] {
        game.Levels().OnWin.Subscribe([&] { ++won; }).Detach();
        game.Levels().OnFailWithRevive.Subscribe([&](FailType) { ++lost; }).Detach();
        // The lambda carries next from frame to frame, hence mutable. It prints at 600, 1200, 1800
        // seconds and so on, on the first frame that reaches each mark.
        telling = game.GetProgram().OnFrameEnded.Subscribe([&, next = Interval](float) mutable {
            if (game.GetProgram().world.clock.UnscaledTime() < next) return;
            if (next == 2 * Interval) early = MegabytesInUse(); // by then most things were seen
            std::printf("%3d minutes: level %d, %d won, %d lost, %d errors, %.1f MB\n", next / 60,
                        game.Levels().CurrentLevelNumber(), won, lost, errors, MegabytesInUse());
            std::fflush(stdout);
            next += Interval;
        });
    });
    // Memory may grow by a tenth from the mark at 20 minutes: 200 MB then allows 220 MB at the
    // end. A game that ends before that mark has no early value and is judged by its errors alone.
    return errors == 0 && (early == 0 || MegabytesInUse() <= 1.1 * early);
}

/// Each run in a process of its own, several at a time.
std::vector<Outcome> PlayAll(int level, const Settings& settings) {
    // Filled with default outcomes from the start, so a run that breaks off still has its place
    // and the list has one entry for each seed.
    std::vector<Outcome> outcomes(settings.seeds);
    // Half the hardware threads, and at least one since the count may be given as 0. With 8
    // threads and 5 seeds, the first round plays seeds 1 to 4 and the second plays seed 5.
    const int together = std::max(1, int(std::thread::hardware_concurrency()) / 2);
    for (int first = 1; first <= settings.seeds; first += together) {
        std::vector<int> pipes;
        for (int seed = first; seed < first + together && seed <= settings.seeds; ++seed) {
            int ends[2];
            if (pipe(ends) != 0) return outcomes;
            if (fork() == 0) {
                const std::string name = std::to_string(level) + "-" + std::to_string(seed) + ".touches";
                const Outcome outcome = Play(
                    level, seed, settings.touches.empty() ? "" : settings.touches + "/" + name, settings);
                // The outcome travels as raw bytes, so it has to stay a plain type without
                // strings, vectors or pointers: those would mean nothing in the parent.
                const bool isTold = write(ends[1], &outcome, sizeof(outcome)) == sizeof(outcome);
                // Leaves without flushing the output buffers copied from the parent, which would
                // print their text twice. Play has returned by then, so the profile is already
                // removed.
                _exit(isTold ? 0 : 1);
            }
            // The parent gives up its writing end before the next fork. Otherwise a read from a
            // child that died would wait forever instead of meeting the end of the pipe.
            close(ends[1]);
            pipes.push_back(ends[0]);
        }
        for (std::size_t i = 0; i < pipes.size(); ++i) {
            // Pipes are in the order of the seeds: in a round that begins with first = 5, pipe 0
            // fills outcomes[4], which belongs to seed 5. Each read waits until that child has
            // written or ended.
            if (read(pipes[i], &outcomes[first - 1 + i], sizeof(Outcome)) != sizeof(Outcome))
                std::fprintf(stderr, "level %d, seed %d: the game broke off\n", level, first + int(i));
            close(pipes[i]);
        }
        // Collects the ended children before the next round, so none are left behind as zombies.
        while (wait(nullptr) > 0) {}
    }
    return outcomes;
}

// Needs at least one outcome, for front(); Settings::Read sees to that by refusing fewer than one
// seed. A run that wasn't won and didn't end by a bomb is shown as "late", whatever its failure
// type.
void Tell(int level, const std::vector<Outcome>& outcomes) {
    int won = 0;
    std::string runs;
    for (const Outcome& outcome : outcomes) {
        won += outcome.isWon;
        char text[64];
        std::snprintf(text, sizeof(text), "  %s %2.0f%% stars %d saw %d wait %.0f s",
                      outcome.isWon                        ? "won "
                      : outcome.failType == FailType::Bomb ? "bomb"
                                                           : "late",
                      100 * outcome.LeftShare(), outcome.stars, outcome.sawLevel, outcome.longestWait);
        runs += text;
    }
    std::printf("level %d (%.0f s): %d of %d won %s\n", level, outcomes.front().fullTime, won,
                int(outcomes.size()), runs.c_str());
    std::fflush(stdout);
}

/// False when the file can't be written.
bool WriteReport(Settings settings) {
    // Changes the copy of the settings that WriteReport was given, so the caller's stay as they
    // were.
    const auto playAll = [&](int level, float clumsiness) {
        settings.clumsiness = clumsiness;
        return PlayAll(level, settings);
    };
    const VortaConfigs::AllLevelsConfig levels;
    std::vector<Game::RewardCoinsByDifficulty> coins;
    // The report covers the whole general sequence, whatever --from and --to say; --seeds still
    // counts. A sequence of 40 levels with 5 seeds takes 40 x 3 x 5 = 600 runs.
    const auto sequence = levels.CreateGeneratorConfig(
        NuviKitAppConfig::NuviKitDefaultConfig::Config().levels_general_sequence, coins);
    std::vector<Game::Bots::LevelDifficulty> difficulties;
    for (const Game::GeneratorLevelData& entry : sequence.levelSequence) {
        // Levels are numbered by their place in the sequence, from 1.
        const int level = int(difficulties.size()) + 1;
        difficulties.push_back(
            {level, entry.levelKey.key, playAll(level, 1), playAll(level, 2), playAll(level, 3)});
    }
    // Written once, after the last level: a report that is stopped midway leaves no table.
    const std::error_code error = WriteFile(settings.report, Game::Bots::DescribeDifficulty(difficulties));
    if (error)
        std::fprintf(stderr, "%s can't be written: %s\n", settings.report.c_str(), error.message().c_str());
    return !error;
}

} // namespace

// One mode is chosen: --minutes goes before --report, and that before the range of levels. In the
// range mode the exit code is 0 even if levels were lost.
int main(int argc, char** argv) {
    Settings settings;
    if (!settings.Read(argc, argv)) {
        std::fputs(Help, stderr);
        return 2;
    }
    Log::ShowFrom(LogLevel::Warning);
    // Made before any child is forked, as the runs put their files into it.
    if (!settings.touches.empty()) std::filesystem::create_directories(settings.touches);
    if (settings.minutes > 0) return PlayOn(settings) ? 0 : 1;
    if (!settings.report.empty()) return WriteReport(settings) ? 0 : 1;
    for (int level = settings.from; level <= settings.to; ++level) Tell(level, PlayAll(level, settings));
    return 0;
}
