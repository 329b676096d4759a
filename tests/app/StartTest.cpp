#include "app/shell/StaticInitializer.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

struct LateService final : TextService {
    bool& isReady;
    explicit LateService(bool& isReady) : isReady(isReady) {}
    bool IsInitialized() const override { return isReady; }
    std::string NuviKitVersion() const override { return "1.1.0"; }
};

struct StartTest : testing::Test {
    World world;
    SavedValues saved;
    bool isReady = false;
    std::string heard;
    StaticInitializer start{world,
                            saved,
                            {[this] { return std::make_unique<LateService>(isReady); },
                             [this] { heard += "end "; }, [this] { heard += "start "; }}};
};

TEST_F(StartTest, WaitsForThePublisherButNotForEver) {
    start.InitializeServices();
    RunWorld(world, 1);
    EXPECT_FALSE(StaticInitializer::AreServicesInitialized);
    isReady = true;
    RunWorld(world, 0.1f);
    EXPECT_TRUE(StaticInitializer::AreServicesInitialized);

    isReady = false;
    StaticInitializer::ReloadGame();
    RunWorld(world, 9.5f);
    EXPECT_EQ(heard, "end start ");
    EXPECT_FALSE(StaticInitializer::AreServicesInitialized);
    RunWorld(world, 1);
    EXPECT_TRUE(StaticInitializer::AreServicesInitialized);
}

TEST_F(StartTest, KnowsTheBuildsThatRanBefore) {
    isReady = true;
    saved.SetString("versions", "1.0.0.7;rubbish");
    start.InitializeServices();
    ASSERT_EQ(StaticInitializer::previousVersions.size(), 1u);
    EXPECT_EQ(StaticInitializer::previousVersions[0].ToString(), "1.0.0.7");
    EXPECT_TRUE(saved.GetString("versions").starts_with("1.0.0.7;1.1.0.")) << saved.GetString("versions");
}

} // namespace
} // namespace Game
