/*
 * Checks the exact analytics text sent for currency changes and for a timed event. The fixture
 * puts a store and a recording service in the global places, and tests then raise game events and
 * read the reports. Saved values outlive StartProgram, which is how one test spans several starts
 * of the game.
 */
#include "app/analytics/CurrencyAnalyticController.h"
#include "app/analytics/LiveOpsAnalyticController.h"
#include "app/analytics/UiAnalyticController.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/app/FakeGameManager.h"
#include "tests/app/ReportsService.h"

namespace Game {
namespace {

using testing::ElementsAre, testing::IsEmpty;

struct FeatureReports : testing::Test {
    SavedValues store;
    ReportsService api;
    FakeGameManager game;
    ManualCurrentDateGetter clock;
    // Points into the list that liveOps owns, so it is valid only after StartProgram and changes
    // with each call.
    LiveOpsAnalytic* race = nullptr;
    std::optional<LiveOpsAnalyticController> liveOps;

    FeatureReports() {
        CustomPlayerPrefs::SetStore(&store);
        ApiService::Initialize(&api);
        // This time shows up in the event's id: 5 March 2025 at 14 hours gives race_05_03_25_14.
        clock.now = DateTime(2025, 3, 5, 14);
    }
    // Both places are global and would otherwise point to members of a fixture that is gone.
    ~FeatureReports() override {
        ApiService::Initialize(nullptr);
        CustomPlayerPrefs::SetStore(nullptr);
    }
    void StartProgram() {
        std::vector<std::unique_ptr<LiveOpsAnalytic>> list;
        list.push_back(std::make_unique<LiveOpsAnalytic>("race", clock, game));
        // Taken before the list is moved; the move hands over the pointer, and the object stays
        // where it is.
        race = list.front().get();
        liveOps.emplace(std::move(list));
    }
    void Win(int levels) {
        while (levels-- > 0) game.OnWin.Raise(LevelSequenceType::General);
    }
};

TEST_F(FeatureReports, CoinsComeWithWhatThePlayerHadBefore) {
    Savings::PlayerCurrencySavings savings;
    Core::Items::PlayerCurrencyStorage wallet(savings);
    // Happens before the controller exists, so it isn't reported and serves only as the amount
    // before.
    wallet.AddItem("coins", "start_amount", 100);
    const CurrencyAnalyticController analytics(wallet);
    wallet.AddItem("coins", "win_level", 25);
    // The report cuts 2.9 down to 2, and the amount before it is 100 + 25 = 125.
    wallet.RemoveItem("coins", 2.9f, "booster");
    EXPECT_THAT(api.Reports(), ElementsAre("income 25 100 win_level", "outcome 2 125 booster"));
}

TEST_F(FeatureReports, ATimedEventIsFollowedOverManyStartsOfTheGame) {
    StartProgram();
    race->OnMileStoneReached.Raise(1, "step_1");
    race->TryMarkStart();
    race->TryMarkResult("timeout", 0, 0, false); // of one that the player was never offered
    // Nothing was offered yet, so the id is null and the result above leaves no report at all.
    EXPECT_THAT(api.Reports(),
                ElementsAre(R"(liveops_milestone race 0 1 {"event_id":null,"milestone_name":"step_1"})",
                            R"(liveops_started race 0 0 {"event_id":null})"));
    // This win comes before the event is offered and must not show in its lvl_count.
    Win(1);
    race->TryMarkAvailable();
    race->TryMarkFirstOpen("join");
    // The second start repeats the offer and the first opening, yet each is expected in the
    // reports just once.
    StartProgram();
    race->TryMarkAvailable();
    race->TryMarkFirstOpen("join");
    Win(2);
    // Gives lvl_count 3: the two wins before it and the one whose OnWin follows.
    race->TryMarkResult("complete", 90, 500, true); // before the last win is counted
    Win(1);
    EXPECT_THAT(
        api.Reports(),
        ElementsAre(
            R"(liveops_available race 1 0 {"event_id":"race_05_03_25_14"})",
            R"(liveops_screen_first_open race 1 0 {"event_id":"race_05_03_25_14","screen_name":"join"})",
            R"(liveops_result race 1 0 {"event_id":"race_05_03_25_14","lvl_count":3,)"
            R"("completion_type":"complete","timer":90,"gold":500,"all_milestones_done":1})"));
    // Offered anew after its result, the event gets number 2 and counts wins from 0; the id is the
    // same because the clock stands still.
    race->TryMarkAvailable();
    race->TryMarkStart();
    race->TryMarkResult("fail", 0, 0, false);
    EXPECT_THAT(api.Reports().back(),
                testing::HasSubstr(R"(race 2 0 {"event_id":"race_05_03_25_14","lvl_count":0,)"));
}

} // namespace
} // namespace Game
