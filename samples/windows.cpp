/*
 * Shows the game's windows, small elements, controls and texts on a scaled stage, in one canvas
 * shape and language after another. The Gallery collects templates once and pairs them with a
 * number, the look; on a change it destroys what is on the stage and instantiates anew. CountLooks
 * says how many looks a template has, and the FillIn overloads put sample values for a look into
 * the components that they find. The two must agree, since a look is an index into several fixed
 * arrays. Texts come from ApiService, so the service is registered and the language set before
 * anything is filled in.
 */
#include "devtools/console/ConsoleScreen.h"
#include "devtools/debug/DebugWindow.h"
#include "devtools/debug/EnumNames.h"
#include "engine/data/Files.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "engine/run/Sample.h"
#include "engine/text/Font.h"
#include "foundation/service/LocalizedTexts.h"
#include "presentation/units/saw/PlayerLevelUi.h"
#include "publisher-sdk/NuviKitController.h"
#include "publisher-sdk/native/LocalNativeSide.h"
#include "samples/Lessons.h"
#include "screens/boosters/BoosterWithTextView.h"
#include "screens/boosters/BoostersWindow.h"
#include "screens/boosters/BuyBoosterWindow.h"
#include "screens/boosters/PreBoosterButton.h"
#include "screens/hud/CompassItemView.h"
#include "screens/hud/GameWindow.h"
#include "screens/lives/LivesRefillWindow.h"
#include "screens/menu/DaduvivorUvavazJoinView.h"
#include "screens/menu/HomeWindow.h"
#include "screens/menu/MainMenuWindow.h"
#include "screens/menu/PlayerLevelWindow.h"
#include "screens/perks/PerksInfoWindows.h"
#include "screens/race/RaceTexts.h"
#include "screens/race/SunflowerEventFindingWindow.h"
#include "screens/race/SunflowerEventInfoWindow.h"
#include "screens/race/SunflowerEventJoinWindow.h"
#include "screens/race/SunflowerEventWinWindow.h"
#include "screens/race/SunflowerEventWindow.h"
#include "screens/windows/FeatureWindows.h"
#include "screens/windows/LeaveWindow.h"
#include "screens/windows/LevelFailedWindow.h"
#include "screens/windows/NotEnoughCoinsWindow.h"
#include "screens/windows/RateUsWindow.h"
#include "screens/windows/ReviveWindow.h"
#include "screens/windows/SettingsWindow.h"
#include "screens/windows/WinWindow.h"
#include "ui/buttons/AddCurrencyButton.h"
#include "ui/controls/Dropdown.h"
#include "ui/controls/TextField.h"
#include "ui/controls/Toggle.h"
#include "ui/elements/FromToValueView.h"
#include "ui/elements/PreferredTextSizeFitter.h"
#include "ui/elements/SmallElements.h"
#include "ui/texts/FormatText.h"
#include "ui/texts/LocalizationItemRichText.h"
#include "ui/texts/UniversalTexts.h"
#include "ui/transitions/TransitionManager.h"
#include "units/components/UnitLevelComponent.h"

#include <algorithm>
#include <filesystem>

using namespace QorCommon;

namespace {

/// A goal of no level.
struct ShownGoal final : Game::IGoal, Game::IGoalViewCreator {
    ShownGoal(std::string picture, float amount, bool isBar)
        : picture("pictures/" + picture), amount(amount), isBar(isBar) {}
    // One object is both the goal and the maker of its view, so it has to live as long as a view
    // may ask it for something. That is why the goals further down are static.
    const IGoalViewCreator* GoalViewCreator() const override { return this; }
    int Current() const override { return 0; }
    int Required() const override { return 1; }
    bool IsCompleted() const override { return false; }
    bool ShouldUseProgressBar() const override { return isBar; }
    // The same number serves both kinds of goal: 0.68 is a share for the one with a bar, while 4
    // and 12 are given to those without.
    float ProgressAmount() const override { return amount; }
    float IconScaleFactor() const override { return 1; }
    Asset<Texture> CreateIcon() const override { return picture; }
    int GetFlyAmount(float) const override { return 1; }

    const Asset<Texture> picture;
    const float amount;
    const bool isBar;
};

/// The compass points at something that belongs at one place, and stays at another for the sake of the
/// border.
void AddCompassItem(View::GameWindow& window, Vec2 wanted, Vec2 applied) {
    World& world = window.GetWorld();
    auto& item = *world.Instantiate(window.compassItemViewPrefab->GetRoot(), &window.GetObject())
                      .Get<View::CompassItemView>();
    // With both anchors at zero, positions count from the lower left corner of the window. On a
    // canvas 1080 wide, an item wanted at 1500 is applied at 964, which is 116 from the right
    // border; one wanted at a height of -400 is applied at 116 from the lower one.
    item.GetRectTransform().SetAnchors(Vec2(0), Vec2(0));
    item.GetRectTransform().SetAnchoredPosition(applied);
    item.iconImage->sprite = "pictures/icon_tree";
    item.showHideAnimation->Show();
    item.Updated(wanted, applied);
}

/// The badge below the saw.
void AddSizeBadge(View::GameWindow& window, Vec2 place, const Core::Units::UnitLevelComponent& level) {
    static const TemplateAsset prefab("windows/hud/player_level");
    auto& badge = *window.GetWorld()
                       .Instantiate(prefab->GetRoot(), &window.GetObject())
                       .Get<View::Units::PlayerLevelUi>();
    badge.GetRectTransform().SetAnchoredPosition(place);
    badge.Show();
    badge.UpdateSize(level);
    badge.UpdateSizeFactor(level.CurrentLevelFactor(), true);
}

/// Chosen, none left, and one that comes later.
void AddPreBoosters(CustomLayout& row, const TemplateAsset& prefab) {
    for (const char* icon : {"hourglass", "head_start", "growth"}) {
        SceneObject& object = row.GetWorld().Instantiate(prefab->GetRoot(), &row.GetObject());
        row.AddItemToLayout(*object.Get<RectTransform>(), true);
        object.Get<View::PreBoosterButton>()->Initialize(std::string("pictures/icon_") + icon);
    }
    // The buttons are picked by their place below the row, in the order of the icons above. The
    // row has to be empty beforehand: a button that it already held would shift the indices, and
    // the states would land on the wrong icons.
    const auto buttons = row.GetObject().GetAllBelow<View::PreBoosterButton>();
    buttons[0]->UpdateAmount(12);
    buttons[0]->SetSelected(true);
    buttons[1]->UpdateAmount(0);
    buttons[2]->Lock(16);
}

using Game::DifficultyType;
// Indexed by the look of the level window and the home window, so CountLooks may not return more
// for these two than there are entries here.
constexpr DifficultyType Difficulties[]{DifficultyType::Medium, DifficultyType::Hard,
                                        DifficultyType::SuperHard, DifficultyType::Bonus};

/// The perks: locked, on their way, complete; and with the race.
void FillIn(View::PlayerLevelWindow& window, int look) {
    window.SetLevel(13, Difficulties[look]);
    AddPreBoosters(*window.preBoostersLayout, window.preBoosterButtonPrefab);
    window.gardenersBagBackground->GetObject().SetActive(true);
    window.bagName->text = ApiService::Instance()->GetLocalizedString("gardeners_bag_name");
    window.gardenerBagIcon->sprite = look == 2 ? "pictures/icon_bag_5" : "pictures/icon_bag_2";
    View::TurboSawView& saw = *window.turboSawView;
    saw.SetDifficulty(Difficulties[look]);
    saw.Initialize(ApiService::Instance()->GetLocalizedString("turbo_saw"), "pictures/icon_turbo_saw_new");
    // Look 0 locks both perks and is done. Look 1 shows 2 of 5 and 5 of 10, look 2 shows 5 of 5
    // and 10 of 10 with the bigger bag, and look 3 repeats the numbers of look 1 and goes on to
    // add the race.
    if (look == 0) {
        window.LockGardenersBag(12);
        saw.Lock(15);
        return;
    }
    window.SetGardenersBagProgress(look == 2 ? 5 : 2, 5);
    saw.SetProgress(look == 2 ? 10 : 5, 10);
    if (look != 3) return;
    auto& race =
        *window.GetWorld()
             .Instantiate(window.daduvivorUvavazJoinViewPrefab->GetRoot(), window.sunflowerViewParent.Get())
             .Get<View::DaduvivorUvavazJoinView>();
    race.Show(ApiService::Instance()->GetLocalizedString("race_name"),
              [&race] { race.PlayAcceptJoinAnimation(); });
    window.DaduvivorUvavazActive(race.showhideAnimations);
}

/// No star to three, with and without an advertisement, and a bonus level.
void FillIn(View::WinWindow& window, int look) {
    window.Initialize(look, 47, 20, [](const SoundKey&) {});
    window.SetRewardAmount(10);
    // Looks 1 and 3 go without the coins for an advertisement, so stars and advertisement vary
    // together in few looks. Look 4 is the bonus level.
    if (look % 2) window.HideAdsCoins();
    if (look == 4) window.SetBonusLevel();
}

/// A whole, an infinite and a lost heart, and one with pre-boosters.
void FillIn(View::LevelFailedWindow& window, int look) {
    // Looks 2 and 3 share the last kind of heart; what tells them apart is the row of pre-boosters
    // that look 3 gets below.
    window.Initialize(View::LevelFailedHeart(std::min(look, 2)));
    if (look < 3) return;
    window.SetupPreBoostersView();
    AddPreBoosters(*window.preBoostersLayout, window.preBoosterButtonPrefab);
}

// Windows take their stakes from the end of this list, so the sunflower with its count is there as
// soon as anything is at stake. A new entry at the front would appear last, and only where a look
// asks for that many.
const View::LoseItemTypes Stakes{{"pictures/icon_gift", ""},
                                 {"pictures/icon_heart", ""},
                                 {"pictures/icon_saw", ""},
                                 {"pictures/icon_sunflower", "3/10"}};

/// Time and bomb, with and without an advertisement, and one to four things at stake.
void FillIn(View::ReviveWindow& window, int look) {
    const Game::ReviveInfo info{60, 3};
    // Odd looks are about the bomb, even ones about time, and look 1 alone passes false to
    // SetupView.
    const auto type = look % 2 ? View::LoseWindowType::Death(info) : View::LoseWindowType::Time(info, 15, 20);
    window.SetupView(type, look != 1);
    window.reviveCurrencyButton->SetupPrice({"coins", 60}, {"coins", "Coins", "pictures/icon_coin"});
    window.currencyBar->SetCount(340);
    View::ReviveViewType view = type.reviveViewType;
    // Looks 0 and 1 keep the view that belongs to their type. From look 2 on it is replaced by the
    // last look - 1 stakes: look 2 shows one, look 5 all four. A look of 6 would reach before the
    // start of the list, so CountLooks stops at six looks, 0 to 5.
    if (look > 1)
        view = {View::ReviveViewType::Kind::LoseItems, "", 0, {Stakes.end() - (look - 1), Stakes.end()}};
    window.CreateReviveView(view).Show(view, true);
}

/// The bags with the presents that ship.
void FillIn(View::GardenersBagInfoWindow& window) {
    const std::string time = "pictures/icon_hourglass", size = "pictures/icon_head_start",
                      boost = "pictures/icon_growth";
    window.titleText->text = ApiService::Instance()->GetLocalizedString("gardeners_bag_name");
    window.bag1->Initialize("pictures/icon_bag_1", {{time, 1}});
    window.bag2->Initialize("pictures/icon_bag_2", {{time, 1}, {size, 1}});
    window.bag3->Initialize("pictures/icon_bag_3", {{time, 1}, {size, 1}, {boost, 1}});
    window.bag4->Initialize("pictures/icon_bag_4", {{time, 2}, {size, 1}, {boost, 1}});
    window.bag5->Initialize("pictures/icon_bag_5", {{time, 2}, {size, 2}, {boost, 1}});
}

/// None, some, all and infinite ones.
const Core::Lives::Model& GetLives(int look) {
    // The models are built once, on the first call, and then live until the program ends, so a bar
    // can hold on to the reference that it gets. The third is left as its constructor makes it.
    // Whoever changes a model through one window would change it for the others too, hence the
    // const.
    static const auto lives = [] {
        std::array<Core::Lives::Model, 4> models;
        models[0].SetLives(0, Core::Lives::LifeChangeType::Auto, "");
        models[0].LeftRecoveringTime = TimeSpan(0, 0, 29, 58);
        models[1].SetLives(3, Core::Lives::LifeChangeType::Auto, "");
        models[1].LeftRecoveringTime = TimeSpan(0, 1, 0, 0);
        models[3].SetInfiniteLives(true);
        models[3].LeftInfiniteLivesTime = TimeSpan(0, 23, 59, 59);
        return models;
    }();
    return lives[std::size_t(look)];
}

/// In the menu, in a level, and where the player's consent may be taken back.
void FillIn(View::SettingsWindow& window, int look) {
    // Look 0 has the title of the menu and both flags off. Look 1 has the title of a paused game
    // and sets the first flag; look 2 sets the second one as well.
    window.SetupView(look ? "settingswindow_gamepaused" : "settingswindow_settings", look > 0, look > 1);
    // The loop goes over addresses of the window's own fields, which lets it tell the haptic
    // switch from the rest: that one starts off and the other three start on, so both positions
    // can be seen.
    for (const auto* row :
         {&window.soundSwitch, &window.musicSwitch, &window.hapticSwitch, &window.qualitySwitch})
        (*row)->Initialize(row != &window.hapticSwitch, [](bool) {});
    window.versionText->text = "v 1.0.0.1";
}

void FillInSmallWindow(SceneObject& shown, int look) {
    if (auto* window = shown.Get<View::SettingsWindow>()) FillIn(*window, look);
    // The remainder gives looks 0 to 4 as many stakes, from none to all four. Look 5 wraps around
    // to none and differs from look 0 by the last argument.
    if (auto* window = shown.Get<View::LeaveWindow>())
        window->SetupView({Stakes.end() - look % 5, Stakes.end()}, look == 5);
    if (auto* window = shown.Get<View::NotEnoughCoinsWindow>()) window->Setup(20);
    if (auto* window = shown.Get<View::FeatureActiveWindow>())
        window->SetupView("pictures/icon_saw", ApiService::Instance()->GetLocalizedString("turbo_saw"));
    if (auto* window = shown.Get<View::FeaturePromotionalWindow>())
        window->SetupView("pictures/icon_saw", ApiService::Instance()->GetLocalizedString("turbo_saw"));
}

/// The bar in all its states.
void FillIn(View::BoostersWindow& window) {
    using Core::Boosters::BoosterType;
    // The button isn't tied to a booster, hence the type None; picture and amount are all it
    // shows. It is returned so that the caller can go on to a timer, as the first one does with 6
    // of 10 seconds.
    const auto add = [&](const char* picture, int amount) -> View::BoosterButton& {
        View::BoosterButton& button = window.AddButton();
        button.Initialize(std::string("pictures/icon_") + picture, BoosterType::None);
        button.UpdateAmount(amount);
        return button;
    };
    View::BoosterButton& running = add("lightning", 12);
    running.EnableTimer(true);
    running.UpdateTime(6, 10);
    add("clock", 0);
    window.AddLockedView(9);
    window.CreateAndShowXpBoostBoosterApplierView("pictures/icon_growth");
    window.XpBoostCard()->UpdateTime(13.5f, 20);
    window.EnableFreezeView(true);
}

/// The longest text that it has to hold.
void FillIn(View::BuyBoosterWindow& window) {
    using namespace Core::Boosters;
    // Loaded on the first call and kept, since the gallery fills this window in again for each
    // shape and language. The config is dereferenced without a check, so the storage has to know
    // the type of the booster made below.
    static const BoosterViewConfigsStorage views = BoosterViewConfigsStorage::Load();
    const XpBoostBooster booster({BoosterType::XpBoostPreBooster, XP_BOOST_PRE_BOOSTER_KEY, 0, {}}, 1, 20);
    window.Initialize(*views.GetBoosterViewConfig(booster.GetType()), booster, 3);
    window.currencyBar->SetCount(340);
    window.buyButton->SetupPrice({"coins", 90}, {"coins", "Coins", "pictures/icon_coin"});
}

/// Small elements that screens are put together from, each in its states.
void FillInElements(SceneObject& page) {
    // Both tables go with the order of the pre-booster buttons on the page. The loop runs over the
    // buttons found and the lines after it reach for the fifth, so the template has to hold
    // exactly five: fewer would break the indexing of the buttons, more that of the tables.
    static constexpr const char* pictures[]{"hourglass", "head_start", "growth", "growth", "hourglass"};
    static constexpr int amounts[]{2, 12, 0, 0, 1};
    const auto preBoosters = page.GetAllBelow<View::PreBoosterButton>();
    for (std::size_t i = 0; i < preBoosters.size(); ++i) {
        preBoosters[i]->Initialize(std::string("pictures/icon_") + pictures[i]);
        preBoosters[i]->UpdateAmount(amounts[i]);
    }
    preBoosters[1]->SetSelected(true);
    preBoosters[3]->Lock(16);
    preBoosters[4]->SetFree();

    // The template needs at least two of these views and two text fitters, since both are indexed
    // directly. The first view gets a pair of values, the second one value alone; the fitters get
    // a short and a long text.
    const auto values = page.GetAllBelow<View::FromToValueView>();
    values[0]->Set("3", "5");
    values[1]->SetOnlyFromValue("3");
    const auto fitted = page.GetAllBelow<View::PreferredTextSizeFitter>();
    const auto text = [](const char* key) { return ApiService::Instance()->GetLocalizedString(key); };
    fitted[0]->SetText(text("free"));
    fitted[1]->SetText(text("booster_compass_description"));
    page.GetBelow<View::BoosterWithTextView>()->Initialize("pictures/icon_growth",
                                                           text("booster_growth_description"));
    page.GetBelow<View::AddCurrencyButton>()->SetAmount(50, "pictures/icon_coin");
    auto& animated = *page.GetBelow<View::AnimatedElement>();
    animated.Show();
    // The callback holds a reference to the animated element. Both it and the controller sit below
    // the same page, which the gallery destroys as a whole.
    page.GetBelow<View::TapController>()->OnDown.Subscribe([&animated] { animated.Play(); }).Detach();
}

/// What one fills in or chooses from; the list shows that buttons in it can be pressed, and pulled.
void FillInControls(SceneObject& page) {
    // Find is dereferenced at once, so the page must have an object for each name asked for here.
    // Renaming one in the template means renaming it here too.
    const auto get = [&](const char* name) -> SceneObject& { return *page.Find(name); };
    get("Number").Get<TextField>()->SetText("45.3");
    get("Empty").Get<TextField>()->hint->text = "seconds";
    get("Long").Get<TextField>()->SetText(
        R"({"timerReviveInfo":{"price":60,"addedSecondsByAds":15},"a":"<b>"})");
    get("Arabic").Get<TextField>()->SetText("Level مرحبا 12");
    // The name is both the caption and the state: comparing it with "On" switches the first toggle
    // on and the second off.
    for (const char* name : {"On", "Off"}) {
        get(name).Get<Toggle>()->SetOn(std::string(name) == "On");
        get(name).Get<CustomButton>()->SetText(name);
    }
    const std::vector<std::string> names = DebugElements::NamesOf<QorLanguage>();
    get("Language").Get<Dropdown>()->SetOptions(names, int(QorLanguage::German));
    get("Short").Get<Dropdown>()->SetOptions({"one", "two", "three"}, 1);

    constexpr float rowHeight = 104;
    ScrollArea& area = *get("List").Get<ScrollArea>();
    // The content must be as high as all rows together, or the last ones couldn't be scrolled into
    // view. Ten names would make it 1040 high.
    area.content->SetSizeDelta({0, rowHeight * float(names.size())});
    static const TemplateAsset button("windows/parts/toggle");
    for (std::size_t i = 0; i < names.size(); ++i) {
        SceneObject& row = page.GetWorld()->Instantiate(button->GetRoot(), &area.content->GetObject());
        row.Get<CustomButton>()->SetText(names[i]);
        auto& rect = *row.Get<RectTransform>();
        rect.SetAnchors({0, 1}, {1, 1});
        rect.SetSizeDelta({-40, rowHeight - 12});
        // Rows hang from the top edge of the content, with y going down into the negative: the
        // first has its place at -52, the second at -156. A row is 12 lower than its share of 104,
        // which leaves a gap between neighbours.
        rect.SetAnchoredPosition({0, -rowHeight * (float(i) + 0.5f)});
    }
}

/// A message of each kind among many, one of them repeated.
void FillInConsole() {
    using namespace QorApplication::Console;
    // The log belongs to the console as a whole, not to the window on the stage. Without this, the
    // messages would pile up with each change of shape or language.
    QorConsole::ClearLogs();
    const auto add = [](const std::string& message, LogType type) {
        QorConsole::Application_OnLogMessageReceivedThreaded(message, StackTrace::Take(), type);
    };
    for (int i = 1; i <= 30; ++i) add("Level " + std::to_string(i) + " was loaded", LogType::Log);
    // The same text 120 times, against 30 that differ by their number, shows how the console deals
    // with repetition.
    for (int i = 0; i < 120; ++i) add("There is no text \"sunflower\"", LogType::Warning);
    add("The saved value \"streaks\" is damaged", LogType::Error);
    add("A level needs a place to start from", LogType::Assert);
    add("Nobody caught this:\na second line", LogType::Exception);
}

/// Its opponents have all colours, and letters up to the widest one.
View::RacePlayers GetRacePlayers(int opponentsCount) {
    static const View::DaduvivorUvavazViewConfig looks = View::DaduvivorUvavazViewConfig::Load();
    const auto& colors = looks.availableIconBackgroundSprites;
    View::RacePlayers players{
        looks.playerIconPrefab,
        {looks.mainPlayerBackgroundSprite, ApiService::Instance()->GetLocalizedString("you")},
        {}};
    for (int i = 0; i < opponentsCount; ++i)
        players.opponents.push_back(
            {colors[std::size_t(i) % colors.size()], std::string(1, char('W' - i % 23))});
    return players;
}

ManualCurrentDateGetter GetNoon() {
    ManualCurrentDateGetter clock;
    clock.now = DateTime(2026, 6, 1, 12);
    return clock;
}
// Timers measure against this fixed moment and not the real clock, so they start with the same
// remaining time in each run. At namespace scope it also outlives the windows that are handed it.
// With 21 hours and 40 minutes, GetDateIn gives 9:40 on the next day.
const ManualCurrentDateGetter Noon = GetNoon();
DateTime GetDateIn(int hours, int minutes) { return Noon.now + TimeSpan(0, hours, minutes, 0); }

/// On its way, after steps that were won, and after one that was lost.
void FillIn(View::SunflowerEventWindow& window, int look) {
    // Indexed by look, five in all, as CountLooks has it. The first goes from 3 to 3 and isn't
    // played; it stands for the window at rest.
    static constexpr View::PlayersTransitionData steps[]{{3, 3, false, 71, 71},
                                                         {0, 1, false, 88, 100},
                                                         {6, 7, false, 27, 41},
                                                         {9, 10, false, 8, 14},
                                                         {3, 4, true, 59, 71}};
    const View::PlayersTransitionData& step = steps[look];
    window.infoText->text = View::GetRaceRules(window.levelsCountColor);
    window.prizeAmountText->text = View::GetGroupedText(2500);
    window.timeLeft->Start(GetDateIn(21, 40), Noon);
    // A player who lost stays where the step began: the last step goes from 3 to 4 and shows 3,
    // while the one from 0 to 1 shows 1.
    window.SetProgress(step.isPlayerLost ? step.from : step.to);
    window.SetPlayersCount(step.wasPlayersCount);
    window.ShowLevelsFrom(step.from);
    // The crowd starts at the level that the step comes from, so that Play can take it onwards
    // from there. The window needs a level view for each index that a step starts at, the highest
    // being 9.
    window.crowd->Create(GetRacePlayers(look ? 10 : 7), 7,
                         window.levelViews[std::size_t(step.from)]->GetPlace());
    if (look)
        window.Play(step);
    else
        window.tapToContinueButton->GetObject().SetActive(false);
}

/// A race that can be joined, and one that still has to be waited for.
void FillIn(View::SunflowerEventJoinWindow& window, int look) {
    window.prizeAmountText->text = View::GetGroupedText(2500);
    // Look 0 shows the race as open and runs the timer until it closes, look 1 runs the one until
    // it is ready. The other timer isn't started.
    window.ShowState(look == 0);
    (look == 0 ? window.closeTimer : window.readyTimer)->Start(GetDateIn(8, 12), Noon);
}

/// All four faces of the button.
void FillIn(View::MainMenuEventButton& button, int look) {
    // The order of this array is what the looks mean: locked, waiting, join, playing. The values
    // below are set for all four faces, whichever is on show, so no case has to be told apart.
    button.ShowView(std::array{&button.lockedView, &button.waitingView, &button.joinView,
                               &button.playingView}[std::size_t(look)]
                        ->Get());
    button.openOnLevel->text = FormatText(View::UniversalTexts::lvlNameContainer.LowerCaseName(), {"14"});
    button.timerJoin->Start(GetDateIn(3, 12), Noon);
    button.timerToEnd->Start(GetDateIn(21, 40), Noon);
    button.progressImage->fill = 0.3f;
}

void FillInRaceWindow(SceneObject& shown, int look) {
    if (auto* window = shown.Get<View::SunflowerEventWindow>()) FillIn(*window, look);
    if (auto* window = shown.Get<View::SunflowerEventJoinWindow>()) FillIn(*window, look);
    if (auto* window = shown.Get<View::SunflowerEventFindingWindow>()) {
        window->prizeAmountText->text = View::GetGroupedText(2500);
        // The window itself says how many opponents it has places for, so a template with more
        // offsets gets more players without a change here.
        window->CreatePlayers(GetRacePlayers(int(window->iconsRelativeMainPlayerOffsets.size())));
        window->StartFinding();
    }
    if (auto* window = shown.Get<View::SunflowerEventInfoWindow>()) window->Setup(2500);
    if (auto* window = shown.Get<View::SunflowerEventWinWindow>()) {
        // The prize is the grand prize split among all winners, the player included: 13 opponents
        // make 14 winners, and 2500 / 14 is about 179; 4 opponents make 5 winners with 500 each.
        // Change the counts and the amounts together.
        window->SetWinners(GetRacePlayers(look ? 4 : 13));
        window->prizeAmountText->text = View::GetGroupedText(look ? 500 : 179);
        window->grandPrizeAmountText->text = View::GetGroupedText(2500);
        window->paperRain->PlayEffect(false);
    }
}

/// In how many states a window is shown.
int CountLooks(const SceneObject& window) {
    // The answers are tied to what the FillIn functions can take. A level window or home window
    // picks from four difficulties, the race window from five steps, and a debug window needs a
    // tab for each look. Raising a number here without adding an entry there reads past the end of
    // an array. A window that isn't listed gets one look.
    if (window.Get<View::TutorialWindow>()) return LessonsCount;
    if (window.Get<View::WinWindow>()) return 5;
    if (window.Get<DebugElements::DebugWindow>()) return 4;
    if (window.Get<View::SettingsWindow>()) return 3;
    if (window.Get<View::LeaveWindow>()) return 6;
    if (window.Get<View::ReviveWindow>()) return 6;
    if (window.Get<View::SunflowerEventWindow>()) return 5;
    if (window.Get<View::SunflowerEventJoinWindow>() || window.Get<View::SunflowerEventWinWindow>()) return 2;
    return window.Get<View::HomeWindow>() || window.Get<View::PlayerLevelWindow>() ||
                   window.Get<View::LevelFailedWindow>()
               ? 4
           : window.Get<View::LivesRefillWindow>() ? 2
                                                   : 1;
}

/// Puts in what a window would show in a game: add yours.
void FillIn(SceneObject& shown, int look) {
    // The checks don't exclude each other: whatever components the root has are filled in, one
    // after another, and a template without a match is shown as it was authored. A new window with
    // several looks needs a line here and a number in CountLooks.
    if (auto* window = shown.Get<View::PlayerLevelWindow>()) FillIn(*window, look);
    FillInSmallWindow(shown, look);
    FillInRaceWindow(shown, look);
    if (auto* window = shown.Get<View::WinWindow>()) FillIn(*window, look);
    if (auto* window = shown.Get<View::ReviveWindow>()) FillIn(*window, look);
    if (auto* window = shown.Get<View::LevelFailedWindow>()) FillIn(*window, look);
    if (auto* window = shown.Get<View::GardenersBagInfoWindow>()) FillIn(*window);
    if (auto* window = shown.Get<View::HomeWindow>()) {
        window->SetupButtons(7, Difficulties[look]);
        window->currencyBar->UpdateInfo("pictures/icon_coin", 340);
        window->livesBar->SetModel(GetLives(look));
        window->livesBar->UpdateLives();
        // Only with no lives or some of them can the bar be tapped, looks 0 and 1; with all or
        // infinite ones it can't.
        window->livesBar->CanTapOnBar(look < 2);
        FillIn(*window->raceButton, look);
    }
    if (auto* window = shown.Get<View::LivesRefillWindow>()) {
        window->titleText->text = ApiService::Instance()->GetLocalizedString(
            look == 0 ? "refill_lives_outoflives" : "refill_lives_refilllives");
        window->purchaseRefillButton->SetupPrice({"coins", 100}, {"coins", "", "pictures/icon_coin"});
        window->currencyBar->UpdateInfo("pictures/icon_coin", 340);
        // Of the four models this window meets the first two, none and some lives, as it has two
        // looks. The title above follows the same choice.
        window->UpdateInfo(GetLives(look));
        if (look == 1) window->HideAdsRefill();
    }
    if (auto* window = shown.Get<View::MainMenuWindow>())
        window->CallAfterInitialize([window] { window->SelectTab(View::TapSectionType::Home); });
    if (auto* transition = shown.Get<View::TransitionManager>())
        transition->Show([transition] { transition->Hide(); });
    if (auto* window = shown.Get<DebugElements::DebugWindow>())
        window->TrySelectTab(*window->UiTabs()[std::size_t(look)]);
    if (auto* window = shown.Get<View::BoostersWindow>()) FillIn(*window);
    if (auto* window = shown.Get<View::BuyBoosterWindow>()) FillIn(*window);
    if (shown.Get<InGameConsole::ConsoleScreen>()) FillInConsole();
    // These two pages are told by the name of their root, since they have no window component of
    // their own to look for. Renaming the root would leave them empty.
    if (shown.name == "Elements") FillInElements(shown);
    if (shown.name == "Controls") FillInControls(shown);
    if (auto* window = shown.Get<View::GameWindow>()) {
        // Static, because the views are made from the goals by reference and stay on the stage
        // after this function has returned. The same three are used again the next time the window
        // is shown.
        static ShownGoal goals[]{
            {"icon_grass", 0.68f, true}, {"icon_tree", 4, false}, {"icon_crate", 12, false}};
        View::GoalsView& view = *window->goalsView;
        for (ShownGoal& goal : goals) view.AddView(goal);
        view.UpdateLayout(true);
        RectTransform& background = *view.backgroundRectTransforms.front();
        // The 3 is the number of goals above. The background is widened here by hand, once for
        // each of them, so a fourth goal needs a 4.
        background.SetSizeDelta(background.GetSizeDelta() + view.additionalBackgroundSizePerItem * 3.0f);
        window->levelInfoWithTimerGroup->Initialize(75, 47);
        window->currencyBar->SetCount(340);
        window->PlayAddTimeAnimation({0, 0, 0}, 15);
        // Two badges to compare: one level component has a threshold of 100 and gets 60
        // experience, the other is made with an empty list and gets none.
        Core::Units::UnitLevelComponent growing({100}), grown({});
        growing.AddExperience(60);
        AddSizeBadge(*window, {0, 100}, growing);
        AddSizeBadge(*window, {0, -20}, grown);
        // The first item is applied just where it is wanted; the other two are wanted beyond the
        // right and the lower border.
        AddCompassItem(*window, {400, 1250}, {400, 1250});
        AddCompassItem(*window, {1500, 1100}, {964, 1100});
        AddCompassItem(*window, {300, -400}, {300, 116});
    }
}

/// A lesson, and below it the window that it is about.
void FillIn(View::TutorialWindow& window, int lesson) {
    const TemplateAsset prefab(GetScreenOfLesson(lesson));
    SceneObject& screen = window.GetWorld().Instantiate(prefab->GetRoot(), &window.GetObject());
    screen.Get<RectTransform>()->Stretch();
    // The screen is filled in with look 1, whichever lesson it is, so that look has to make sense
    // for each window a lesson is about. Windows with a single look pay no heed to the number.
    FillIn(screen, 1);
    // The gallery opens the lesson's window, not this one below it, so its animations are shown
    // from here. The screen must have a BaseWindow, as it is dereferenced unchecked. The lesson
    // comes last, when the screen is complete.
    for (const auto& entry : screen.Get<BaseWindow>()->animations)
        for (BaseAnimation* animation : entry->GetObject().GetAll<BaseAnimation>()) animation->Show(true);
    ShowLesson(window, lesson);
}

/// Pages with all texts of the game, since windows show some of them only at times.
std::vector<TemplateAsset> MakeTextsPages() {
    constexpr int rows = 16;
    constexpr float rowHeight = 110;
    std::vector<std::unique_ptr<SceneObject>> pages;
    // Starts as if a page were full, so the first text opens the first page and no texts at all
    // give no page. A page then takes 32 texts, two to a row.
    int place = 2 * rows;
    for (const auto& [key, translations] : LocalizedTexts::Shipped().GetTexts()) {
        if (place == 2 * rows) {
            pages.push_back(std::make_unique<SceneObject>("Texts"));
            pages.back()->Add<RectTransform>();
            place = 0;
        }
        SceneObject& object = pages.back()->AddChild(key);
        auto& rect = object.Add<RectTransform>();
        rect.SetAnchors({0.5f, 1}, {0.5f, 1});
        rect.SetSizeDelta({500, rowHeight});
        // Even places go left, odd ones right, and two places share a row. Place 5 is on the right
        // in row 2, at -60 - 110 * 2.5 = -335. Columns 500 wide with centres 530 apart leave 30
        // between them, and 16 rows end at 1820, within the lowest canvas of 1920.
        rect.SetAnchoredPosition({place % 2 ? 265 : -265, -60 - rowHeight * (float(place / 2) + 0.5f)});
        auto& label = object.Add<Label>();
        label.fontSize = 46;
        label.outlineWidth = 4;
        label.wraps = true;
        object.Add<LocalizationItemRichText>().key = key;
        ++place;
    }
    std::vector<TemplateAsset> templates;
    // The pages give up their objects to templates, so the gallery can instantiate them just like
    // windows that come from files.
    for (auto& page : pages) templates.emplace_back(std::make_shared<Template>(std::move(page)));
    return templates;
}

/// Shows every window in every language, on screens of every shape. It goes on by itself until it is touched.
class Gallery final : public Component {
public:
    void Created() override {
        // Kit and service come first, since everything that is filled in later asks ApiService for
        // its texts.
        kit.init({});
        ApiService::Initialize(&service);
        auto& screen = GetObject().AddChild("Stage").Add<Image>();
        screen.color = {0.40f, 0.72f, 0.32f};
        screen.isTouchable = false;
        stage = screen.GetRectTransform();
        for (const auto& file : std::filesystem::directory_iterator(Content::File("windows")))
            if (file.is_regular_file()) {
                const TemplateAsset prefab("windows/" + file.path().stem().string());
                for (int look = 0; look < CountLooks(prefab->GetRoot()); ++look)
                    windows.emplace_back(prefab, look);
            }
        // A directory is listed in no particular order, so the windows are sorted by name. The
        // sort must be stable: looks of one window have the same name and would otherwise lose
        // their order. What is added below stays at the end.
        std::ranges::stable_sort(windows, {}, [](const auto& page) { return page.first.GetName(); });
        windows.emplace_back("samples/elements", 0);
        windows.emplace_back("samples/controls", 0);
        int number = 0;
        // Text pages have nothing to fill in, so their look merely numbers them in the caption:
        // "Texts", "Texts 2" and so on.
        for (const TemplateAsset& page : MakeTextsPages()) windows.emplace_back(page, number++);
        AddButton(-330, shape, int(std::size(shapes)));
        AddButton(0, language, int(languages.size()));
        // The count is handed over by value, so the list has to be complete by now. The order of
        // the three calls matters as well, because Show sets the captions by index.
        AddButton(330, window, int(windows.size()));
        Show();
    }
    void Update(float deltaTime) override {
        // Once set, this stays set: after the first touch the buttons alone change what is shown.
        isTouched |= GetWorld().input.WentDown();
        const float secondsForEach = 1.5f;
        if (isTouched || (seconds += deltaTime) < secondsForEach) return;
        seconds = 0;
        // Counts like an odometer, with the shape as the fastest wheel, then the language, then
        // the window. With three shapes of 1.5 seconds, a language takes 4.5 seconds, and a window
        // that times the number of languages.
        shape = (shape + 1) % int(std::size(shapes));
        if (shape == 0) language = (language + 1) % int(languages.size());
        if (shape == 0 && language == 0) window = (window + 1) % int(windows.size());
        Show();
    }
    // ApiService was given a pointer to a member of this component, which must not stay behind
    // when the component goes.
    void Destroyed() override { ApiService::Initialize(nullptr); }

private:
    struct Shape {
        const char* name;
        Vec2 size; // of the canvas
    };
    // The sizes are in units of the canvas, not in pixels. The last shape is named by its pixels,
    // 1536 × 2048, and has a canvas of 1440 × 1920 with the same ratio of 3 to 4.
    static constexpr Shape shapes[]{
        {"1080 × 1920", {1080, 1920}}, {"1080 × 2400", {1080, 2400}}, {"1536 × 2048", {1440, 1920}}};
    /// Those that the game's texts have.
    static std::vector<QorLanguage> GetLanguages() {
        std::vector<QorLanguage> languages;
        for (const std::string& code : QorCommon::LocalizedTexts::Shipped().GetLanguageCodes())
            languages.push_back(NuviKitInternal::NuviKitLanguageConverter::ConvertToNuviKitLanguage(code));
        return languages;
    }
    const std::vector<QorLanguage> languages = GetLanguages();

    void AddButton(float x, int& choice, int count) {
        SceneObject& object = GetObject().AddChild("Button");
        object.Add<Canvas>().sortingOrder = 2000; // some windows darken all else
        auto& image = object.Add<Image>();
        image.sprite = "pictures/button_blue";
        image.kind = Image::Kind::Sliced;
        image.GetRectTransform().SetAnchors({0.5f, 0}, {0.5f, 0});
        image.GetRectTransform().SetAnchoredPosition({x, 60});
        image.GetRectTransform().SetSizeDelta({340, 112});
        auto& label = object.AddChild("Text").Add<Label>();
        label.fontSize = 40;
        label.minFontSize = 16;
        label.outlineWidth = 3;
        label.isTouchable = false;
        label.GetRectTransform().Stretch(Vec2(34, 16), Vec2(34, 16));
        auto& button = object.Add<CustomButton>();
        button.OnClick
            .Subscribe([this, &choice, count](CustomButton&) {
                choice = (choice + 1) % count;
                Show();
            })
            .Detach();
        buttons.push_back(&button);
    }

    void Show() {
        // The language goes to the service, the font and the shared texts before anything is
        // instantiated, since the code below fetches its texts on the spot. That is also why a new
        // language means building the window anew.
        service.ChangeLanguage(languages[std::size_t(language)]);
        Font::SetLanguage(std::string(GetLanguageCode(languages[std::size_t(language)])));
        View::UniversalTexts::Initialize(service);
        const auto& [prefab, look] = windows[std::size_t(window)];
        buttons[0]->SetText(shapes[shape].name);
        buttons[1]->SetText(boost::describe::enum_to_string(languages[std::size_t(language)], ""));
        buttons[2]->SetText(prefab->GetRoot().name + (look ? " " + std::to_string(look + 1) : ""));

        // As large as it fits above the buttons.
        const Vec2 room = GetObject().Get<RectTransform>()->GetSize() - Vec2(0, 120);
        const Vec2 size = shapes[shape].size;
        stage->SetSizeDelta(size);
        stage->SetAnchoredPosition({0, 60});
        // The smaller ratio wins, so that the whole shape fits. With room for 1080 × 1800, a
        // canvas of 1080 × 2400 gets min(1, 0.75) = 0.75. The 120 kept free for the buttons is
        // made up for by moving the stage up by half of it.
        stage->GetTransform().SetLocalScale(Vec3(std::min(room.x / size.x, room.y / size.y)));
        if (shown) shown->Destroy();
        shown = GetWorld().Instantiate(prefab->GetRoot(), &stage->GetObject());
        shown->Get<RectTransform>()->Stretch();
        // A lesson takes its own way, as it first has to build the screen below it, and its look
        // is the number of the lesson.
        if (auto* lesson = shown->Get<View::TutorialWindow>())
            FillIn(*lesson, look);
        else
            FillIn(*shown, look);
        // Opened after it was filled in, so it appears with its values in place. The flag has to
        // be off before Show, to keep the gallery's buttons within reach.
        if (auto* opened = shown->Get<BaseWindow>()) {
            opened->isNeedDisableTouchOnShow = false;
            opened->Show();
        }
    }

    std::vector<std::pair<TemplateAsset, int /*look*/>> windows;
    // The order of these fields matters: C++ creates them from top to bottom and destroys them in
    // reverse. The native side is built from the three above it, the kit from the native side and
    // the service from the kit, so none may move above what it is built from.
    SavedValues savedValues;
    Clock clock;
    NuviKitInternal::NativeScreens screens;
    NuviKitInternal::LocalNativeSide nativeSide{{}, savedValues, clock, screens};
    NuviKit kit{nativeSide};
    NuviKitController service{kit};
    Ref<RectTransform> stage;
    Ref<SceneObject> shown;
    std::vector<CustomButton*> buttons;
    int shape = 0, language = 0, window = 0;
    float seconds = 0;
    bool isTouched = false;
};

} // namespace

SAMPLE(windows, "every window there is, in every language and on screens of every shape") {
    world.Create("Camera").Add<Camera>().background = {0.45f, 0.78f, 0.36f};
    SceneObject& gallery = world.Create("Gallery");
    // Far below the 2000 of the buttons, so that the stage and its windows don't cover them.
    gallery.Add<Canvas>().sortingOrder = -2;
    gallery.Add<Gallery>();
}
