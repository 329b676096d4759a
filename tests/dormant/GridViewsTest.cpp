/*
 * Checks what the grid and stat views show by spawning sample prefabs into a small world, running
 * it for set times and reading back colours, texts, sizes and pool counts. One fixture puts four
 * cells on a canvas and the stat row fixture builds on it, so both work with the same kind of
 * world. Animations move on when the world is run, so their effects are read after that. The pool
 * counts tell whether borrowed pieces have gone back.
 */
#include "dormant/grid/GridItemLerpColorAnimation.h"
#include "dormant/grid/GridOutline.h"
#include "dormant/stats/StatUiView.h"
#include "dormant/stats/UpgradesManager.h"
#include "engine/scene/Pools.h"
#include "engine/ui/Canvas.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

namespace View::Grid {
namespace {

using Core::Stats::Stat;
using Core::Upgrades::AdditiveUpgradesConfig;
using Core::Upgrades::UpgradesManager;

TEST(GridCellBackgroundConfig, FindsALookForEveryNumber) {
    GridCellBackgroundConfig config;
    EXPECT_FALSE(config.GetSpriteByNumber(1));
    config.cellInfoByNumber = {{1, {"one", CellTextStyle::Dark}}, {7, {"seven", CellTextStyle::Seventeen}}};
    // A look needs a text style as well as a sprite, so the entry for 1 is not enough while the
    // style table is empty.
    EXPECT_FALSE(config.GetSpriteByNumber(1));
    config.textStylesByType = {{CellTextStyle::Light, {{}, {1, 1, 1}}},
                               {CellTextStyle::Dark, {{}, {0, 0, 0}}}};
    EXPECT_EQ(config.GetSpriteByNumber(1)->sprite.GetName(), "one");
    EXPECT_EQ(config.GetSpriteByNumber(1)->text.color, (Color{0, 0, 0}));
    EXPECT_EQ(config.GetSpriteByNumber(3)->sprite.GetName(), "seven"); // the last
    // The entry of 7 asks for Seventeen, which has no style in the table, so the colour of Light
    // is used instead.
    EXPECT_EQ(config.GetSpriteByNumber(3)->text.color, (Color{1, 1, 1}));
}

struct GridViews : testing::Test {
    World world;
    SceneObject& canvas = world.Create("Canvas");
    const TemplateAsset cellPrefab = "samples/grid/cell";
    std::vector<Ref<GridCell>> cells;

    GridViews() {
        canvas.Add<Canvas>();
        for (const glm::ivec2 place : {glm::ivec2(0, 0), {1, 0}, {2, 0}, {2, 1}}) {
            auto& cell = *world.pools.Spawn(*cellPrefab, &canvas).Get<GridCell>();
            cell.SetCoordinates(place);
            cells.emplace_back(cell);
        }
    }
    // Opacity of each cell's overlay in tenths, rounded so that small errors in the summed frame
    // times don't matter: 0.6 becomes 6.
    std::vector<int> Factors() const {
        std::vector<int> factors;
        for (const auto& cell : cells) factors.push_back(RoundToInt(10 * cell->lerpImage->color.a));
        return factors;
    }
};

TEST_F(GridViews, ColourRunsFromTheMiddleRingByRing) {
    GridItemLerpColorAnimation::Config config;
    config.color = {1, 0, 0};
    config.lerpColorAnimationInfo = {1, Ease::Linear};
    config.delayToNextCells = 0.5f;
    GridItemLerpColorAnimation wave(config, cells);
    EXPECT_EQ(wave.CenterCell(), cells[1].Get());
    int ends = 0;
    wave.PlayAnimation([&] { ++ends; });
    RunWorld(world, 0.6f, 0.1f);
    // Each ring starts 0.5 s after the one inside it and takes 1 s. After 0.6 s the centre is at
    // 0.6, its neighbours on both sides are at 0.1, and the cell at (2, 1) still waits for its
    // start at 1.0 s.
    EXPECT_EQ(Factors(), (std::vector{1, 6, 1, 0}));
    wave.PlayAnimation([&] { ++ends; }); // from the beginning
    RunWorld(world, 1.9f, 0.1f);
    // The outermost ring runs from 1.0 s to 2.0 s, so nothing has ended after 1.9 s. The restart
    // also dropped the callback of the first run: after 2.1 s the count is 1 and not 2.
    EXPECT_EQ(ends, 0);
    RunWorld(world, 0.2f, 0.1f);
    EXPECT_EQ(Factors(), (std::vector{10, 10, 10, 10}));
    EXPECT_EQ(ends, 1);
    wave.PlayAnimation([&] { ++ends; });
    RunWorld(world, 0.6f, 0.1f);
    // Stopping clears the colours and drops the callback, which stays silent even after the wave's
    // full time has passed.
    wave.ForceStop();
    RunWorld(world, 3, 0.1f);
    EXPECT_EQ(Factors(), (std::vector{0, 0, 0, 0}));
    EXPECT_EQ(ends, 1);

    // With no cells the end is reported within PlayAnimation itself, without a step of the world,
    // so a caller waiting for it isn't left hanging.
    GridItemLerpColorAnimation(config, {}).PlayAnimation([&] { ++ends; });
    EXPECT_EQ(ends, 2);
}

TEST_F(GridViews, OutlineLiesBehindItsCellsUntilItIsHidden) {
    const TemplateAsset piece = "samples/grid/outline";
    GridOutline outline(piece, canvas, {cells[0], cells[3]});
    // Hiding what was never shown must do no harm, and showing twice must not take more pieces:
    // two cells, two pieces.
    outline.HideOutline();
    outline.ShowOutline();
    outline.ShowOutline();
    EXPECT_EQ(world.pools.CountOut(*piece), 2);
    // The canvas held just the cells before, so a piece at index 1 means the outline was inserted
    // ahead of cells instead of being appended after them.
    EXPECT_TRUE(canvas.GetChild(1).Get<GridOutlineCell>());
    EXPECT_EQ(canvas.GetChild(1).Get<RectTransform>()->GetSize(),
              cells[0]->GetRectTransform().GetSize() + Vec2(14));
    outline.HideOutline();
    // Hiding takes time: the pieces stay out of the pool until the world has run on.
    EXPECT_EQ(world.pools.CountOut(*piece), 2);
    RunWorld(world, 1);
    EXPECT_EQ(world.pools.CountOut(*piece), 0);
    {
        // An outline destroyed while it is still hiding has to return its piece at once, since it
        // won't be there when the hiding would have ended.
        GridOutline leaving(piece, canvas, {cells[0]});
        leaving.ShowOutline();
        leaving.HideOutline();
    }
    EXPECT_EQ(world.pools.CountOut(*piece), 0);
    RunWorld(world, 1); // nobody calls back who is gone
}

TEST_F(GridViews, CellsGoBackAsTheyCame) {
    GridCell& cell = *cells[0];
    cell.SetRaycastPaddingScale(1.5f);
    EXPECT_EQ(cell.touchArea->GetRectTransform().GetSize(), 1.5f * cell.GetRectTransform().GetSize());
    cell.SetLerpFactor(0.5f);
    cell.TrySpawnReward("pictures/icon_coin");
    const CellReward* reward = cell.SpawnedCellReward();
    cell.TrySpawnReward("pictures/icon_gift");
    // A second reward changes the picture of the one already there. Spawning another would leave
    // the first one out of the pool.
    EXPECT_EQ(cell.SpawnedCellReward(), reward);
    EXPECT_EQ(reward->rewardImage->sprite.GetName(), "pictures/icon_gift");
    cell.Despawn();
    // The cell can still be read after it has gone back to its pool. It must carry neither reward
    // nor colour into its next use, and the reward must have returned to its own pool.
    EXPECT_EQ(cell.SpawnedCellReward(), nullptr);
    EXPECT_EQ(Factors()[0], 0);
    EXPECT_EQ(world.pools.CountOut(*cell.rewardPrefab), 0);
}

struct StatRow : GridViews {
    const Asset<VortaConfigs::Stats::LevelUpgradedStatsViewConfig> views = "samples/grid/stat_views";
    UpgradedStats::StatUiView& row = *world.Instantiate(TemplateAsset("samples/grid/row")->GetRoot(), &canvas)
                                          .Get<UpgradedStats::StatUiView>();

    /// What the row tells of a stat at its first level of two.
    std::string Show(const char* key, float value, float step) {
        AdditiveUpgradesConfig config;
        // The first level adds nothing and the second adds the step, so the upgrade on offer leads
        // from value to value + step.
        config.entries = {{0, 0}, {step, 0}};
        Stat stat(value, {key});
        const UpgradesManager manager(stat, config);
        const auto& view = *views->GetStatView(stat.Key);
        row.SetupName(view);
        row.UpdateIconWithDescription(view, manager);
        RunWorld(world, 0.02f);
        std::string told = row.statName->text + " | " + row.description->text;
        // The row is used again for each stat, so the icon of the previous call has to be gone by
        // now.
        EXPECT_EQ(row.iconParent->GetObject().GetChildCount(), 1);
        for (const Label* number : row.iconParent->GetObject().GetAllBelow<Label>())
            told += " | " + number->text;
        return told;
    }
};

TEST_F(StatRow, TellsWhatAnUpgradeDoes) {
    EXPECT_EQ(Show("grid_size", 0, 2), "Board | A larger board");
    // The icon of this stat has two labels, the present value 8 and the next one, 8 + 1 = 9. The
    // icon of the next stat shows just the present 3, while its description names the coming 4.
    EXPECT_EQ(Show("max_number", 8, 1), "Highest number | Numbers go up to 2 × 8 | 8 | 9");
    EXPECT_EQ(Show("min_number", 3, 1), "Lowest number | Numbers start at 4 | 3");
    EXPECT_EQ(Show("merge_reward_amount", 2500, 1), "Reward | 2.5K coins for each number you eat");
    EXPECT_EQ(views->GetStatView({"speed"}), nullptr);
}

TEST_F(StatRow, GrowsWithItsDescription) {
    const auto heightAfter = [&](float allowed) {
        row.maxDescriptionHeight = allowed;
        Show("grid_size", 0, 2);
        return row.autoSizeRectTransform->GetSize().y;
    };
    EXPECT_EQ(heightAfter(0), 155);
    row.shouldAutoSizeHeightByDescription = true;
    // Measured after a first call, because the label must already hold the description whose
    // height is wanted.
    const float text = row.description->GetPreferredHeight(row.description->GetRectTransform().GetSize().x);
    EXPECT_FLOAT_EQ(heightAfter(0), 155 + text);
    // The row grows by what the text needs beyond the allowed height: 155 + 5 = 160. With 5 to
    // spare it stays at 155, which also shows that growth starts from the original height and
    // doesn't add up over calls.
    EXPECT_FLOAT_EQ(heightAfter(text - 5), 160);
    EXPECT_FLOAT_EQ(heightAfter(text + 5), 155);
    EXPECT_FLOAT_EQ(row.description->GetRectTransform().GetSize().y, text);
}

} // namespace
} // namespace View::Grid
