/*
 * Loads the authored configs as the game does and checks the rules that other code counts on:
 * stars for each difficulty, player upgrades with a fallback, shrinking combo times and the
 * pictures of lives. The upgrade test changes the shared default configuration and has to put it
 * back.
 */
#include "app/config/GeneralLevelConfig.h"
#include "app/config/LivesViewConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/config/ScoreConfig.h"
#include "engine/scene/RecordFile.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/components/PlayerUpgradeConfig.h"

#include <gtest/gtest.h>

namespace VortaConfigs {
namespace {

using NuviKitAppConfig::NuviKitDefaultConfig;

TEST(AuthoredConfigsTest, EveryDifficultyHasItsStars) {
    using enum Game::DifficultyType;
    const auto config = GeneralLevelConfig::Load();
    for (auto difficulty : {Tutorial, Easy, Medium, Hard, SuperHard}) {
        // Asserted, because at() below would throw for a missing difficulty.
        ASSERT_TRUE(config.starsConfigByDifficulty.contains(difficulty));
        const Game::StarsConfig& stars = config.starsConfigByDifficulty.at(difficulty);
        EXPECT_TRUE(0 < stars.twoStarsFactor && stars.twoStarsFactor < stars.threeStarsFactor);
    }
}

TEST(AuthoredConfigsTest, ThePlayerBringsTheUpgradesOfTheCurrentConfiguration) {
    const auto config = GeneralLevelConfig::Load();
    // A copy, not a reference, since the shared object is changed further down.
    const NuviKitGameConfig shipped = NuviKitDefaultConfig::Config();
    // Makes a new player for each reading, so the radius comes from the table as it is at that
    // moment.
    const auto getRadius = [&] {
        const auto player = config.CreateBasePlayerConfig(true);
        EXPECT_EQ(player->UniqueId(), "player");
        return player->CreateDiContainer().playerUpgrades->Default().cutRadius;
    };
    const float shippedRadius = getRadius();
    EXPECT_GT(shippedRadius, 0);
    std::string& table = NuviKitDefaultConfig::Config().player_upgrades_config;
    table = R"({"configs":[{"cutRadius":3,"moveSpeed":5,"damage":1,"damageDelay":1}]})";
    EXPECT_EQ(getRadius(), 3);
    // No text, no rows and a list that is cut off: all three must lead back to the shipped radius,
    // not to the 3 set before.
    for (const char* faulty : {"", "{\"configs\":[]}", "{\"configs\":[{"}) {
        table = faulty;
        EXPECT_EQ(getRadius(), shippedRadius) << faulty;
    }
    NuviKitDefaultConfig::Config() = shipped;
}

TEST(AuthoredConfigsTest, HighCombosEndSooner) {
    const auto score = LoadRecord<ScoreConfig>("score settings", "config/score_config");
    ASSERT_TRUE(score);
    // The pairs stand on both sides of each step: 2 still gives 1 second, 3 to 5 give 0.8, and
    // from 6 on it stays at 0.5.
    const std::pair<int, float> expected[] = {{0, 1}, {2, 1}, {3, 0.8f}, {5, 0.8f}, {6, 0.5f}, {99, 0.5f}};
    for (const auto& [combo, seconds] : expected)
        EXPECT_EQ(score->GetComboResetTime(combo), seconds) << combo;
}

TEST(AuthoredConfigsTest, LivesHavePictures) {
    const auto lives = LoadRecord<Lives::LivesViewConfig>("lives pictures", "config/lives_view_config");
    ASSERT_TRUE(lives);
    EXPECT_TRUE(lives->lifeBarIcon && lives->loseItemIcon);
}

} // namespace
} // namespace VortaConfigs
