/*
 * Checks the player preferences on top of a store that each test supplies: the text form of every
 * kind, defaults, damaged entries and the saving switch. Two tests put the store in a folder. One
 * kills a saving process again and again and looks at what is left, the other writes and reads
 * under different locales and time zones. The store and the switch are static, so the fixture sets
 * the store before each test and puts both back afterwards.
 */
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "foundation/prefs/CommonPlayerPrefs.h"
#include "foundation/prefs/SavedObjects.h"
#include "tests/foundation/KilledProcess.h"

#include <gtest/gtest.h>

#include <clocale>
#include <locale>
#include <random>

using namespace QorCommon;
namespace fs = std::filesystem;

namespace PlayerPrefs {

enum class Language { None, German = 15 };
BOOST_DESCRIBE_ENUM(Language, None, German)
struct Streak {
    int wins = 0;
    std::string name = "none";
    BOOST_DESCRIBE_CLASS(Streak, (), (wins, name), (), ())
};

class PlayerPrefsTest : public testing::Test {
protected:
    SavedValues store;
    int errors = 0;
    // Declared after the counter it writes to, so it is destroyed before the counter.
    Subscription log = Log::OnWritten().Subscribe(
        [this](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });

    PlayerPrefsTest() { CustomPlayerPrefs::SetStore(&store); }
    // Takes the store away before the member it points to is destroyed, and turns saving on again
    // for the tests that follow.
    ~PlayerPrefsTest() override {
        CustomPlayerPrefs::SetStore(nullptr);
        CustomPlayerPrefs::IsSavingEnabled = true;
    }
};

TEST_F(PlayerPrefsTest, StoresEveryKindInItsForm) {
    CustomPlayerPrefs::SetBool("bool", true);
    CustomPlayerPrefs::SetDouble("double", -0.1);
    CustomPlayerPrefs::SetDateTime("date", DateTime(2024, 1, 2, 3, 4, 5));
    CustomPlayerPrefs::SetEnumValue("enum", Language::German);
    // 77 has no enumerator, so the number is stored as text and still reads back as the same
    // value.
    CustomPlayerPrefs::SetEnumValue("number", Language(77));
    CustomPlayerPrefs::SetObjectValue("object", Streak{3, "é"});
    CustomPlayerPrefs::SetObjectValue("engine object", Streak{3, "é"}, false, true);
    // An empty optional still creates the key, yet reading it gives the caller's default, here 9
    // wins.
    CustomPlayerPrefs::SetObjectValue("nothing", std::optional<Streak>());
    EXPECT_EQ(store.GetInt("bool"), 1);
    EXPECT_EQ(store.GetString("double"), "-0.1");
    // Steps of 100 nanoseconds since the start of year 1. The date lies 97445 seconds after the
    // start of 2024, which adds 974450000000 to 638396640000000000.
    EXPECT_EQ(store.GetString("date"), "638397614450000000");
    EXPECT_EQ(store.GetString("enum"), "German");
    EXPECT_EQ(store.GetString("number"), "77");
    EXPECT_EQ(store.GetString("object"), R"({"wins":3,"name":"\u00e9"})");
    EXPECT_EQ(store.GetString("engine object"), R"({"wins":3,"name":"é"})");
    EXPECT_TRUE(store.HasKey("nothing"));

    EXPECT_TRUE(CustomPlayerPrefs::GetBool("bool"));
    EXPECT_EQ(CustomPlayerPrefs::GetDouble("double"), -0.1);
    EXPECT_EQ(CustomPlayerPrefs::GetDateTime("date"), DateTime(2024, 1, 2, 3, 4, 5));
    EXPECT_EQ(CustomPlayerPrefs::GetEnumValue<Language>("enum"), Language::German);
    EXPECT_EQ(CustomPlayerPrefs::GetEnumValue<Language>("number"), Language(77));
    EXPECT_EQ(CustomPlayerPrefs::GetObjectValue<Streak>("object").name, "é");
    EXPECT_EQ(CustomPlayerPrefs::GetObjectValue<Streak>("engine object").name, "é");
    EXPECT_EQ(CustomPlayerPrefs::GetObjectValue("nothing", Streak{9, ""}).wins, 9);
    EXPECT_EQ(errors, 0);
}

TEST_F(PlayerPrefsTest, AnswersWithTheDefaultWhereNothingIsStored) {
    EXPECT_TRUE(CustomPlayerPrefs::GetBool("a", true));
    EXPECT_EQ(CustomPlayerPrefs::GetDouble("a", 2.5), 2.5);
    EXPECT_EQ(CustomPlayerPrefs::GetDateTime("a").ToBinary(), 0);
    EXPECT_EQ(CustomPlayerPrefs::GetEnumValue("a", Language::German), Language::German);
    EXPECT_EQ(CustomPlayerPrefs::GetObjectValue("a", Streak{4, ""}).wins, 4);
    CustomPlayerPrefs::SetInt("a", 2);
    EXPECT_FALSE(CustomPlayerPrefs::GetBool("a", true)) << "only 1 is true";
    EXPECT_TRUE(CommonPlayerPrefs::IsMusicEnabled());
    CommonPlayerPrefs::SetMusicEnabled(false);
    // The default 5 tells a stored 0 from a key that was never written.
    EXPECT_EQ(store.GetInt("is_music_enabled", 5), 0);
}

TEST_F(PlayerPrefsTest, KeepsDamagedTextsAndAnswersWithTheDefault) {
    // The text starts with digits on purpose: a parser that stops at the first wrong character
    // would accept it as 12.
    for (const char* key : {"double", "date", "enum", "object"}) store.SetString(key, "12monkeys");
    EXPECT_EQ(CustomPlayerPrefs::GetDouble("double", 5), 5);
    EXPECT_EQ(CustomPlayerPrefs::GetDateTime("date", DateTime(2000, 1, 1)), DateTime(2000, 1, 1));
    EXPECT_EQ(CustomPlayerPrefs::GetEnumValue("enum", Language::German), Language::German);
    EXPECT_EQ(CustomPlayerPrefs::GetObjectValue("object", Streak{4, ""}).wins, 4);
    // The unreadable text is kept under the key with "_damaged" added, so answering with a default
    // loses nothing.
    for (const char* key : {"double", "date", "enum", "object"})
        EXPECT_EQ(store.GetString(std::string(key) + "_damaged"), "12monkeys");

    // Where only a part is damaged, the rest holds.
    store.SetString("object", R"({"wins":"many","name":"Ada"})");
    EXPECT_EQ(CustomPlayerPrefs::GetObjectValue("object", Streak{4, ""}).name, "Ada");
    EXPECT_EQ(store.GetString("object_damaged"), R"({"wins":"many","name":"Ada"})");
}

TEST_F(PlayerPrefsTest, WritesNothingWhileSavingIsOff) {
    // Put straight into the store, past the switch, so that there is something to delete.
    store.SetInt("old", 1);
    CustomPlayerPrefs::IsSavingEnabled = false;
    CustomPlayerPrefs::SetInt("new", 5);
    CustomPlayerPrefs::SetObjectValue("object", Streak());
    CustomPlayerPrefs::DeleteKey("old");
    EXPECT_FALSE(CustomPlayerPrefs::HasKey("new") || CustomPlayerPrefs::HasKey("object") ||
                 CustomPlayerPrefs::HasKey("old"));
}

// Runs in the process that gets killed. Every pass stores the same number under "first" and
// "last", ends the frame and only then reports the number, so a reported number must already be on
// disk.
[[noreturn]] void SaveWithoutEnd(const fs::path& folder, const KilledProcess::Tell& tell) {
    SavedValues file(folder);
    CustomPlayerPrefs::SetStore(&file);
    // Goes on from the stored number, so the count keeps rising from round to round.
    for (int i = CustomPlayerPrefs::GetInt("first") + 1;; ++i) {
        CustomPlayerPrefs::SetInt("first", i, /*isSaveImmediately*/ true);
        // Makes the saved data larger, so that a kill is more likely to fall into the middle of a
        // write.
        CustomPlayerPrefs::SetString("filling", std::string(20'000, 'x'));
        CustomPlayerPrefs::SetObjectValue("last", Streak{i, ""}, /*isSaveImmediately*/ true);
        file.EndFrame(0);
        tell(i);
    }
}

// Each round starts a saving process on the same folder, kills it after a short random time and
// opens what it left behind.
TEST_F(PlayerPrefsTest, LosesNothingWhenTheGameIsKilledWhileItSaves) {
    const fs::path folder = TemporaryFolder() / ("killed-" + std::to_string(getpid()));
    std::mt19937 random(1);
    int onDisk = 0;
    for (int round = 0; round < 100; ++round) {
        KilledProcess game([&](const auto& tell) { SaveWithoutEnd(folder, tell); });
        // Every tenth round, the first included, doesn't wait for a report, so the kill may come
        // before anything was written; both numbers are then equal anyway.
        const bool waits = round % 10 != 0;
        ASSERT_TRUE(!waits || game.Listen());
        // At most 2999 microseconds; the fixed seed above repeats the same series of waits in each
        // run.
        usleep(random() % 3000);
        onDisk = std::max(onDisk, game.Kill());

        SavedValues file(folder);
        CustomPlayerPrefs::SetStore(&file);
        // More may be on disk than was reported, as the kill can fall between saving and telling,
        // but never less.
        ASSERT_GE(CustomPlayerPrefs::GetInt("first"), onDisk);
        // The two keys are set one after the other, so a difference would mean that half a pass
        // reached the disk.
        ASSERT_EQ(CustomPlayerPrefs::GetInt("first"), CustomPlayerPrefs::GetObjectValue<Streak>("last").wins);
        // The file object ends with the round, so the store must not keep pointing to it.
        CustomPlayerPrefs::SetStore(nullptr);
    }
    // Ninety rounds wait to hear from the game and each goes on counting, so the total shows that
    // the saving really advanced.
    EXPECT_GT(onDisk, 90);
    EXPECT_EQ(errors, 0);
    fs::remove_all(folder);
}

// The settings of a device that could change how numbers and dates are written. Use() applies them
// to the whole process, not just to the caller.
struct Device {
    const char* timeZone;
    const char* language;
    char point;

    void Use() const {
        // Replaces nothing but the decimal point. The locale it is given to owns it and deletes
        // it.
        struct Punctuation final : std::numpunct<char> {
            explicit Punctuation(char point) : point(point) {}
            char do_decimal_point() const override { return point; }
            char point;
        };
        std::setlocale(LC_ALL, language); // has no effect where the language is not installed
        // A locale made with a facet of one's own has no name, and setting it globally leaves the
        // C locale alone, which is why setlocale is called separately.
        std::locale::global(std::locale(std::locale::classic(), new Punctuation(point)));
        setenv("TZ", timeZone, 1);
        // Makes the C library take over the changed TZ.
        tzset();
    }
};

// Goes through all nine pairs of writer and reader, with a decimal comma and a decimal point on
// either side.
TEST_F(PlayerPrefsTest, ReadsUnderAnyLanguageAndTimeZoneWhatAnotherWrote) {
    const fs::path folder = TemporaryFolder() / ("player-prefs-" + std::to_string(getpid()));
    const Device devices[] = {{"Europe/Berlin", "de_DE.UTF-8", ','},
                              {"America/New_York", "en_US.UTF-8", '.'},
                              {"Asia/Tokyo", "tr_TR.UTF-8", ','}};
    for (const Device& writer : devices) {
        writer.Use();
        const DateTime now = DateTime::Now();
        {
            // Lives only in this block: what it holds must be on disk at the end, since each
            // reader opens the folder anew.
            SavedValues file(folder);
            CustomPlayerPrefs::SetStore(&file);
            CustomPlayerPrefs::SetDouble("double", 1234.5678);
            CustomPlayerPrefs::SetFloat("float", 0.1f);
            CustomPlayerPrefs::SetDateTime("date", now);
            CustomPlayerPrefs::SetObjectValue("list", std::vector<double>{0.5, 1e-7});
        }
        for (const Device& reader : devices) {
            reader.Use();
            SavedValues file(folder);
            CustomPlayerPrefs::SetStore(&file);
            EXPECT_EQ(CustomPlayerPrefs::GetDouble("double"), 1234.5678);
            EXPECT_EQ(CustomPlayerPrefs::GetFloat("float"), 0.1f);
            EXPECT_EQ(CustomPlayerPrefs::GetObjectValue<std::vector<double>>("list"),
                      (std::vector<double>{0.5, 1e-7}));
            EXPECT_EQ(CustomPlayerPrefs::GetDateTime("date"), now);
            // Both hours are worked out after the reader's settings apply, so they agree only if
            // the stored date keeps its instant and is shown in local time.
            EXPECT_EQ(CustomPlayerPrefs::GetDateTime("date").GetParts().hour, now.GetParts().hour)
                << "this device's clock";
        }
    }
    // Locale and time zone belong to the process and would otherwise reach the tests that run
    // later.
    Device{"UTC", "C", '.'}.Use();
    fs::remove_all(folder);
}

} // namespace PlayerPrefs
