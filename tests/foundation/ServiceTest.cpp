/*
 * Checks the table of translated texts: which language answers for a code, how the sheet is
 * parsed, and whether the delivered sheet is complete. The last test takes every text through rich
 * text parsing and shaping, so it also notices letters that the fonts lack.
 */
#include "engine/core/Log.h"
#include "engine/text/ShapedText.h"
#include "foundation/Vocabulary.h"
#include "foundation/service/LocalizedTexts.h"
#include "tests/ContentFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <regex>
#include <set>

using namespace QorCommon;
using testing::ElementsAre;

namespace {

TEST(LocalizedTexts, AnswerInALanguageElseInEnglish) {
    std::vector<std::string> lines;
    const Subscription log =
        Log::OnWritten().Subscribe([&](LogLevel, const std::string& text) { lines.push_back(text); });
    const LocalizedTexts& texts = LocalizedTexts::Shipped();
    // Case does not matter, a region falls back to its language ("de_AT" to "de"), and an unknown
    // or empty code falls back to English.
    for (const auto& [code, text] : std::map<std::string, std::string>{{"en", "Hard"},
                                                                       {"DE", "Schwer"},
                                                                       {"de_AT", "Schwer"},
                                                                       {"zh", "困难"},
                                                                       {"zh_hans", "困难"},
                                                                       {"fo", "Hard"},
                                                                       {"", "Hard"}})
        EXPECT_EQ(texts.Get("level_hard", code), text) << code;
    EXPECT_EQ(texts.Get("no_such_text", "en"), "no_such_text");
    // The log was watched from the start, so this also shows that falling back to English is not
    // reported; only the missing key is.
    EXPECT_THAT(lines, ElementsAre("There is no text \"no_such_text\""));
}

TEST(LocalizedTexts, HaveEnglishAlsoWhereTheirFileIsLost) {
    // Points the content at a folder without a sheet, so English has to come from somewhere else.
    const ContentFolder nothing("there_is_none");
    EXPECT_TRUE(LocalizedTexts::Shipped().FindLanguage("en"));
}

TEST(LocalizedTexts, AreReadAsSpreadsheetsWriteThem) {
    // Holds a byte order mark, Windows line ends, a quoted field with comma, doubled quotes and
    // line break, an empty row and a row that is too short. An empty or missing German cell is
    // answered in English.
    const LocalizedTexts texts("\uFEFFkey,en,de\r\na,\"one, \"\"two\"\"\nthree\",\r\n\r\nb,x\r\n");
    EXPECT_EQ(texts.Get("a", "de"), "one, \"two\"\nthree");
    EXPECT_EQ(texts.Get("b", "de"), "x");
}

// The sheet that the game is delivered with.
TEST(LocalizedTexts, AreCompleteInEveryLanguage) {
    const auto placeholders = [](const std::string& text) {
        static const std::regex any("\\{[0-9]\\}");
        // A multiset, since a translation may move {0} behind {1} but may not drop or double one.
        return std::multiset<std::string>(std::sregex_token_iterator(text.begin(), text.end(), any), {});
    };
    const LocalizedTexts& texts = LocalizedTexts::Shipped();
    ASSERT_GE(texts.GetTexts().size(), 12u);
    for (const auto& [key, translations] : texts.GetTexts())
        for (std::size_t i = 0; i < translations.size(); ++i) {
            EXPECT_NE(translations[i], "") << key << " in " << texts.GetLanguageCodes()[i];
            // The first language of the sheet is the measure for the others.
            EXPECT_EQ(placeholders(translations[i]), placeholders(translations[0])) << key;
            // Glyph 0 is what a font gives for a character it doesn't have. Entries without a face
            // are not letters from a font and are passed over.
            for (const auto& glyph : ShapedText(RichText::Parse(translations[i], 40), {}).glyphs)
                EXPECT_TRUE(!glyph.face || glyph.id) << "no letter for " << translations[i];
        }
}

} // namespace
