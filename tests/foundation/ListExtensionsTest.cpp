/*
 * Checks the list helpers on small vectors whose outcome doesn't depend on chance. The helpers
 * that pick at random are held to sums, sizes or contents without order. The shuffle is compared
 * with itself under equal and different seeds.
 */
#include "foundation/extensions/ListExtensions.h"

#include <gmock/gmock.h>

#include <string>

using namespace QorCommon;
using namespace testing;

namespace {

TEST(ListExtensions, PicksOneThatMatchesAndTakesItOut) {
    std::vector<int> list{1, 2, 3, 4};
    const auto isEven = [](int value) { return value % 2 == 0; };
    const int first = RandomValue(list, isEven, true);
    const int second = RandomValue(list, isEven, true);
    // 2 and 4 are the even values and each pick removes its own, so the sum is 6 in either order.
    EXPECT_EQ(first + second, 6);
    // With 1 and 3 left nothing matches, which gives a value-initialised 0 and leaves the list as
    // it is.
    EXPECT_EQ(RandomValue(list, isEven, true), 0);
    EXPECT_THAT(list, ElementsAre(1, 3));
    EXPECT_EQ(RandomValue(std::vector<int>{}), 0);
}

TEST(ListExtensions, PicksManyWithAndWithoutRepeats) {
    const std::vector<int> list{1, 1, 2};
    // Without repeats each position is used at most once, so asking for 5 of 3 gives all three,
    // both 1s included.
    EXPECT_THAT(RandomValues(list, 5), UnorderedElementsAre(1, 1, 2));
    EXPECT_THAT(RandomValues(list, 2), SizeIs(2));
    EXPECT_THAT(RandomValues(list, 5, true), SizeIs(5));
    EXPECT_THAT(RandomValues(std::vector<int>{}, 5, true), IsEmpty());
}

TEST(ListExtensions, ShufflesAlikeForTheSameSeed) {
    std::vector<int> a{1, 2, 3, 4, 5, 6, 7, 8}, b = a, other = a;
    const auto sorted = a;
    ShuffleWithSeed(a, 5);
    ShuffleWithSeed(b, 5);
    ShuffleWithSeed(other, 6);
    EXPECT_EQ(a, b);
    EXPECT_NE(a, other);
    EXPECT_THAT(a, UnorderedElementsAreArray(sorted));
}

TEST(ListExtensions, RemovesWhatIsThere) {
    std::vector<std::string> list{"a", "b", "c"};
    // What was removed comes back in the order asked for; "d" is not in the list and is skipped.
    EXPECT_THAT(RemoveSequence(list, {"c", "d", "a"}), ElementsAre("c", "a"));
    EXPECT_THAT(list, ElementsAre("b"));
}

TEST(ListExtensions, ReadsTheNumbersOfAText) {
    bool isAllSuccess = true;
    EXPECT_THAT(TryGetNumbersByString("1;2;;x", ';', isAllSuccess), ElementsAre(1, 2));
    EXPECT_FALSE(isAllSuccess);
    // The flag is still false from the call before, so the call itself has to set it to true.
    EXPECT_THAT(TryGetNumbersByString("-3,40", ',', isAllSuccess), ElementsAre(-3, 40));
    EXPECT_TRUE(isAllSuccess);
}

} // namespace
