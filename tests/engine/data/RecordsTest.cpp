/*
 * Checks how described structs are turned into JSON and back, with Tree holding one field for each
 * kind of value. Reading starts from a default Tree and changes only what the JSON names and what
 * fits; the rest is reported with its path. Many tests compare written text, since the writer
 * covers all described fields at once. The ordered map that keeps keys in the order they came is
 * tested last.
 */
#include "engine/core/OrderedMap.h"
#include "engine/data/RecordWriting.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

// The values have a gap, so mixing up an enumerator's position with its value would show.
enum class Fruit { Apple = 1, Pear = 5 };
BOOST_DESCRIBE_ENUM(Fruit, Apple, Pear)

struct Plant {
    std::string name = "grass";
    BOOST_DESCRIBE_CLASS(Plant, (), (name), (), ())
};
struct Tree : Plant {
    int age = 3;
    std::uint8_t rings = 7;
    float height = 1.5f;
    bool isTall = false;
    Fruit fruit = Fruit::Apple;
    Vec3 place{1, 2, 3};
    std::vector<Vec2> leaves{{1, 1}};
    std::optional<int> nests;
    std::array<int, 2> pair{8, 9};
    OrderedMap<Fruit, int> basket{{Fruit::Pear, 1}};
    OrderedMap<int, std::string> notes;
    // Only fields listed here are read and written, in this order. A new one also changes the text
    // expected of the writer and the list of names in the unknown-field message below.
    BOOST_DESCRIBE_CLASS(Tree, (Plant),
                         (age, rings, height, isTall, fruit, place, leaves, nests, pair, basket, notes), (),
                         ())
};

// Syntax faults fail the test here, while values that don't fit are handed out through problems.
// Fields that the text doesn't name keep Tree's defaults.
Tree Read(std::string_view text, std::vector<std::string>* problems = nullptr) {
    std::string error;
    Tree tree;
    RecordReading reading;
    reading.reportsUnknownFields = true;
    FromJson(ParseJson(text, error), tree, reading);
    EXPECT_EQ(error, "");
    if (problems) *problems = reading.problems;
    return tree;
}

TEST(Records, AreWrittenInOrderOfDeclarationBasesLast) {
    Tree tree;
    tree.height = 0.1f;
    tree.notes = {{9, "old"}, {-1, "wet"}};
    // An enum is written by name as a value but by number as a key. 0.1f comes out as 0.1, not
    // with the digits of a double, and notes keep 9 before -1.
    EXPECT_EQ(
        WriteJson(ToJson(tree)),
        R"({"age":3,"rings":7,"height":0.1,"isTall":false,"fruit":"Apple","place":{"x":1.0,"y":2.0,"z":3.0},)"
        R"("leaves":[{"x":1.0,"y":1.0}],"nests":null,"pair":[8,9],"basket":{"5":1},)"
        R"("notes":{"9":"old","-1":"wet"},"name":"grass"})");
}

TEST(Records, ReadBackWhatWasWritten) {
    Tree tree;
    tree.name = "\"Öl\\\n";
    tree.height = 1 / 3.0f;
    // Zero, unlike an empty optional, must not come back as null.
    tree.nests = 0;
    tree.leaves = {{0.1f, -2}, {3, 4}};
    tree.basket = {{Fruit::Pear, 2}, {Fruit::Apple, 1}};
    tree.notes = {{2, "b"}, {1, "a"}};
    const std::string text = WriteJson(ToJson(tree));
    std::vector<std::string> problems;
    const Tree copy = Read(text, &problems);
    EXPECT_THAT(problems, ElementsAre());
    EXPECT_EQ(WriteJson(ToJson(copy)), text);
    EXPECT_EQ(copy.height, tree.height);
    EXPECT_EQ(copy.basket, tree.basket);
}

TEST(Records, TakeSeveralForms) {
    // Vectors may be lists, enums numbers, and enum keys names or numbers. 4.0 passes as a whole
    // number, 1 as true, and null leaves the default, hence "grass".
    const Tree tree = Read(R"({"place":[4,5,6], "fruit":5, "age":4.0, "isTall":1,
                               "basket":{"Pear":3,"1":4}, "notes":{7:"x"}, "name":null})");
    EXPECT_EQ(tree.place, Vec3(4, 5, 6));
    EXPECT_EQ(tree.fruit, Fruit::Pear);
    EXPECT_EQ(tree.age, 4);
    EXPECT_TRUE(tree.isTall);
    EXPECT_EQ(tree.basket, (OrderedMap<Fruit, int>{{Fruit::Pear, 3}, {Fruit::Apple, 4}}));
    EXPECT_EQ(tree.notes, (OrderedMap<int, std::string>{{7, "x"}}));
    EXPECT_EQ(tree.name, "grass");
}

template <class... Numbers> void ExpectWholeRangeOf() {
    const auto expectBack = [](auto number) {
        RecordReading reading;
        // Starts at 1, which is neither end of any range tested, so a read that fails can't pass
        // unnoticed.
        decltype(number) copy = 1;
        FromJson(ToJson(number), copy, reading);
        EXPECT_EQ(copy, number);
    };
    (expectBack(std::numeric_limits<Numbers>::min()), ...);
    (expectBack(std::numeric_limits<Numbers>::max()), ...);
}

TEST(Records, HoldEachKindOfWholeNumberFromEndToEnd) {
    ExpectWholeRangeOf<std::int8_t, std::uint8_t, int, unsigned, std::int64_t, std::uint64_t>();
}

TEST(Records, KeepTheirDefaultWhereAValueIsWrong) {
    const std::string unknown = "unknown field, not one of age, rings, height, isTall, fruit, place, leaves, "
                                "nests, pair, basket, notes, name";
    const std::pair<const char*, std::string> cases[] = {
        {R"({"age":"4"})", "age: expected a whole number"},
        {R"({"age":4.5})", "age: expected a whole number"},
        {R"({"age":3000000000})", "age: number out of range"},
        {R"({"age":18446744073709551615})", "age: number out of range"},
        {R"({"age":1e300})", "age: number out of range"},
        {R"({"rings":256})", "rings: number out of range"},
        {R"({"rings":-1})", "rings: number out of range"},
        {R"({"height":1e39})", "height: number out of range"},
        {R"({"height":NaN})", "height: number out of range"},
        {R"({"height":"1"})", "height: expected a number"},
        {R"({"isTall":"yes"})", "isTall: expected true or false"},
        {R"({"fruit":"Plum"})", "fruit: unknown name \"Plum\""},
        {R"({"fruit":1e30})", "fruit: number out of range"},
        {R"({"nests":"two"})", "nests: expected a whole number"},
        {R"({"name":5})", "name: expected a text"},
        {R"({"place":[1,2]})", "place: expected 3 numbers"},
        {R"({"place":{"x":"a"}})", "place.x: expected a number"},
        {R"({"place":{"X":1}})", "place.X: unknown field, not one of x, y, z"},
        {R"({"leaves":{}})", "leaves: expected […]"},
        {R"({"leaves":[{"x":1,"y":1,}, 3]})", "leaves[1]: expected 2 numbers"},
        {R"({"basket":[]})", "basket: expected {…}"},
        {R"({"basket":{"Pear":1,"Plum":2}})", "basket.Plum: unknown name \"Plum\""},
        {R"({"notes":{"99999999999999999999":"x"}})", "notes.99999999999999999999: expected a whole number"},
        {R"({"hight":2})", "hight: " + unknown},
        {R"({"":2})", "\"\": " + unknown},
        {R"([])", "expected {\"age\": …}"},
    };
    for (const auto& [text, problem] : cases) {
        std::vector<std::string> problems;
        Tree tree = Read(text, &problems);
        // Exactly one problem for each text: a bad value must not bring further messages with it.
        EXPECT_THAT(problems, ElementsAre(problem)) << text;
        // A bad list entry may leave an element behind the good ones. Cut to one, leaves must
        // equal the default {1, 1}; the good entries in the other cases equal their defaults as
        // well.
        tree.leaves.resize(1);
        EXPECT_EQ(WriteJson(ToJson(tree)), WriteJson(ToJson(Tree()))) << text;
    }
}

TEST(OrderedMap, KeepsTheOrderInWhichKeysCame) {
    OrderedMap<std::string, int> map{{"b", 1}, {"a", 2}};
    map["c"] = 3;
    map["b"] = 4;
    EXPECT_TRUE(map.erase("a"));
    EXPECT_FALSE(map.erase("a"));
    map["a"] = 5;
    // "b" was given a new value and kept its place, while "a" was erased and so went to the end
    // when it came back.
    EXPECT_THAT(map, ElementsAre(testing::Pair("b", 4), testing::Pair("c", 3), testing::Pair("a", 5)));
    EXPECT_EQ(map.Find("d"), nullptr);
}

} // namespace
