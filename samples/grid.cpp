/*
 * Runs a small game around a number board: eaten numbers pay coins, coins buy upgrades, upgrades
 * reshape the next board, and quests watch it all. GridScreen holds the visible parts; GridGame
 * owns the wallet, stats, upgrades and quests and joins them by signals. What happens on the board
 * or in the shop is raised through one shared object that the quests are built on. A coin is in
 * the wallet at once, but the counter leaves out those still in flight.
 */
#include "dormant/grid/LevelUpgradesManager.h"
#include "dormant/stats/NotificationController.h"
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/scene/Pools.h"
#include "engine/ui/Canvas.h"
#include "foundation/effects/EffectHandler.h"
#include "foundation/extensions/FloatExtensions.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "foundation/sound/SoundManager.h"
#include "foundation/types/BezierCurveHelper.h"
#include "meta/coins/CurrencyBarController.h"
#include "samples/Controls.h"
#include "samples/GridBoard.h"
#include "samples/GridQuests.h"
#include "samples/GridUpgradeRow.h"

using namespace QorCommon;
using namespace Core::Grid;
using Core::Quests::QuestType;

/// What is seen of it; `content/samples/grid/screen.json`.
class GridScreen final : public Component {
public:
    // The description at the end of the class lists these fields by name, so a new one has to be
    // added there too.
    Ref<View::CurrencyBar> currencyBar;
    Ref<GridQuestPanel> questPanel;
    Ref<GridBoard> board;
    Ref<CustomButton> restartButton;
    Ref<BaseAnimation> notification;
    Ref<EffectHandler> paperRain;
    // One row per upgrade, in the order of GridGame::GetManagers. There must be at least as many
    // as it gives.
    std::vector<Ref<View::UpgradedStats::StatUiView>> rows;

private:
    BOOST_DESCRIBE_CLASS(GridScreen, (),
                         (currencyBar, questPanel, board, restartButton, notification, paperRain, rows), (),
                         ())
};
COMPONENT(GridScreen)

namespace {

/// One board after another, what their numbers pay, what that buys, and the quests beside it.
class GridGame final : public Component {
public:
    explicit GridGame(GridScreen& screen) : screen(screen) {}

    // Listens before it plays, so that no signal of the first board is lost. The shop comes before
    // the quests, because it sets the function by which they can ask for the level of a stat.
    void Started() override {
        ListenToBoard();
        ListenToShop();
        questManager.StartQuests();
        screen.questPanel->Follow(questManager);
        PlayNextBoard();
    }

private:
    using Manager = LevelUpgradesManager::Manager;
    using NotificationStatus = Core::ConsumeUpgrades::NotificationStatus;

    // The order decides which row of the screen shows which upgrade. The highest number has a
    // manager of its own in this class; the others come from the upgrades.
    std::vector<Manager*> GetManagers() {
        return {upgrades.GetUpgradesManager(LevelStatKeys::gridSize), &highestNumber,
                upgrades.GetUpgradesManager(LevelStatKeys::minNumber),
                upgrades.GetUpgradesManager(LevelStatKeys::mergeRewardAmount)};
    }

    void ListenToBoard() {
        // Makes a handler for one type of quest: the number that the board sends along becomes the
        // amount.
        const auto happen = [this](QuestType type) {
            return [this, type](int amount) { happenings.OnHappened.Raise(type, "", amount); };
        };
        GridBoard& board = *screen.board;
        Keep(board.OnNumberChanged.Subscribe(happen(QuestType::ReachLevel)));
        Keep(board.OnWon.Subscribe(happen(QuestType::UnloadCargoAmount)));
        Keep(board.OnWon.Subscribe([this](int) { screen.paperRain->PlayEffect(false); }));
        // A win alone doesn't change the board; the next one comes when this one has been left.
        Keep(board.OnLeft.Subscribe([this] { PlayNextBoard(); }));
        // Each eaten number counts for the quests, but only a cell that carries a reward pays.
        Keep(board.OnEaten.Subscribe([this](View::Grid::GridCell& cell) {
            if (cell.SpawnedCellReward()) TakeCoin(cell);
            happenings.OnHappened.Raise(QuestType::KillUnits, "", 1);
        }));
        Keep(screen.restartButton->OnClick.Subscribe([this](auto&) { screen.board->Restart(); }));
    }

    void ListenToShop() {
        const std::vector<Manager*> managers = GetManagers();
        for (std::size_t i = 0; i < managers.size(); ++i) {
            Manager& manager = *managers[i];
            rows.push_back(
                std::make_unique<GridUpgradeRow>(*screen.rows[i], manager, *statViews, currencies));
            Keep(rows.back()->OnNotEnough.Subscribe([this] { coins.PlayBounceAnimation(); }));
            // The list of managers is local, but what it points to are long-lived objects, so the
            // handler may keep the reference.
            Keep(manager.OnUpgrade.Subscribe([this, &manager] {
                // Two kinds of quest hear of one purchase: the first counts purchases, the second
                // gets the level reached. Buying level 3 sends 1 and then 3.
                happenings.OnHappened.Raise(QuestType::UpgradeStatNTimes, "", 1);
                happenings.OnHappened.Raise(QuestType::UpgradeStatToLevel, manager.Stat().Key.key,
                                            manager.CurrentLevel());
            }));
        }
        happenings.getStatLevel = [this](const std::string& stat) {
            return upgrades.GetUpgradesManager({stat})->CurrentLevel();
        };
        Keep(wallet.OnItemAmountChanged.Subscribe([this] { ShowCoins(); }));
        Keep(notification.OnStatusChanged.Subscribe([this](auto) { ShowNotification(); }));
        // Signals tell of changes, so the first state has to be shown by hand.
        ShowCoins();
        ShowNotification();
    }

    void PlayNextBoard() {
        // A copy, because the asset is shared: applied to the asset itself, the upgrades would
        // pile up from board to board.
        AppliedStatsContainer applied = *base; // the stats change its shape
        stats.ApplyToConfig(applied);
        screen.board->Play(DrawnBoard::Draw(applied));
    }

    /// It is in the wallet at once, and counted when it has landed.
    void TakeCoin(View::Grid::GridCell& cell) {
        const float amount = float(ToInt(stats.GetStat<MergeRewardsStat>()->ResultValue()));
        // Raised before the wallet is, because a change in the wallet calls ShowCoins. With 20
        // coins and a reward of 5, the wallet goes to 25 and the counter stays at 20; on landing,
        // flying falls to 0 and it shows 25.
        flying += amount;
        wallet.AddItem(coinsKey, "eaten_number", amount);
        FlyCoin(cell.SpawnedCellReward()->rewardImage->GetTransform().GetPosition(), [this, amount] {
            flying -= amount;
            ShowCoins();
            coins.PlayBounceAnimation();
            PlaySound("coin");
        });
        // Last, because the flight takes its start from the image of the reward.
        cell.DespawnReward();
    }

    void FlyCoin(Vec3 from, std::function<void()> land) {
        static const TemplateAsset coinPrefab = "windows/menu/flying_coin";
        Pools& pools = GetWorld().pools;
        SceneObject& coin = pools.Spawn(*coinPrefab, &GetObject());
        coin.Get<Image>()->sprite = currencies.GetView(coinsKey).icon;
        const Vec3 to = screen.currencyBar->IconRectTransform().GetTransform().GetPosition();
        // Bends the path to the right by a quarter of its length: from (0, 0) to (0, 400) the
        // middle point is (100, 200).
        const Vec3 middle = (from + to) * 0.5f + Vec3(0.25f * glm::distance(from, to), 0, 0);
        const auto fly = [&coin, from, middle, to](float share) {
            coin.transform.SetPosition(
                BezierCurveHelper::GetBezierPositionForTime(share, {from, middle, to}));
            coin.transform.SetLocalScale(Vec3(0.6f + 0.4f * share));
        };
        // A coin from the pool may still lie where its last flight ended, so it is put at the
        // start before the tween takes its first step.
        fly(0);
        GetWorld()
            .tweens.To(0.0f, 1.0f, 0.65f, fly)
            .SetEase(Ease::InOutSine)
            .Link(coin)
            .OnComplete([&pools, &coin] { pools.Despawn(coin); })
            .OnComplete(std::move(land));
    }

    // Coins in flight can already be spent. With 25 in the wallet, 5 of them flying, a purchase
    // for 25 would give -5; the counter then stops at 0.
    void ShowCoins() { coins.SetAmount(std::max(wallet.GetAmount(coinsKey) - flying, 0.0f)); }
    void ShowNotification() {
        if (notification.Status() == NotificationStatus::CanUpgrade)
            screen.notification->Show();
        else
            screen.notification->Hide();
    }
    // The subscriptions have to be held for as long as the game listens.
    void Keep(Subscription subscription) { subscriptions.push_back(std::move(subscription)); }

    GridScreen& screen;
    const std::string coinsKey = Core::Currency::CurrencyKey::Coins.key;
    const Asset<AppliedStatsContainer> base = "samples/grid/stats";
    const Asset<LevelUpgradesConfig> upgradesConfig = "samples/grid/upgrades";
    const Asset<VortaConfigs::Stats::LevelUpgradedStatsViewConfig> statViews = "samples/grid/stat_views";
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();

    // From here on the order of the fields matters: they are built from top to bottom, and later
    // ones take earlier ones by reference.
    Game::Savings::PlayerCurrencySavings walletSaving;
    Core::Items::PlayerCurrencyStorage wallet{walletSaving};
    View::CurrencyBarController coins{*screen.currencyBar, Core::Currency::CurrencyKey::Coins, wallet,
                                      currencies, false};
    float flying = 0; // coins on their way to the counter

    const LevelStatsManager stats{CreateLevelStats(*base)};
    Game::Savings::MainPlayerUpgradesSaving upgradesSaving;
    LevelUpgradesManager upgrades{stats, wallet, *upgradesConfig, upgradesSaving};
    // Built like the other managers, on the same wallet and the same saving, but with its own part
    // of the config.
    Manager highestNumber{wallet, *stats.GetStat<MaxNumberStat>(), upgradesConfig->maxNumberConfig,
                          &upgradesSaving.GetUpgradeSavings(LevelStatKeys::maxNumber.key)};
    // Asks for the managers while this object is still being built, so the upgrades and the
    // highest number must stand above it.
    Core::ConsumeUpgrades::NotificationController notification{GetManagers()};
    std::vector<std::unique_ptr<GridUpgradeRow>> rows;

    GridHappenings happenings;
    const Core::Quests::QuestsConfig quests = CreateGridQuests(happenings);
    Game::Savings::QuestsSavings questsSaving;
    Core::Quests::AllQuestsManager questManager{quests, questsSaving};
    // Last, so it is destroyed first: the handlers are gone before the objects they use.
    std::vector<Subscription> subscriptions;
};

} // namespace

SAMPLE(grid, "a number that eats smaller ones on its way to the flag; swipe over the board") {
    world.Create("Camera").Add<Camera>();
    SceneObject& screen = world.Instantiate(TemplateAsset("samples/grid/screen")->GetRoot());
    ShowWhole(*screen.Get<Canvas>());
    // The root of the template must carry both a Canvas and a GridScreen. The game keeps a
    // reference to the latter and sits on the same object.
    screen.Add<GridGame>(*screen.Get<GridScreen>());
}
