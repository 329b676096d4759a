/*
 * Drives a text field, a dropdown, a scroll area and a toggle with simulated fingers and keys, and
 * checks what a player would see or a listener would hear. The helpers put touches and keys into
 * the world's input and then run the world for 0.02 seconds, so an expectation placed after a
 * helper sees input that has been handled. Places are offsets from the middle of a 1080 by 1920
 * screen. Controls come from their prefabs, so the tests also depend on how those are built.
 */
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "tests/RunWorld.h"
#include "ui/controls/Dropdown.h"
#include "ui/controls/TextField.h"
#include "ui/controls/Toggle.h"

#include <gmock/gmock.h>

namespace QorCommon {
namespace {

struct Controls : testing::Test {
    World world;
    SceneObject& canvas = world.Create("Canvas");

    Controls() {
        world.graphics.SetScreen({1080, 1920});
        canvas.Add<Canvas>();
    }
    // Instantiates the prefab below the canvas, and only then sets place and size, which replace
    // the prefab's own. The short run lets the control settle before a test touches it.
    template <class T> T& Add(const char* part, Vec2 fromMiddle, Vec2 size = {300, 92}) {
        const TemplateAsset prefab(std::string("windows/parts/") + part);
        SceneObject& object = world.Instantiate(prefab->GetRoot(), &canvas);
        object.Get<RectTransform>()->SetAnchoredPosition(fromMiddle);
        object.Get<RectTransform>()->SetSizeDelta(size);
        RunWorld(world, 0.02f);
        return *object.Get<T>();
    }
    // Adds the middle of the screen (540, 960), so the same offset serves for placing a control
    // and for touching it. The finger is number 0 throughout, so there is one finger at a time.
    void Touch(Engine::Touch::Phase phase, Vec2 fromMiddle) {
        world.input.Add({0, phase, Vec2(540, 960) + fromMiddle});
        RunWorld(world, 0.02f);
    }
    void Press(Vec2 fromMiddle) {
        Touch(Engine::Touch::Phase::Down, fromMiddle);
        Touch(Engine::Touch::Phase::Up, fromMiddle);
    }
    // Moves in ten steps with a frame after each, so the control sees a movement that takes time
    // and not one jump: from 0 to -200 the finger passes -20, -40 and so on.
    void Drag(Vec2 from, Vec2 to) {
        Touch(Engine::Touch::Phase::Down, from);
        for (int i = 1; i <= 10; ++i) Touch(Engine::Touch::Phase::Move, from + (to - from) * (float(i) / 10));
        Touch(Engine::Touch::Phase::Up, to);
    }
    /// "Shift+Ctrl+Left" is a key, 'ab' text.
    void Type(const std::string& what) {
        // Text loses its two quotes here: 'ab' is five characters with a leading quote and a
        // closing one removed by taking size - 2 from index 1.
        if (what[0] == '\'') {
            world.input.Add(Key{Key::Phase::Text, what.substr(1, what.size() - 2)});
        } else {
            std::vector<std::string> keys{""};
            // A plus starts the next key, so "Shift+Left" becomes Shift and Left. All go down in
            // order before the first goes up, which keeps Shift held while Left arrives.
            for (const char c : what) c == '+' ? keys.push_back("") : keys.back().push_back(c);
            for (const auto& key : keys) world.input.Add(Key{Key::Phase::Down, key});
            for (const auto& key : keys) world.input.Add(Key{Key::Phase::Up, key});
        }
        RunWorld(world, 0.02f);
    }
};

// Tapping the field selects its whole text, which is why 'new' replaces "old" without any key
// before it. In the "abcd" case End and Left put the caret before d, two Shift+Left select "bc",
// and x takes their place: "axd". Line breaks become spaces, with "\r\n" giving one, and Return
// ends the editing, so later text is ignored.
TEST_F(Controls, AFieldIsEditedAsEverywhere) {
    const struct {
        const char* before;
        std::vector<std::string> typed;
        const char* after;
    } cases[]{
        {"old", {"'new'"}, "new"},
        {"old", {"End", "'er'"}, "older"},
        {"old", {"Home", "'be'", "Delete"}, "beld"},
        {"grün", {"End", "Left", "Backspace"}, "grn"},
        {"abcd", {"End", "Left", "Shift+Left", "Shift+Left", "'x'"}, "axd"},
        {"ab", {"Ctrl+C", "End", "Ctrl+V", "Ctrl+V"}, "ababab"},
        {"ab", {"Home", "Shift+Right", "Ctrl+X", "End", "Ctrl+V"}, "ba"},
        {"ab", {"End", "Ctrl+A", "Delete", "Backspace", "Left"}, ""},
        {"a", {"'two\nlines\r\n'"}, "two lines "},
        {"ab", {"Home", "Left", "Return", "'not heard'"}, "ab"},
    };
    TextField& field = Add<TextField>("text_field", {0, 0});
    std::string heard;
    const auto hearing = field.OnChanged.Subscribe([&](const std::string& text) { heard = text; });
    for (const auto& [before, typed, after] : cases) {
        // This tap lands outside the field and takes the focus away, so the tap in the middle
        // focuses it anew and selects the text of the next case.
        Press({0, 500});
        field.SetText(before);
        // The Return case changes nothing, so no change may be reported there; starting from the
        // same text lets one comparison serve for all cases.
        heard = before;
        Press({0, 0});
        for (const auto& what : typed) Type(what);
        EXPECT_EQ(field.GetText(), after) << before << ", " << typed.front();
        EXPECT_EQ(heard, after) << before << ", " << typed.front();
    }
}

TEST_F(Controls, AFieldShowsItsCaretAndTakesTheFinger) {
    TextField& field = Add<TextField>("text_field", {0, 0});
    // The text is far wider than the field, so it has to scroll for the caret to stay within the
    // 150 units on either side of the middle.
    field.SetText(std::string(2000, 'm') + "<b>");
    const auto caretX = [&] { return field.caret->GetTransform().GetPosition().x; };
    Press({0, 0});
    EXPECT_TRUE(world.input.textPlace);
    for (const char* key : {"End", "Home", "Right", "End"}) {
        Type(key);
        EXPECT_GE(caretX(), 540 - 150) << key;
        EXPECT_LE(caretX(), 540 + 150) << key;
    }
    // The caret follows the finger to -100 and the selection spans the 200 it has passed. The
    // tolerances are there because a caret stands between letters and not exactly below the
    // finger.
    Drag({100, 0}, {-100, 0});
    EXPECT_NEAR(caretX(), 540 - 100, 20);
    EXPECT_NEAR(field.selection->GetRectTransform().GetSize().x, 200, 40);
    // 2000 letters and the three of "<b>" make 2003, with one more place behind the last: 2004.
    EXPECT_EQ(field.text->GetCaretPlaces().size(), 2004u) << "what looks like a tag is text, too";
    Press({0, 500});
    EXPECT_FALSE(field.IsFocused());
    EXPECT_FALSE(world.input.textPlace);
}

// From right to left the caret moves the other way, and a number within stays as it is.
TEST_F(Controls, CaretsStandWhereTheLettersAre) {
    auto& label = canvas.AddChild("Text").Add<Label>();
    label.text = "ab שלום";
    const auto places = label.GetCaretPlaces();
    ASSERT_EQ(places.size(), 8u);
    for (const std::size_t i : {1, 2, 3}) EXPECT_GT(places[i].x, places[i - 1].x) << i;
    // Place 4 is the first one behind a Hebrew letter. The caret jumps to that run there, so the
    // huge allowance waives the comparison for this step; from then on x must fall.
    for (const std::size_t i : {4, 5, 6, 7})
        EXPECT_LT(places[i].x, places[i - 1].x + (i == 4 ? 1e6f : 0)) << i;
    // The last place is at the left end of the Hebrew word, right behind the space. The width of b
    // stands in for the width of the space, hence the tolerance.
    EXPECT_NEAR(places.back().x, places[2].x + (places[2].x - places[1].x), 20);
    label.text = "";
    EXPECT_EQ(label.GetCaretPlaces().size(), 1u);
}

TEST_F(Controls, AListStaysOnTheScreenWhereverItsDropdownIs) {
    std::vector<std::string> options;
    for (int i = 0; i < 43; ++i) options.push_back("Option " + std::to_string(i));
    // Near the upper edge, the right edge and the lower left corner, where a list that simply
    // opened at its dropdown could run off the screen.
    for (const Vec2 place : {Vec2(0, 880), Vec2(380, 0), Vec2(-400, -880)}) {
        Dropdown& dropdown = Add<Dropdown>("dropdown", place);
        dropdown.SetOptions(options, 30);
        // No option has the index -1, so it shows that nothing has been chosen yet.
        int heard = -1;
        const auto hearing = dropdown.OnChanged.Subscribe([&](int option) { heard = option; });
        Press(place);
        auto* list = canvas.GetBelow<DropdownList>();
        ASSERT_TRUE(list);
        const auto corners = list->frame->GetWorldCorners();
        EXPECT_GE(corners[0].x, 0);
        EXPECT_GE(corners[0].y, 0);
        EXPECT_LE(corners[2].x, 1080);
        EXPECT_LE(corners[2].y, 1920);
        // World corners count from the corner of the screen, while Drag and Press expect offsets
        // from its middle.
        const Vec2 middle = (Vec2(corners[0]) + Vec2(corners[2])) * 0.5f - Vec2(540, 960);
        Drag(middle, middle + Vec2(0, 200));
        EXPECT_EQ(heard, -1) << "a list that is pulled chooses nothing";
        // Gives the pulled list time to come to rest, so that the next touch counts as a choice.
        RunWorld(world, 2);
        Press(middle);
        EXPECT_NE(heard, -1);
        EXPECT_EQ(dropdown.GetChosenText(), "Option " + std::to_string(heard));
        EXPECT_FALSE(canvas.GetBelow<DropdownList>());
        Press(place);
        dropdown.GetObject().Destroy();
        EXPECT_FALSE(canvas.GetBelow<DropdownList>()) << "it goes with its dropdown";
        world.EndFrame();
    }
}

TEST_F(Controls, AnAreaComesBackFromBeyondItsEnds) {
    ScrollArea& area = Add<ScrollArea>("scroll_area", {0, 0}, {400, 600});
    // With both anchors in one point the size delta is the size itself, so the area is 600 high
    // whatever its parent measures.
    area.GetObject().Get<RectTransform>()->SetAnchors(Vec2(0.5f), Vec2(0.5f));
    area.content->SetSizeDelta({0, 1000});
    Drag({0, 0}, {0, -200});
    EXPECT_LT(area.GetOffset(), 0);
    RunWorld(world, 1);
    EXPECT_EQ(area.GetOffset(), 0);
    // Content of 1000 in an area of 600 can be moved by 400 at most. The finger moves 500, so the
    // offset has to come back to 400.
    Drag({0, -250}, {0, 250});
    RunWorld(world, 2);
    EXPECT_EQ(area.GetOffset(), 400);
    // The stretch from 100 to 150 lies above what is visible at offset 400, so the area moves just
    // far enough to have its beginning at the upper edge.
    area.Reveal(100, 50);
    EXPECT_EQ(area.GetOffset(), 100);
    area.content->SetSizeDelta({0, 300});
    RunWorld(world, 1);
    EXPECT_EQ(area.GetOffset(), 0) << "what became shorter comes back into sight";
}

TEST_F(Controls, AToggleTellsOnlyWhatThePlayerDoes) {
    Toggle& toggle = Add<Toggle>("toggle", {0, 0});
    std::vector<bool> heard;
    const auto hearing = toggle.OnChanged.Subscribe([&](bool isOn) { heard.push_back(isOn); });
    // Set by code, this must stay unheard: otherwise the list would begin with a true. The two
    // taps then switch off and on again.
    toggle.SetOn(true);
    Press({0, 0});
    Press({0, 0});
    EXPECT_THAT(heard, testing::ElementsAre(false, true));
}

} // namespace
} // namespace QorCommon
