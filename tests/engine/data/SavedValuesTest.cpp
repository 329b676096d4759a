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
    for (int frame = 0; frame < 600; ++frame) values.EndFrame(1 / 60.0);
    EXPECT_FALSE(fs::exists(file)) << "nothing has changed";
    values.SetInt("a", 1);
    values.EndFrame(1 / 60.0);
    EXPECT_FALSE(fs::exists(file)) << "nothing that a player would miss";
    for (int frame = 0; frame < 118; ++frame) values.EndFrame(1 / 60.0);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 1);
}

TEST_F(SavedValuesTest, AreWrittenTogetherAtTheEndOfAFrame) {
    SavedValues values(folder);
    values.SetInt("coins", 10);
    values.Save();
    values.SetInt("level", 2);
    values.Save();
    EXPECT_FALSE(fs::exists(file)) << "whoever kills the program now kills both";
    values.EndFrame(0);
    EXPECT_EQ(SavedValues(folder).GetInt("coins") + SavedValues(folder).GetInt("level"), 12);
    EXPECT_FALSE(fs::exists(folder / "values.previous.json")) << "written once";
}

TEST_F(SavedValuesTest, SurviveADamagedFile) {
    const auto start = [&](std::string_view damaged) {
        fs::remove_all(folder);
        for (int level : {1, 2, 3}) {
            SavedValues values(folder);
            values.SetInt("level", level);
        }
        WriteFile(file, damaged);
        return SavedValues(folder).GetInt("level", 0);
    };
    EXPECT_EQ(start("{\"level\":3}}"), 3);
    EXPECT_EQ(start("{\"level\":3}\n{\"lev"), 3);
    EXPECT_EQ(errors, 0);
    const std::string_view unreadable[] = {"{\"level\":3", "", "[]", "level 3", {"\0\0\0", 3}};
    for (const std::string_view lost : unreadable) {
        EXPECT_EQ(start(lost), 2) << lost;
        EXPECT_EQ(ReadFile(folder / "values.damaged-1.json"), lost);
        EXPECT_EQ(SavedValues(folder).GetInt("level"), 2) << "it was mended";
    }
    EXPECT_EQ(errors, 5);
}

TEST_F(SavedValuesTest, GiveWhatIsDamagedAsItWasBefore) {
    const auto start = [&](std::string_view damaged) {
        fs::remove_all(folder);
        WriteFile(folder / "values.previous.json", R"({"level": 2, "speed": 0.5, "name": "Ada", "gone": 1})");
        WriteFile(file, damaged);
        for (int run = 0; run < 2; ++run) { // what was mended stays so
            SavedValues values(folder);
            EXPECT_FALSE(values.HasKey("gone")) << damaged;
            EXPECT_EQ(values.GetInt("level"), damaged.find("3") == damaged.npos ? 2 : 3) << damaged;
            EXPECT_EQ(values.GetFloat("speed"), 0.5) << damaged;
            EXPECT_EQ(values.GetString("name"), "Ada") << damaged;
            values.SetInt("run", run);
        }
    };
    start(R"({"level": "x", "speed": 0.5, "name": "Ada"})");
    start(R"({"level": null, "speed": [1], "name": 7})");
    start(R"({"lewel": 3, "speed": 0.5, "mame": "Ada"})");
    EXPECT_EQ(errors, 4);
}

TEST_F(SavedValuesTest, KnowTheWordsThatOthersWrite) {
    WriteFile(file, R"({"on": true, "off": false})");
    EXPECT_EQ(SavedValues(folder).GetInt("on"), 1);
    EXPECT_EQ(SavedValues(folder).GetInt("off", 7), 0);
}

TEST_F(SavedValuesTest, KeepWhatIsHeldOutOfTheFile) {
    SavedValues values(folder);
    values.SetInt("level", 12);
    values.Hold("level");
    values.Hold("variant");
    values.SetInt("level", 3);
    values.SetInt("variant", 1);
    values.Flush();
    EXPECT_EQ(values.GetInt("level"), 3);
    EXPECT_EQ(SavedValues(folder).GetInt("level"), 12);
    EXPECT_FALSE(SavedValues(folder).HasKey("variant"));
    values.Release();
    values.Flush();
    EXPECT_EQ(SavedValues(folder).GetInt("level"), 3);
}

TEST_F(SavedValuesTest, LeaveTheFolderThatTheyAreCopiedFrom) {
    SavedValues(folder).SetInt("level", 12);
    SavedValues copy;
    copy.Copy(folder);
    copy.SetInt("level", copy.GetInt("level") + 1);
    EXPECT_TRUE(copy.Flush());
    EXPECT_EQ(copy.GetInt("level"), 13);
    EXPECT_EQ(SavedValues(folder).GetInt("level"), 12);
}

TEST_F(SavedValuesTest, ReplaceNoFileThatALinkLeadsTo) {
    const fs::path other = folder / "other";
    WriteFile(other, "mine");
    fs::create_symlink(other, folder / "values.json.new");
    SavedValues(folder).SetInt("a", 1);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 1);
    EXPECT_EQ(ReadFile(other), "mine");
}

TEST_F(SavedValuesTest, StartAfreshWhenNothingCanBeReadOrThereIsNoFile) {
    for (const char* previous : {"{\"a\":", "{\"a\":1}"}) {
        WriteFile(folder / "values.previous.json", previous);
        EXPECT_FALSE(SavedValues(folder).HasKey("a")) << "whoever removes the file is new";
    }
    fs::remove(folder / "values.previous.json");
    for (const char* damage : {"{\"a\":", "[]"}) {
        WriteFile(file, damage);
        EXPECT_FALSE(SavedValues(folder).HasKey("a"));
    }
    EXPECT_EQ(errors, 2);
    EXPECT_EQ(ReadFile(folder / "values.damaged-1.json"), "{\"a\":");
    EXPECT_EQ(ReadFile(folder / "values.damaged-2.json"), "[]");
}

TEST_F(SavedValuesTest, LieInAFolderForOneProgramAtATime) {
    std::optional<FolderLock> first(std::in_place);
    EXPECT_TRUE(first->Take(folder));
    EXPECT_FALSE(FolderLock().Take(folder));
    EXPECT_TRUE(FolderLock().Take(folder / "other"));
    first.reset();
    EXPECT_TRUE(FolderLock().Take(folder));
    EXPECT_TRUE(FolderLock().Take("/dev/null/nowhere")) << "what can't be locked is no reason not to play";
}

TEST_F(SavedValuesTest, LogOnceThatTheyCantBeWritten) {
    WriteFile(folder, "a file where the folder should be");
    SavedValues values(folder);
    for (int i = 1; i <= 5; ++i) {
        values.SetInt("a", i);
        EXPECT_FALSE(values.Flush());
    }
    EXPECT_EQ(values.GetInt("a"), 5);
    EXPECT_EQ(errors, 1);
    fs::remove(folder);
    values.EndFrame(2);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 5) << "what could not be written is tried again";
}

} // namespace
