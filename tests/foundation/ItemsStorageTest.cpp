/*
 * Tests the currency wallet: its amounts, the order in which listeners hear of changes, and the
 * text it saves. A wallet loads its items from the shared preference store through the savings
 * object and writes changes back there, so a second wallet on the same savings shows what was
 * really stored. Further tests feed it damaged text and kill a process while it is saving.
 */
#include "foundation/items/CurrenciesConfig.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/foundation/KilledProcess.h"

#include <gtest/gtest.h>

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

    // Gives "nothing" while no wallet text has been saved.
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
    // Each item is a JSON text of its own, stored as a string within the outer JSON, hence the
    // escaped quotes.
    EXPECT_EQ(Stored(), R"({"itemsInfo":["{\"key\":\"coins\",\"amount\":5.0}"]})");
    // The amount comes before the placement here, the other way round than in AddItem.
    wallet.RemoveItem("coins", 3, "revive");
    EXPECT_TRUE(wallet.HasItem("coins", 2));
    EXPECT_FALSE(wallet.HasItem("coins", 3));
    wallet.RemoveItem("coins", 7, "revive");
    // At zero the item is removed, so even a demand for 0 fails.
    EXPECT_FALSE(wallet.HasItem("coins", 0));
    EXPECT_EQ(wallet.GetAmount("coins"), 0);
    // Nothing is left to take, so this adds no event to the list below.
    wallet.RemoveItem("coins", 1, "revive");
    EXPECT_EQ(Stored(), R"({"itemsInfo":[]})");
    // An empty list was saved, which differs from never having saved.
    EXPECT_FALSE(saving.IsClear());
    EXPECT_EQ(events,
              (std::vector<std::string>{"coins", "win_level +5: 0 to 5", "any", "coins", "revive -3: 5 to 2",
                                        "any", "coins", "revive -7: 7 to 0", "any"}));
}

TEST_F(WalletTest, PaysSeveralPricesAtOnce) {
    PlayerCurrencyStorage wallet(saving);
    wallet.AddItem("coins", "start_amount", 10);
    wallet.AddItem("gems", "start_amount", 2);
    // An empty price is always covered; otherwise each item has to be there in full, as the two
    // lines below show.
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
    // A new wallet reads the stored text: 10 - 4 = 6 coins and 2 - 1 = 1 gem.
    EXPECT_EQ(PlayerCurrencyStorage(saving).Items(), (std::vector<Item>{{"coins", 6}, {"gems", 1}}));
}

TEST_F(WalletTest, IsEmptiedBeforeAnybodyHears) {
    PlayerCurrencyStorage wallet(saving);
    wallet.AddItem("coins", "start_amount", 10);
    wallet.AddItem("gems", "start_amount", 2);
    const auto change = wallet.OnItemChanged.Subscribe([&](const ItemChangedInfo& info) {
        events.push_back(info.placement + " " + info.key);
        // Unlike a payment, which is saved after its listeners have heard, clearing empties and
        // saves first, so a listener can't see half of it.
        EXPECT_TRUE(wallet.Items().empty());
        EXPECT_EQ(Stored(), R"({"itemsInfo":[]})");
    });
    wallet.Clear();
    EXPECT_EQ(events, (std::vector<std::string>{"clear coins", "clear gems"}));
}

TEST_F(WalletTest, KeepsWhatCanBeReadOfADamagedText) {
    // Leaves the list open so that each case can append its own damage.
    const std::string sound = R"({"itemsInfo":["{\"key\":\"coins\",\"amount\":125.5}")";
    const std::vector<Item> coins{{"coins", 125.5f}};
    // A broken entry costs only itself, as do entries lacking a key or an amount. If the outer
    // text is cut off, nothing is kept, not even the whole coins entry before the cut.
    const std::pair<std::string, std::vector<Item>> cases[] = {
        {sound + R"(,"{\"key\":\"gems\",\"amount\":2x}"]})", coins},
        {sound + R"(,"{\"key\":\"gems\",\"amou)", {}},
        {sound + R"(,"{\"key\":\"gems\"}","{\"amount\":3}","7"]})", coins},
        {R"({"itemsInfo":["{\"key\":\"coins\",\"amxunt\":125.5}"]})", {}},
        {R"({"itemsInfo":["{\"key\":\"coins\",\"amount\":\"?\"}"]})", {}},
        {R"({"itemsInfo":["{\"key\":\"coins\")", {}},
    };
    for (const auto& [text, items] : cases) {
        store.SetString("player_storage", text);
        PlayerCurrencyStorage wallet(saving);
        EXPECT_EQ(wallet.Items(), items) << text;
        wallet.AddItem("coins", "win_level", 10);
        // The unreadable text is copied under a second key, since AddItem has just replaced the
        // first.
        EXPECT_EQ(store.GetString("player_storage_damaged"), text) << "the next win doesn't overwrite it";
    }
}

TEST(CurrenciesConfigTest, ShowsCoins) {
    const auto config = VortaConfigs::Currency::CurrenciesConfig::Load();
    EXPECT_TRUE(config.GetView(Core::Currency::CurrencyKey::Coins).icon);
    // An unknown key gives a view without an icon instead of failing.
    EXPECT_FALSE(config.GetView("gems").icon);
}

/// Whoever kills the program at any moment leaves a whole wallet that held good shortly before.
TEST_F(WalletTest, SurvivesAKill) {
    const auto folder = std::filesystem::temp_directory_path() / ("vorta-wallet-" + std::to_string(getpid()));
    int saved = 0;
    for (int run = 0; run < 12; ++run) {
        // This work runs in a forked child, which goes on adding coins until the parent kills it.
        KilledProcess game([&](const auto& tell) {
            Engine::SavedValues values(folder);
            CustomPlayerPrefs::SetStore(&values);
            PlayerCurrencyStorage wallet(saving);
            for (;;) {
                wallet.AddItem("coins", "win_level", 1);
                values.Flush();
                // Told only after Flush, so any amount the parent hears of is already on disk.
                tell(int(wallet.GetAmount("coins")));
            }
        });
        // Waits for the first saved coin, so each run adds at least one.
        ASSERT_TRUE(game.Listen());
        // From 0 to 7.7 milliseconds, so that the kills fall at different points of the saving.
        usleep(useconds_t(run * 700));
        saved = game.Kill();

        Engine::SavedValues values(folder);
        CustomPlayerPrefs::SetStore(&values);
        // The file may be ahead: a kill between Flush and telling leaves a coin that was saved but
        // never reported.
        EXPECT_GE(PlayerCurrencyStorage(saving).GetAmount("coins"), saved);
        // The values of this round end with it, so the shared pointer has to move back first.
        CustomPlayerPrefs::SetStore(&store);
    }
    // Each run continues the wallet of the last, so twelve runs leave at least twelve coins.
    EXPECT_GE(saved, 12);
    std::filesystem::remove_all(folder);
}

} // namespace
