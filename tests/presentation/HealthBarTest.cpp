/*
 * Shows and hides a row of hearts and checks their places, their fading and the callbacks that
 * report the end of each animation.
 */
#include "engine/scene/Pools.h"
#include "presentation/announcers/InGameHealthBar.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

namespace View::Level {
namespace {

TEST(HealthBar, StandsInARowThatComesAndGoes) {
    World world;
    auto heart = std::make_unique<SceneObject>("Heart");
    auto& view = heart->Add<HealthInGameView>();
    view.spriteRenderer = heart->Add<SpriteRenderer>();
    view.showHealthAnimationInfo.duration = view.hideHealthAnimationInfo.duration = 0.5f;
    auto& bar = world.Create("Bar").Add<InGameHealthBar>();
    bar.healthPrefab = std::make_shared<Template>(std::move(heart));
    bar.parent = bar.GetObject();

    int called = 0;
    const auto call = [&] { ++called; };
    // No time passes between the two calls, so the second overtakes the first. Only one callback
    // may come, and four hearts stand in the end, not seven.
    bar.Show(3, call);
    bar.Show(4, call);
    RunWorld(world, 1);
    EXPECT_EQ(called, 1);
    std::vector<float> places;
    for (const auto& shown : bar.HealthViews()) {
        places.push_back(shown->GetTransform().GetLocalPosition().x);
        EXPECT_EQ(shown->spriteRenderer->color.a, 1);
    }
    // The row is centred on the bar with a step of 1: heart i of 4 stands at i - 1.5.
    EXPECT_EQ(places, (std::vector{-1.5f, -0.5f, 0.5f, 1.5f}));
    bar.Hide(call);
    // The list is empty at once, while the hearts need the next second to fade and return to their
    // pool.
    EXPECT_TRUE(bar.HealthViews().empty());
    RunWorld(world, 1);
    EXPECT_EQ(called, 2);
    EXPECT_EQ(world.pools.CountOut(*bar.healthPrefab), 0);
    // With no heart to animate, the callback comes within the call itself, without any time
    // passing.
    bar.Show(0, call);
    EXPECT_EQ(called, 3);
}

} // namespace
} // namespace View::Level
