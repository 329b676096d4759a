/*
 * Pins the exact JSON text that QorJson writes for plain values, maps, dates, curves and a
 * described struct, and checks that such text reads back to the same data. Other tests feed it
 * damaged or older text and look at which default stays in place and what is logged. Errors reach
 * the tests through the fixture's log subscription, so their count grows over the length of a
 * test.
 */
#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "foundation/json/QorJson.h"
#include "foundation/types/DateTime.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace QorCommon;
using testing::ElementsAre;

namespace StoredJson {

// Saw is 2 although it stands at position 1, so the expected texts show that the value is stored
// and not the position.
enum class Kind { None, Saw = 2 };
BOOST_DESCRIBE_ENUM(Kind, None, Saw)

struct Base {
    int basis = 1;
    BOOST_DESCRIBE_CLASS(Base, (), (basis), (), ())
};
struct Record : Base {
    int level = 7;
    std::string name = "x";
    std::optional<std::vector<int>> list;
    // Must come out as 0.1; widened to double first, it would print as 0.10000000149011612.
    float part = 0.1f;
    double fine = 0.1;
    Kind kind = Kind::Saw;
    std::vector<float> parts;
    OrderedMap<int, std::string> byNumber;
    OrderedMap<Kind, bool> byKind;
    OrderedMap<std::string, int> byText;
    DateTime date;
    Vec2 place{1, -0.5f};
    BOOST_DESCRIBE_CLASS(Record, (Base),
                         (level, name, list, part, fine, kind, parts, byNumber, byKind, byText, date, place),
                         (), ())
};

class StoredJsonTest : public testing::Test {
protected:
    std::vector<std::string> errors;
    // Declared after errors, which its callback fills, so that it is destroyed before the vector.
    Subscription log = Log::OnWritten().Subscribe([this](LogLevel level, const std::string& text) {
        if (level == LogLevel::Error) errors.push_back(text);
    });
};

TEST_F(StoredJsonTest, IsWrittenExactlySo) {
    Record record;
    // Fields of the class come first and those of its base last. The empty optional list is left
    // out, and the enum is written as its number.
    EXPECT_EQ(QorJson::ToJson(record),
              R"({"level":7,"name":"x","part":0.1,"fine":0.1,"kind":2,"parts":[],"byNumber":{},"byKind":{},)"
              R"("byText":{},"date":{"__type":"DateTime","iso":"0"},"place":{"x":1,"y":-0.5},"basis":1})");
    EXPECT_EQ(QorJson::ToJson(OrderedMap<int, std::string>{{9, "a"}, {-1, "b"}}), R"({9:"a",-1:"b"})");
    EXPECT_EQ(QorJson::ToJson(OrderedMap<Kind, bool>{{Kind::Saw, true}}), R"({2:true})");
    EXPECT_EQ(QorJson::ToJson(OrderedMap<std::string, int>{{"1", 2}}), R"({"1":2})");
    EXPECT_EQ(QorJson::ToJson(std::string("\"\\/\b\f\n\r\t\x01\x7F é\U0001F33F")),
              R"("\"\\/\b\f\n\r\t\u0001\u007f \u00e9\ud83c\udf3f")");
    EXPECT_EQ(QorJson::ToJson(std::vector<double>{1e20, 1e-7, 1 / 3.0, -0.0, 100000, 123456789}),
              "[1E+20,1E-07,0.3333333333333333,-0,100000,123456789]");
    // In an array an empty optional becomes null, since leaving it out would shift the values
    // after it.
    EXPECT_EQ(QorJson::ToJson(std::vector<std::optional<int>>{1, {}}), "[1,null]");
}

TEST_F(StoredJsonTest, ReadsBackInBothForms) {
    Record record;
    record.basis = 5;
    record.list = {1, 2};
    record.part = 1e-9f;
    record.parts = {1 / 3.0f, 3e38f};
    record.byNumber = {{9, "ü"}, {-1, "b"}};
    record.byKind = {{Kind::Saw, true}, {Kind::None, false}};
    record.byText = {{"1", 1}, {"a:b", 2}};
    record.date = DateTime(2024, 2, 29, 1, 2, 3, DateTime::Kind::Utc);
    for (const bool isEngineForm : {false, true}) {
        const std::string text = QorJson::ToJson(record, isEngineForm);
        const Record copy = QorJson::GetFromJson<Record>(text);
        EXPECT_EQ(QorJson::ToJson(copy, isEngineForm), text);
        EXPECT_EQ(copy.parts, record.parts);
        EXPECT_EQ(copy.byKind, record.byKind);
        EXPECT_EQ(copy.date.ToBinary(), record.date.ToBinary());
    }
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(StoredJsonTest, ANumberThatIsNotFiniteCostsNothingElse) {
    Record record;
    record.fine = INFINITY;
    record.place.x = NAN;
    record.parts = {1, NAN, 3};
    const std::string text = QorJson::ToJson(record);
    EXPECT_EQ(errors.size(), 3u);
    const Record copy = QorJson::GetFromJson<Record>(text);
    EXPECT_EQ(copy.fine, 0.1);
    // In an array a bad number leaves a 0 in its place, so 3 stays at index 2, while the field
    // fine falls back to its default.
    EXPECT_THAT(copy.parts, ElementsAre(1, 0, 3));
    EXPECT_EQ(errors.size(), 3u);
    // Older data holds the words themselves.
    EXPECT_THAT(QorJson::GetFromJson<std::vector<float>>("[1,NaN,-Infinity,3]"), ElementsAre(1, 0, 0, 3));
}

TEST_F(StoredJsonTest, WhatIsWrongKeepsItsDefaultAndTheRestHolds) {
    // The unknown field with its nested values, the null and the semicolon after the last brace
    // are accepted without a report. A quoted "5" is no whole number, so level keeps 7.
    const Record record = QorJson::GetFromJson<Record>(
        R"({"later":{"a":[1,{}]},"level":"5","kind":"Saw","date":{"iso":"5"},"name":"y","list":null};)");
    EXPECT_EQ(record.level, 7);
    EXPECT_EQ(record.kind, Kind::Saw);
    EXPECT_EQ(record.date, DateTime());
    EXPECT_EQ(record.name, "y");
    EXPECT_THAT(errors, ElementsAre("StoredJson::Record have error json info level: expected a whole number; "
                                    "date: expected a date"));
}

TEST_F(StoredJsonTest, WhatCantBeReadGivesTheDefaultAndIsLogged) {
    Record fallback;
    fallback.level = 99;
    EXPECT_EQ(QorJson::GetFromJson<Record>("", fallback).level, 99);
    EXPECT_THAT(errors, ElementsAre());
    for (const char* text : {"null", "{\"level\":", "{\"level\" 1}", "[1]", "5", "x"})
        EXPECT_EQ(QorJson::GetFromJson<Record>(text, fallback).level, 99) << text;
    EXPECT_EQ(errors.size(), 6u);
    EXPECT_EQ(errors[1], "StoredJson::Record have error json info line 1: the text ends too early");

    const std::optional<Record> some = fallback;
    // For an optional, null is a proper value and gives an empty result; text that breaks off
    // still gives the fallback.
    EXPECT_FALSE(QorJson::GetFromJson("null", some)) << "nothing is a value here";
    EXPECT_TRUE(QorJson::GetFromJson("{\"level\":", some));
}

TEST_F(StoredJsonTest, DatesAreReadFromBothForms) {
    // A date is ISO text with a T, or a number in binary form. The third number is the second plus
    // 2^62, the bit that marks Utc; the Z of the first does not set it. The last three can't be
    // read and give the fallback of 1999.
    const std::pair<const char*, DateTime> cases[] = {
        {"2024-01-02T03:04:05Z", DateTime(2024, 1, 2, 3, 4, 5)},
        {"638397614450000000", DateTime(2024, 1, 2, 3, 4, 5)},
        {"5250083632877387904", DateTime(2024, 1, 2, 3, 4, 5, DateTime::Kind::Utc)},
        {"2024-02-30T03:04:05Z", DateTime(1999, 1, 1)},
        {"2024-01-02 03:04:05", DateTime(1999, 1, 1)},
        {"", DateTime(1999, 1, 1)},
    };
    for (const auto& [text, expected] : cases) {
        const std::string json = R"({"__type":"DateTime","iso":")" + std::string(text) + "\"}";
        EXPECT_EQ(QorJson::GetFromJson(json, DateTime(1999, 1, 1)).ToBinary(), expected.ToBinary()) << text;
    }
}

TEST_F(StoredJsonTest, CurvesKeepTheirShape) {
    const std::string stored =
        R"({"__type":"AnimationCurve","keys":[{"inTangent":0.5,"outTangent":-2,"inWeight":0,"outWeight":0.75,)"
        R"("weightedMode":2,"time":3,"value":1}]})";
    const std::string authored = R"({"keys":[{"time":3,"value":1,"inSlope":0.5,"outSlope":-2,)"
                                 R"("outWeight":0.75,"weightedMode":"Out"}]})";
    // The authored form has other names and another order, and leaves out inWeight. Its "Out"
    // becomes 2 and the missing weight 0.
    for (const std::string& text : {stored, authored})
        EXPECT_EQ(QorJson::ToJson(QorJson::GetFromJson<Curve>(text)), stored);
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(StoredJsonTest, AValueMayBeReadLater) {
    // With false the bad text waits unread. The first call of Value logs the error and keeps 5,
    // the second reuses it: 5 + 5 = 10.
    JsonValue<int> later("x", 5, false);
    EXPECT_EQ(errors.size(), 0u);
    EXPECT_EQ(later.Value() + later.Value(), 10);
    EXPECT_EQ(errors.size(), 1u) << "it is read once";
    JsonValue<int> atOnce("x");
    EXPECT_EQ(errors.size(), 2u);
}

} // namespace StoredJson
