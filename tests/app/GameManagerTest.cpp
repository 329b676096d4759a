/*
 * Plays through the game's flow between levels and menu with a fake level and a fake scene loader.
 * A test asks the manager for a step, calls scenes.finish to let the scene arrive, and completes
 * levels by hand; callbacks and events leave words in one list, so their order can be compared.
 * The level number lives in the saved values, so a second Start continues from it.
 */
#include "app/flow/GameManager.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "foundation/conditions/InvokedCondition.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/app/FakeLevelScene.h"

#include <gmock/gmock.h>

using namespace Game;
using Extensions::GameExtensions, Extensions::ServiceContainer;
using LevelSequenceType::General;
using NuviKitAppConfig::NuviKitDefaultConfig;

namespace {

// Levels 1 to 3 are A to C; from 4 on the manager has to choose a variant, and with MirrorByX as
// the one allowed type the choice is predictable.
GeneratorConfig ThreeLevels() {
    GeneratorConfig config;
    for (const char* key : {"A", "B", "C"})
        config.levelSequence.push_back({LevelKey{key},
                                        DifficultyType::Easy,
                                        60,
                                        false,
                                        {.availableRandomTypes = {RandomLevelType::MirrorByX}}});
    config.randomLevelsDifficulties = {DifficultyType::Easy};
    return config;
}

class GameManagerTest : public testing::Test {
protected:
    SavedValues store;
    // Copied before the constructor's body changes the shared configuration.
    const NuviKitGameConfig shipped = NuviKitDefaultConfig::Config();
    FakeLevelManager level;
    FakeSceneLoader scenes;
    ServiceContainer container;
    Token installed = GameExtensions::Install(container);
    // Belongs to the game, so it is valid only until the next Start, which renews it.
    InvokedCondition* hasLives = nullptr;
    std::unique_ptr<GameManager> game;
    std::vector<std::string> events;

    GameManagerTest() {
        CustomPlayerPrefs::SetStore(&store);
        // With 5 as the limit, wins of levels 1 to 3 lead straight on and the win of level 4 leads
        // to the menu.
        NuviKitDefaultConfig::Config().open_menu_level_number = 5;
        // The manager isn't given the level in its constructor; it reaches it through the
        // container.
        container.Bind<ILevelManager>(level);
        Start();
    }
    ~GameManagerTest() override {
        NuviKitDefaultConfig::Config() = shipped;
        CustomPlayerPrefs::SetStore(nullptr);
    }

    // Makes a new manager over the same saved values, as a new start of the game would.
    void Start() {
        auto condition = std::make_unique<InvokedCondition>();
        // The pointer is kept before the ownership moves into the manager.
        hasLives = condition.get();
        hasLives->SetPassed(true);
        game = std::make_unique<GameManager>(scenes, std::move(condition),
                                             std::map{std::pair(General, ThreeLevels())});
    }
    std::function<void()> Note(std::string event) {
        return [=, this] { events.push_back(event); };
    }
};

TEST_F(GameManagerTest, GoesFromLevelToLevelUntilTheMenuOpens) {
    game->SetLevelNumber(General, 3);
    game->TryGoToMenuOrCreateLevelAdditive(false, {}, Note("shown"));
    EXPECT_EQ(level.levelNumber, 0) << "the scene is still loading";
    scenes.finish();
    EXPECT_EQ(level.entry.levelKey.key, "C");
    EXPECT_FALSE(level.variant.isRandomLevel);

    level.CompleteLevel();
    EXPECT_EQ(game->GetLevelNumber(General), 4);
    // Number 4 is below 5, so the old level is destroyed and the next starts without a new scene
    // request.
    game->TryGoToMenuOrCreateLevel(true, {}, nullptr, {});
    EXPECT_EQ(level.levelNumber, 4);
    EXPECT_EQ(level.variant.randomLevelType, RandomLevelType::MirrorByX);
    EXPECT_EQ(level.destroyed, 1);
    EXPECT_EQ(scenes.requests, (std::vector{SceneType::Level})) << "in the same scene";

    level.CompleteLevel();
    const MainMenuLoadData data{{{Core::Currency::CurrencyKey::Coins, 15}}};
    const auto loading = game->OnMainMenuLoading.Subscribe([&](const MainMenuLoadData* given) {
        // Compared by address: the manager must pass on the very object it was given.
        EXPECT_EQ(given, &data);
        events.push_back("menu");
    });
    game->TryGoToMenuOrCreateLevel(true, {}, &data, {});
    EXPECT_EQ(scenes.requests, (std::vector{SceneType::Level, SceneType::MainMenu}));
    // The loader hasn't finished the menu yet, so "menu" proves that listeners hear of it when the
    // loading begins.
    EXPECT_EQ(events, (std::vector<std::string>{"shown", "menu"}));
    EXPECT_EQ(game->CurrentLevelSequenceType(), LevelSequenceType::None);

    Start();
    EXPECT_EQ(game->GetLevelNumber(General), 5);
}

/// Level 4 lies behind the authored ones, where the choice of levels is saved, too.
TEST_F(GameManagerTest, WritesAWinAsAWhole) {
    // The process number keeps test runs at the same time out of each other's folder.
    const auto folder = std::filesystem::temp_directory_path() / ("vorta-win-" + std::to_string(getpid()));
    {
        SavedValues file(folder);
        CustomPlayerPrefs::SetStore(&file);
        // Needed after the store is changed, so that the manager works with the values in the
        // folder from its start.
        Start();
        game->SetLevelNumber(General, 4);
        game->TryPlayCurrentLevel(General, {}, {});
        scenes.finish();
        // Writes what has gathered so far, so that the next writing holds only what the win
        // changes.
        file.EndFrame(0);
        const auto win = level.OnWin.Subscribe([] { CustomPlayerPrefs::SetInt("coins", 10); });
        const auto end = game->OnWin.Subscribe([&](LevelSequenceType) {
            // A second SavedValues on the folder sees what is on the disk, not what is waiting in
            // memory.
            EXPECT_FALSE(SavedValues(folder).HasKey("coins")) << "the frame isn't over";
        });
        level.CompleteLevel();
        file.EndFrame(0);
        // One EndFrame must have written both: the coins set by a listener and the number that
        // went from 4 to 5.
        const SavedValues written(folder);
        EXPECT_EQ(written.GetInt("coins"), 10);
        EXPECT_THAT(written.GetString("sequence_saving_general"), testing::HasSubstr("Number\":5"));
        // Has to happen before the block ends, because the global store would otherwise point to
        // the destroyed file.
        CustomPlayerPrefs::SetStore(&store);
    }
    std::filesystem::remove_all(folder);
}

TEST_F(GameManagerTest, TellsWhatAWinChanges) {
    const auto number = game->OnLevelNumberChanged.Subscribe(
        [&](LevelSequenceType, int n) { events.push_back("number " + std::to_string(n)); });
    const auto win = game->OnWin.Subscribe([&](LevelSequenceType) { events.push_back("win"); });
    const auto entered = game->AddLevelEnteredListener([&](ILevelManager&) { events.push_back("entered"); });
    const auto exited = game->AddLevelExitedListener([&](ILevelManager&) { events.push_back("exited"); });
    game->TryPlayCurrentLevel(General, {}, Note("playing"));
    scenes.finish();
    // The scene is there already, so this listener is called during the subscription, which puts
    // "late" before the win.
    const auto late = game->AddLevelEnteredListener([&](ILevelManager&) { events.push_back("late"); });
    level.CompleteLevel();
    game->GoToMenu();
    scenes.finish();
    // The menu is there already: the callback stays silent, and so does a listener for entered
    // levels, as no level is open.
    game->GoToMenu(Note("never"));
    const auto inMenu = game->AddLevelEnteredListener([&](ILevelManager&) { events.push_back("never"); });
    EXPECT_EQ(events, (std::vector<std::string>{"entered", "playing", "late", "number 2", "win", "exited"}));
}

TEST_F(GameManagerTest, LeadsToTheMenuOnceWithoutLives) {
    // Set by hand, so that the manager believes itself in the level scene without playing a level.
    scenes.current = SceneType::Level;
    hasLives->SetPassed(false);
    game->TryGoToMenuOrCreateLevel(true, {}, nullptr, Note("menu is there"));
    EXPECT_EQ(scenes.requests, (std::vector{SceneType::MainMenu}));
    // The callback waits for the scene and doesn't run at the request.
    EXPECT_TRUE(events.empty());
    scenes.finish();
    EXPECT_EQ(events.size(), 1u);

    // A refused start still calls back, and at once, but asks for no scene and starts no level.
    game->TryPlayCurrentLevel(General, {}, Note("refused"));
    EXPECT_EQ(events.back(), "refused");
    EXPECT_EQ(scenes.requests.size(), 1u);
    EXPECT_EQ(level.levelNumber, 0);
}

TEST_F(GameManagerTest, TellsWhenTheMenuOpensAndClosesAgain) {
    IReadOnlyCondition& canGoToMenu = game->CanGoToMenuCondition();
    const auto passed = canGoToMenu.OnPassed.Subscribe([&](ICondition&) { events.push_back("open"); });
    const auto failed = canGoToMenu.OnUnPassed.Subscribe([&](ICondition&) { events.push_back("closed"); });
    // From 4 to 5 the condition passes, 6 changes nothing and 1 closes it, so four numbers give
    // two events.
    for (int number : {4, 5, 6, 1}) game->SetLevelNumber(General, number);
    EXPECT_EQ(events, (std::vector<std::string>{"open", "closed"}));
}

} // namespace
