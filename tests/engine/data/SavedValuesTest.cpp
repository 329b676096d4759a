#include "engine/data/SavedValues.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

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

} // namespace
