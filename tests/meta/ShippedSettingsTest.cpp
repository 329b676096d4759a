/*
 * Checks each built-in record of the game for mistakes, and then that a misspelt field would be
 * noticed in it.
 */
#include "publisher-sdk/native/GameRecords.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

TEST(ShippedSettings, HoldOnlyWhatTheGameReads) {
    for (const auto& [key, text] : Game::GetBuiltInRecords()) {
        EXPECT_THAT(Game::FindRecordMistakes(key, text), IsEmpty()) << key;
        // The first brace opens the record, so the addition lands among its own fields.
        const std::string misspelt = std::string(text).insert(text.find('{') + 1, R"("coinsPirce": 1, )");
        EXPECT_THAT(Game::FindRecordMistakes(key, misspelt),
                    ElementsAre(StartsWith("coinsPirce: unknown field, not one of ")))
            << key << " needs a GAME_RECORD where it is read";
    }
}

} // namespace
