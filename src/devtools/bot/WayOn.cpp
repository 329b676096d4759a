/*
 * Picks the button to press next by listing candidates in a fixed order of preference and trying
 * each as a finger would. FindButtons puts the lesson's button first, then adds those of the info
 * windows, events, level ends and home screen that it finds on the canvases. FindWayOn walks that
 * list and returns the first one that is active and would answer a press at its middle. Nothing is
 * kept between calls, so each answer holds for the world as it is at that moment.
 */
#include "devtools/bot/WayOn.h"

#include "engine/render/Graphics.h"
#include "engine/ui/UiInput.h"
#include "screens/menu/HomeWindow.h"
#include "screens/menu/PlayerLevelWindow.h"
#include "screens/perks/PerksInfoWindows.h"
#include "screens/race/SunflowerEventFindingWindow.h"
#include "screens/race/SunflowerEventJoinWindow.h"
#include "screens/race/SunflowerEventWinWindow.h"
#include "screens/race/SunflowerEventWindow.h"
#include "screens/tutorials/TutorialWindow.h"
#include "screens/windows/FeatureWindows.h"
#include "screens/windows/LevelFailedWindow.h"
#include "screens/windows/RateUsWindow.h"
#include "screens/windows/ReviveWindow.h"
#include "screens/windows/WinWindow.h"

namespace Game::Bots {

namespace {

/// Null when a lesson waits for something else, or there is none.
const CustomButton* FindLessonButton(const World& world) {
    for (const Canvas* canvas : world.graphics.canvases) {
        const auto* lesson = canvas->GetObject().Get<View::TutorialWindow>();
        if (!lesson) continue;
        // A lit area decides alone: the tap-to-continue group isn't looked at while there is one.
        if (const RectTransform* lit = lesson->uiAreaSelector->CurrentItem())
            return lit->GetObject().GetBelow<CustomButton>();
        if (lesson->tapToContinueGroup->GetObject().IsActive()) return lesson->tapToContinueButton.Get();
    }
    return nullptr;
}

/// The last one that is open comes first.
std::vector<const CustomButton*> FindButtons(const World& world) {
    // The first entry is null when no lesson asks for a tap, so whoever walks the list has to
    // check for that.
    std::vector<const CustomButton*> buttons{FindLessonButton(world)};
    // Takes the button from the first canvas that has this kind of window, and adds nothing when
    // there is none. The order of the calls below is the order of preference: joining an event
    // comes before closing its window.
    const auto add = [&]<class Window>(Ref<CustomButton> Window::*button) {
        for (const Canvas* canvas : world.graphics.canvases)
            if (const auto* window = canvas->GetObject().Get<Window>())
                return buttons.push_back((window->*button).Get());
    };
    add(&View::GardenersBagInfoWindow::closeButton);
    add(&View::TurboSawInfoWindow::closeButton);
    add(&View::FeatureWindow::closeButton);
    add(&View::SunflowerEventJoinWindow::joinButton);
    add(&View::SunflowerEventJoinWindow::closeButton);
    add(&View::SunflowerEventFindingWindow::closeButton);
    add(&View::SunflowerEventWindow::tapToContinueButton);
    add(&View::SunflowerEventWinWindow::closeButton);
    add(&View::PlayerLevelWindow::playButton);
    add(&View::BonusLevelInfoWindow::playButton);
    add(&View::RateUsWindow::laterButton);
    add(&View::LevelFailedWindow::tryAgainButton);
    add(&View::ReviveWindow::exitButton);
    add(&View::WinWindow::singleNextButton);
    add(&View::WinWindow::withAdsNextButton);
    add(&View::HomeWindow::playGeneralButton);
    return buttons;
}

} // namespace

bool IsAskedToTap(const World& world) { return FindLessonButton(world); }

SceneObject* FindWayOn(const World& world) {
    if (world.uiInput.blocks.IsBlocked()) return nullptr;
    for (const CustomButton* button : FindButtons(world)) {
        if (!button || !button->GetObject().IsActive()) continue;
        // Being active isn't enough: if something else lies over the middle of the button, the
        // front hit leads to another object and the next candidate is tried.
        const auto hit = world.uiInput.Hit(GetMiddle(button->GetObject()));
        if (!hit.empty() && UiInput::FindAnswering(*hit.front()) == &button->GetObject())
            return &button->GetObject();
    }
    return nullptr;
}

Vec2 GetMiddle(const SceneObject& button) {
    return button.transform.ToWorld({button.Get<RectTransform>()->GetRect().Center(), 0});
}

} // namespace Game::Bots
