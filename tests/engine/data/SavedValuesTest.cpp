#include "engine/data/SavedValues.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <random>

using namespace Engine;
namespace fs = std::filesystem;

namespace {

class SavedValuesTest : public testing::Test {
protected:
    const fs::path folder = TemporaryFolder() / ("saved-values-" + std::to_string(getpid()));
    const fs::path file = folder / "values.json";
    int errors = 0;
    Subscription log = Log::OnWritten().Subscribe(
        [this](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });

    ~SavedValuesTest() override { fs::remove_all(folder); }
};

TEST_F(SavedValuesTest, KeepTypeAndValueFromOneRunToTheNext) {
    const std::string text = "line\n\"quoted\" \\ \u00E9\U0001F33F";
    {
        SavedValues values(folder);
        values.SetInt("least", std::numeric_limits<int>::min());
        values.SetFloat("whole", 2);
        values.SetFloat("third", 1 / 3.0f);
        values.SetFloat("tiny", 1e-30f);
        values.SetString("text", text);
        values.SetInt("gone", 1);
        values.Delete("gone");
    }
    const SavedValues values(folder);
    EXPECT_EQ(values.GetInt("least"), std::numeric_limits<int>::min());
    EXPECT_EQ(values.GetFloat("whole"), 2);
    EXPECT_EQ(values.GetFloat("third"), 1 / 3.0f);
    EXPECT_EQ(values.GetFloat("tiny"), 1e-30f);
    EXPECT_EQ(values.GetString("text"), text);
    EXPECT_FALSE(values.HasKey("gone"));
    EXPECT_EQ(values.GetInt("whole", 7), 7) << "another type counts as absent";
    EXPECT_EQ(errors, 0);
}

TEST_F(SavedValuesTest, AreWrittenWithinTwoSecondsOfAChange) {
    SavedValues values(folder);
    for (int frame = 0; frame < 600; ++frame) values.Tick(1 / 60.0);
    EXPECT_FALSE(fs::exists(file)) << "nothing has changed";
    values.SetInt("a", 1);
    for (int frame = 0; frame < 119; ++frame) values.Tick(1 / 60.0);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 1);
}

TEST_F(SavedValuesTest, StartAfreshWhenTheFileIsDamagedAndKeepIt) {
    for (const char* damage : {"{\"a\":", "", "[]"}) {
        WriteFile(file, damage);
        SavedValues values(folder);
        EXPECT_FALSE(values.HasKey("a"));
        values.SetInt("a", 1);
    }
    EXPECT_EQ(errors, 3);
    EXPECT_EQ(ReadFile(folder / "values.damaged-1.json"), "{\"a\":");
    EXPECT_EQ(ReadFile(folder / "values.damaged-3.json"), "[]");
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 1);
}

TEST_F(SavedValuesTest, LogOnceThatTheyCantBeWritten) {
    WriteFile(folder, "a file where the folder should be");
    SavedValues values(folder);
    for (int i = 1; i <= 5; ++i) {
        values.SetInt("a", i);
        values.Flush();
    }
    EXPECT_EQ(values.GetInt("a"), 5);
    EXPECT_EQ(errors, 1);
    fs::remove(folder);
    values.Tick(2);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 5) << "what could not be written is tried again";
}

// Tells through a pipe what is on disk, until it is killed.
[[noreturn]] void SaveWithoutEnd(const fs::path& folder, int told) {
    SavedValues values(folder);
    const std::string filling(20'000, 'x');
    for (int i = values.GetInt("first") + 1;; ++i) {
        values.SetInt("first", i);
        values.SetString("filling", filling);
        values.SetInt("last", i);
        values.Flush();
        if (write(told, &i, sizeof i) != sizeof i) _exit(1);
    }
}

TEST_F(SavedValuesTest, LoseNothingWhenTheProgramIsKilledWhileItSaves) {
    std::mt19937 random(1);
    int onDisk = 0;
    for (int round = 0; round < 100; ++round) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t child = fork();
        if (child == 0) SaveWithoutEnd(folder, ends[1]);
        close(ends[1]);
        const bool waits = round % 10 != 0;
        ASSERT_TRUE(!waits || read(ends[0], &onDisk, sizeof onDisk) == sizeof onDisk);
        usleep(random() % 3000);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(ends[0], &onDisk, sizeof onDisk) > 0) {}
        close(ends[0]);

        const SavedValues values(folder);
        ASSERT_GE(values.GetInt("first"), onDisk);
        ASSERT_EQ(values.GetInt("first"), values.GetInt("last"));
    }
    EXPECT_GT(onDisk, 90);
    EXPECT_EQ(errors, 0);
}

} // namespace
