/*
 * Checks that saved values outlive the program, whatever happens to their file. A SavedValues
 * opened on a folder reads values.json and writes its changes when it is destroyed, so many tests
 * use short-lived objects as successive runs. A further write keeps the file before it as
 * values.previous.json, which steps in when values.json is damaged; the damaged one is set aside
 * under a numbered name. Logged errors are counted, because some losses must be reported and
 * others must not.
 */
#include "engine/data/SavedValues.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

using namespace Engine;
namespace fs = std::filesystem;

namespace {

class SavedValuesTest : public testing::Test {
protected:
    // The process id keeps test programs that run side by side apart. Tests within one program
    // share the folder, so the destructor has to remove it.
    const fs::path folder = TemporaryFolder() / ("saved-values-" + std::to_string(getpid()));
    const fs::path file = folder / "values.json";
    int errors = 0;
    // Declared after errors, so the counter is there before the handler and is destroyed after the
    // subscription.
    Subscription log = Log::OnWritten().Subscribe(
        [this](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });

    ~SavedValuesTest() override { fs::remove_all(folder); }
};

TEST_F(SavedValuesTest, KeepTypeAndValueFromOneRunToTheNext) {
    const std::string text = "line\n\"quoted\" \\ \u00E9\U0001F33F";
    {
        // The block ends this object and so writes the file before the next one reads it.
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
    // With the frame above these make 119 frames, or 1.98 seconds. The object is still alive, so
    // its destructor can't be what wrote the file. The ten idle seconds before the change must not
    // count, or the first frame would have written.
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
    // A second write would have turned the first file into the previous one.
    EXPECT_FALSE(fs::exists(folder / "values.previous.json")) << "written once";
}

TEST_F(SavedValuesTest, SurviveADamagedFile) {
    const auto start = [&](std::string_view damaged) {
        fs::remove_all(folder);
        // Three runs leave 3 in values.json and 2 in the previous file, so 2 is what a damaged
        // file falls back to.
        for (int level : {1, 2, 3}) {
            SavedValues values(folder);
            values.SetInt("level", level);
        }
        WriteFile(file, damaged);
        return SavedValues(folder).GetInt("level", 0);
    };
    const std::string_view unreadable[] = {"{\"level\":3",   "",     "[]", "level 3", {"\0\0\0", 3},
                                           "{\"level\":3}}", "{}:3}"};
    for (const std::string_view lost : unreadable) {
        EXPECT_EQ(start(lost), 2) << lost;
        EXPECT_EQ(ReadFile(folder / "values.damaged-1.json"), lost);
        EXPECT_EQ(SavedValues(folder).GetInt("level"), 2) << "it was mended";
    }
    // These texts still yield a level but are doubtful. With an earlier file the first of them
    // lost to it above; with none they are better than nothing. Seven errors above and three here
    // make the 10 below.
    for (const char* text : {"{\"level\":3}}", "{\"level\":3}\n{\"lev", "{\"checksum\":1,\"level\":3}"}) {
        fs::remove_all(folder);
        WriteFile(file, text);
        EXPECT_EQ(SavedValues(folder).GetInt("level"), 3) << "there is none before it";
    }
    EXPECT_EQ(errors, 10);
}

TEST_F(SavedValuesTest, AreThoseOfOneWriteWhateverByteIsWrong) {
    for (int coins : {1, 247}) {
        SavedValues values(folder);
        values.SetInt("coins", coins);
        // Repeats the number as text, so a mix of two writes shows. A changed digit can leave
        // perfectly good JSON, such as 547 for 247, which only the checksum can tell.
        values.SetString("level", std::to_string(coins));
    }
    const std::string sound = ReadFile(file).value();
    for (std::size_t i = 0; i < sound.size(); ++i)
        for (const char wrong : std::string_view("}\",5x")) {
            std::string damaged = sound;
            damaged[i] = wrong;
            std::ofstream(file) << damaged;
            SavedValues values;
            // Copying leaves the folder alone, so the previous file is still there for the next
            // damaged byte.
            values.Copy(folder);
            EXPECT_TRUE(values.GetInt("coins") == 1 || values.GetInt("coins") == 247) << damaged;
            EXPECT_EQ(values.GetString("level"), std::to_string(values.GetInt("coins"))) << damaged;
        }
}

TEST_F(SavedValuesTest, AreChangedByHandWithoutTheirChecksum) {
    for (int coins : {1, 247}) SavedValues(folder).SetInt("coins", coins);
    std::string text = ReadFile(file).value();
    text.replace(text.find("247"), 3, "947");
    WriteFile(file, text);
    // The checksum no longer fits the edited number, so the value of the write before counts.
    EXPECT_EQ(SavedValues(folder).GetInt("coins"), 1);
    const fs::path kept = folder / "values.damaged-1.json";
    EXPECT_EQ(ReadFile(kept), text);
    EXPECT_EQ(errors, 1);
    const std::size_t line = text.find(" \"checksum\"");
    // Removes the whole line with its line break, so this relies on the checksum having a line to
    // itself.
    text.erase(line, text.find('\n', line) + 1 - line);
    WriteFile(file, text);
    EXPECT_EQ(SavedValues(folder).GetInt("coins"), 947);
    EXPECT_EQ(errors, 1);
}

TEST_F(SavedValuesTest, AreSoundWhateverTheyHold) {
    const auto set = [](SavedValues& values) {
        values.SetFloat("nothing", std::numeric_limits<float>::quiet_NaN());
        values.SetFloat("endless", std::numeric_limits<float>::infinity());
        values.SetFloat("below", -0.0f);
        values.SetFloat("large", std::numeric_limits<float>::max());
        values.SetFloat("tiny", std::numeric_limits<float>::denorm_min());
        values.SetString("half a letter \xC3", "\xFF \xED\xA0\x80 \x01 / // \U0001F33F");
        values.SetString("", std::string("\0\"", 2));
    };
    // The second run stores the awkward values; the third must read that file and write it once
    // more. Getting "run" back as 2 without an error shows that none of them broke the file.
    for (int run = 0; run < 3; ++run) {
        SavedValues values(folder);
        if (run == 1) set(values);
        values.SetInt("run", run);
    }
    EXPECT_EQ(SavedValues(folder).GetInt("run"), 2);
    EXPECT_EQ(SavedValues(folder).GetFloat("large"), std::numeric_limits<float>::max());
    EXPECT_EQ(errors, 0);
}

TEST_F(SavedValuesTest, KnowTheWordsThatOthersWrite) {
    WriteFile(file, R"({"on": true, "off": false})");
    EXPECT_EQ(SavedValues(folder).GetInt("on"), 1);
    // The fallback of 7 shows that false is read as 0 and not taken for absent.
    EXPECT_EQ(SavedValues(folder).GetInt("off", 7), 0);
}

TEST_F(SavedValuesTest, KeepWhatIsHeldOutOfTheFile) {
    SavedValues values(folder);
    values.SetInt("level", 12);
    values.Hold("level");
    // A key can be held before it exists and then stays out of the file altogether. A held key
    // that exists stays there with its value from before, here 12, while memory moves on to 3.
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
    // Succeeds although the copy has no folder of its own to write to.
    EXPECT_TRUE(copy.Flush());
    EXPECT_EQ(copy.GetInt("level"), 13);
    EXPECT_EQ(SavedValues(folder).GetInt("level"), 12);
}

TEST_F(SavedValuesTest, ReplaceNoFileThatALinkLeadsTo) {
    const fs::path other = folder / "other";
    WriteFile(other, "mine");
    // The link takes the name values.json.new; a write that followed it would overwrite "mine".
    fs::create_symlink(other, folder / "values.json.new");
    SavedValues(folder).SetInt("a", 1);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 1);
    EXPECT_EQ(ReadFile(other), "mine");
}

TEST_F(SavedValuesTest, StartAfreshWhenNothingCanBeReadOrTheFileIsRemoved) {
    for (const char* damage : {"{\"a\":", "[]"}) {
        WriteFile(file, damage);
        EXPECT_FALSE(SavedValues(folder).HasKey("a"));
    }
    EXPECT_EQ(errors, 2);
    EXPECT_EQ(ReadFile(folder / "values.damaged-1.json"), "{\"a\":");
    EXPECT_EQ(ReadFile(folder / "values.damaged-2.json"), "[]");

    for (int a : {1, 2}) SavedValues(folder).SetInt("a", a);
    // The previous file holds 1 at this point. A missing file, unlike a damaged one, doesn't bring
    // it back: it is moved to values.removed-1.json, from where it can be restored by hand, and no
    // error is logged.
    fs::remove(file);
    EXPECT_FALSE(SavedValues(folder).HasKey("a")) << "whoever removes the file is new";
    fs::rename(folder / "values.removed-1.json", file);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 1) << "unless that was a mistake";
    EXPECT_EQ(errors, 2);
}

TEST_F(SavedValuesTest, KeepAlsoWhatCannotBeCopied) {
    for (int a : {1, 2}) SavedValues(folder).SetInt("a", a);
    fs::remove(file);
    // This makes values.json itself a folder with something in it, which has to be moved aside
    // whole.
    fs::create_directories(file / "somebody's"); // nobody may read it as a file, not even an administrator
    SavedValues(folder).SetInt("b", 3);
    EXPECT_TRUE(fs::exists(folder / "values.damaged-1.json" / "somebody's"));
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 1);
    EXPECT_EQ(SavedValues(folder).GetInt("b"), 3);
    EXPECT_EQ(errors, 1);
}

TEST_F(SavedValuesTest, LieInAFolderForOneProgramAtATime) {
    // The optional lets the lock end in the middle of the test. The temporaries below give theirs
    // up at the end of their statement, and a second lock fails even within one process.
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
    // Two seconds in one frame are the whole waiting time, so the write is tried again at once,
    // now that the folder can be made.
    values.EndFrame(2);
    EXPECT_EQ(SavedValues(folder).GetInt("a"), 5) << "what could not be written is tried again";
}

} // namespace
