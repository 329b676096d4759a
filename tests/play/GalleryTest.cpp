/*
 * Steps through the sample of the windows until no new page comes up, and collects what is wrong
 * with the texts, the lessons and the log in a set, so that a fault seen on many steps of a page
 * is reported once at the end. Pages are told apart by the texts on their buttons. A second test
 * goes through the window templates on disk, compares them with the list that WindowManager holds,
 * and looks for buttons whose clicks nobody would report.
 */
#include "devtools/debug/DebugWindow.h"
#include "engine/core/Log.h"
#include "engine/run/Sample.h"
#include "engine/text/ShapedText.h"
#include "engine/ui/Graphic.h"
#include "screens/hud/GoalView.h"
#include "screens/tutorials/TutorialWindow.h"
#include "ui/buttons/ButtonAnalyticPlacement.h"
#include "ui/windows/WindowManager.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <set>

using namespace Engine;
using testing::Contains, testing::Property;

namespace {

/// What is wrong with a text as it stands on the screen; empty when nothing is.
std::string FindFault(const Label& label) {
    // Glyph 0 is what a font gives for a character it lacks.
    for (const auto& glyph : ShapedText(RichText::Parse(label.text, label.fontSize), {}).glyphs)
        if (glyph.face && glyph.id == 0)
            return "has no letter for its character " + std::to_string(glyph.character);
    const Vec2 room = label.GetRectTransform().GetSize() * 1.001f;
    // The label may be shown smaller than its fontSize, and the width shrinks with it: 600 at size
    // 40 becomes 450 at 30. A label that wraps has no width to exceed.
    const float size = label.GetShownFontSize(), scale = size / label.fontSize;
    const float width = label.wraps ? 0 : label.GetPreferredWidth() * scale;
    if (width > room.x)
        return "is wider than its box: " + std::to_string(width) + " in " + std::to_string(room.x);
    return size < 20 ? "is too small to be read" : "";
}

Rect GetScreenRect(const RectTransform& rect) {
    // Corners 0 and 2 lie opposite each other, which gives the bounds as long as the rect isn't
    // rotated.
    const auto corners = rect.GetWorldCorners();
    return {Vec2(corners[0]), Vec2(corners[2])};
}

/// What a lesson says must not cover what it leaves bright.
std::string FindCovered(const View::TutorialWindow& lesson) {
    const Rect box = GetScreenRect(lesson.descriptionText->GetRectTransform());
    std::vector<const RectTransform*> bright;
    const View::AreaItemSelector& selector = *lesson.uiAreaSelector;
    if (selector.CurrentItem()) bright.push_back(selector.CurrentItem());
    if (selector.visualOnlyMaskImage->IsRunning()) bright.push_back(&selector.CurrentSelectVisualRect());
    if (lesson.roundMaskImage->IsRunning()) bright.push_back(&lesson.roundMaskImage->GetRectTransform());
    for (const auto* counter : lesson.GetObject().GetAllBelow<View::GoalView>())
        bright.push_back(counter->GetObject().Get<RectTransform>());
    for (const RectTransform* rect : bright) {
        const Rect shown = GetScreenRect(*rect);
        // Edges that merely touch are no overlap: boxes from 0 to 100 and from 100 to 200 pass.
        if (box.min.x < shown.max.x && shown.min.x < box.max.x && box.min.y < shown.max.y &&
            shown.min.y < box.max.y)
            return rect->GetObject().name;
    }
    return "";
}

// The gallery shows every window in every language, on screens of every shape.
TEST(Gallery, ShowsEverythingWithoutAComplaint) {
    World world;
    std::set<std::string> pages, faults;
    int shownFor = 0; // steps, of the page
    const auto listening = Log::OnWritten().Subscribe([&](LogLevel level, const std::string& text) {
        if (level == LogLevel::Error) faults.insert(text);
    });
    Sample::Find("windows")->start(world);
    // Ends after 19 steps in a row without a new page, 1.9 seconds of the sample's time; each new
    // page sets the count back.
    for (int unseen = 0; unseen < 20; ++unseen) {
        world.Step(0.1f);
        world.EndFrame();
        std::string page;
        std::vector<const Label*> labels;
        for (const auto& root : world.GetRoots())
            for (const Label* label : root->GetAllBelow<Label>())
                if (label->IsRunning()) labels.push_back(label);
        for (const Label* label : labels)
            if (label->GetObject().GetParent()->name == "Button") page += label->text + ' ';
        if (pages.insert(page).second) unseen = shownFor = 0;
        constexpr int StepsToSettle = 8;
        // Counts on only while a lesson is open, so its layout is judged from the ninth step of a
        // page on.
        if (const auto* lesson = world.FindFirst<View::TutorialWindow>();
            lesson && ++shownFor > StepsToSettle)
            if (const std::string covered = FindCovered(*lesson); !covered.empty())
                faults.insert('"' + lesson->descriptionText->text + "\" covers " + covered + " (" + page +
                              ')');
        for (const Label* label : labels)
            if (const std::string fault = FindFault(*label); !fault.empty())
                faults.insert('"' + label->text + "\" " + fault + " (" + page + ')');
    }
    // Guards against a gallery that stops early and so has little to complain about.
    EXPECT_GE(pages.size(), 3u * 13);
    for (const std::string& fault : faults) ADD_FAILURE() << fault;
}

TEST(Gallery, EveryWindowCanBeOpenedByTheGame) {
    World world;
    const QorCommon::WindowManager windows(world);
    for (const auto& file : std::filesystem::directory_iterator("content/windows")) {
        if (!file.is_regular_file()) continue;
        const TemplateAsset window("windows/" + file.path().stem().string());
        // Templates whose root isn't a window needn't be listed.
        if (!window->GetRoot().Get<QorCommon::BaseWindow>()) continue;
        EXPECT_THAT(windows.WindowPrefabs(), Contains(Property(&TemplateAsset::GetName, window.GetName())))
            << "content/windows.json lists all of them";
        if (window->GetRoot().Get<DebugElements::DebugWindow>())
            continue; // nobody reports what testers press
        for (const auto* button : window->GetRoot().GetAllBelow<QorCommon::CustomButton>())
            EXPECT_TRUE(button->GetObject().Get<QorCommon::ButtonAnalyticPlacement>())
                << "nobody would hear of clicks on " << button->GetObject().name << " in "
                << window.GetName();
    }
}

} // namespace
