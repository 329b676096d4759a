/*
 * Places grass on a scene object, either by itself during a world step or on request with a given
 * figure, and counts the blades that the field on the same object receives. Expected counts follow
 * from the spacing, with blades at both ends of a side.
 */
#include "level-content/grass/GrassSelfPlacement.h"

#include "engine/scene/World.h"
#include "level-content/figures/SquareFigure.h"

#include <gtest/gtest.h>

using namespace TalvexGrass;

namespace {

TEST(GrassSelfPlacement, FillsItsFigureAroundTheObjectOnce) {
    World world;
    SceneObject& object = world.Create("Field");
    object.transform.SetPose({10, 2, 30}, AngleAxis(90, Up));
    auto& field = object.Add<QorGrassGPUInstancing>();
    auto& placement = object.Add<GrassSelfPlacement>();
    auto square = std::make_shared<CustomTypes::Figures::SquareFigureCreator>();
    square->size = {6, 2};
    // Has to be set before the first Step, which is when the placement fills the field.
    placement.zoneFigureCreatorEditor = square;
    world.Step(0.02f);

    const int count = field.StartCount();
    // Blades stand 0.5 apart: 6 / 0.5 + 1 = 13 by 2 / 0.5 + 1 = 5.
    EXPECT_EQ(count, 13 * 5);
    for (int i = 0; i < count; ++i) {
        const Vec3 off = field.GetGrassPosition(i) - Vec3(10, 2, 30);
        EXPECT_LE(std::abs(off.x), 1.001f); // the object is turned, and the square with it
        EXPECT_LE(std::abs(off.z), 3.001f);
        EXPECT_NEAR(off.y, 0, 0.001f);
    }
    field.CutAll();
    // A second InitializeBySelf must not bring the cut grass back; only Recreate grows it again.
    placement.InitializeBySelf();
    EXPECT_EQ(field.CurrentCount(), 0);
    placement.Recreate();
    EXPECT_EQ(field.CurrentCount(), count);
}

TEST(GrassSelfPlacement, GrowsASquareWithoutAFigure) {
    World world;
    SceneObject& object = world.Create("Field");
    auto& field = object.Add<QorGrassGPUInstancing>();
    object.Add<GrassSelfPlacement>();
    world.Step(0.02f);
    EXPECT_EQ(field.StartCount(), 9); // one unit wide, blades half a unit apart
}

TEST(GrassSelfPlacement, FillsAnyFigure) {
    World world;
    SceneObject& object = world.Create("Field");
    auto& field = object.Add<QorGrassGPUInstancing>();
    auto& placement = object.Add<GrassSelfPlacement>();
    // Keeps the placement from filling the field itself, so the count comes from
    // InitializeByFigure alone.
    placement.isAutoInitialize = false;
    CustomTypes::Figures::SquareFigureCreator square;
    square.size = {4, 2};
    square.SetModifierXyToXZ();
    placement.InitializeByFigure(*square.Create(), 1, Vec3(0),
                                 CustomTypes::Figures::Helpers::PlaceType::InsideUniform, true);
    // A spacing of 1 on 4 by 2 gives 5 * 3, and the last argument of the call shows up as
    // shouldDrawIfCut.
    EXPECT_EQ(field.StartCount(), 5 * 3);
    EXPECT_TRUE(field.shouldDrawIfCut);
}

} // namespace
