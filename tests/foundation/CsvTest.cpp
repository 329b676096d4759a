/*
 * Checks the reading of CSV text with its quoting rules, and that written rows are read back
 * unchanged.
 */
#include "foundation/types/Csv.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using QorCommon::Csv;
using testing::ElementsAre;

namespace {

TEST(Csv, IsReadAsSpreadsheetsWriteIt) {
    // The leading byte order mark and the blank line vanish, and a comma at a line's end opens one
    // more, empty field. Quotes count only at a field's start; further in they are plain text.
    EXPECT_THAT(Csv::Read("\uFEFFa,\"one, \"\"two\"\"\nthree\",\r\n\r\n5\" wide,b\"\",\"\""),
                ElementsAre(Csv::Row{"a", "one, \"two\"\nthree", ""}, Csv::Row{"5\" wide", "b\"\"", ""}));
    EXPECT_TRUE(Csv::Read("\n\n").empty());
}

TEST(Csv, ReadsWhatItWrites) {
    const std::vector<Csv::Row> rows = {{"a", "", "b,c"}, {"\"", "\r\n", "ä"}, {"", ""}};
    EXPECT_EQ(Csv::Read(Csv::Write(rows)), rows);
    EXPECT_EQ(Csv::Write({{"plain", "5, 6"}}), "plain,\"5, 6\"\n");
}

} // namespace
