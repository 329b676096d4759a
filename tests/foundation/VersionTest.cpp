/*
 * Checks how a Version is read from text, compared, and kept in a saved history of versions.
 */
#include "foundation/types/Version.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace QorCommon;
using testing::ElementsAre;

namespace {

TEST(Version, IsReadFromText) {
    // Three leading whole numbers are needed; otherwise the result is -1.-1.-1.0. A missing or
    // negative fourth becomes 0, and what follows it is ignored.
    const std::pair<const char*, const char*> cases[] = {
        {"1.2.3.45", "1.2.3.45"}, {"1.2.3", "1.2.3.0"},    {"1.2.3.4.x", "1.2.3.4"}, {"1.2", "-1.-1.-1.0"},
        {"", "-1.-1.-1.0"},       {"1.x.3", "-1.-1.-1.0"}, {"1.2.3.-7", "1.2.3.0"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(Version::Parse(text).ToString(), expected) << text;

    Version version;
    EXPECT_TRUE(Version::TryParse("1.2.3", version));
    for (const char* text : {"1.2", "1.x.3", "-1.-1.-1.7"})
        EXPECT_FALSE(Version::TryParse(text, version)) << text;
}

TEST(Version, IsComparedWithoutItsLastNumber) {
    EXPECT_EQ((Version{1, 2, 3, 9}), (Version{1, 2, 3, 0}));
    EXPECT_GT((Version{1, 10, 0}), (Version{1, 9, 99}));
    EXPECT_LT((Version{1, 9, 99}), (Version{2, 0, 0}));
    EXPECT_TRUE((Version{1, 2, 3}) == "1.2.3.4");
}

TEST(VersionParser, KeepsTheHistoryOfVersions) {
    const struct {
        const char *saved, *build;
        std::vector<std::string> previous;
        std::optional<std::string> updated;
    } cases[] = {
        {"", "1.2.3.45", {}, "1.2.3.45"},
        {"1.0.0.5", "1.1.0.9", {"1.0.0.5"}, "1.0.0.5;1.1.0.9"},
        {"1.0.0.5;1.1.0.7", "1.1.0.9", {"1.0.0.5"}, std::nullopt},
        {"1.1.0.9;1.0.0.5", "1.1.0.9", {"1.0.0.5"}, "1.0.0.5;1.1.0.9"},
        {"abc; 1.0.0 ;1.x.0;1.0.0.1", "1.1.0.9", {"1.0.0.0", "1.0.0.1"}, "1.0.0.0;1.0.0.1;1.1.0.9"},
        {"1.1.0.9;abc", "1.1.0.9", {}, std::nullopt},
    };
    for (const auto& [saved, build, previous, updated] : cases) {
        const auto result = VersionParser::Parse(saved, build);
        std::vector<std::string> texts;
        for (const Version& version : result.previousVersions) texts.push_back(version.ToString());
        EXPECT_EQ(texts, previous) << saved;
        EXPECT_EQ(result.updatedSave, updated) << saved;
    }
}

} // namespace
