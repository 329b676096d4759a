/*
 * Follows the analytics of the race through two rounds: offered, joined, won, then joined again
 * and lost. Time moves by setting the clock and running one update, wins and losses go through the
 * streaks, and the reports are read back from a fake service as text.
 */
#include "app/analytics/LiveOpsAnalyticController.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "meta/analytics/DaduvivorUvavazAnalytic.h"
#include "tests/app/FakeGameManager.h"
#include "tests/app/ReportsService.h"
#include "tests/screens/ShownRace.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::StartsWith;

TEST(RaceReports, FollowARaceFromTheOfferToItsEnd) {
    SavedValues store;
    CustomPlayerPrefs::SetStore(&store);
    ReportsService api;
    ApiService::Initialize(&api);
    World world;
    WindowManager windows{world};
    Game::FakeGameManager game;
    game.levelNumber = 14;
    {
        // The inner block ends the race and its reports before the service and the store are taken
        // away below.
        ShownRace shown(windows, game);
        std::vector<std::unique_ptr<Game::LiveOpsAnalytic>> liveOps;
        liveOps.push_back(
            std::make_unique<Game::DaduvivorUvavazAnalytic>(shown.uiManager, game, shown.updates));
        const Game::LiveOpsAnalyticController reports(std::move(liveOps));
        const auto wait = [&](int hours) {
            shown.clock.now = shown.clock.now + TimeSpan(0, hours, 0, 0);
            shown.updates.Update(0.1f, 0);
        };
        Race::Model& race = shown.race.GetModel();
        // No time passes, but the update is needed for the offer to be reported before the join.
        wait(0);
        race.RequestToJoin();
        EXPECT_THAT(api.Reports(), ElementsAre(StartsWith("liveops_available daduvivor_uvavaz 1"),
                                               StartsWith("liveops_started daduvivor_uvavaz 1")));
        // One hour of the race is left after this, hence the timer of 3600 seconds in the report.
        wait(23);
        for (int level = 0; level < 10; ++level) shown.streaks.AddWinStreak();
        EXPECT_THAT(
            api.Reports().back(),
            HasSubstr(R"("completion_type":"complete","timer":3600,"gold":334,"all_milestones_done":1)"));
        wait(12);
        race.RequestToJoin();
        // Reading also empties the list, which drops the reports of the second join, so the loss
        // stands alone below.
        api.Reports();
        shown.streaks.ResetWinStreak();
        EXPECT_THAT(api.Reports(), ElementsAre(AllOf(StartsWith("liveops_result daduvivor_uvavaz 2"),
                                                     HasSubstr(R"("completion_type":"fail")"))));
    }
    ApiService::Initialize(nullptr);
    CustomPlayerPrefs::SetStore(nullptr);
}

} // namespace
} // namespace View
