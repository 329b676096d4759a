/*
 * Cuts fields, rocks, bombs, bushes and barrels and checks what the player then sees of them. The
 * logic lives in unit components, while views come and go around them, so several tests drop a
 * view or destroy a unit and look at what stays. Time passes only in Run, which lets a test look
 * at the state right after an event and again once effects have played out. Pools and render
 * batches are counted to show that whatever was taken is given back.
 */
#include "engine/render/Graphics.h"
#include "engine/scene/Pools.h"
#include "presentation/units/OcclusionSystem.h"
#include "presentation/units/cutting/CutEffectUnitComponentBehaviour.h"
#include "presentation/units/cutting/GrassFieldViewComponent.h"
#include "presentation/units/cutting/SingleCuttableUnitComponentBehaviour.h"
#include "presentation/units/level/EnableDynamicRigidbodyOnUnitIfPlayerNear.h"
#include "presentation/units/level/HideModelsOnCutViewController.h"
#include "presentation/units/level/TipsOfPlantsSpawnerController.h"
#include "tests/presentation/UnitsRun.h"

namespace View::Units {
namespace {

// A cutter without a unit behind it. Its place and radius are plain fields, so a test can move it
// between two cuts.
struct Mower final : TalvexGrass::IGrassCutter {
    Vec3 place{0};
    float radius = 1;
    float CutRadius() const override { return radius; }
    Vec3 Position() const override { return place; }
};

struct CuttingViewTest : UnitsRun {
    Camera& camera = world.Create("Camera").Add<Camera>();

    CuttingViewTest() { LookAt({0, 0, 0}); }
    // The camera hangs 20 above the place and is pitched by 90 degrees, so it looks straight down
    // and the place is in the middle of the picture.
    void LookAt(Vec3 place) { camera.GetTransform().SetPose(place + Vec3(0, 20, 0), FromEuler({90, 0, 0})); }
    // Counts the copies of a template that are out of their pool at this moment. It falls back to
    // zero only when each effect has been returned.
    int CountOut(const char* name) const { return world.pools.CountOut(*TemplateAsset(name)); }
};

TEST_F(CuttingViewTest, HalfMownFieldComesBackHalfMown) {
    Unit& field = MakeField("wheat_field", 10, {-5, 0, -5}); // has tips, and so may leave
    auto& zone = *field.GetUnitComponent<CuttableZoneUnitComponent>();
    Mower mower;
    mower.place = {-5, 0, 0};
    mower.radius = 3.5f;
    zone.Cut(nullptr, mower);
    // The field has 10 × 10 plants, so fewer than 90 left means that this one cut took more than
    // ten.
    const int left = zone.CurrentCount();
    EXPECT_LT(left, 90);

    int paid = 0;
    // Subscribed after the cut, so paid starts at zero. If building the view anew replayed the cut
    // through the count, the player would be paid twice for the same plants.
    const auto listening = zone.Grass().OnGrassesCountChanged.Subscribe(
        [&](TalvexGrass::IReadableGrass&, int from, int to) { paid += from - to; });
    // Only the view goes. The zone belongs to the unit and keeps its count, from which Show has to
    // build the new view.
    factory.DespawnUnit(field.View());
    ASSERT_EQ(field.View(), nullptr);
    EXPECT_EQ(Show(field).GetViewComponent<GrassFieldViewComponent>()->GrassGPUInstancing().CurrentCount(),
              left);
    // The mower has not moved, so it must find nothing to cut. A success here would mean that mown
    // plants had grown back with the view.
    EXPECT_FALSE(zone.Cut(nullptr, mower));
    EXPECT_EQ(paid, 0);
}

TEST_F(CuttingViewTest, OnlyWhatIsOnScreenHasAView) {
    OcclusionSystem occlusion(factory, updates, camera);
    Unit &near = Make("tree"), &far = Make("tree", 0, {60, 0, 0});
    Run(0.02f);
    EXPECT_TRUE(near.View());
    EXPECT_FALSE(far.View());

    far.rigidbody.SetKinematic(false); // something woke it while nobody looked
    LookAt({60, 0, 0});
    // While this token lives, the updates stand still. The camera has already moved to the far
    // tree, yet Run changes no view, and only the direct call to Cull does.
    const Token paused = updates.LockUpdate();
    Run(0.02f);
    EXPECT_FALSE(far.View());
    occlusion.Cull(); // as a level does before it shows itself behind a window
    EXPECT_TRUE(far.View());
    EXPECT_FALSE(near.View());

    // Two units from the point under the camera, so the moved tree counts as seen although it was
    // made elsewhere.
    near.transform.SetPosition({58, 0, 0});
    occlusion.Cull();
    EXPECT_TRUE(near.View());
    // The system must forget a destroyed unit, or the next Cull would give it a view again.
    factory.DestroyUnit(near);
    occlusion.Cull();
    EXPECT_FALSE(near.View());
}

TEST_F(CuttingViewTest, EveryNthCutThrowsABurst) {
    Unit& field = MakeField("grass_field", 10);
    Show(field);
    auto& bursts = *field.View()->GetViewComponent<CutEffectUnitComponentBehaviour>();
    // Two effects at every third cut, as the expected numbers below show.
    bursts.effectSettings = {2, 3};
    Mower mower;
    // The blades lie 1 apart, and with a radius of 0.5 each step of the loop takes one of them.
    mower.radius = 0.5f;
    for (int blade = 0; blade < 10; ++blade) {
        mower.place = {blade, 0, 0};
        field.GetUnitComponent<CuttableZoneUnitComponent>()->Cut(nullptr, mower);
        // The division comes first and drops the rest: 2 cuts give 0, 3 give 2, and 9 as well as
        // 10 give 6. No time passes in the loop, so earlier bursts are still out and add up.
        EXPECT_EQ(CountOut("effects/cut_grass"), (blade + 1) / 3 * 2);
    }
    // Long enough for the bursts to end and go back to their pool.
    Run(4);
    EXPECT_EQ(CountOut("effects/cut_grass"), 0);
}

TEST_F(CuttingViewTest, EachSawHasItsOwnSparks) {
    Unit& rock = Make("rock", 1000);
    Show(rock);
    auto& cuttable = *rock.GetUnitComponent<CuttableUnitComponent>();
    // The flowers are there to own the saws. They stand on opposite sides of the rock, which has
    // to tell its two cutters apart.
    Unit &one = Make("flower_daisy", 0, {-1, 0, 0}), &other = Make("flower_daisy", 0, {1, 0, 0});
    CuttingUnitComponent oneSaw({}, 1, 1), otherSaw({}, 1, 1);
    oneSaw.Initialize(one);
    otherSaw.Initialize(other);
    cuttable.StartCutting(oneSaw);
    cuttable.StartCutting(otherSaw);
    EXPECT_EQ(CountOut("effects/grind_stone"), 2);
    cuttable.StopCutting(oneSaw);
    // The sparks may fade before they return to the pool, so the count is read three seconds
    // later.
    Run(3);
    EXPECT_EQ(CountOut("effects/grind_stone"), 1);
    // The other saw never stops cutting. Its sparks must go with the rock all the same.
    factory.DestroyUnit(rock);
    Run(3);
    EXPECT_EQ(CountOut("effects/grind_stone"), 0);
}

TEST_F(CuttingViewTest, ABombHopsOutOfTheSawAndDownAgain) {
    Unit& bomb = Make("bomb");
    // The model's parent is watched and not the unit, because the hop belongs to the view.
    const Transform& model = Show(bomb).MainParent().transform;
    auto& cuttable = *bomb.GetUnitComponent<CuttableUnitComponent>();
    Unit& player = Make("flower_daisy");
    for (const float radius : {1.0f, 3.0f}) {
        CuttingUnitComponent saw({}, radius, 1);
        saw.Initialize(player);
        cuttable.StartCutting(saw);
        Run(0.4f);
        // The hop grows with the blade: 0.8 high for a radius of 1 and 2.4 for a radius of 3. The
        // second round also shows that a bomb that has come down can hop again.
        EXPECT_NEAR(model.GetPosition().y, 0.8f * radius, 0.01f);
        cuttable.StopCutting(saw);
        Run(0.4f);
        EXPECT_NEAR(model.GetPosition().y, 0, 0.01f);
    }
}

TEST_F(CuttingViewTest, CutModelsShrinkAwayEvenInAPause) {
    HideModelsOnCutViewController hiding(world.graphics, factory, TweenAnimationInfo(0.2f, 0), 0.5f);
    hiding.Initialize(updates);
    Unit& bush = Make("bush");
    Show(bush);
    bush.GetUnitComponent<CuttableUnitComponent>()->Cut(nullptr);
    // The unit is gone before the first look, so what is drawn from here on is the batch's own
    // copy of the model.
    factory.DestroyUnit(bush);
    const auto count = [&] { return world.graphics.batches.front()->GetCount(); };
    EXPECT_EQ(count(), 1u);
    // The shrinking must not hang on these updates, or cut models would stand still at full size
    // during a pause.
    const Token paused = updates.LockUpdate();
    Run(0.1f);
    // The first number of the matrix is the scale along x, since the bush isn't turned. Halfway
    // through the 0.2 seconds it is somewhere near 0.6.
    EXPECT_NEAR(world.graphics.batches.front()->Get(0).row0.x, 0.6f, 0.1f);
    Run(0.2f);
    EXPECT_EQ(count(), 0u);
}

TEST_F(CuttingViewTest, TipsStayWhereTheyFall) {
    TipsOfPlantsSpawnerController tips(world.graphics, factory);
    tips.Initialize();
    Unit &wheat = MakeField("wheat_field", 3), &reed = MakeField("reed_field", 2, {40, 0, 0});
    for (Unit* field : {&wheat, &reed}) {
        field->GetUnitComponent<CuttableZoneUnitComponent>()->CutAll(nullptr);
        // The tips must outlive the field they fell from, so each field is destroyed before they
        // are counted.
        factory.DestroyUnit(*field);
    }
    // Fields are square: 3 × 3 wheat and 2 × 2 reed make 13 tips.
    EXPECT_EQ(tips.CountTips(), 13);
    std::vector<std::string> kinds;
    for (const auto* batch : world.graphics.batches) {
        // One batch for each kind of tip, in the order in which the fields were cut.
        kinds.push_back(batch->GetMesh().GetName());
        for (std::size_t i = 0; i < batch->GetCount(); ++i) // or they would vanish from the screen
            EXPECT_TRUE(batch->bounds.Contains(batch->Get(i).GetPosition() + Up * 0.03f));
    }
    EXPECT_THAT(kinds, testing::ElementsAre("models/wheat_tip", "models/reed_tip"));
    tips.Dispose();
    EXPECT_THAT(world.graphics.batches, testing::IsEmpty());
}

TEST_F(CuttingViewTest, SawWakesWhatItReaches) {
    EnableDynamicRigidbodyOnUnitIfPlayerNear waking(factory);
    const Body& body = *Show(Make("barrel")).Rigidbody(); // 0.7 to each side
    EXPECT_TRUE(body.isKinematic);

    // The blade reaches 1 and the barrel 0.7, so they meet at a distance of 1.7. At 1.71 there is
    // still a gap of 0.01, and the barrel must sleep on.
    Unit& player = Make("flower_daisy", 0, {1.71f, 0, 0});
    CuttingUnitComponent saw({}, 1, 1);
    saw.Initialize(player);
    waking.Initialize(updates, &saw);
    Run(0.02f);
    EXPECT_TRUE(body.isKinematic);
    player.transform.SetPosition({1.7f, 0, 0}); // touches it
    Run(0.02f);
    EXPECT_FALSE(body.isKinematic);
    // Locals go in reverse order, so the saw dies before the controller that was given its
    // address. Disposing here comes while that address still holds.
    waking.Dispose();
}

} // namespace
} // namespace View::Units
