/*
 * Checks how CreateLevelConfig puts a level together from its behaviour data, its generator entry,
 * a random variant and the perks, and in which order a world's updates run. The fixture holds the
 * inputs that stay the same, and Create lets a test vary the variant and the perks. The dispatcher
 * test stands apart and uses none of this.
 */
#include "app/level/LevelConfig.h"

#include "app/level/GoalsPriority.h"
#include "app/level/LevelPerks.h"
#include "app/shell/UpdateDispatcher.h"
#include "level-content/templates/LevelBehaviourConfig.h"

#include <gmock/gmock.h>

namespace Game {
namespace {

using testing::ElementsAre;

struct LevelConfigTest : testing::Test {
    View::Level::LevelBehaviourConfig level;
    GeneratorLevelData entry{LevelKey{"Meadow1"}, DifficultyType::Easy, 75, true, {}};
    LevelPerks none;
    GoalsPriority priority;

    LevelConfigTest() {
        level.key = "Meadow1";
        // X and z differ and neither is zero, so each rotation and mirroring in the table gives a
        // start of its own.
        level.playerPosition = {1, 0, 2};
    }
    LevelConfig Create(const RandomLevelData& variant, LevelPerks& perks) {
        return CreateLevelConfig(level, entry, variant, nullptr, perks, priority);
    }
};

TEST_F(LevelConfigTest, AVariantTurnsTheStartAndNamesItself) {
    using enum RandomLevelType;
    // A positive time in the variant replaces the entry's 75, while 0 and -1 leave it. A quarter
    // turn sends (x, z) to (z, -x), so (1, 2) becomes (2, -1). The angle goes into the key for the
    // rotation alone.
    struct {
        RandomLevelData variant;
        const char* key;
        Vec3 start;
        float time;
    } cases[]{
        {{}, "meadow_1", {1, 0, 2}, 75},
        {{true, None, 0, 35}, "meadow_1_random_None", {1, 0, 2}, 35},
        {{true, RotateByY, 90, 0}, "meadow_1_random_RotateByY_90", {2, 0, -1}, 75},
        {{true, MirrorByX, 0, -1}, "meadow_1_random_MirrorByX", {-1, 0, 2}, 75},
        {{true, MirrorByZ, 0, -1}, "meadow_1_random_MirrorByZ", {1, 0, -2}, 75},
        {{true, MirrorByXZ, 0, -1}, "meadow_1_random_MirrorByXZ", {-1, 0, -2}, 75},
    };
    for (const auto& c : cases) {
        const LevelConfig config = Create(c.variant, none);
        EXPECT_EQ(config.levelKey, c.key);
        EXPECT_LT(glm::distance(config.playerStartPosition, c.start), 1e-5f) << c.key;
        EXPECT_EQ(config.timerToComplete, c.time) << c.key;
    }
}

TEST_F(LevelConfigTest, BonusItemsLieApartAroundTheStart) {
    struct Perks final : LevelPerks {
        static Items Make(const char* id, int count, float distance) {
            UnitsGroupConfig group{id, {}, {}};
            for (int i = 0; i < count; ++i)
                group.unitSpawns.push_back({id, nullptr, Vec3(50), FromEuler({0, 45, 0}), Vec3(3)});
            return {{group}, {1, 5, distance, 0.5f}};
        }
        Items CreateGardenersBagItems() override { return Make("bag", 3, 0.1f); }
        Items CreateLoseStreakItems() override { return Make("lose", 2, 1.5f); }
    } perks;
    const LevelConfig config = Create({}, perks);
    ASSERT_EQ(config.unitsGroups.size(), 2u);
    EXPECT_EQ(config.unitsGroups[0].id, "bag");
    std::vector<Vec3> places;
    for (const auto& group : config.unitsGroups)
        for (const UnitSpawnInfo& item : group.unitSpawns) {
            // The larger of the two offsets measures a square ring: an item at (4, 0.5) counts as
            // 4 away, though its z is below 1. The position of 50 and the scale of 3 that the
            // perks gave must have been replaced by now.
            const Vec3 way = glm::abs(item.position - config.playerStartPosition);
            EXPECT_GT(std::max(way.x, way.z), 1);
            EXPECT_LE(std::max(way.x, way.z), 5);
            EXPECT_EQ(item.scale, Vec3(1));
            // Holds between the groups too, and among the bag items, which ask for just 0.1
            // themselves.
            for (const Vec3 other : places) EXPECT_GE(glm::distance(other, item.position), 1.5f);
            places.push_back(item.position);
        }
}

TEST(UpdateDispatcher, TheApplicationRunsBeforeTheLevelBeforeAllElse) {
    struct Item final : IUpdate {
        std::vector<std::string>& log;
        std::string name;
        Item(std::vector<std::string>& log, std::string name) : log(log), name(std::move(name)) {}
        void CustomUpdate(float) override { log.push_back(name); }
    };
    struct Plain final : Component {
        std::vector<std::string>& log;
        explicit Plain(std::vector<std::string>& log) : log(log) {}
        void Update(float) override { log.push_back("component"); }
    };
    World world;
    std::vector<std::string> log;
    Item application{log, "application"}, level{log, "level"};
    // Created in the reverse of the expected order, so the log can't come out right by order of
    // creation.
    world.Create("Component").Add<Plain>(log);
    world.Create("Level").Add<LevelUpdateManager>().AddToUpdate(level);
    world.Create("Application").Add<UpdateManager>().AddToUpdate(application);
    world.Step(0.02f);
    EXPECT_THAT(log, ElementsAre("application", "level", "component"));
}

} // namespace
} // namespace Game
