/*
 * Builds a unit from a hand-made config, compares two equal unit types, and works out the layers
 * to leave out from a set of categories.
 */
#include "dormant/core/Optimizations.h"
#include "dormant/core/SettingsComponent.h"
#include "dormant/core/SimpleUnitType.h"
#include "units/core/Unit.h"
#include "units/core/UnitConfig.h"

#include <gtest/gtest.h>

using namespace Core;
using namespace Core::Units;

namespace {

TEST(Units, FacilitiesForKindsThatAreYetToCome) {
    using Speed = SettingsComponent<float>;
    const ComponentCreatorList creators{std::make_shared<BehaviourUnitComponentCreator<Speed, float>>(2.5f)};
    const UnitConfig config("a", std::make_shared<UnitConfigBehaviour>(creators, "Default"), {});
    // The 2.5 travels from the creator through the config into the component of the new unit.
    EXPECT_EQ(Unit(config).GetUnitComponent<Speed>()->config, 2.5f);

    const SimpleUnitType coin("pictures/coin", {1, 0, 0}), same("pictures/coin", {1, 0, 0});
    EXPECT_EQ(coin.CreateKey(), same.CreateKey());
    // Equal contents give equal keys, but two separate objects still don't count as the same.
    EXPECT_FALSE(coin.IsSame(same));

    EnumFlag<UnitCategory> allowed;
    EXPECT_EQ(OptimizeEnemyPlayerExcludeLayers(allowed, 5), 5);
    allowed.AddFlag(UnitCategory::Player);
    // With a category allowed, the 5 that was passed in is replaced, not added to.
    EXPECT_EQ(OptimizeEnemyPlayerExcludeLayers(allowed, 5), 1 << 7);
}

} // namespace
