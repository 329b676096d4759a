/*
 * Tests the debug tools in a world without a running game: how they are called up, the window with
 * its tabs, the editor for the configuration, hiding the UI and switching the log off. Input goes
 * in as keys, touches and clicks, and takes effect when the world runs on. The tools work on
 * global state, namely the live configuration, the saved values and the publisher service. The
 * fixture therefore puts its own objects there and takes them back afterwards.
 */
#include "devtools/debug/DebugWindow.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/shell/GameExtensions.h"
#include "devtools/debug/ChangeConfigDataComponent.h"
#include "devtools/debug/DebugGesture.h"
#include "devtools/debug/UiDebugManager.h"
#include "engine/core/Log.h"
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "foundation/app/QorApp.h"
#include "foundation/device/TouchManager.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/update/IApplicationPauseHandler.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"

#include <gmock/gmock.h>

namespace DebugElements {
namespace {

struct DebugTools : testing::Test {
    World world;
    TextService service;
    SavedValues saved;
    // Refers to the live configuration that the editor writes to, and the copy below is what the
    // destructor restores. The copy has to come second, as it is made from the reference.
    NuviKitGameConfig& config = NuviKitAppConfig::NuviKitDefaultConfig::Config();
    const NuviKitGameConfig before = config;

    DebugTools() {
        world.graphics.SetScreen({1080, 1920});
        ApiService::Initialize(&service);
        CustomPlayerPrefs::SetStore(&saved);
    }
    ~DebugTools() override {
        config = before;
        CustomPlayerPrefs::SetStore(nullptr);
        ApiService::Initialize(nullptr);
    }
    // Runs one short step after creating the window, so that its tab is in place when a test looks
    // for it.
    DebugWindow& Open() {
        auto& window =
            *world.Instantiate(TemplateAsset("windows/debug_window")->GetRoot()).Get<DebugWindow>();
        RunWorld(world, 0.02f);
        return window;
    }
    void Click(const Ref<CustomButton>& button) {
        EXPECT_TRUE(world.uiInput.Click(button->GetObject()));
        RunWorld(world, 0.02f);
    }
};

TEST_F(DebugTools, AreAskedForByAKeyAndByThreeFingersHeldStill) {
    Game::Extensions::ServiceContainer services;
    IApplicationEventsTracker pauses;
    // The pause tracker has to be bound before Install, which is handed the services it connects.
    services.Bind(pauses);
    const Token installed = Game::Extensions::GameExtensions::Install(services);
    world.Create("Tools").Add<DebugGesture>();
    int asked = 0;
    const auto asks = TouchManager::OnDebug.Subscribe([&] { ++asked; });
    const auto touch = [&](int id, Touch::Phase phase, Vec2 place) { world.input.Add({id, phase, place}); };
    const auto expect = [&](int wanted, const char* what) {
        RunWorld(world, 1.2f);
        // Reads the count and sets it back to 0 in one go, so each call tells only what was asked
        // for since the last one.
        EXPECT_EQ(std::exchange(asked, 0), wanted) << what;
    };
    world.input.Add(Key{Key::Phase::Down, "F12"});
    // A held key repeats, and a repetition must not ask again, so both events together count once.
    world.input.Add(Key{Key::Phase::Repeat, "F12"});
    expect(1, "the key");
    touch(0, Touch::Phase::Down, {100, 100});
    touch(1, Touch::Phase::Down, {500, 100});
    expect(0, "two fingers");
    touch(2, Touch::Phase::Down, {900, 100});
    RunWorld(world, 0.5f);
    // A tremble of 10 pixels is tolerated, unlike the move of 300 further down. By the check, 0.5
    // + 0.4 = 0.9 seconds have passed since the third finger came, which is still too short.
    touch(2, Touch::Phase::Move, {900, 110});
    RunWorld(world, 0.4f);
    EXPECT_EQ(asked, 0) << "not long enough yet";
    expect(1, "three fingers, though one trembles");
    expect(0, "they have to be lifted first");
    touch(2, Touch::Phase::Move, {900, 400});
    RunWorld(world, 0.8f);
    touch(2, Touch::Phase::Up, {900, 400});
    expect(0, "a finger that moved, and went");
    pauses.OnPause.Raise(true); // the other two are lifted over another window
    touch(0, Touch::Phase::Down, {100, 100});
    expect(0, "one finger after a pause");
}

TEST_F(DebugTools, TheWindowComesBackWithTheTabThatWasSeenLast) {
    // There are four tabs, so a stored 7 becomes 3 and -2 becomes 0, and opening the window writes
    // the corrected number back.
    for (const auto& [stored, shown] : {std::pair(7, 3), {-2, 0}, {2, 2}}) {
        saved.SetInt("last_selected_debug_tab", stored);
        DebugWindow& window = Open();
        EXPECT_EQ(saved.GetInt("last_selected_debug_tab"), shown);
        auto* tab = window.GetObject().GetBelow<DebugTab>();
        window.TrySelectTab(*window.UiTabs()[std::size_t(shown)]);
        // Compares the address of the tab object: selecting the open tab again must not build it
        // anew, or entries made in it would be lost.
        EXPECT_EQ(window.GetObject().GetBelow<DebugTab>(), tab) << "the same tab keeps what stands in it";
        window.TrySelectTab(*window.UiTabs()[1]);
        EXPECT_EQ(window.GetObject().GetBelow<DebugTab>()->TabName(), "Common");
        window.GetObject().Destroy();
    }
}

// Without a game everything stays as it is; nothing may be asked of what isn't there.
TEST_F(DebugTools, AllButtonsCanBePressedWhereNoGameRuns) {
    int pressed = 0;
    // Goes through the tabs and the buttons of each by position. A button may close the window or
    // change its rows, so each press gets a newly opened window and a new list; when place runs
    // past the end, the next tab begins.
    for (std::size_t tab = 0, place = 0; tab < 4;) {
        const Ref<DebugWindow> window = Open();
        window->TrySelectTab(*window->UiTabs()[tab]);
        RunWorld(world, 0.02f);
        const auto buttons =
            window->GetObject().GetBelow<DebugTab>()->GetObject().GetAllBelow<CustomButton>();
        if (place < buttons.size()) {
            const Ref<CustomButton> button = buttons[place++];
            // The button can vanish with its first press. Ref then turns false, which ends the
            // loop early and also guards the Destroy below.
            for (int time = 0; time < 2 && button; ++time) button->button->OnClick.Raise(); // toggles go back
            ++pressed;
        } else
            ++tab, place = 0;
        RunWorld(world, 0.1f);
        if (window) window->GetObject().Destroy();
        // A button may have switched saving off, and this static switch would otherwise carry over
        // to the next round and to other tests.
        CustomPlayerPrefs::IsSavingEnabled = true;
    }
    // Without a lower bound the test would also succeed if no buttons were found.
    EXPECT_GE(pressed, 40);
}

TEST_F(DebugTools, TheConfigurationIsOnlySavedWhereTheGameCanUseIt) {
    DebugWindow& window = Open();
    auto& editor = *window.GetObject().GetBelow<ChangeConfigDataComponent>();
    Click(editor.showButton);
    // Looks the row up anew on each use instead of holding on to it. The field has to exist, since
    // the result of the search is used without a check.
    const auto find = [&](const std::string& field) -> ConfigFieldRow& {
        const auto all = window.GetObject().GetAllBelow<ConfigFieldRow>();
        return **std::ranges::find(all, field, &ConfigFieldRow::FieldName);
    };
    const auto type = [&](const std::string& field, const std::string& text) {
        // Rows hang below the top of their list, so their y is negative and its opposite is the
        // distance to scroll. A row out of view couldn't be clicked.
        editor.rows->Reveal(-find(field).GetObject().Get<RectTransform>()->GetAnchoredPosition().y, 124);
        ASSERT_TRUE(world.uiInput.Click(find(field).input->GetObject()));
        // Ctrl and A select the whole old text, so the text event replaces it instead of adding to
        // it. Ctrl is released first, since the text is meant as plain typing.
        for (const char* key : {"Ctrl", "A"}) world.input.Add(Key{Key::Phase::Down, key});
        world.input.Add(Key{Key::Phase::Up, "Ctrl"});
        world.input.Add(Key{Key::Phase::Text, text});
        RunWorld(world, 0.02f);
    };
    const auto isWrong = [&](const std::string& field) {
        return find(field).input->text->color == find(field).wrongColor;
    };
    type("default_coins_count", "20000");
    EXPECT_TRUE(isWrong("default_coins_count")) << "out of its range";
    // Half of a JSON text can't be used by the game. It blocks the whole save, so the 20000 typed
    // before isn't taken over either.
    type("revives_remote_config", before.revives_remote_config.substr(0, 50));
    Click(editor.saveButton);
    EXPECT_TRUE(isWrong("revives_remote_config"));
    EXPECT_EQ(config.default_coins_count, before.default_coins_count);
    type("revives_remote_config", before.revives_remote_config);
    EXPECT_FALSE(isWrong("revives_remote_config"));
    // The second text is no number, so the field keeps its earlier value in the configuration and
    // the 1 typed on the way isn't taken. This doesn't hold up the other fields, and 20000 is
    // saved although it was marked: a range only warns.
    for (const char* text : {"1", "soon"}) type("open_menu_level_number", text);
    Click(editor.saveButton);
    EXPECT_EQ(config.default_coins_count, 20000);
    EXPECT_EQ(config.open_menu_level_number, before.open_menu_level_number);
    Click(editor.resetButton);
    EXPECT_EQ(config.default_coins_count, before.default_coins_count);
}

TEST_F(DebugTools, HideTheUiThatThereIsAndThatComes) {
    world.Create("Tools").Add<UiDebugManager>();
    auto& game = world.Create("Game").Add<Canvas>();
    DebugWindow& window = Open();
    UiDebugManager::StartDisableUi();
    // This canvas is made after hiding began, so switching off just the canvases present at that
    // moment wouldn't be enough. The debug window stays visible, or nobody could end the hiding.
    auto& later = world.Create("Later").Add<Canvas>();
    RunWorld(world, 0.02f);
    EXPECT_FALSE(game.isDrawn || later.isDrawn);
    EXPECT_TRUE(window.MainCanvas().isDrawn);
    UiDebugManager::StopDisableUi();
    RunWorld(world, 0.02f);
    EXPECT_TRUE(game.isDrawn && later.isDrawn);
}

TEST_F(DebugTools, WhatIsSwitchedOffIsNotLogged) {
    std::string heard;
    const auto log = Log::OnWritten().Subscribe([&](LogLevel, const std::string& text) { heard += text; });
    // Switching off stops messages and warnings, but errors still come through, so c is heard
    // while a and b are not.
    QorApp::SetAllLogsEnabled(false);
    Log::Info("a");
    Log::Warning("b");
    Log::Error("c");
    saved.SetInt("qor_is_all_log_enabled_app", 1);
    // The saved switch has an effect only once it is read. It turns logging on again for d, which
    // also leaves it on for the tests that follow.
    QorApp::ReadLogSwitches();
    Log::Info("d");
    EXPECT_EQ(heard, "cd");
}

} // namespace
} // namespace DebugElements
