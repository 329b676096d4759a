/*
 * Tries out small value types and helpers, with a fixed sequence of calls in each test. The tests
 * share nothing, so they may run in any order. Within a test the steps build on each other, so a
 * line moved or taken out changes what the later ones should expect.
 */
#include "dormant/extensions/DictionaryExtensions.h"
#include "dormant/types/CustomMath.h"
#include "dormant/types/EnumFlag.h"
#include "dormant/types/LimitedCache.h"
#include "dormant/types/OverridingValues.h"
#include "dormant/types/ReactiveProperty.h"

#include <gtest/gtest.h>

#include <map>
#include <string>

using namespace QorCommon;

namespace {

TEST(OverridingValues, TheOverrideInTheLastPlaceCounts) {
    OverridingValues<std::string, int> speed(1);
    EXPECT_EQ(speed.Current(), 1);
    speed.Add("a", 5);
    speed.Add("b", 7);
    // Adding a known key changes its value but not its place: b is still last, so 7 counts and not
    // 9.
    speed.Add("a", 9);
    EXPECT_EQ(speed.Current(), 7);
    speed.Remove("a");
    speed.Add("c", 11); // takes the place of a, before b
    EXPECT_EQ(speed.Current(), 7);
    speed.Remove("b");
    EXPECT_EQ(speed.Current(), 11);
    speed.Remove("c");
    // Removing an unknown key does nothing, and with no override left the base value 1 is back.
    speed.Remove("nobody");
    EXPECT_EQ(speed.Current(), 1);
}

TEST(EnumFlag, KeepsMembersAsBitsByTheirNumber) {
    enum class Category { None, Player, Enemy };
    using enum Category;
    // The 2 is a bit pattern, not a member: Player has number 1, and 1 << 1 is 2.
    EnumFlag<Category> flags{2};
    EXPECT_TRUE(flags.Has(Player));
    // A list asks for all its members, and Enemy is not set.
    EXPECT_FALSE(flags.Has({Player, Enemy}));
    EXPECT_TRUE(flags.IsEqualOr({Player}));
    EXPECT_FALSE(flags.IsEqualOr({Player, Enemy}));
    flags.AddFlag(None);
    flags.AddFlag(Enemy);
    flags.RemoveFlag(Player);
    // None is a member like the others and takes bit 0, Enemy takes bit 2: 1 + 4 = 5.
    EXPECT_EQ(flags.value, 0b101);
}

TEST(ReactiveProperty, TellsEveryAssignment) {
    ReactiveProperty<int> lives(4);
    std::string told;
    auto subscription = lives.OnValueChanged.Subscribe(
        [&](int now, int before) { told += std::to_string(now) + "<" + std::to_string(before) + " "; });
    // Assigning the value it already holds is told too. The handler gets the new value first, then
    // the old one.
    lives.SetValue(4);
    lives.SetValue(5);
    EXPECT_EQ(told, "4<4 5<4 ");
}

TEST(CustomMath, HeadsFromForwardToTheRight) {
    EXPECT_FLOAT_EQ(CustomMath::YAngle({1, 7, 0}), 90);
    // From z 3 to z 2 is straight back, hence 180; the difference in height doesn't count.
    EXPECT_FLOAT_EQ(CustomMath::YAngleBetweenPoints({2, 0, 3}, {2, 9, 2}), 180);
}

TEST(LimitedCache, ThrowsOutWhatCameFirst) {
    LimitedCache<char, int> cache(2);
    const auto keys = [&] {
        std::string held;
        for (const char key : std::string("abcd"))
            if (cache.HasKey(key)) held += key;
        return held;
    };
    cache.Add('a', 1);
    cache.Add('b', 2);
    cache.Add('a', 3); // replaces the value and throws nothing out
    EXPECT_EQ(keys(), "ab");
    EXPECT_EQ(*cache.Get('a'), 3);
    // Writing a again did not make it younger, so a goes and not b.
    cache.Add('c', 4);
    EXPECT_EQ(keys(), "bc");
    cache.Remove('b');
    // Removing b has left a free place, so c may stay.
    cache.Add('d', 5);
    EXPECT_EQ(keys(), "cd");
    cache.Resize(1);
    EXPECT_EQ(keys(), "d");
    EXPECT_EQ(cache.Get('c'), nullptr);
}

TEST(DictionaryExtensions, PicksMany) {
    const std::map<int, char> map{{1, 'a'}, {2, 'b'}, {3, 'c'}};
    // Asking for more than there is gives everything, once each.
    EXPECT_EQ(RandomValues(map, 9), map);
    EXPECT_EQ(RandomValues(map, 2).size(), 2u);
}

} // namespace
