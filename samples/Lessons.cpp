/*
 * Shows a single tutorial lesson over the screen it belongs to. The lesson number picks the
 * screen's template first; once that screen is filled, ShowLesson either hands over to the level
 * lessons, if a game window is there, or finds the button to explain, darkens the rest and points
 * at it. The number and the screen have to match, because buttons are looked up on the page
 * without a check.
 */
#include "samples/Lessons.h"

#include "foundation/service/ApiService.h"
#include "screens/boosters/BoosterButton.h"
#include "screens/boosters/PreBoosterButton.h"
#include "screens/hud/GameWindow.h"
#include "screens/menu/PlayerLevelWindow.h"
#include "screens/tutorials/BonusLevelTutorial.h"
#include "screens/tutorials/CutFieldTutorial.h"
#include "screens/tutorials/JoystickTutorial.h"
#include "screens/tutorials/ReachPlayerLevelTutorial.h"
#include "screens/tutorials/ShowUnitTutorial.h"
#include "screens/tutorials/UseBoosterTutorial.h"
#include "screens/tutorials/UsePreBoosterTutorial.h"
#include "ui/texts/FormatText.h"

using View::TutorialWindow;

using namespace QorCommon;

namespace {

// The numbers are the lesson indices: 0 to 5 play in a level, 6 to 8 are boosters, 9 to 11 are
// pre-boosters and 12 is the info button.
enum Lesson { Steer, MowField, MowRest, Grow, Bomb, Bonus, FirstBooster, FirstPreBooster = 9, Info = 12 };

std::string GetText(const char* key) {
    // Compared as a string_view, so that the text counts and not the pointer.
    const bool isPowerUp = key == std::string_view("booster_power_up_description"); // lasts 10 seconds
    return FormatText(ApiService::Instance()->GetLocalizedString(key), {isPowerUp ? "10" : "15"});
}

/// Goals and clock, above the dark.
void RaiseCounters(const View::GameWindow& game, const TutorialWindow& window) {
    // Relative to the window's own order, so both stay in front of it whatever that order is.
    game.goalsView->canvas->sortingOrder = window.SortingOrder() + 1;
    game.levelInfoWithTimerGroup->canvas->sortingOrder = window.SortingOrder() + 2;
}

void LeaveOpen(TutorialWindow& window, const Rect& shares, float roundSize) {
    // Shares become canvas units: on a canvas of 1000 by 2000, the shares (0.1, 0.25) and (0.9,
    // 0.6) open the area from (100, 500) to (900, 1200).
    const Vec2 size = window.CanvasTransform().GetSize(), min = shares.min * size, max = shares.max * size;
    window.UpdateRoundMask(min, max, {max.x, min.y}, {min.x, max.y}, roundSize);
    window.ShowRoundMask(0.5f);
}

void ShowLevelLesson(TutorialWindow& window, const View::GameWindow& game, int lesson) {
    static std::unique_ptr<View::JoystickTutorial> steering; // it goes on until another one is shown
    if (lesson == Steer) {
        steering = std::make_unique<View::JoystickTutorial>(
            *game.floatingJoystick, [] { return Vec3(0, 0, 10); },
            View::JoystickTutorial::Settings{.playerAreaSize = 220});
        steering->Prepare(window);
    } else if (lesson == MowField) {
        RaiseCounters(game, window);
        LeaveOpen(window, {{0.1f, 0.25f}, {0.9f, 0.6f}}, 100);
        // Taken from the goal's place on the screen, so the goals must be there before this lesson
        // starts.
        const auto corners =
            game.GetObject().GetBelow<View::GoalView>()->GetObject().Get<RectTransform>()->GetWorldCorners();
        View::CutFieldTutorial::PointAtCounter(window, (corners[0] + corners[3]) * 0.5f);
    } else if (lesson == MowRest)
        window.ShowDescriptionBesideCounters(GetText("collect_all_goals_tutorial"),
                                             View::ITutorial::LESS_THAN_SETTING_DESCRIPTION_TUTORIAL_SORTING);
    else if (lesson == Grow)
        View::ReachPlayerLevelTutorial::Explain(window, 3);
    else if (lesson == Bomb) {
        // Only 2% of the canvas around its centre: 490 to 510 on a width of 1000.
        LeaveOpen(window, {Vec2(0.49f), Vec2(0.51f)}, 207);
        View::ShowUnitTutorial::Explain(window, 0);
    } else {
        RaiseCounters(game, window);
        View::BonusLevelTutorial::Explain(window);
    }
}

} // namespace

const char* GetScreenOfLesson(int lesson) {
    // The checks go upwards, so the order of the enum matters: 5 gives the game window, 6 the
    // boosters and 9 the player level.
    return lesson < FirstBooster      ? "windows/game_window"
           : lesson < FirstPreBooster ? "windows/boosters_window"
                                      : "windows/player_level_window";
}

void ShowLesson(TutorialWindow& window, int lesson) {
    // In the order of the lessons from FirstBooster on: lesson 6 takes the first text, and the
    // pre-boosters start at the fourth with lesson 9.
    static constexpr const char* Boosters[]{
        "booster_clock_description",      "booster_power_up_description",   "booster_compass_description",
        "booster_extra_time_description", "booster_head_start_description", "booster_growth_description"};
    const SceneObject& page = window.GetObject();
    if (const auto* game = page.GetBelow<View::GameWindow>()) return ShowLevelLesson(window, *game, lesson);
    RectTransform* button = nullptr;
    if (lesson < FirstPreBooster) {
        // Two buttons serve three lessons: 6 and 8 take the first one, 7 the second.
        button = &page.GetAllBelow<View::BoosterButton>()[std::size_t(lesson - FirstBooster) % 2]
                      ->GetRectTransform();
        View::UseBoosterTutorial::ExplainBooster(window, *button, GetText(Boosters[lesson - FirstBooster]));
    } else if (lesson < Info) {
        button = &page.GetAllBelow<View::PreBoosterButton>()[std::size_t(lesson - FirstPreBooster)]
                      ->GetRectTransform();
        View::UsePreBoosterTutorial::ExplainBooster(window, *button,
                                                    GetText(Boosters[lesson - FirstBooster]));
    } else
        button = &page.GetBelow<View::PlayerLevelWindow>()->gardenersBagInfoButton->GetRectTransform();
    // Each branch above has set the button by now.
    window.uiAreaSelector->ShowBlackout(*button);
    View::ButtonTutorial::PointAt(window, *button, {-88, 0});
}
