/*
 * Checks scaling about a fixed point and the removal of a list of objects whose components may be
 * dead already.
 */
#include "engine/scene/World.h"
#include "foundation/extensions/UnitObjectsExtensions.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

TEST(UnitObjects, ScaleAroundAPointThatStaysInItsPlace) {
    World world;
    Transform& target = world.Create("coin").transform;
    target.SetLocalPosition({2, 1, 0});
    ScaleAround(target, {0, 1, 0}, Vec3(2));
    EXPECT_EQ(target.GetLocalPosition(), Vec3(4, 1, 0));
    // The scale is absolute, not a factor: going from 2 to 1 halves the offset from the point,
    // from 4 back to 2.
    ScaleAround(target, {0, 1, 0}, Vec3(1));
    EXPECT_EQ(target.GetLocalPosition(), Vec3(2, 1, 0));
}

TEST(UnitObjects, LeaveTheSceneThoughSomeAreGoneAlready) {
    World world;
    struct Coin : Component {};
    std::vector<Ref<Coin>> coins{world.Create("a").Add<Coin>(), world.Create("b").Add<Coin>()};
    const Ref<SceneObject> a = coins[0]->GetObject();
    coins[1]->GetObject().Destroy();
    DestroyAllFromScene(coins);
    EXPECT_FALSE(a);
    EXPECT_TRUE(coins.empty());
}

} // namespace
