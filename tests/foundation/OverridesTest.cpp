#include "engine/data/Records.h"
#include "foundation/types/CustomMath.h"
#include "foundation/types/EnumFlag.h"
#include "foundation/types/OverridingType.h"
#include "foundation/types/OverridingValues.h"
#include "foundation/types/ReactiveProperty.h"

#include <gtest/gtest.h>

#include <string>

using namespace QorCommon;

namespace {

TEST(OverridingType, StandsInOnlyWhenItIsSwitchedOn) {
    OverridingType<Vec3> angles;
    RecordReading reading;
    FromJson(Json::parse(R"({"shouldOverride": false, "value": {"x": 50, "y": 0, "z": 0}})"), angles,
             reading);
    EXPECT_FALSE(angles.TryGetValue());
    FromJson(Json::parse(R"({"shouldOverride": true})"), angles, reading);
    EXPECT_EQ(angles.TryGetValue(), Vec3(50, 0, 0));
}

TEST(OverridingValues, TheOverrideInTheLastPlaceCounts) {
    OverridingValues<std::string, int> speed(1);
    EXPECT_EQ(speed.Current(), 1);
    speed.Add("a", 5);
    speed.Add("b", 7);
    speed.Add("a", 9);
    EXPECT_EQ(speed.Current(), 7);
    speed.Remove("a");
    speed.Add("c", 11); // takes the place of a, before b
    EXPECT_EQ(speed.Current(), 7);
    speed.Remove("b");
    EXPECT_EQ(speed.Current(), 11);
    speed.Remove("c");
    speed.Remove("nobody");
    EXPECT_EQ(speed.Current(), 1);
}

TEST(EnumFlag, KeepsMembersAsBitsByTheirNumber) {
    enum class Category { None, Player, Enemy };
    using enum Category;
    EnumFlag<Category> flags{2};
    EXPECT_TRUE(flags.Has(Player));
    EXPECT_FALSE(flags.Has({Player, Enemy}));
    EXPECT_TRUE(flags.IsEqualOr({Player}));
    EXPECT_FALSE(flags.IsEqualOr({Player, Enemy}));
    flags.AddFlag(None);
    flags.AddFlag(Enemy);
    flags.RemoveFlag(Player);
    EXPECT_EQ(flags.value, 0b101);
}

TEST(ReactiveProperty, TellsEveryAssignment) {
    ReactiveProperty<int> lives(4);
    std::string told;
    auto subscription = lives.OnValueChanged.Subscribe(
        [&](int now, int before) { told += std::to_string(now) + "<" + std::to_string(before) + " "; });
    lives.SetValue(4);
    lives.SetValue(5);
    EXPECT_EQ(told, "4<4 5<4 ");
}

TEST(CustomMath, HeadsFromForwardToTheRight) {
    EXPECT_FLOAT_EQ(CustomMath::YAngle({1, 7, 0}), 90);
    EXPECT_FLOAT_EQ(CustomMath::YAngleBetweenPoints({2, 0, 3}, {2, 9, 2}), 180);
}

} // namespace
