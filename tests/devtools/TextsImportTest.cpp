/*
 * Checks two ways of reading tab-separated sheets from translators: one answers look-ups by key or
 * English text, the other merges a sheet into the game's comma-separated texts. ImportTexts takes
 * the sheet and the current texts and returns the merged texts with lists of what is new, changed,
 * missing or unknown. When it reports a problem in these tests, the merged texts are empty.
 */
#include "devtools/authoring/TextsImport.h"

#include "devtools/authoring/QorLocalizationConfig.h"
#include "foundation/app/QorApp.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace QorCommon;
using namespace QorCommon::NuviKitTools;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

TEST(TranslatorsSheet, AnswersInTheApplicationsLanguage) {
    // CustomPlayerPrefs is given a pointer to this local, so the pointer is reset at the end,
    // before values goes.
    SavedValues values;
    CustomPlayerPrefs::SetStore(&values);
    QorLocalizationConfig sheet;
    EXPECT_THAT(sheet.ImportLocalization("key\ttext_en\ttext_de\r\na\tHard\tSchwer\r\nb\tHard"),
                ElementsAre());
    std::string key;
    // Both keys have this English text; the first row wins.
    EXPECT_TRUE(sheet.TryGetKeyByEnglishText("Hard", key));
    EXPECT_EQ(key, "a");
    EXPECT_FALSE(sheet.TryGetKeyByEnglishText("hard", key));
    QorApp::SetNewLanguage(QorLanguage::German);
    EXPECT_EQ(sheet.GetLocalizedString("a"), "Schwer");
    // A known key without a German text comes back as itself, an unknown one as empty text.
    EXPECT_EQ(sheet.GetLocalizedString("b"), "b");
    EXPECT_EQ(sheet.GetLocalizedString("c"), "");
    CustomPlayerPrefs::SetStore(nullptr);
}

constexpr char GameSheet[] = "key,en,de,zh-Hans\n"
                             "hard,Hard,Schwer,困难\n"
                             "easy,\"Easy, really\",Leicht,简单\n"
                             "play,Play,Los,玩\n";

TEST(TextsImport, ChangesWhatTheSheetHas) {
    // A comment behind the languages, a cell without a text, one that is too short.
    const auto import = ImportTexts("KEY\ttext_zh\ttext_de\tcomment\ttext_xx\n"
                                    "hard\t\tKnifflig, \"ja\"\tsee below\n"
                                    "\t\t\t\n"
                                    "easy\t\"简单\"\n"
                                    "new\t新\tNeu\n",
                                    GameSheet);
    EXPECT_THAT(import.problems, ElementsAre());
    EXPECT_THAT(import.unknownLanguages, ElementsAre("text_xx"));
    EXPECT_THAT(import.newKeys, ElementsAre("new"));
    // The quoted Chinese cell of easy equals the old text once unquoted, and its absent German
    // cell keeps Leicht, so easy is not a change.
    EXPECT_THAT(import.changedKeys, ElementsAre("hard"));
    // A key that the sheet lacks is reported, yet its row stays in the texts.
    EXPECT_THAT(import.missingKeys, ElementsAre("play"));
    EXPECT_EQ(import.texts, "key,en,de,zh-Hans\n"
                            "hard,Hard,\"Knifflig, \"\"ja\"\"\",困难\n"
                            "easy,\"Easy, really\",Leicht,简单\n"
                            "play,Play,Los,玩\n"
                            "new,,Neu,新\n");
}

TEST(TextsImport, RefusesWhatWouldDamageTheTexts) {
    const std::pair<const char*, const char*> cases[] = {
        {"key\tcomment\ttext_en\nhard\tabout levels\tHard\n", "\"comment\" stands before a language"},
        {"key\ttext_en\ttext_en\nhard\tHard\tHard\n", "two columns text_en"},
        {"key\ttext_en\nhard\tHard\nhard\tHarder\n", "hard is there twice"},
        {"key\ttext_en\nhard\n", "\"hard\" has no texts"},
        {"key\ttext_en\n\tHard\n", "\"Hard\" has no key"},
        {"key\ten\nhard\tHard\n", "no texts in it"},
        {"key\ttext_en\n", "no texts in it"},
        {"", "no texts in it"}};
    for (const auto& [sheet, problem] : cases) {
        const auto import = ImportTexts(sheet, GameSheet);
        // Stops here on an empty list, since the next check reads its first element.
        ASSERT_FALSE(import.problems.empty()) << sheet;
        EXPECT_THAT(import.problems[0], HasSubstr(problem));
        EXPECT_EQ(import.texts, "");
    }
}

} // namespace
