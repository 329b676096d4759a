/*
 * Checks tentacles from their knots to the finished tubes. A controller moves the knots for
 * reaching, catching and idling, and a shared updater turns them into meshes when it is run, so
 * meshes are read after a run. Most tests look at properties that hold for any good shape, such as
 * ends that meet their targets, limited stretching and finite positions. The last ones check
 * frames, tube geometry and suction pulses on their own.
 */
#include "dormant/tentacles/HandTentacleController.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Game::HandTentacles {
namespace {

using Animations::SplinePositions;

/// The tentacle of the sample.
struct TentaclesTest : testing::Test {
    const Asset<Settings> settings = "samples/tentacle/tentacle";
    TentaclesMeshUpdater updater;

    /// From end to end, with all knots on the way there.
    static void ExpectToSpan(const SplinePositions& knots, Vec3 start, Vec3 end) {
        EXPECT_LT(glm::distance(knots.front(), start), 0.001f);
        EXPECT_LT(glm::distance(knots.back(), end), 0.001f);
        // Directions are taken in the horizontal plane, so start and end must be apart there, or
        // there would be nothing to normalise.
        const Vec3 way = Normalized((end - start) * Vec3(1, 0, 1)), side = glm::cross(Up, way);
        for (std::size_t i = 1; i < knots.size(); ++i) {
            const Vec3 knot = knots[i] - start, step = knots[i] - knots[i - 1];
            // No knot may lie behind the start, and none may stray sideways by more than 15% of
            // the whole distance.
            EXPECT_GT(glm::dot(knot, way), -0.01f);
            EXPECT_LT(std::abs(glm::dot(knot, side)), 0.15f * glm::distance(start, end));
            EXPECT_LT(glm::length(step), 0.4f * glm::distance(start, end)); // no piece is stretched
        }
    }
};

TEST_F(TentaclesTest, ReachAndCatchLeadToTargetsAllAround) {
    // Both -180 and 180 are tried although they point the same way, since that is where the choice
    // by direction wraps around.
    for (float angle = -180; angle <= 180; angle += 15) {
        SCOPED_TRACE(angle);
        for (const bool isMirrored : {false, true}) {
            const Vec3 start{1, 0, -2}, end = start + AngleAxis(angle, Up) * Vec3(0, 0, 4);
            auto lerper = settings->splineByDirectionSettingsBehaviour->CreateLerper(isMirrored);
            ExpectToSpan(lerper.GetResult(start, end, -1), start, end);
            ExpectToSpan(lerper.GetResult(start, end, 0.4f), start, end);

            // Changed in a copy, because the settings belong to an asset that other tests use as
            // well.
            HandFinalCatchSettings catching = settings->handFinalCatchSettings;
            catching.shouldInverse = isMirrored;
            HandFinalCatchAnimation animation(catching);
            animation.StartAnimation(start, end);
            ExpectToSpan(animation.Positions(), start, end);
            // In the end the tip is close to the mouth, on the same side.
            EXPECT_EQ(animation.Update(catching.animationDuration), 1);
            const Vec3 tip = animation.Positions().back() - start;
            EXPECT_NEAR(glm::length(Vec2(tip.x, tip.z)), 0.4f, 0.05f);
            EXPECT_GT(glm::dot(tip, end - start), 0);
        }
    }
}

TEST_F(TentaclesTest, KnotsKeepTheirSpeeds) {
    HandTentacleController tentacle(*settings, updater);
    // A reference that follows later updates, which is why the state to compare with is copied
    // below.
    const auto& knots = tentacle.MeshGenerationInfo().knots;
    // The last argument sets the knots at once. Without it they move towards their places at
    // limited speeds.
    tentacle.UpdateCatchPositions(0.02f, Vec3(0), {0, 0, 4}, 0, true);
    EXPECT_LT(glm::distance(knots.back(), Vec3(0, 0, 4)), 0.001f);
    // Its start may be turned: then ahead is where that looks.
    const SplinePositions before = knots;
    tentacle.UpdateCatchPositions(0.02f, Vec3(0), {0, 0, 4}, 90);
    EXPECT_EQ(knots.front(), Vec3(0));
    // One step of 0.02 s moves a knot by 0.02 times its speed. The last knot has a speed of its
    // own, and the first is fixed to the start without any delay.
    EXPECT_NEAR(glm::distance(knots[4], before[4]), 0.02f * settings->changePositionsSpeed, 0.001f);
    EXPECT_NEAR(glm::distance(knots.back(), before.back()), 0.02f * settings->lastPointChangePositionSpeed,
                0.001f);
    for (int i = 0; i < 100; ++i) tentacle.UpdateCatchPositions(0.02f, Vec3(0), {0, 0, 4}, 90);
    // Two seconds are enough to arrive. Turned by 90, a target 4 ahead along z lies at x = 4.
    EXPECT_LT(glm::distance(knots.back(), Vec3(4, 0, 0)), 0.001f);
}

TEST_F(TentaclesTest, WithoutDurationsAllIsOverAtOnce) {
    Settings hasty = *settings;
    hasty.idleAnimationsSettings[0].duration = hasty.catchingStateIdleAnimationDuration = 0;
    hasty.handFinalCatchSettings.animationDuration = hasty.loopSuctionAnimationSettings.duration = 0;
    HandTentacleController tentacle(hasty, updater);
    // The sum is not finite as soon as one coordinate isn't, so one check covers all three.
    // Dividing by a duration of 0 would show up here.
    const auto expectNumbers = [&] {
        updater.Run();
        for (Vec3 point : tentacle.MeshGenerationInfo().mesh->GetData().positions)
            ASSERT_TRUE(std::isfinite(point.x + point.y + point.z));
    };
    tentacle.StartSuctionAnimation();
    tentacle.UpdateSuctionAnimation(0);
    tentacle.PrepareToIdle(0, 3, 0.5f);
    tentacle.UpdateIdleAnimation(0, 0, 1);
    expectNumbers();
    // Start and target coincide, so there is no direction to normalise either.
    tentacle.UpdateCatchPositions(0, Vec3(0), Vec3(0), 0);
    expectNumbers();
    tentacle.StartFinalCatchAnimation(Vec3(0), Vec3(0));
    EXPECT_EQ(tentacle.UpdateFinalCatchAnimation(0, 0), 1);
    const Vec3 tip = tentacle.MeshGenerationInfo().knots.back();
    tentacle.UpdateFinalCatchAnimationByFactor(1, 0);
    // Setting the animation by factor 1 must give the same end as letting its time run out.
    EXPECT_EQ(tentacle.MeshGenerationInfo().knots.back(), tip);
    expectNumbers();
}

TEST_F(TentaclesTest, TubesOfAnyLengthShareAnUpdater) {
    Settings coarse = *settings, fine = *settings;
    coarse.segmentsPerUnit = 8;
    fine.segmentsPerUnit = 40;
    HandTentacleController first(coarse, updater);
    std::size_t sampled = 0;
    {
        HandTentacleController second(fine, updater);
        const auto counting = second.MeshGenerationInfo().OnSampled.Subscribe(
            [&](const std::vector<SplineSample>& samples) { sampled = samples.size(); });
        updater.Run();
        // The 40 samples and two caps give 42 rings of 10 positions. The coarser tube has 8 + 2 =
        // 10 rings, so neither takes over the other's size.
        EXPECT_EQ(second.MeshGenerationInfo().mesh->GetData().positions.size(), 42u * 10); // with two caps
    }
    EXPECT_EQ(sampled, 40u);
    // The second tentacle was destroyed in between and must have left the updater, which still
    // serves the first.
    updater.Run(); // without the one that is gone
    EXPECT_EQ(first.MeshGenerationInfo().mesh->GetData().positions.size(), 10u * 10);
}

TEST(SplineFramesTest, TurnFromRightToForwardAndMirroredOnesBack) {
    const Animations::SplineFrames frames{{{{1, 0, 0}}}};
    // Mirroring flips x and the sense of the turn together. So (1, 0, 0) turned one way and (-1,
    // 0, 0) turned the other both arrive at (0, 0, 1).
    for (const float x : {1.0f, -1.0f})
        EXPECT_LT(glm::distance(frames.Turned(x, 90).frames[0][0], Vec3(0, 0, 1)), 1e-5f) << x;
}

TEST(SplineMeshGeneratorTest, TubesAreClosedAndSeenFromOutside) {
    struct Case {
        SplineMeshGenerator::Settings settings;
        int count;
        std::size_t triangles;
    };
    // Each side has two triangles between neighbouring rings, and a cap of 8 sides needs 6 more: 2
    // × 8 × 31 + 2 × 6 = 508. A closed tube joins its last ring to the first, which makes 32 gaps
    // and no caps, even though caps are asked for.
    for (const auto& [settings, count, triangles] :
         {Case{{.radius = 0.3f, .sides = 8, .isCapped = true}, 32, 2 * 8 * 31 + 2 * 6},
          Case{{.radius = 0.3f, .sides = 1, .isCapped = true}, 1, 2 * 3 * 1 + 2}, // at least 3 and 2
          Case{{.radius = 0.3f, .sides = 8, .isCapped = true, .isClosed = true}, 32, 2 * 8 * 32}}) {
        const Spline spline = SplineMeshGenerator::CreateSmoothSpline(
            settings.isClosed
                ? std::vector<Vec3>{{2, 0, 0}, {0, 0, 2}, {-2, 0, 0}, {0, 0, -2}, {1.9f, 0, -0.4f}}
                : std::vector<Vec3>{{0, 0, 0}, {0, 1, 0.5f}, {1, 2, 1}, {2, 1, 3}});
        const MeshData mesh = SplineMeshGenerator::Extrude(SplineMeshGenerator::Sample(spline, count, Right),
                                                           spline.Length(), settings);
        EXPECT_EQ(mesh.parts[0].size(), 3 * triangles);
        float volume = 0;
        for (std::size_t i = 0; i < mesh.parts[0].size(); i += 3) {
            const auto corner = [&](std::size_t at) { return mesh.positions[mesh.parts[0][i + at]]; };
            // Adds the signed volumes between the origin and each triangle. The sum is the
            // enclosed volume for a closed surface wound outwards, and it would be negative if the
            // triangles faced inwards.
            volume += glm::dot(corner(0), glm::cross(corner(1), corner(2))) / 6;
        }
        EXPECT_GT(volume, 0.2f * spline.Length() * 0.09f);
        // Bounded by a round tube of radius 0.3, whose square is 0.09. The lower limit leaves room
        // for a tube with just three sides.
        EXPECT_LT(volume, Pi * spline.Length() * 0.09f);
    }
}

TEST(SuctionAnimationTest, PulsesRunFromTheTipToTheBase) {
    TentacleScaleModifier thickness(Curve::Linear(1, 1));
    SuctionAnimation pulse(thickness, {{0, 1}, 0.15f, 0.5f, 0.5f, 0.3f});
    pulse.Update(0.25f);
    EXPECT_EQ(thickness.GetScale(0.5f), 1); // not yet
    pulse.Start();
    pulse.Update(0.25f);
    // A pulse takes 0.5 s from the tip at 1 to the base at 0, so after 0.25 s its peak is at 0.5.
    // It fades evenly over 0.15 to both sides: half of that away 0.25 is left, and at 0.7 nothing.
    EXPECT_FLOAT_EQ(thickness.GetScale(0.5f), 1.5f);
    EXPECT_FLOAT_EQ(thickness.GetScale(0.5f + 0.075f), 1.25f);
    EXPECT_EQ(thickness.GetScale(0.7f), 1);

    // Stopping lets a pulse already on its way finish, at the same speed, and then no other
    // follows.
    pulse.Stop(); // it still gets to the base
    pulse.Update(0.125f);
    EXPECT_FLOAT_EQ(thickness.GetScale(0.25f), 1.5f);
    pulse.Update(0.125f);
    EXPECT_EQ(thickness.GetScale(0), 1);

    pulse.Start();
    pulse.Update(0.5f);
    EXPECT_FLOAT_EQ(thickness.GetScale(0), 1.5f); // it rests there
    // Starts over from the tip even while a pulse is resting at the base.
    pulse.PrepareForStart();
    pulse.Update(0.25f);
    EXPECT_FLOAT_EQ(thickness.GetScale(0.5f), 1.5f);
    // Unlike Stop, this clears the pulse at once, wherever it is.
    pulse.PrepareToStop();
    EXPECT_EQ(thickness.GetScale(0.5f), 1);
    pulse.PrepareForStart();
    pulse.Update(0.5f);
    // A pulse that has reached the base has no way left to go, so stopping it during its rest
    // clears it immediately.
    pulse.Stop();
    EXPECT_EQ(thickness.GetScale(0), 1);
}

} // namespace
} // namespace Game::HandTentacles
