#include "app/config/AllLevelsConfig.h"
#include "app/config/GeneralLevelConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/level/LevelManagerBehaviour.h"
#include "app/level/LevelTimerController.h"
#include "app/shell/GlobalRemoteData.h"
#include "app/shell/IGameWindow.h"
#include "engine/ui/UiInput.h"
#include "foundation/conditions/AlwaysPassedCondition.h"
#include "foundation/device/TouchManager.h"
#include "tests/ContentFolder.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "tests/app/FakeLevelScene.h"
#include "tests/app/LevelGame.h"
#include "tests/level-content/TestView.h"

COMPONENT(::TestView)

namespace Game {

using Extensions::GameExtensions, Extensions::ServiceContainer;
using testing::ElementsAre;

class JoystickWindow final : public BaseWindow, public IGameWindow {
public:
    struct Joystick final : IFloatingJoystick {
        void Release() override { OnJoystickFinish.Raise(); }
    } joystick;
    bool ShouldStopLevel() const override { return false; }
    IFloatingJoystick& FloatingJoystick() override { return joystick; }
    BOOST_DESCRIBE_CLASS(JoystickWindow, (BaseWindow), (), (), ())
};
class PauseWindow final : public BaseWindow {
public:
    bool ShouldStopLevel() const override { return true; }
    BOOST_DESCRIBE_CLASS(PauseWindow, (BaseWindow), (), (), ())
};

} // namespace Game

COMPONENT(Game::JoystickWindow)
COMPONENT(Game::PauseWindow)

namespace Game {
namespace {

template <class T> TemplateAsset WindowTemplate(const char* name) {
    auto root = std::make_unique<SceneObject>(name);
    root->Add<RectTransform>();
    root->Add<Canvas>();
    root->Add<T>();
    return TemplateAsset(std::make_shared<Template>(std::move(root)), name);
}

/// Makes units without views, and notes what it is told.
struct FakeLevelView final : ILevelView, IUnitFactory {
    std::vector<std::string>& events;
    std::vector<std::unique_ptr<Unit>> owned;
    std::vector<Unit*> units;
    explicit FakeLevelView(std::vector<std::string>& events) : events(events) {}

    IUnitFactory& GetUnitFactory() override { return *this; }
    void Initialize(Level&) override {}
    void Win() override { events.push_back("view won"); }
    void Lose() override { events.push_back("view lost"); }
    void Revive() override { events.push_back("view revived"); }
    void Dispose() override { events.push_back("view gone"); }

    Unit& CreateUnit(const UnitConfig& config, Vec3 position) override {
        Unit& unit = *owned.emplace_back(std::make_unique<Unit>(config));
        unit.transform.SetPosition(position);
        OnUnitCreated.Raise(unit);
        units.push_back(&unit);
        return unit;
    }
    void DestroyUnit(Unit& unit) override {
        if (!unit.MarkDestroyed()) return;
        OnUnitPreDestroyed.Raise(unit);
        std::erase(units, &unit);
    }
    void DespawnUnit(IUnitGameObject*) override {}
    const std::vector<Unit*>& GetUnitsCashed() const override { return units; }
};

struct LevelSceneTest : testing::Test {
    NuviKitGameConfig& config = NuviKitAppConfig::NuviKitDefaultConfig::Config(); // of the real content
    const int menuLevelNumber = std::exchange(config.open_menu_level_number, 1000); // levels only
    ContentFolder content{"tests/app/content"};
    SavedValues store;
    TextService api;
    World world;
    std::vector<std::string> events;

    const VortaConfigs::AllLevelsConfig levels;
    VortaConfigs::GeneralLevelConfig general;
    FakeSceneLoader scenes;
    ServiceContainer container;
    Token installed = GameExtensions::Install(container);
    Savings::PlayerCurrencySavings savings;
    std::optional<Core::Items::PlayerCurrencyStorage> wallet;
    std::optional<GameManager> game;
    StreakSavings streakSavings;
    std::optional<StreakManager> streaks;
    NoBoosters boosters;
    std::optional<WindowManager> windows;
    LevelUiManager::Openers openers;
    LevelUiManager* ui = nullptr;
    LevelManagerBehaviour* levelManager = nullptr;
    std::vector<Subscription> subscriptions;

    LevelSceneTest() {
        CustomPlayerPrefs::SetStore(&store);
        ApiService::Initialize(&api);
        singletonWorld = &world;
        world.Create("TouchManager").Add<TouchManager>();
        general.playerConfig = "units/player";
        general.playerView = general.newPlayerView = TemplateAsset("views/tree");
        General::GlobalRemoteData::CoinsReward[LevelSequenceType::General] = {{DifficultyType::Easy, 10}};
        General::GlobalRemoteData::IsSaveBombsEnabled = true;
        scenes.current = SceneType::None;

        GeneratorConfig sequence;
        sequence.levelSequence = {{LevelKey{"Trees1"}, DifficultyType::Easy, 30, true, {}}};
        sequence.randomLevelsDifficulties = {DifficultyType::Easy};
        wallet.emplace(savings);
        game.emplace(scenes, std::make_unique<AlwaysPassedCondition>(),
                     std::map{std::pair(LevelSequenceType::General, sequence)});
        streaks.emplace(*game, streakSavings, nullptr);
        windows.emplace(world, WindowManagerConfig{{WindowTemplate<JoystickWindow>("GameWindow"),
                                                    WindowTemplate<PauseWindow>("PauseWindow")}});
        openers.game = [this](auto restart, auto) {
            onRestart = restart;
            struct GameWindowController final : View::WindowController<JoystickWindow> {
                using WindowController::WindowController;
            };
            return std::make_unique<GameWindowController>(*windows);
        };
    }
    ~LevelSceneTest() override {
        if (levelManager) levelManager->GetObject().Destroy();
        world.EndFrame();
        config.open_menu_level_number = menuLevelNumber;
        General::GlobalRemoteData::Clear();
        singletonWorld = nullptr;
        ApiService::Initialize(nullptr);
        CustomPlayerPrefs::SetStore(nullptr);
    }

    void Start() {
        SceneObject& scene = world.Create("LevelManager");
        ui = &scene.Add<LevelUiManager>(openers);
        levelManager = &scene.Add<LevelManagerBehaviour>(LevelManagerBehaviour::Services{
            *game,
            levels,
            *streaks,
            general,
            *wallet,
            boosters,
            *windows,
            *ui,
            [](bool) { return std::make_unique<LevelPerks>(); },
            [this](const LevelViewSettings&) { return std::make_unique<FakeLevelView>(events); },
            {}});
        container.Bind<ILevelManager>(*levelManager);
        const auto note = [this](auto& event, std::string text) {
            subscriptions.push_back(event.Subscribe([=, this](auto...) { events.push_back(text); }));
        };
        note(levelManager->OnLevelCreated, "created");
        note(levelManager->OnLevelStarted, "started");
        note(levelManager->OnWin, "win");
        note(levelManager->OnPostWin, "post win");
        note(levelManager->OnFailWithRevive, "may revive");
        note(levelManager->OnFailed, "failed");
        note(levelManager->OnAfterFailed, "after failed");
        note(levelManager->OnRevive, "revive");
        game->TryPlayCurrentLevel(LevelSequenceType::General, {});
        scenes.finish();
    }
    void Run(float seconds) { RunWorld(world, seconds); }
    std::vector<std::string> Events() { return std::exchange(events, {}); }

    Level& CurrentLevel() { return *levelManager->CurrentLevel(); }
    void CutAll() {
        const auto trees = CurrentLevel().unitsGroups.front()->LeftUnits();
        for (Unit* tree : trees) tree->GetUnitComponent<CuttableUnitComponent>()->Cut(nullptr);
    }
    void Explode() {
        Unit* bomb = CurrentLevel().unitsGroups[1]->LeftUnits().front();
        CurrentLevel().GetPlayerUnit()->GetUnitComponent<HealthComponent>()->SetHealthZero(bomb);
    }
    int CountObjects() {
        int count = 0;
        const auto add = [&](const auto& self, SceneObject& object) -> void {
            ++count;
            for (int i = 0; i < object.GetChildCount(); ++i) self(self, object.GetChild(i));
        };
        for (const auto& root : world.GetRoots()) add(add, *root);
        return count;
    }

    std::function<void()> onRestart;
};

TEST_F(LevelSceneTest, AWinLeadsToTheNextLevel) {
    Start();
    EXPECT_THAT(Events(), ElementsAre("created", "started"));
    CutAll();
    EXPECT_THAT(Events(), ElementsAre("win", "post win", "view won"));
    EXPECT_EQ(game->GetLevelNumber(LevelSequenceType::General), 2);
    EXPECT_EQ(wallet->GetAmount("coins"), 10);
    EXPECT_TRUE(world.uiInput.blocks.IsBlocked());
    Run(1.9f);
    EXPECT_EQ(levelManager->CurrentLevelNumber(), 1) << "first the win is seen";
    Run(0.2f);
    EXPECT_EQ(levelManager->CurrentLevelNumber(), 2);
    EXPECT_FALSE(world.uiInput.blocks.IsBlocked());
    EXPECT_THAT(Events(), ElementsAre("view gone", "created", "started"));
}

TEST_F(LevelSceneTest, ALossCanBeRevivedOrDeclined) {
    std::function<void()> decline;
    std::function<void(bool)> revive;
    struct Window final : View::IWindowController {
        void Hide(bool) override { OnHidden.Raise(*this); }
        void Dispose() override {}
    };
    openers.revive = [&](const LevelLoss& loss, auto onDecline, auto onRevive) {
        events.push_back("offer");
        decline = onDecline;
        revive = onRevive;
        return std::make_unique<Window>();
    };
    Start();
    Events();
    Explode();
    Run(2.1f);
    revive(true);
    EXPECT_THAT(Events(), ElementsAre("may revive", "view lost", "offer", "view revived", "revive"));
    EXPECT_FALSE(CurrentLevel().IsStopped());
    EXPECT_TRUE(CurrentLevel().unitsGroups[1]->LeftUnits().empty()) << "that bomb is gone";

    CurrentLevel().GetPlayerUnit()->GetUnitComponent<HealthComponent>()->SetHealthZero(nullptr);
    Run(2.1f);
    decline();
    EXPECT_THAT(Events(), ElementsAre("may revive", "view lost", "offer", "failed", "after failed",
                                      "view gone", "created", "started"));
    EXPECT_EQ(levelManager->CurrentLevelNumber(), 1);
    EXPECT_TRUE(CurrentLevel().unitsGroups[1]->LeftUnits().empty()) << "it stays away";
    EXPECT_EQ(streaks->CurrentLoseStreak(), 1);
}

TEST_F(LevelSceneTest, ARestartFromTheGameWindowCountsAsALoss) {
    Start();
    Events();
    const auto restart = onRestart; // the next window brings another one
    restart();
    EXPECT_THAT(Events(), ElementsAre("failed", "after failed", "view gone", "created", "started"));
    levelManager->RecreateLevel();
    EXPECT_THAT(Events(), ElementsAre("view gone", "created"));
}

TEST_F(LevelSceneTest, TheJoystickSteersUntilTheLevelRests) {
    Start();
    auto& joystick = world.FindFirst<JoystickWindow>()->joystick;
    const auto& move = *CurrentLevel().GetPlayerUnit()->GetUnitComponent<MoveComponent>();
    joystick.OnJoystick.Raise({0.6f, 0.8f}, 0.5f);
    Run(0.04f);
    EXPECT_EQ(move.MoveDirection(), Vec3(0.6f, 0, 0.8f));
    EXPECT_EQ(move.Strength(), 0.5f);

    PauseWindow* first = windows->Show<PauseWindow>();
    PauseWindow* second = windows->Show<PauseWindow>();
    EXPECT_TRUE(CurrentLevel().IsStopped());
    first->Hide();
    EXPECT_TRUE(CurrentLevel().IsStopped());
    second->Hide();
    EXPECT_FALSE(CurrentLevel().IsStopped());
    Run(0.04f);
    EXPECT_FALSE(move.IsMoving()) << "the pause let go of the joystick";
}

TEST_F(LevelSceneTest, AWindowThatGoesWithoutAWordStopsNothingAnyMore) {
    Start();
    PauseWindow* window = windows->Show<PauseWindow>();
    EXPECT_TRUE(CurrentLevel().IsStopped());
    window->GetObject().Destroy();
    EXPECT_FALSE(CurrentLevel().IsStopped());
    const auto hiding = windows->OnWindowShown.Subscribe([](BaseWindow& shown) { shown.Hide(); });
    windows->Show<PauseWindow>();
    Run(0.04f);
    EXPECT_FALSE(CurrentLevel().IsStopped()) << "it was hidden while it opened";
}

TEST_F(LevelSceneTest, TwentyLevelsLeaveNothingBehind) {
    Start();
    const auto count = [&] {
        return std::vector{CountObjects(), world.tweens.Count(), windows->OnWindowShown.Count(),
                           levelManager->OnWin.Count(), int(world.uiInput.blocks.IsBlocked())};
    };
    Run(0.1f);
    const auto atFirst = count();
    for (int level = 0; level < 20; ++level) {
        if (level % 3 == 0) Explode();
        CutAll();
        Run(2.1f);
    }
    EXPECT_EQ(count(), atFirst);
    levelManager->GetObject().Destroy();
    levelManager = nullptr;
    Run(0.02f);
    EXPECT_EQ(windows->OnWindowShown.Count(), 0);
    EXPECT_EQ(CountObjects(), 1) << "the touch manager";
}

} // namespace
} // namespace Game
