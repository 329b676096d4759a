/*
 * Checks the JSON reader by writing what it has read and comparing the texts, so that one table
 * row covers both directions. Faults come back as text too, with their line number.
 */
#include "engine/data/Json.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

std::string Rewritten(std::string_view text) {
    std::string error;
    const Json json = ParseJson(text, error);
    return json.is_discarded() ? "fault: " + error : WriteJson(json);
}

TEST(Json, ReadsTolerantly) {
    // Beyond plain JSON this allows comments, missing or extra commas, and bare or numeric keys. A
    // repeated key keeps its first place but takes the last value. Whole numbers stay exact within
    // 64 bits and turn into floating point beyond. Broken UTF-8 and lone surrogates become U+FFFD.
    const std::pair<const char*, const char*> cases[] = {
        {R"( {"b":1, "a":[true,false,null,-2.5e3]} )", R"({"b":1,"a":[true,false,null,-2500.0]})"},
        {"{ // a saw\n \"size\": 2, /* big */ }", R"({"size":2})"},
        {"[1 2,,3,]", "[1,2,3]"},
        {"{1:\"a\",-2:\"b\",key:3}", R"({"1":"a","-2":"b","key":3})"},
        {"{\"a\":1,\"b\":2,\"a\":3}", R"({"a":3,"b":2})"},
        {"\uFEFF{\u00A0\"a\":\u00A01}", R"({"a":1})"},
        {"18446744073709551615", "18446744073709551615"},
        {"[-9223372036854775808, 99999999999999999999]", "[-9223372036854775808,1e+20]"},
        {"[1e-999, 0.1]", "[0.0,0.1]"},
        {R"("\"\\\/\n\u00e9")", "\"\\\"\\\\/\\né\""},
        {R"("\ud83c\udf3f|\ud83c|\udf3f|\ud83c\u0041")", "\"\U0001F33F|\uFFFD|\uFFFD|\uFFFDA\""},
        {"{\"a\xC3\":\"\xFFz\",b\xC3:0}", "{\"a\uFFFD\":\"\uFFFDz\",\"b\uFFFD\":0}"},
        {R"([1.2.3])", R"(["1.2.3"])"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(Rewritten(text), expected) << text;
}

TEST(Json, TellsWhatIsWrongAndWhere) {
    const std::pair<const char*, const char*> cases[] = {
        {"", "fault: line 1: the text ends too early"},
        {"{\"a\":", "fault: line 1: the text ends too early"},
        {"[1,2", "fault: line 1: the text ends too early"},
        {"\"abc", "fault: line 1: the text ends too early"},
        {"\"abc\\", "fault: line 1: the text ends too early"},
        {"{\n\"a\" 1}", "fault: line 2: expected ':'"},
        {"{\n\n\"a\":}", "fault: line 3: expected a value, found \"}\""},
        {"[yes]", "fault: line 1: expected a value, found \"yes\""},
        {"\"\\u12g4\"", "fault: line 1: expected four hexadecimal digits"},
        {"\"\\u12", "fault: line 1: expected four hexadecimal digits"},
        {"{} {}", "fault: line 1: there is more behind the end"},
        {"/* [1]", "fault: line 1: a comment has no end"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(Rewritten(text), expected) << text;
    // The depth has a limit, so endless nesting ends in a fault instead of using up the stack.
    EXPECT_EQ(Rewritten(std::string(100'000, '[')), "fault: line 1: nested too deeply");
}

TEST(Json, MayIgnoreWhatFollows) {
    std::string error;
    // Without the flag anything behind the first value is a fault, as "{} {}" shows above.
    EXPECT_EQ(ParseJson("[1];;", error, /*ignoresRest*/ true), Json::array({1}));
    EXPECT_EQ(error, "");
}

} // namespace
