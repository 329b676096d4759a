/*
 * Turns text into levels for tests and looks into the fields they create, with a content folder of
 * its own held for the length of a test.
 */
#pragma once

#include "engine/core/Random.h"
#include "engine/data/Json.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "tests/ContentFolder.h"
#include "tests/level-content/Figures.h"
#include "units/core/CreatorOverrides.h"

#include <gmock/gmock.h>

/// Reads levels that are made of the looks and kinds in tests/level-content/content.
class LevelTest : public testing::Test {
protected:
    using LevelPtr = std::shared_ptr<View::Level::LevelBehaviourConfig>;

    // Broken JSON fails the test here, while problems of the level itself go to the caller.
    static LevelPtr Read(const std::string& text, std::vector<std::string>& problems) {
        std::string error;
        const Engine::Json json = Engine::ParseJson(text, error);
        EXPECT_EQ(error, "");
        return View::Level::ReadLevel(json, "Test", problems);
    }
    // For levels that should have no problems: a single one fails the test.
    static LevelPtr Read(const std::string& text) {
        std::vector<std::string> problems;
        auto level = Read(text, problems);
        EXPECT_THAT(problems, testing::IsEmpty());
        return level;
    }

    /// The blades of a group that is a field.
    static const Core::Units::CuttableZoneOverride& Blades(const Game::UnitsGroupConfig& group) {
        // One unit holds all blades of a field, so the first is enough. The group has to outlive
        // the reference.
        return *group.unitSpawns.at(0)
                    .unitConfig->ComponentsOverrides()
                    .TryGetOverride<Core::Units::CuttableZoneOverride>();
    }

private:
    ContentFolder folder{"tests/level-content/content"};
};
