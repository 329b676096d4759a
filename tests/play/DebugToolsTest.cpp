/*
 * Turns presses into a timed touch file, starts the game on it and judges the run by the events or
 * the profile it leaves. The clock of Tester moves on with each press, so the order of calls is
 * the order of the game's input, and the game sees none of it before Play. Where to press is
 * looked up by building the debug window in this process as well, on a screen of the size that
 * Play asks of the game.
 */
#include "devtools/debug/DebugWindow.h"
#include "engine/data/Json.h"
#include "engine/render/Graphics.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "tests/play/Playthrough.h"

#include <gmock/gmock.h>

#include <regex>

namespace {

using namespace Engine;

/// A tester at work: what he presses becomes a touch file, and the game is started with it.
class Tester final {
public:
    Playthrough run;

    Tester() { QorCommon::ApiService::Initialize(&service); }
    // The body runs before the members go, so the service is signed off while it still exists.
    ~Tester() { QorCommon::ApiService::Initialize(nullptr); }

    void Wait(double seconds) { now += seconds; }
    void PressKey(const std::string& key) {
        Write("key down " + key);
        Write("key up " + key);
        Wait(0.2);
    }
    void Type(const std::string& text) {
        Write("text " + text);
        Wait(0.1);
    }
    /// A control of the debug window, by its name within one of the tabs.
    void Press(int tab, const std::string& control) {
        // A tab other than the shown one takes a press on its header first. After F12 at 1 s,
        // Press(Common, "LoseTimer") touches the header from 1.2 to 1.3 s and the control from 1.5
        // to 1.6 s.
        if (tab != shownTab) PressAt(FindPlace(tab, ""));
        shownTab = tab;
        PressAt(FindPlace(tab, control));
    }
    void PressAt(Vec2 place) {
        const std::string at = std::to_string(place.x) + ' ' + std::to_string(place.y);
        Write("down " + at);
        Wait(0.1);
        Write("up " + at);
        Wait(0.2);
    }
    /// The window that is opened next shows the tab that was seen last.
    int shownTab = 0;

    /// Plays what was pressed so far and some seconds more.
    void Play(const std::string& switches, double more = 1) {
        // The temporary stream closes at the end of this statement, so the file is complete before
        // the game starts.
        std::ofstream(run.folder / "touches") << touches;
        EXPECT_EQ(run.Start("--offscreen --size 1080x1920 --profile " + run.Path("profile") + " --touch " +
                            run.Path("touches") + " --events " + run.Path("events") + " --quit-after " +
                            std::to_string(now + more) + ' ' + switches),
                  0)
            << run.said;
        touches.clear();
        now = 0;
        shownTab = 0;
    }
    /// The times at which this happened.
    std::vector<double> Times(const std::string& event, const std::string& window = "") const {
        std::vector<double> times;
        std::istringstream lines(run.Read("events"));
        for (std::string line; std::getline(lines, line);) {
            std::string fault;
            // A line without a field is read as if the field were empty, so events without a
            // window don't match when a window is asked for.
            const Json json = ParseJson(line, fault);
            if (json.value("event", "") == event && (window.empty() || json.value("window", "") == window))
                times.push_back(json.value("t", 0.0));
        }
        return times;
    }

private:
    void Write(const std::string& what) { touches += std::to_string(now) + ' ' + what + '\n'; }

    /// As a share of the screen; without a name that of the tab's header.
    Vec2 FindPlace(int tab, const std::string& control) {
        World world;
        world.graphics.SetScreen({1080, 1920});
        SceneObject& object = world.Instantiate(TemplateAsset("windows/debug_window")->GetRoot());
        auto& window = *object.Get<DebugElements::DebugWindow>();
        DebugElements::DebugTabUiView& header = *window.UiTabs()[std::size_t(tab)];
        window.TrySelectTab(header);
        RunWorld(world, 0.02f);
        SceneObject* found = control.empty()
                                 ? &header.GetObject()
                                 : object.GetBelow<DebugElements::DebugTab>()->GetObject().Find(control);
        if (!found) ADD_FAILURE() << "no " << control;
        const auto corners = found->Get<RectTransform>()->GetWorldCorners();
        const Vec2 middle = (corners[0] + corners[2]) * 0.5f;
        // Touch files count y from the top, world corners from the bottom: a middle of (270, 1440)
        // becomes (0.25, 0.25).
        return {middle.x / 1080, 1 - middle.y / 1920};
    }

    TextService service;
    std::string touches;
    double now = 1;
};

// Used as indices into UiTabs, so the order must be that of the window's tabs.
enum Tabs { Main, Common, Lives, Creatives };

TEST(DebugTools, TheLevelStandsStillAndIsLostOnce) {
    Tester tester;
    tester.PressKey("F12");
    tester.Press(Common, "LoseTimer");
    tester.Wait(4);
    tester.PressKey("F12"); // the revive window is open
    tester.Press(Common, "LoseDeath");
    tester.Wait(2);
    tester.Play("--level 3");
    const auto closed = tester.Times("window_hidden", "DebugWindow"), lost = tester.Times("level_lost");
    // The elements are read below, so a wrong count has to end the test here.
    ASSERT_EQ(closed.size(), 2u);
    ASSERT_EQ(lost.size(), 1u);
    EXPECT_GE(lost[0] - closed[0], 1);
    EXPECT_LT(lost[0] - closed[0], 2);
    EXPECT_EQ(tester.Times("window_shown", "ReviveWindow").size(), 1u);
}

TEST(DebugTools, TakeTouchesWhileALessonBlocksThem) {
    Tester tester;
    tester.PressKey("F12");
    tester.Wait(1);
    tester.Press(Common, "LoseTimer");
    tester.Play("--level 4");
    EXPECT_EQ(tester.Times("window_shown", "TutorialWindow").size(), 1u) << "of the bomb";
    // The press got through to its control, or the window would still be open.
    EXPECT_EQ(tester.Times("window_hidden", "DebugWindow").size(), 1u);
}

TEST(DebugTools, AfterAResetTheProfileIsThatOfANewPlayer) {
    Tester tester, fresh;
    fresh.Play("", 8);
    tester.PressKey("F12");
    tester.Press(Common, "AddWins");
    tester.PressKey("F12");
    tester.Press(Common, "AddLosses");
    tester.Press(Main, "Reset");
    tester.Play("--level 20", 8);
    const auto read = [](const Playthrough& run) {
        // Cuts each of these names and what follows up to the next comma, so that their values
        // don't count in the comparison.
        const std::regex moments("(exitTime|closeTime|checksum)[^,]*");
        return std::regex_replace(run.Read("profile/values.json"), moments, "");
    };
    EXPECT_EQ(read(tester.run), read(fresh.run));
}

} // namespace
