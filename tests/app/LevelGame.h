/*
 * Runs a level manager in a test world with savings held in memory. A test fills levelConfig and
 * managerConfig, calls Start, then acts through Touch, Frame, Cut and Explode. Wins and losses
 * land in events, and the last loss in failInfo, ready to be passed to a revive. The accessors use
 * the manager unchecked, so they need a Start first. Wallet, saver, events and failInfo outlive a
 * restart; Start clears none of them.
 */
#pragma once

#include "app/level/LevelManager.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/units/LevelRun.h"
#include "units/components/Currency.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/HealthComponent.h"
#include "units/components/MoveComponent.h"
#include "units/detectors/AreaDetectorFactory.h"

#include <optional>

namespace Game {

// Stays in place over several Starts, so a bomb noted in one run is known to the next. Indices are
// appended as they come, duplicates included.
struct MemoryLevelSaver final : ILevelSaver {
    std::vector<int> indices;
    const std::vector<int>& DisableKillingUnitIndices() const override { return indices; }
    void AddDisableKillingUnitIndices(int index) override { indices.push_back(index); }
};

/// A whole level with all its rules, without anything to see.
struct LevelGame : LevelRun {
    /// Makes the components of a unit as a test lists them.
    struct Creator final : IUnitComponentCreator {
        std::function<void(UnitComponentList&)> make;
        explicit Creator(std::function<void(UnitComponentList&)> make) : make(std::move(make)) {}
        void CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                              UnitComponentList& components) const override {
            make(components);
        }
    };
    template <class... Components> static std::shared_ptr<const UnitConfig> Config(auto... args) {
        auto config = std::make_shared<UnitConfig>("unit", UnitConfigAsset(), UnitTypeSerialized());
        // Each listed component gets the same arguments. They are captured by copy because the
        // creator runs later, after this call has returned.
        config->AddComponentCreator(std::make_shared<Creator>([=](UnitComponentList& components) {
            (components.push_back(std::make_unique<Components>(args...)), ...);
        }));
        return config;
    }
    static UnitsGroupConfig Group(const std::shared_ptr<const UnitConfig>& unit, int count,
                                  bool isGoal = true) {
        UnitsGroupConfig group{"group", {}, {}};
        if (isGoal) group.goal.emplace();
        // The unit's index is also its x position, which lets a test read a position as an index.
        for (int i = 0; i < count; ++i) group.unitSpawns.push_back({"0g_0p", unit, Vec3(float(i), 0, 0)});
        return group;
    }

    static std::shared_ptr<const UnitConfig> Tree() { return Config<CuttableUnitComponent>(); }
    static std::shared_ptr<const UnitConfig> Bomb() { return Config<KillOnCutUnitComponent>(0); }

    LevelConfig levelConfig;
    LevelManagerConfig managerConfig;
    MemoryLevelSaver saver;
    // Declared before the savings and the wallet, so the store is set before they are built and
    // withdrawn after they are destroyed.
    struct Prefs {
        SavedValues store;
        Prefs() { CustomPlayerPrefs::SetStore(&store); }
        ~Prefs() { CustomPlayerPrefs::SetStore(nullptr); }
    } prefs;
    Savings::PlayerCurrencySavings currencySavings;
    Core::Items::PlayerCurrencyStorage wallet{currencySavings};
    NoBoosters noBoosters;
    IPlayerBoosters* boosters = &noBoosters;
    LevelPerks perks;
    AreaDetectorFactory detectors;
    IInputHandler finger;
    std::optional<LevelManager> manager;
    std::vector<std::string> events;

    LevelGame() {
        auto player = std::make_shared<UnitConfig>("player", UnitConfigAsset(), UnitTypeSerialized());
        player->AddComponentCreator(std::make_shared<Creator>([](UnitComponentList& components) {
            components.push_back(std::make_unique<HealthComponent>(100));
            components.push_back(std::make_unique<CollectCurrencyComponent>());
            components.push_back(std::make_unique<MoveComponent>(5.0f, 20.0f, true));
            components.push_back(std::make_unique<PlayerMoveComponent>());
        }));
        levelConfig.playerUnitConfig = player;
        levelConfig.difficulty = DifficultyType::Easy;
        levelConfig.timerToComplete = 10;
        managerConfig.addedSecondsByReviveAds = 15;
        managerConfig.addedSecondsByReviveCoins = 20;
        managerConfig.isSaveBombsEnabled = true;
    }
    // Members are destroyed in reverse order, so events and failInfo go before manager. Ending the
    // level here keeps its handlers from writing to them afterwards.
    ~LevelGame() override { End(); }

    void Start() {
        End();
        manager.emplace(levelConfig, LevelLoadout(), managerConfig,
                        LevelManager::Services{
                            updates, *this, detectors, {&finger}, wallet, *boosters, perks, saver, {}});
        // Both handlers are in place before InitializeLevel, so an end during initialisation would
        // be recorded too.
        manager->OnWin.Subscribe([this] { events.push_back("won"); }).Detach();
        manager->OnFail
            .Subscribe([this](const FailInfo& info) {
                failInfo = info;
                events.push_back("lost");
            })
            .Detach();
        manager->InitializeLevel();
    }
    void End() {
        if (manager) manager->Dispose();
        manager.reset();
    }
    void Touch(float strength = 1) { finger.OnInput.Raise({0, 0, 1}, strength); }
    /// One frame of that length.
    void Frame(float seconds) {
        world.Step(seconds);
        world.EndFrame();
    }

    Unit& Player() { return *manager->GetLevel().GetPlayerUnit(); }
    // Counts among the units listed as left, without a bounds check. Tests that cut unit 0 and
    // then unit 1 rely on the first one still holding its place.
    Unit& UnitAt(int index, int group = 0) {
        return *manager->GetLevel().unitsGroups[std::size_t(group)]->LeftUnits()[std::size_t(index)];
    }
    void Cut(Unit& unit) { unit.GetUnitComponent<CuttableUnitComponent>()->Cut(&Player()); }
    // Kills the player and names the bomb as killer; the bomb itself isn't touched here.
    void Explode(Unit& bomb) { Player().GetUnitComponent<HealthComponent>()->SetHealthZero(&bomb); }
    float Coins() const { return wallet.GetAmount("coins"); }

    FailInfo failInfo;
};

} // namespace Game
