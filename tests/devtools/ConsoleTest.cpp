/*
 * Tests the log that the console keeps and the window that shows it. Messages reach QorConsole
 * either directly or through the engine's log, where several threads may write at once. It merges
 * repetitions, drops the oldest beyond a limit and can write all of them to a file. The window
 * shows the same list with a handful of row objects, and clearing it there clears the list itself.
 */
#include "devtools/console/ConsoleScreen.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/render/Graphics.h"
#include "engine/scene/World.h"
#include "foundation/app/QorCommonProjectSettings.h"
#include "tests/TextService.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <regex>
#include <thread>

namespace QorCommon::QorApplication::Console {
namespace {

// The log is static and outlives a test, so it is cleared on both sides to keep messages from
// passing between tests.
struct ConsoleTest : testing::Test {
    ConsoleTest() { QorConsole::ClearLogs(); }
    ~ConsoleTest() override { QorConsole::ClearLogs(); }

    static void Receive(const std::string& message, LogType type = LogType::Log, const char* place = "") {
        QorConsole::Application_OnLogMessageReceivedThreaded(message, StackTrace({place}), type);
    }
    static std::vector<std::string> Rows() {
        std::vector<std::string> rows;
        for (const Log& log : QorConsole::Logs())
            rows.push_back(log.message + " " + std::to_string(log.duplicateCount));
        return rows;
    }
};

TEST_F(ConsoleTest, OnlyWhatFollowsItselfIsCounted) {
    // Only the addresses matter, as a place in the code is compared by address and not by text.
    // Two elements of one static array give two places that are sure to differ.
    static const char places[2]{};
    for (const char* message : {"A", "B", "A", "A", "A"}) Receive(message, LogType::Log, places);
    Receive("A", LogType::Error, places);
    Receive("A", LogType::Error, places + 1);
    // Only an unbroken run is merged: the B separates the first A from the next three. The last
    // two have the same text, but the first differs in type from the run before it and the second
    // in place, so each gets its own row.
    EXPECT_THAT(Rows(), testing::ElementsAre("A 1", "B 1", "A 3", "A 1", "A 1"));
}

TEST_F(ConsoleTest, KeepsTheLatest) {
    // The loop sends one message more than fits, so message 0 is pushed out and 1 becomes the
    // oldest.
    for (int i = 0; i <= int(QorConsole::MAX_LOG_COUNT); ++i) Receive(std::to_string(i));
    EXPECT_EQ(QorConsole::Logs().size(), QorConsole::MAX_LOG_COUNT);
    EXPECT_EQ(QorConsole::Logs().front().message, "1");
}

TEST_F(ConsoleTest, LongTextsAreCutBetweenLetters) {
    std::string letters;
    // Each of these letters takes two bytes in UTF-8. A limit counted in bytes would cut the text
    // to half, while a limit in letters keeps it whole.
    for (std::size_t i = 0; i < Log::MAX_MESSAGE_LENGTH; ++i) letters += "ж";
    EXPECT_EQ(Log{letters}.GetTruncatedMessage(), letters);
    EXPECT_EQ(Log{letters + "жж"}.GetTruncatedMessage(), letters);
}

TEST_F(ConsoleTest, HearsEveryThreadAndTellsThePlace) {
    QorConsole::Initialize();
    // Raises the level of what is shown to keep 100000 messages from flooding the output. The
    // console must still receive them, as the count below shows.
    Engine::Log::ShowFrom(Engine::LogLevel::Error);
    std::vector<std::thread> threads;
    for (int thread = 0; thread < 4; ++thread)
        threads.emplace_back([thread] {
            // Thread and number make each text unique, so nothing is merged and the log fills up
            // to its limit.
            for (int i = 0; i < 25000; ++i)
                Engine::Log::Info(std::to_string(thread) + " " + std::to_string(i));
        });
    // Reads the log while the threads are writing, so that reading and writing really overlap. The
    // results don't matter.
    for (int i = 0; i < 50; ++i) QorConsole::Logs();
    for (std::thread& thread : threads) thread.join();
    Engine::Log::ShowFrom(Engine::LogLevel::Info);
    EXPECT_EQ(QorConsole::Logs().size(), QorConsole::MAX_LOG_COUNT);
    Engine::Log::Warning("here");
    const Log last = QorConsole::Logs().back();
    EXPECT_EQ(last.type, LogType::Warning);
    // The first line of the trace has to name this test and this file, not the logging functions
    // that the message passed through on its way. The lines after it may be anything.
    EXPECT_THAT(last.stackTrace.ToText(), testing::MatchesRegex("[^\n]*ConsoleTest[^\n]* \\(tests/devtools/"
                                                                "ConsoleTest.cpp:[0-9]+\\)(\n.*)?"));
}

TEST_F(ConsoleTest, SharesEveryMessageWithItsTime) {
    TextService service;
    ApiService::Initialize(&service);
    const auto share = [] {
        QorConsole::ShareLogs();
        return Engine::ReadFile(Engine::TemporaryFolder() / "logs.txt").value_or("");
    };
    const std::string head =
        "Version: " + QorCommonProjectSettings::BuildVersion() + "\nIs from NuviKit: True\n\n\n\n";
    EXPECT_EQ(share(), head);
    QorConsole::ClearLogs();
    Receive("one\ntwo", LogType::Exception);
    Receive("one\ntwo", LogType::Exception);
    const std::string entry = "EXCEPTION [0-9]{2}:[0-9]{2}:[0-9]{2}\\.[0-9]{3}\\)\none\ntwo\n\n\n\n\n";
    // Equal messages that follow each other are counted in one row, but the file lists each with
    // its own time, hence the entry twice.
    EXPECT_TRUE(std::regex_match(share().substr(head.size()), std::regex("(" + entry + "){2}")));
    // The service is a local object, so the pointer to it is taken back before it goes.
    ApiService::Initialize(nullptr);
}

TEST_F(ConsoleTest, AFewRowsShowAllMessages) {
    for (int i = 0; i < 500; ++i) Receive(std::to_string(i));
    World world;
    world.graphics.SetScreen({1080, 1920});
    SceneObject& console = world.Instantiate(TemplateAsset("windows/console")->GetRoot());
    auto& screen = *console.Get<InGameConsole::ConsoleScreen>();
    // Steps the world first, because scrolling and clicking change the rows only with the next
    // step. Sorting by height, highest first, gives the order on the screen, whatever order the
    // row objects have in the scene.
    const auto seen = [&] {
        world.Step(0.02f);
        std::map<float, std::string, std::greater<>> rows; // from the top
        for (const auto* item : console.GetAllBelow<InGameConsole::ConsoleItem>())
            rows[item->GetRectTransform().GetAnchoredPosition().y] = item->messageText->text;
        return rows;
    };
    // The window opens at the end of the list, with the newest message at the bottom.
    EXPECT_EQ(seen().rbegin()->second, "499");
    // 500 messages need fewer than 20 row objects, so rows out of sight have none and are filled
    // anew while scrolling.
    EXPECT_LT(seen().size(), 20u);
    screen.area->ScrollTo(0);
    EXPECT_EQ(seen().begin()->second, "0");
    EXPECT_EQ(std::next(seen().begin())->second, "1");

    world.uiInput.Click(screen.clearButton->GetObject());
    EXPECT_TRUE(seen().empty());
    EXPECT_TRUE(QorConsole::Logs().empty());
    world.uiInput.Click(screen.closeButton->GetObject());
    // The window is destroyed by now, so screen and its buttons must not be used after the click.
    EXPECT_TRUE(console.IsDestroyed());
}

} // namespace
} // namespace QorCommon::QorApplication::Console
