/*
 * Checks how scene objects, components, templates, pools and scenes behave together. Components
 * append letters to one shared string as their hooks run, the tests drive a World by creating,
 * hiding, destroying and stepping, and the string is then compared with the expected order.
 * Heard() takes the record away as it reads it, so the order of readings matters as much as the
 * order of calls. Components that JSON names are registered with COMPONENT, while those declared
 * inside a test are added by type alone.
 */
#include "engine/data/Json.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Pools.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

using namespace Engine;

namespace {

// Shared by all objects of a test, so letters of different components mix in the order in which
// their hooks ran. It outlives each test, which is why the fixture clears it.
std::string heard;

/// Writes down which of its hooks run.
struct Diary final : Component {
    // Written after the u of each update, so "u?" comes from a diary whose word was never set.
    std::string word = "?";
    Ref<SceneObject> friendObject;
    std::vector<Ref<Diary>> others;
    Vec3 place{0};
    // Fixed steps are counted here rather than written down, as their number per frame varies and
    // would blur the record.
    int steps = 0;

    void Created() override { heard += "c"; }
    void Enabled() override { heard += "e"; }
    void Started() override { heard += "s"; }
    void Update(float) override { heard += "u" + word; }
    void FixedUpdate(float) override { ++steps; }
    void Disabled() override { heard += "d"; }
    void Destroyed() override { heard += "x"; }

private:
    // The order of the names matters: the message about an unknown field lists them in this order,
    // and a test below compares it word for word.
    BOOST_DESCRIBE_CLASS(Diary, (), (word, friendObject, others, place), (), ())
};

struct Early final : Component {
    // Puts its update before that of Diary, which sets no order of its own, even where the diary
    // was added first.
    static constexpr int UpdateOrder = -5;
    void Update(float) override { heard += "E"; }
    BOOST_DESCRIBE_CLASS(Early, (), (), (), ())
};

/// Finds its own place as soon as it is made.
struct Settler final : Component {
    Ref<SceneObject> home;
    // Changes the object's parent or its activity while Created is still running, which is the
    // moment ACopyThatSettlesAsItIsMadeRunsWhole is about.
    void Created() override { home ? GetObject().SetParent(home.Get()) : GetObject().SetActive(true); }
    BOOST_DESCRIBE_CLASS(Settler, (), (home), (), ())
};

} // namespace

COMPONENT(Diary)
COMPONENT(Early)
COMPONENT(Settler)

namespace {

constexpr float Frame = 1.0f / 60;

struct SceneTest : testing::Test {
    World world;
    SceneTest() { heard.clear(); }
    // Takes the record away with the reading, so each expectation covers only what happened since
    // the one before.
    std::string Heard() { return std::exchange(heard, ""); }
};

TEST_F(SceneTest, HooksRunInOrder) {
    SceneObject& object = world.Create("Thing");
    object.Add<Diary>().word = "1";
    object.Add<Early>();
    // Created and Enabled run within Add, while Started waits for the next step. Early has neither
    // hook and leaves no trace yet.
    EXPECT_EQ(Heard(), "ce");
    world.Step(Frame);
    // Started comes before the first update, then Early goes ahead of the diary by its order.
    EXPECT_EQ(Heard(), "sEu1");
    object.SetActive(false);
    world.Step(Frame);
    EXPECT_EQ(Heard(), "d");
    object.SetActive(true);
    world.Step(Frame);
    EXPECT_EQ(Heard(), "eEu1"); // started only once
    const Ref<SceneObject> ref = object;
    object.Destroy();
    EXPECT_FALSE(ref);
    // A death test runs its statement in a child process, so neither the exit nor a change to the
    // record reaches this one.
    EXPECT_EXIT(ref->SetActive(true), testing::ExitedWithCode(1), "There is no Engine::SceneObject");
    EXPECT_EXIT(TemplateAsset("lost")->GetRoot(), testing::ExitedWithCode(1), "There is no .*\"lost\"");
    EXPECT_EQ(Heard(), "dx");
    world.EndFrame();
}

TEST_F(SceneTest, FixedStepsKeepPaceWithTime) {
    Diary& diary = world.Create("Thing").Add<Diary>();
    for (int i = 0; i < 60; ++i) world.Step(Frame);
    // Sixty frames make one second, which holds about 50 fixed steps of 0.02 seconds. Rounding in
    // the summed time may shift the count by one.
    EXPECT_NEAR(diary.steps, 50, 1);
    world.Step(7); // a long absence counts as a tenth of a second
    // A tenth of a second holds five more steps, where the full 7 seconds would have brought 350.
    EXPECT_NEAR(diary.steps, 55, 1);
}

TEST_F(SceneTest, WhatTakesItsParentAlongIsDestroyedOnce) {
    struct Last final : Component {
        // Destroys the parent from within the child's own ending, so the child is reached again
        // from above before the first pass through it is done.
        void Disabled() override { GetObject().GetParent()->Destroy(); }
    };
    for (const bool isOnlyHidden : {false, true}) {
        SceneObject& child = world.Create("Parent").AddChild("Child");
        child.Add<Diary>();
        child.Add<Last>();
        child.AddChild("Below").Add<Diary>(); // still runs when the others end
        isOnlyHidden ? child.SetActive(false) : child.Destroy();
        // Two diaries are created and enabled (cece), both are disabled (dd), and then both are
        // destroyed (xx). Hiding the child gives the same record, because Last destroys the parent
        // in either case.
        EXPECT_EQ(Heard(), "ceceddxx") << isOnlyHidden;
        EXPECT_TRUE(world.GetRoots().empty());
    }
}

TEST_F(SceneTest, WhatIsSwitchedOffAndOnAsItWakesUpdatesOnce) {
    struct Blinking final : Component {
        bool blinks = false;
        void Enabled() override {
            // The flag is cleared before the switching, so an Enabled brought about by it returns
            // at once instead of switching again without end.
            if (!std::exchange(blinks, false)) return;
            GetObject().SetActive(false);
            GetObject().SetActive(true);
        }
        void Update(float) override { heard += "u"; }
    };
    SceneObject& object = world.Create("Thing");
    auto& blinking = object.Add<Blinking>();
    world.Step(Frame);
    EXPECT_EQ(Heard(), "u");
    object.SetActive(false);
    blinking.blinks = true;
    object.SetActive(true);
    world.Step(Frame);
    // A second u would mean that leaving and joining again within Enabled had listed the component
    // twice.
    EXPECT_EQ(Heard(), "u");
}

TEST_F(SceneTest, WhatAHookBringsBelowADyingObjectStopsToo) {
    struct OnDisabled final : Component {
        std::function<void()> act;
        void Disabled() override { act(); }
    };
    SceneObject &dying = world.Create("Dying"), &halfHidden = world.Create("Half hidden");
    // The two objects end each other: hiding halfHidden destroys dying, and the end of dying's
    // child moves halfHidden below dying while halfHidden is still being switched off.
    halfHidden.Add<OnDisabled>().act = [&] { dying.Destroy(); };
    halfHidden.Add<Diary>();
    halfHidden.AddChild("Below").Add<Diary>();
    dying.AddChild("Child").Add<OnDisabled>().act = [&] { halfHidden.SetParent(&dying); };
    halfHidden.SetActive(false);
    // halfHidden was only hidden, but having come below a dying object it is destroyed as well.
    // Each diary still hears d and x just once.
    EXPECT_EQ(Heard(), "ceceddxx");
    world.EndFrame();
    world.Step(Frame);
    EXPECT_EQ(Heard(), "");
}

TEST_F(SceneTest, WhatIsRemovedOrDestroyedNeverComesBack) {
    struct Clinging final : Component {
        void Disabled() override {
            // Tries to stay by switching itself on again and by asking for its removal a second
            // time, while the first removal is still going on.
            SetEnabled(false);
            SetEnabled(true);
            GetObject().Remove(*this);
        }
        void Update(float) override { heard += "u"; }
        void Destroyed() override {
            heard += "x";
            // The first root is Home, which was created first. After Remove the object lives on
            // and this move holds; during object.Destroy() it must not leave a child behind in
            // Home.
            GetObject().SetParent(GetWorld().GetRoots()[0].get());
            GetObject().MoveToLastSibling();
        }
    };
    SceneObject &home = world.Create("Home"), &object = world.Create("Thing");
    object.Remove(object.Add<Clinging>());
    EXPECT_EQ(object.GetParent(), &home);
    object.Add<Clinging>();
    object.Destroy();
    EXPECT_EQ(home.GetChildCount(), 0);
    world.EndFrame();
    world.Step(Frame);
    // One x for each of the two components added. A u would betray one that still updates.
    EXPECT_EQ(Heard(), "xx");
}

TEST_F(SceneTest, ObjectsMayDestroyEachOtherWhileTheyUpdate) {
    struct Killer final : Component {
        Ref<SceneObject> victim;
        void Update(float) override {
            // The Ref turns false once its object is destroyed, so the second step finds no
            // victim.
            if (victim) victim->Destroy();
        }
    };
    SceneObject& first = world.Create("First");
    SceneObject& second = world.Create("Second");
    first.Add<Killer>().victim = second;
    second.Add<Diary>();
    second.AddChild("Below").Add<Diary>();
    world.Step(Frame);
    // Both diaries are started before the first update. Killer then runs ahead of them and ends
    // both, so no u appears.
    EXPECT_EQ(Heard(), "ceces"
                       "s"
                       "ddxx");
    world.EndFrame();
    world.Step(Frame);
    EXPECT_EQ(Heard(), "");
}

TEST_F(SceneTest, EachMoveOfAParentGivesItsChildrenAnotherVersion) {
    SceneObject& parent = world.Create("Parent");
    const Transform& child = parent.AddChild("Child").transform;
    for (const float x : {1, 2, 3}) {
        const std::uint32_t before = child.GetVersion();
        parent.transform.SetLocalPosition({x, 0, 0});
        // Only the version is read between the moves, never the position, so the change must not
        // depend on somebody asking for the new place.
        EXPECT_NE(child.GetVersion(), before) << x;
    }
}

TEST_F(SceneTest, ParentsCarryTheirChildren) {
    SceneObject& parent = world.Create("Parent");
    SceneObject& child = parent.AddChild("Child");
    child.transform.SetLocalPosition({0, 0, 2});
    EXPECT_TRUE(AlmostEqual(child.transform.GetPosition(), {0, 0, 2}));
    parent.transform.SetPose({10, 0, 0}, FromEuler({0, 90, 0})); // takes +z to +x
    // The turn makes the child's local (0, 0, 2) point along x as (2, 0, 0), and the parent's (10,
    // 0, 0) is added to it.
    EXPECT_TRUE(AlmostEqual(child.transform.GetPosition(), {12, 0, 0}));
    child.SetParent(nullptr);
    // Leaving a parent keeps the place and the turn in the world; the child's local values take
    // over what the parent had added.
    EXPECT_TRUE(AlmostEqual(child.transform.GetPosition(), {12, 0, 0}));
    EXPECT_NEAR(child.transform.GetEulerAngles().y, 90, 0.001f);
    parent.SetParent(&child);
    child.SetParent(&parent); // a circle is refused
    EXPECT_EQ(child.GetParent(), nullptr);
}

TEST_F(SceneTest, WhoJoinsAParentOfScaleZeroIsThereWhenItHasGrown) {
    SceneObject &popUp = world.Create("Pop-up"), &icon = world.Create("Icon");
    popUp.transform.SetLocalScale(Vec3(0));
    icon.transform.SetLocal({1, 2, 3}, NoRotation, Vec3(2));
    icon.SetParent(&popUp);
    icon.transform.SetPosition({7, 7, 7});
    popUp.transform.SetLocalScale(Vec3(1));
    // Under a scale of zero no local place answers to a given place in the world. Neither joining
    // the parent nor asking for 7, 7, 7 has therefore changed the icon's local values, and they
    // show unharmed once the parent has a scale of 1.
    EXPECT_EQ(icon.transform.GetMatrix(), Compose({1, 2, 3}, NoRotation, Vec3(2)));
}

constexpr const char* Tree = R"({
  "name": "Bush", "position": [1, 2, 3], "scale": 2,
  "components": [{"type": "Diary", "word": "root", "friendObject": "Scaler/Model", "others": ["", "Scaler/Model"]}],
  "children": [{"name": "Scaler", "children": [
    {"name": "Model", "rotation": [0, 90, 0],
     "components": [{"type": "Diary", "place": {"X": 1}, "wrod": 1}, {"type": "Nothing"}]}]}]})";

TEST_F(SceneTest, TemplatesAreCopiedWithTheirInnerReferences) {
    std::string error;
    std::vector<std::string> problems;
    const Template bush(Template::Read(ParseJson(Tree, error), problems));
    // Stops the test here if the count is wrong, since the lines below index three entries.
    ASSERT_EQ(problems.size(), 3u) << error;
    // The unknown component is reported ahead of the wrong fields, although it stands after them
    // in the text.
    EXPECT_EQ(problems[0], "Bush/Scaler/Model: unknown component \"Nothing\"");
    EXPECT_EQ(problems[1], "Bush/Scaler/Model: Diary.place.X: unknown field, not one of x, y, z");
    EXPECT_EQ(problems[2],
              "Bush/Scaler/Model: Diary.wrod: unknown field, not one of word, friendObject, others, place");
    EXPECT_EQ(Heard(), ""); // a template never runs

    SceneObject& copy = world.Instantiate(bush.GetRoot());
    SceneObject* model = copy.Find("Scaler/Model");
    Diary* diary = copy.Get<Diary>();
    // References within the template must lead to the copy's own objects, not back into the
    // template.
    EXPECT_EQ(diary->friendObject.Get(), model);
    EXPECT_EQ(diary->others[0].Get(), diary);
    EXPECT_EQ(diary->others[1].Get(), model->Get<Diary>());
    EXPECT_EQ(diary->word, "root");
    // Scaler and Model have no offset of their own, so the model stands where the bush does,
    // whatever the scale of 2.
    EXPECT_TRUE(AlmostEqual(model->transform.GetPosition(), {1, 2, 3}));
    EXPECT_EQ(Heard(), "ccee"); // all are created before any is enabled
}

TEST_F(SceneTest, TwinsStayTwinsWhereATemplateStartsFromAnother) {
    // The process number keeps test runs that go on at the same time from sharing one file.
    const std::string base = testing::TempDir() + "twins-" + std::to_string(getpid());
    // The unnamed stream closes at the end of this statement, so the file is complete before it is
    // read.
    std::ofstream(base + ".json") << R"({"components": [{"type": "Diary"}, {"type": "Diary"}],
                                         "children": [{"name": "Arm"}, {"name": "Arm"}]})";
    std::string error;
    std::vector<std::string> problems;
    const Json json = ParseJson(R"({"template": ")" + base + R"(",
        "components": [{"type": "Early"}, {"type": "Early"}, {"type": "Diary", "word": "changed"}],
        "children": [{"name": "Leg"}, {"name": "Leg"}, {"name": "Arm", "layer": 5}]})",
                                error);
    const auto root = Template::Read(json, problems);
    std::filesystem::remove(base + ".json");
    EXPECT_EQ(problems, std::vector<std::string>()) << error;
    // The one Diary entry changes the first diary of the base instead of adding a third, while
    // both Early entries are new.
    EXPECT_EQ(root->GetAll<Diary>().size(), 2u);
    EXPECT_EQ(root->GetAll<Early>().size(), 2u);
    EXPECT_EQ(root->Get<Diary>()->word, "changed");
    // Two arms come from the base and two legs are added. The Arm entry matches the first arm and
    // only changes its layer.
    EXPECT_EQ(root->GetChildCount(), 4);
    EXPECT_EQ(root->Find("Arm")->layer, 5);
}

TEST_F(SceneTest, PoolsReuseAndForget) {
    std::string error;
    std::vector<std::string> problems;
    const Template thing(
        Template::Read(ParseJson(R"({"name":"T","components":[{"type":"Diary"}]})", error), problems));
    SceneObject& first = world.pools.Spawn(thing);
    first.Get<Diary>()->word = "kept";
    world.pools.Despawn(first);
    world.pools.Despawn(first); // twice does no harm
    EXPECT_FALSE(first.IsActive());
    SceneObject& again = world.pools.Spawn(thing, Vec3(1, 0, 0));
    EXPECT_EQ(&again, &first);
    EXPECT_EQ(again.Get<Diary>()->word, "kept");
    // Spawn creates and enables, Despawn disables, and the next Spawn only enables again. The
    // second Despawn adds no further d.
    EXPECT_EQ(Heard(), "cede"); // created once
    again.Destroy();
    world.EndFrame();
    // With room for two and true as the last argument, a third Spawn takes back an object that is
    // still out, so the count stays at 2. The one destroyed above no longer counts.
    world.pools.SetCapacity(thing, 2, true);
    const Ref<SceneObject> oldest = world.pools.Spawn(thing);
    world.pools.Spawn(thing);
    EXPECT_EQ(&world.pools.Spawn(thing), oldest.Get()); // the one that was out longest comes back
    EXPECT_EQ(world.pools.CountOut(thing), 2);
}

TEST_F(SceneTest, ACopyThatSettlesAsItIsMadeRunsWhole) {
    SceneObject& home = world.Create("Home");
    for (const bool movesIn : {false, true}) {
        SceneObject original("Thing");
        original.SetActive(movesIn); // or it switches itself on
        // With a home, the copy is active and moves below it; without one, it starts switched off
        // and its own Settler switches it on.
        original.Add<Settler>().home = movesIn ? &home : nullptr;
        original.Add<Diary>();
        original.AddChild("Below").Add<Diary>();
        SceneObject& copy = world.Instantiate(original);
        Heard();
        world.Step(Frame);
        // Each of the two diaries starts once and updates once, however the copy came to its
        // place.
        EXPECT_EQ(Heard(), "ssu?u?") << movesIn;
        copy.Destroy();
        Heard();
    }
}

TEST_F(SceneTest, SomeOutliveTheirScene) {
    const Template coin(std::make_unique<SceneObject>("Coin"));
    const Ref<SceneObject> before = world.Create("Music");
    SceneObject& early = world.pools.Spawn(coin);
    const int first = world.OpenScene();
    const Ref<SceneObject> menu = world.Create("Menu"), kept = world.Create("Overlay");
    kept->OutliveScenes();
    // The coin was first spawned before any scene was opened. Given back and spawned again, it
    // counts as part of the scene that is open now.
    world.pools.Despawn(early);
    const Ref<SceneObject> pooled = world.pools.Spawn(coin), lifted = menu->AddChild("Window");
    // Becoming a root does not free the window from its scene, so it goes when that scene is
    // closed.
    lifted->SetParent(nullptr);
    world.OpenScene();
    const Ref<SceneObject> level = world.Create("Level");

    world.CloseScene(first);
    EXPECT_TRUE(before && kept && level);
    EXPECT_FALSE(menu || pooled || lifted);
    world.CloseScene(0);
    EXPECT_TRUE(before && kept && level) << "no scene is none";
}

} // namespace
