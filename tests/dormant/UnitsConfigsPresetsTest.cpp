/*
 * Checks how a catalogue of presets makes equal keys distinct and then finds its entries by key.
 */
#include "dormant/presets/UnitsConfigsPresets.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(UnitsConfigsPresetsTest, ACatalogueHasDistinctNames) {
    using View::Level::Presets::UnitsConfigsPresets;
    UnitsConfigsPresets catalogue;
    catalogue.presets.resize(3);
    for (auto& preset : catalogue.presets) preset.presetKey = "tree";
    catalogue.presets[0].fruit = {{"views/tree", {}}, "units/plant"};
    // The first keeps its name. The third finds the name with one suffix already taken and gets
    // another.
    catalogue.MakeKeysDistinct("catalogue");
    EXPECT_THAT(catalogue.GetAllKeys(),
                ElementsAre("tree", "tree (Duplicate)", "tree (Duplicate) (Duplicate)"));
    EXPECT_EQ(catalogue.TryGetInfo("tree"), &catalogue.presets[0]);
    EXPECT_EQ(catalogue.TryGetFruitByKey("tree"), &catalogue.presets[0].fruit);
    // The key exists, but this preset was given no fruit, so the answer is null.
    EXPECT_EQ(catalogue.TryGetFruitByKey("tree (Duplicate)"), nullptr);
}
