/*
 * Checks the order in which the scene loader unloads, builds and announces scenes, both at once
 * and behind a closing overlay. The builders, the loader's events and the callbacks all write to
 * one list, which is then compared as a whole. Transitions need frames, so those tests run the
 * world for two seconds before they look at the result.
 */
#include "app/shell/SceneLoader.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/UiInput.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

struct SceneLoaderTest : testing::Test {
    World world;
    TouchManager& touches = world.Create("Touches").Add<TouchManager>();
    View::TransitionManager& overlay = MakeOverlay();
    std::vector<std::string> heard;
    // Stands below the touch manager, the overlay and the list, because it takes the first two by
    // reference and its scenes write to the third.
    SceneLoader scenes{
        touches, overlay, {{{SceneType::MainMenu, Builder("menu")}, {SceneType::Level, Builder("level")}}}};
    std::vector<Subscription> events;

    SceneLoaderTest() {
        const auto listen = [&](Event<SceneType>& event, const std::string& name) {
            // Adds the number of the scene type to the name: "unload 0" is heard before the first
            // scene, the menu is 1 and the level is 2.
            events.push_back(event.Subscribe(
                [=, this](SceneType type) { heard.push_back(name + std::to_string(int(type))); }));
        };
        listen(scenes.OnUnloadScene, "unload ");
        listen(scenes.OnNewScene, "new ");
        listen(scenes.OnNewSceneShown, "shown ");
    }
    // Closes the scenes while the list and the subscriptions still exist, as a scene's end is
    // written to the list.
    ~SceneLoaderTest() override { scenes.Close(); }

    View::TransitionManager& MakeOverlay() {
        SceneObject& object = world.Create("Overlay");
        object.Add<RectTransform>();
        object.Add<Canvas>();
        SceneObject& hole = object.AddChild("Hole");
        auto& rect = hole.Add<RectTransform>();
        auto& transition = object.Add<View::TransitionManager>();
        transition.maskImage = rect;
        return transition;
    }
    std::function<std::shared_ptr<void>()> Builder(const std::string& name) {
        return [=, this] {
            world.Create(name);
            heard.push_back("build " + name);
            // The pointer is null, but a shared_ptr made with a deleter still runs it when the
            // last owner lets go. That is how the test sees when the loader drops a scene.
            return std::shared_ptr<void>(nullptr, [=, this](void*) { heard.push_back("end " + name); });
        };
    }
};

TEST_F(SceneLoaderTest, OneSceneGivesWayToTheNextBetweenTwoFrames) {
    const auto note = [this](const char* word) { return [=, this] { heard.push_back(word); }; };
    // Without a transition everything has happened when the call returns, and the "loaded"
    // callback comes before "called".
    scenes.LoadScene(SceneType::MainMenu, LoadSceneMode::Additive, false, note("called"), note("loaded"));
    EXPECT_EQ(heard,
              (std::vector<std::string>{"unload 0", "build menu", "new 1", "loaded", "called", "shown 1"}));

    heard.clear();
    // This block is held to the end of the test, yet the touches must be enabled again after the
    // change.
    const Token block = world.uiInput.blocks.Block();
    scenes.LoadScene(SceneType::Level, LoadSceneMode::Single, true, note("called"));
    // Refused because a transition is under way: its callback never shows up in the list.
    scenes.LoadScene(SceneType::MainMenu, LoadSceneMode::Single, false, note("refused"));
    EXPECT_EQ(scenes.CurrentSceneType(), SceneType::MainMenu) << "until the overlay is closed";
    RunWorld(world, 2);
    // The old scene ends before the new one is built, so the two never exist side by side.
    EXPECT_EQ(heard, (std::vector<std::string>{"unload 1", "end menu", "build level", "new 2", "called",
                                               "shown 2"}));
    EXPECT_TRUE(touches.IsEnabled()) << "whoever had blocked it";
    EXPECT_EQ(scenes.CurrentSceneType(), SceneType::Level);
}

TEST_F(SceneLoaderTest, ASceneChangesBehindTheClosedOverlay) {
    scenes.LoadScene(SceneType::Level, LoadSceneMode::Additive, false, {});
    heard.clear();
    scenes.ChangeBehindTransition([this] { heard.push_back("changed"); });
    // Only one change can wait for the overlay; the second is dropped and not queued.
    scenes.ChangeBehindTransition([this] { heard.push_back("refused"); });
    EXPECT_TRUE(heard.empty()) << "until it is closed";
    EXPECT_FALSE(touches.IsEnabled());
    RunWorld(world, 2);
    // Only the given function has run: no scene was unloaded, built or announced, and the type
    // stays the same.
    EXPECT_EQ(heard, std::vector<std::string>{"changed"});
    EXPECT_TRUE(touches.IsEnabled());
    EXPECT_EQ(scenes.CurrentSceneType(), SceneType::Level);
}

} // namespace
} // namespace Game
