/*
 * Watches the player's saw as it spins, grows, is thrown back and changes its skin. MakeSaw builds
 * the unit through the factory with a small upgrade table, and the helpers read the size and model
 * from its view. The tests then act on the unit's components, such as moving, cutting or gaining
 * experience, and check how the view follows. Some things take effect at once and some are
 * animated, so the time given to Run before a check matters.
 */
#include "presentation/units/saw/CuttingUnitComponentBehaviour.h"
#include "presentation/units/saw/PlayerSawAnimationBehaviour.h"
#include "presentation/units/saw/PlayerSkinsComponentBehaviour.h"
#include "tests/presentation/UnitsRun.h"
#include "units/components/HealthComponent.h"
#include "units/components/MoveComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/detectors/AreaDetectorFactory.h"

namespace View::Units {
namespace {

struct SawTest : UnitsRun {
    Unit& MakeSaw() {
        auto table = std::make_shared<PlayerUpgradeConfig>();
        // Five levels, reached at 0, 100, 200, 300 and 400 experience. The tests below choose
        // their amounts to match: 100 gives level 2, and 400 the last one.
        for (int i = 0; i < 5; ++i) table->configs.push_back({.experiencesCount = 100 * i, .cutRadius = 2});
        table->configs[0].cutRadius = 1;
        UnitConfig config("player", "units/player", {"views/saw_new", {}});
        // The lambda holds its own share of the table, so the table lives on after this method
        // returns.
        config.AddDiContainerCreateAction([table](UnitContainer& unit) { unit.playerUpgrades = table; });
        return factory.CreateUnit(config, Vec3(0));
    }
    // The cast to a reference throws if the view is of another type, so a wrong view fails the
    // test at this point.
    static UnitBehaviour& ViewOf(Unit& unit) { return dynamic_cast<UnitBehaviour&>(*unit.View()); }
    // The scale that is drawn at this moment, which may still be on its way to CurrentMainScale.
    static float ScaleOf(Unit& unit) { return ViewOf(unit).MainParent().transform.GetLocalScale().x; }
    static std::string ModelOf(Unit& unit) {
        return unit.View()
            ->GetViewComponent<UpgradeByLevelComponentBehaviour>()
            ->CurrentVisual()
            ->GetObject()
            .name;
    }
};

TEST_F(SawTest, SpinsAlikeAtAnyFrameRate) {
    std::vector<float> speeds, turns;
    for (const float rate : {30.0f, 60.0f, 120.0f}) {
        Unit& saw = MakeSaw();
        // One step before measuring, so that the new view has been updated once at each rate.
        Run(0.1f, 0.1f);
        const Quat before = ViewOf(saw).visualTransform->transform.GetLocalRotation();
        saw.GetUnitComponent<MoveComponent>()->Move(Forward, 1);
        Run(2, 1 / rate);
        speeds.push_back(saw.View()->GetViewComponent<PlayerSawAnimationBehaviour>()->CurrentSpeed());
        // The turn since the start, read in the frame of the old rotation. It is the angle within
        // one circle, as full turns can't be told apart.
        turns.push_back(
            ToEuler(glm::inverse(before) * ViewOf(saw).visualTransform->transform.GetLocalRotation()).y);
        factory.DestroyUnit(saw);
    }
    // The full speed must be hit exactly, not just approached, whatever the length of a step.
    EXPECT_THAT(speeds, testing::Each(-300));
    // Six degrees are what the saw turns in 0.02 seconds at full speed, which is less than one
    // step at 30 frames.
    EXPECT_NEAR(turns[0], turns[1], 6);
    EXPECT_NEAR(turns[1], turns[2], 6);
}

TEST_F(SawTest, TurnsAsFastAsItSays) {
    Unit& saw = MakeSaw();
    const auto& spin = *saw.View()->GetViewComponent<PlayerSawAnimationBehaviour>();
    const auto angle = [&] { return ToEuler(ViewOf(saw).visualTransform->transform.GetLocalRotation()).y; };
    const float before = angle();
    Run(0.5f);
    // The remainder brings the difference back to between -180 and 180 when the angle has wrapped.
    // Half a second is short enough for that: even at -300 the turn is only -150.
    EXPECT_NEAR(std::remainder(angle() - before, 360), spin.CurrentSpeed() / 2, 0.1f);
}

TEST_F(SawTest, SlowsDownOnlyWhenItNeitherMovesNorCuts) {
    Unit& saw = MakeSaw();
    auto& spin = *saw.View()->GetViewComponent<PlayerSawAnimationBehaviour>();
    auto& cutting = *saw.GetUnitComponent<CuttingUnitComponent>();
    auto& rock = *Make("rock").GetUnitComponent<CuttableUnitComponent>();
    saw.GetUnitComponent<MoveComponent>()->Move(Forward, 1);
    cutting.AddCuttingObject(rock);
    Run(1);
    EXPECT_EQ(spin.CurrentSpeed(), -300);
    // Now it moves without cutting, and one of the two is enough for full speed.
    cutting.RemoveCuttingObject(rock);
    Run(1);
    EXPECT_EQ(spin.CurrentSpeed(), -300);
    saw.GetUnitComponent<MoveComponent>()->Move(Vec3(0), 0);
    Run(0.3f);
    // The speed is negative, so below -100 means that it still turns fast: it slows down step by
    // step.
    EXPECT_LT(spin.CurrentSpeed(), -100);
    Run(1);
    // At rest the saw idles at -96 and doesn't stand still.
    EXPECT_EQ(spin.CurrentSpeed(), -96);
}

TEST_F(SawTest, GrowsSmoothlyAndStartsAgainAtItsOwnSize) {
    Unit& saw = MakeSaw();
    EXPECT_EQ(ScaleOf(saw), 1);
    EXPECT_EQ(ModelOf(saw), "saw_1");
    saw.GetUnitComponent<CuttingUnitComponent>()->ChangeCutRadius(2);
    // The new size is known at once as the goal, while the drawn scale has yet to move.
    EXPECT_EQ(ScaleOf(saw), 1);
    EXPECT_EQ(ViewOf(saw).CurrentMainScale(), Vec3(2));
    Run(0.1f);
    EXPECT_GT(ScaleOf(saw), 1.05f);

    // The view goes while it is still growing. The next one has to begin at the unit's real size,
    // not at the half-grown one and not from 1 again.
    factory.DespawnUnit(saw.View());
    factory.SpawnViewFor(saw);
    EXPECT_EQ(ScaleOf(saw), 2);
    EXPECT_EQ(ViewOf(saw).CurrentMainScale(), Vec3(2));
    // Growth to 3 is started and the unit destroyed without any time passing, so the animation is
    // still pending when the view goes back.
    saw.GetUnitComponent<CuttingUnitComponent>()->ChangeCutRadius(3);
    factory.DestroyUnit(saw);

    Unit& next = MakeSaw(); // in the same view, while the other one was still growing
    // Checks the scale for a whole second, since an animation left over from the last saw would
    // only show after some time.
    for (int i = 0; i < 20; ++i) {
        EXPECT_EQ(ScaleOf(next), 1);
        Run(0.05f);
    }
}

TEST_F(SawTest, BeginsToWorkAtTheSameDistanceAtEachSize) {
    AreaDetectorFactory detectors;
    Unit& saw = MakeSaw();
    auto& cutting = *saw.GetUnitComponent<CuttingUnitComponent>();
    cutting.SetArea(detectors.Create(saw, 1, cutting.cutLayer));
    bool isReached = false;
    const auto reaching =
        cutting.AreaDetector()->OnEnter.Subscribe([&](IAreaDetector&, Unit&) { isReached = true; });
    for (const char* view : {"rock", "stump", "boulder", "crate"}) {
        Unit& thing = Make(view);
        Show(thing);
        std::vector<float> gaps;
        for (const float radius : {1.0f, 2.0f, 3.4f}) {
            cutting.ChangeCutRadius(radius);
            // The gap is measured from the edge of the blade and not from its centre, which makes
            // the three radii comparable.
            float gap = 2;
            thing.transform.SetPosition({radius + gap, 0, 0});
            // Lets the new radius take effect while the thing is well out of reach.
            Run(1);
            // Each pass moves the thing 0.02 closer and then runs one step, as the detector only
            // notices it when time passes. The flag is cleared first, because the radius before
            // has left it set. The loop gives up when the gap is used up.
            for (isReached = false; !isReached && gap > 0; Run(0.02f))
                thing.transform.SetPosition({radius + (gap -= 0.02f), 0, 0});
            gaps.push_back(gap);
        }
        // Things differ from each other in shape, so each is compared with its own first gap.
        EXPECT_THAT(gaps, testing::Each(testing::FloatNear(gaps.front(), 0.05f))) << view;
        factory.DestroyUnit(thing);
    }
}

TEST_F(SawTest, ReachesWhatFallsOntoIt) {
    AreaDetectorFactory detectors;
    Unit& saw = MakeSaw();
    auto& cutting = *saw.GetUnitComponent<CuttingUnitComponent>();
    cutting.SetArea(detectors.Create(saw, 1, cutting.cutLayer));
    cutting.ChangeCutRadius(3.4f);
    Run(1);
    bool isReached = false;
    const auto reaching =
        cutting.AreaDetector()->OnEnter.Subscribe([&](IAreaDetector&, Unit&) { isReached = true; });
    // The apple starts 4 up, above the middle of the blade. It has to be noticed when it comes
    // from above, without ever crossing the rim.
    Show(Make("apple", 0, {0, 4, 0}));
    Run(1.2f);
    EXPECT_TRUE(isReached);
}

TEST_F(SawTest, IsThrownBackByWhatIsTooBigForIt) {
    Unit& saw = MakeSaw();
    auto tough = std::make_shared<CuttableUnitComponentCreator>();
    // A new saw is at level 1, so this tree is one level too tough.
    tough->minLevelToCut = 2;
    auto healthy = std::make_shared<HealthComponentCreator>();
    // Far more than the hits of 5 take away, so the tree is still standing for the second one.
    healthy->health = 100;
    Unit& tree = Make({TemplateAsset("views/tree_pink"), {}}, {tough, healthy}, {}, {0, 0, 3});
    Show(tree);
    const Transform& model = ViewOf(saw).visualTransform->transform;
    // Hits the tree once and returns the furthest point the model was thrown to within 0.3
    // seconds. The tree stands at z = 3, so being thrown back means a negative z, and 0 means that
    // it didn't move.
    const auto hit = [&] {
        tree.GetUnitComponent<HealthComponent>()->RemoveHealth(5, &saw);
        float back = 0;
        for (int i = 0; i < 15; ++i) {
            Run(0.02f);
            back = std::min(back, model.GetPosition().z);
        }
        return back;
    };
    EXPECT_LT(hit(), -0.15f);
    EXPECT_NEAR(model.GetPosition().z, 0, 0.001f) << "it comes home";
    // Brings the saw to level 2, just what the tree asks for.
    saw.GetUnitComponent<UnitLevelComponent>()->AddExperience(100);
    // Lets the growth end first, so that the second hit is measured on a saw at rest.
    Run(1);
    EXPECT_EQ(hit(), 0) << "a saw of the right size stays at work";
}

TEST_F(SawTest, SkinsChangeTheBladeAndGoWithoutATrace) {
    Unit& saw = MakeSaw();
    auto& skins = *saw.View()->GetViewComponent<PlayerSkinsComponentBehaviour>();
    // Looks up the current model anew at each call, because a level change replaces it.
    const auto material = [&] {
        return saw.View()
            ->GetViewComponent<UpgradeByLevelComponentBehaviour>()
            ->CurrentVisual()
            ->RendererObjects()
            .front()
            ->Renderer()
            .materials.front()
            .GetName();
    };
    EXPECT_EQ(material(), "blade");
    skins.SetDefaultSkin(PlayerSkinType::TurboSaw);
    // The power-up lies over the default skin. Resetting returns to the turbo saw and not to the
    // bare blade.
    skins.ChangeSkin(PlayerSkinType::PowerUp);
    EXPECT_EQ(material(), "blade_power_up");
    skins.ResetToDefaultSkin();
    EXPECT_EQ(material(), "blade_turbo");
    skins.SetDefaultSkin(PlayerSkinType::None);
    EXPECT_EQ(material(), "blade");
    // Replaces only the blade beneath the skins: a power-up still covers it, and a reset uncovers
    // it again.
    skins.SetPlainBlade("blade_snow");
    // 300 experience leads to level 4 and another model, which has to be given the plain blade
    // too.
    saw.GetUnitComponent<UnitLevelComponent>()->AddExperience(300);
    EXPECT_EQ(material(), "blade_snow") << "the next model wears it, too";
    skins.ChangeSkin(PlayerSkinType::PowerUp);
    EXPECT_EQ(material(), "blade_power_up");
    skins.ResetToDefaultSkin();
    EXPECT_EQ(material(), "blade_snow");
    skins.SetPlainBlade({});
    EXPECT_EQ(material(), "blade");
    skins.SetPlainBlade("blade_snow");
    // Now 400 in total, the last level. Its model keeps its own material although a plain blade is
    // set.
    saw.GetUnitComponent<UnitLevelComponent>()->AddExperience(100);
    EXPECT_EQ(material(), "blade") << "a golden one stays golden";
    // Destroyed effects leave at the end of the frame, so they are counted after it.
    world.EndFrame();
    EXPECT_EQ(saw.View()->Object().GetAllBelow<SawRotateEffect>().size(), 0u);
}

} // namespace
} // namespace View::Units
