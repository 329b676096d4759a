/*
 * Runs the level flow in a test world, with fakes for the views, the scene loader, the stored
 * values and the report service. The constructor installs the global services and prepares the
 * game, the wallet and the windows; Start then creates the scene's components, subscribes to the
 * level manager and plays the first level. From there a test cuts units, explodes a bomb or lets
 * time run, and reads what happened. The fake view and the subscriptions write to one shared list,
 * so the order between view calls and level events can be checked too. The destructor takes the
 * global state back, so the next test begins afresh.
 */
#pragma once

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
#include "tests/app/FakeLevelScene.h"
#include "tests/app/LevelGame.h"
#include "tests/app/ReportsService.h"
#include "tests/level-content/TestView.h"

namespace Game {

using Extensions::GameExtensions, Extensions::ServiceContainer;

class JoystickWindow final : public BaseWindow, public IGameWindow {
public:
    struct Joystick final : IFloatingJoystick {
        // Letting go is passed on as the joystick's finish event, so listeners need no second path
        // for a release that the game itself asks for.
        void Release() override { OnJoystickFinish.Raise(); }
    } joystick;
    // The game window stays open during play, so it must not hold the level; PauseWindow answers
    // true and does.
    bool ShouldStopLevel() const override { return false; }
    IFloatingJoystick& FloatingJoystick() override { return joystick; }
    BOOST_DESCRIBE_CLASS(JoystickWindow, (BaseWindow), (), (), ())
};
class PauseWindow final : public BaseWindow {
public:
    bool ShouldStopLevel() const override { return true; }
    BOOST_DESCRIBE_CLASS(PauseWindow, (BaseWindow), (), (), ())
};

// Builds the window in memory, so no asset file is needed. The same name goes to the root object
// and to the asset.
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
    // Keeps each unit alive until the view itself goes. DestroyUnit only takes a unit out of the
    // other list, so pointers that the level still holds stay valid.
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
        // Raised when the unit is in its place but not yet in the list: a listener can read the
        // position, but GetUnitsCashed does not return the unit yet.
        OnUnitCreated.Raise(unit);
        units.push_back(&unit);
        return unit;
    }
    void DestroyUnit(Unit& unit) override {
        // A unit that is already marked ends the call here, so OnUnitPreDestroyed is raised once
        // per unit even if it is destroyed twice. The event comes before the erase, while the unit
        // is still listed.
        if (!unit.MarkDestroyed()) return;
        OnUnitPreDestroyed.Raise(unit);
        std::erase(units, &unit);
    }
    void DespawnUnit(IUnitGameObject*) override {}
    const std::vector<Unit*>& GetUnitsCashed() const override { return units; }
};

/// The level scene with its flow, without anything to see.
struct LevelSceneRun : testing::Test {
    NuviKitGameConfig& config = NuviKitAppConfig::NuviKitDefaultConfig::Config(); // of the real content
    // Changes a setting that is shared by the whole program and keeps the former value for the
    // destructor. It reads config, so it has to stay below it.
    const int menuLevelNumber = std::exchange(config.open_menu_level_number, 1000); // levels only
    ContentFolder content{"tests/app/content"};
    SavedValues store;
    ReportsService api;
    World world;
    std::vector<std::string> events;

    const VortaConfigs::AllLevelsConfig levels;
    VortaConfigs::GeneralLevelConfig general;
    FakeSceneLoader scenes;
    ServiceContainer container;
    // Stands after the container because it is built from it, and is therefore released before the
    // container is destroyed.
    Token installed = GameExtensions::Install(container);
    Savings::PlayerCurrencySavings savings;
    // The optional members are filled in the constructor's body, after the store, the service and
    // the world are installed; plain members would be built before that.
    std::optional<Core::Items::PlayerCurrencyStorage> wallet;
    std::optional<GameManager> game;
    StreakSavings streakSavings;
    std::optional<StreakManager> streaks;
    NoBoosters boosters;
    std::optional<WindowManager> windows;
    LevelUiManager::Openers openers;
    // Both components belong to an object in the world. They are null until Start, so the helpers
    // that use the level work only after it.
    LevelUiManager* ui = nullptr;
    LevelManagerBehaviour* levelManager = nullptr;
    std::vector<Subscription> subscriptions;

    LevelSceneRun() {
        CustomPlayerPrefs::SetStore(&store);
        ApiService::Initialize(&api);
        singletonWorld = &world;
        world.Create("TouchManager").Add<TouchManager>();
        general.playerConfig = "units/player";
        general.playerView = general.newPlayerView = TemplateAsset("views/tree");
        // An easy level pays 10 coins, the amount the wallet holds after the first win.
        General::GlobalRemoteData::CoinsReward[LevelSequenceType::General] = {{DifficultyType::Easy, 10}};
        General::GlobalRemoteData::IsSaveBombsEnabled = true;
        scenes.current = SceneType::None;

        GeneratorConfig sequence;
        // The only listed level: 30 is the time that the reports give as left_time 30.0, and true
        // turns its bombs on.
        sequence.levelSequence = {{LevelKey{"Trees1"}, DifficultyType::Easy, 30, true, {}}};
        sequence.randomLevelsDifficulties = {DifficultyType::Easy};
        wallet.emplace(savings);
        game.emplace(scenes, std::make_unique<AlwaysPassedCondition>(),
                     std::map{std::pair(LevelSequenceType::General, sequence)});
        streaks.emplace(*game, streakSavings, nullptr);
        windows.emplace(world, WindowManagerConfig{{WindowTemplate<JoystickWindow>("GameWindow"),
                                                    WindowTemplate<PauseWindow>("PauseWindow")}});
        // Keeps the two callbacks, so a test can press the buttons without a real window. Each new
        // game window overwrites them.
        openers.game = [this](auto restart, auto settings) {
            onRestart = restart;
            onSettings = settings;
            struct GameWindowController final : View::WindowController<JoystickWindow> {
                using WindowController::WindowController;
            };
            return std::make_unique<GameWindowController>(*windows);
        };
    }
    ~LevelSceneRun() override {
        // A test may have destroyed the manager itself and set the pointer to null. Otherwise it
        // goes first, and the frame is ended while the world, the store and the service are still
        // installed, so that code run by the teardown can use them. The global pointers are
        // cleared last, before the members behind them die.
        if (levelManager) levelManager->GetObject().Destroy();
        world.EndFrame();
        config.open_menu_level_number = menuLevelNumber;
        General::GlobalRemoteData::Clear();
        singletonWorld = nullptr;
        ApiService::Initialize(nullptr);
        CustomPlayerPrefs::SetStore(nullptr);
    }

    // The order matters: the level manager takes the ui component by reference, the subscriptions
    // need the manager, and all of them must be in place before the level is played. When it
    // returns, the list holds "created" and "started".
    void Start() {
        SceneObject& scene = world.Create("LevelManager");
        ui = &scene.Add<LevelUiManager>(openers);
        levelManager = &scene.Add<LevelManagerBehaviour>(LevelManagerBehaviour::Services{
            *game,
            scenes,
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
        // The generic handler drops whatever arguments an event has, so one lambda serves them
        // all. The text is copied into it because the parameter is gone when the event is raised.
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
        // Runs between the creation of the manager and the first play call, so that what a derived
        // fixture builds here misses no level event.
        SceneCreated();
        game->TryPlayCurrentLevel(LevelSequenceType::General, {});
        scenes.finish();
    }
    /// Before its first level.
    virtual void SceneCreated() {}
    void Run(float seconds) { RunWorld(world, seconds); }
    std::vector<std::string> Events() { return std::exchange(events, {}); }

    Level& CurrentLevel() { return *levelManager->CurrentLevel(); }
    // Group 0 holds the trees. The left units are fetched once, before the first cut, and not
    // asked for again while their number falls.
    void CutAll() {
        const auto trees = CurrentLevel().unitsGroups.front()->LeftUnits();
        for (Unit* tree : trees) tree->GetUnitComponent<CuttableUnitComponent>()->Cut(nullptr);
    }
    // Group 1 holds the bombs. It needs one that is left, since front on an empty list is
    // undefined; after a revive the tests set the health to zero without a bomb instead.
    void Explode() {
        Unit* bomb = CurrentLevel().unitsGroups[1]->LeftUnits().front();
        CurrentLevel().GetPlayerUnit()->GetUnitComponent<HealthComponent>()->SetHealthZero(bomb);
    }
    // Counts the roots and everything below them: a root with two childless children gives 3. The
    // lambda is handed to itself because it has no name to call inside its own body.
    int CountObjects() {
        int count = 0;
        const auto add = [&](const auto& self, SceneObject& object) -> void {
            ++count;
            for (int i = 0; i < object.GetChildCount(); ++i) self(self, object.GetChild(i));
        };
        for (const auto& root : world.GetRoots()) add(add, *root);
        return count;
    }

    std::function<void()> onRestart, onSettings;
};

} // namespace Game
