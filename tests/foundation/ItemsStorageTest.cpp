#include "foundation/items/CurrenciesConfig.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Core::Items;
using Game::Savings::PlayerCurrencySavings;
using QorCommon::CustomPlayerPrefs;

namespace {

class WalletTest : public testing::Test {
protected:
    Engine::SavedValues store;
    PlayerCurrencySavings saving;
    std::vector<std::string> events;

    WalletTest() { CustomPlayerPrefs::SetStore(&store); }
    ~WalletTest() override { CustomPlayerPrefs::SetStore(nullptr); }

    std::string Stored() { return store.GetString("player_storage", "nothing"); }
};

TEST_F(WalletTest, TellsAndStoresEachChange) {
    EXPECT_TRUE(saving.IsClear());
    PlayerCurrencyStorage wallet(saving);
    const auto coins = wallet.SubscribeToItemAmountChanged("coins", [&] { events.push_back("coins"); });
    const auto others = wallet.SubscribeToItemAmountChanged("gems", [&] { events.push_back("never"); });
    const auto change = wallet.OnItemChanged.Subscribe([&](const ItemChangedInfo& info) {
        events.push_back(info.placement + (info.changeType == ChangeType::Add ? " +" : " -") +
                         std::to_string(int(info.amount)) + ": " +
                         std::to_string(int(info.amountBeforeChange)) + " to " +
                         std::to_string(int(info.amountAfterChange)));
    });
    const auto any = wallet.OnItemAmountChanged.Subscribe([&] { events.push_back("any"); });

    wallet.AddItem("coins", "win_level", 5);
    EXPECT_EQ(Stored(), R"({"itemsInfo":["{\"key\":\"coins\",\"amount\":5.0}"]})");
    wallet.RemoveItem("coins", 3, "revive");
    EXPECT_TRUE(wallet.HasItem("coins", 2));
    EXPECT_FALSE(wallet.HasItem("coins", 3));
    wallet.RemoveItem("coins", 7, "revive");
    EXPECT_FALSE(wallet.HasItem("coins", 0));
    EXPECT_EQ(wallet.GetAmount("coins"), 0);
    wallet.RemoveItem("coins", 1, "revive");
    EXPECT_EQ(Stored(), R"({"itemsInfo":[]})");
    EXPECT_FALSE(saving.IsClear());
    EXPECT_EQ(events,
              (std::vector<std::string>{"coins", "win_level +5: 0 to 5", "any", "coins", "revive -3: 5 to 2",
                                        "any", "coins", "revive -7: 7 to 0", "any"}));
}

TEST_F(WalletTest, PaysSeveralPricesAtOnce) {
    PlayerCurrencyStorage wallet(saving);
    wallet.AddItem("coins", "start_amount", 10);
    wallet.AddItem("gems", "start_amount", 2);
    EXPECT_TRUE(wallet.HasItems({}));
    EXPECT_TRUE(wallet.HasItems({{"coins", 10}, {"gems", 1}}));
    EXPECT_FALSE(wallet.HasItems({{"coins", 1}, {"gems", 3}}));

    const std::string before = Stored();
    const auto change = wallet.OnItemChanged.Subscribe([&](const ItemChangedInfo& info) {
        events.push_back(info.key);
        EXPECT_EQ(Stored(), before) << "saved once, behind both";
    });
    wallet.RemoveItems("booster", {{"coins", 4}, {"gems", 1}});
    EXPECT_EQ(events, (std::vector<std::string>{"coins", "gems"}));
    EXPECT_EQ(PlayerCurrencyStorage(saving).Items(), (std::vector<Item>{{"coins", 6}, {"gems", 1}}));
}

TEST_F(WalletTest, IsEmptiedBeforeAnybodyHears) {
    PlayerCurrencyStorage wallet(saving);
    wallet.AddItem("coins", "start_amount", 10);
    wallet.AddItem("gems", "start_amount", 2);
    const auto change = wallet.OnItemChanged.Subscribe([&](const ItemChangedInfo& info) {
        events.push_back(info.placement + " " + info.key);
        EXPECT_TRUE(wallet.Items().empty());
        EXPECT_EQ(Stored(), R"({"itemsInfo":[]})");
    });
    wallet.Clear();
    EXPECT_EQ(events, (std::vector<std::string>{"clear coins", "clear gems"}));
}

TEST_F(WalletTest, KeepsWhatCanBeReadOfADamagedText) {
    store.SetString("player_storage",
                    R"({"itemsInfo":["{\"key\":\"coins\",\"amount\":5}","{\"key\":","7"]})");
    EXPECT_EQ(PlayerCurrencyStorage(saving).Items(), (std::vector<Item>{{"coins", 5}}));
    store.SetString("player_storage", R"({"itemsInfo":["{\"key\":\"coins\")");
    EXPECT_TRUE(PlayerCurrencyStorage(saving).Items().empty());
}

TEST(CurrenciesConfigTest, ShowsCoins) {
    const auto config = VortaConfigs::Currency::CurrenciesConfig::Load();
    EXPECT_TRUE(config.GetView(Core::Currency::CurrencyKey::Coins).icon);
    EXPECT_FALSE(config.GetView("gems").icon);
}

/// Whoever kills the program at any moment leaves a whole wallet that held good shortly before.
TEST_F(WalletTest, SurvivesAKill) {
    const auto folder = std::filesystem::temp_directory_path() / ("vorta-wallet-" + std::to_string(getpid()));
    float last = 0;
    for (int run = 0; run < 12; ++run) {
        const pid_t child = fork();
        if (child == 0) {
            Engine::SavedValues values(folder);
            CustomPlayerPrefs::SetStore(&values);
            PlayerCurrencyStorage wallet(saving);
            for (;;) {
                wallet.AddItem("coins", "win_level", 1);
                CustomPlayerPrefs::Save();
            }
        }
        usleep(useconds_t(3000 + run * 700));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        Engine::SavedValues values(folder);
        CustomPlayerPrefs::SetStore(&values);
        const float amount = PlayerCurrencyStorage(saving).GetAmount("coins");
        EXPECT_GE(amount, last);
        last = amount;
        CustomPlayerPrefs::SetStore(&store);
    }
    EXPECT_GT(last, 0);
    std::filesystem::remove_all(folder);
}

} // namespace
