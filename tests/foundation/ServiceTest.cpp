#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/text/ShapedText.h"
#include "foundation/service/Actions.h"
#include "foundation/service/LocalApiService.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <regex>
#include <set>

using namespace QorCommon;
using testing::ElementsAre;

namespace {

class ServiceTest : public testing::Test {
protected:
    LocalApiService service;
    std::vector<std::string> lines;
    Subscription log =
        Log::OnWritten().Subscribe([this](LogLevel, const std::string& text) { lines.push_back(text); });
};

TEST_F(ServiceTest, ClosesARewardedAdvertisementAtOnceWithoutReward) {
    std::vector<std::string> heard;
    const Subscription first =
        service.OnRewardClose.Subscribe([&](bool is) { heard.push_back(is ? "1" : "first"); });
    const Subscription second =
        service.OnRewardClose.Subscribe([&](bool is) { heard.push_back(is ? "1" : "second"); });
    service.ShowRewarded("revive", [&](bool is) { heard.push_back(is ? "1" : "caller"); });
    EXPECT_THAT(heard, ElementsAre("caller", "first", "second"));
    service.ShowRewarded("revive", nullptr);
    EXPECT_EQ(service.AvailableStringForRewarded("revive"), "unavailable");
}

TEST_F(ServiceTest, WritesEventsIntoTheLog) {
    ApiService& api = service;
    api.TrackLevelStarted(3, true, "easy");
    api.TrackItem("saw", 2, UsualSourceType::Ads, CustomData{{"skin", std::string("gold")}, {"size", 0.5f}});
    EXPECT_THAT(lines,
                ElementsAre("event level_started 3 easy 0 0", "event item saw 2 2 size=0.5 skin=gold"));
}

TEST_F(ServiceTest, GivesTextsInTheCurrentLanguageElseInEnglish) {
    EXPECT_EQ(service.GetLocalizedString("level_hard"), "Hard");
    service.ChangeLanguage(QorLanguage::German);
    EXPECT_EQ(service.GetLocalizedString("level_hard"), "Schwer");
    service.ChangeLanguage(QorLanguage::Chinese);
    EXPECT_EQ(service.GetLocalizedString("level_hard"), "困难");
    service.ChangeLanguage(QorLanguage::Faroese);
    EXPECT_EQ(service.GetLocalizedString("level_hard"), "Hard");
    EXPECT_EQ(service.GetLocalizedString("no_such_text", {"a"}), "no_such_text");
    EXPECT_THAT(lines, ElementsAre("There is no text \"no_such_text\""));
}

TEST(LocalizedTexts, AreReadAsSpreadsheetsWriteThem) {
    const LocalizedTexts texts("\uFEFFkey,en,de\r\na,\"one, \"\"two\"\"\nthree\",\r\n\r\nb,x\r\n");
    EXPECT_EQ(texts.Get("a", "de"), "one, \"two\"\nthree");
    EXPECT_EQ(texts.Get("b", "de"), "x");
}

// The sheet that the game is delivered with.
TEST(LocalizedTexts, AreCompleteInEveryLanguage) {
    const auto placeholders = [](const std::string& text) {
        static const std::regex any("\\{[0-9]\\}");
        return std::multiset<std::string>(std::sregex_token_iterator(text.begin(), text.end(), any), {});
    };
    const LocalizedTexts texts(ReadFile("content/texts/texts.csv").value_or(""));
    ASSERT_GE(texts.GetTexts().size(), 12u);
    for (const auto& [key, translations] : texts.GetTexts())
        for (std::size_t i = 0; i < translations.size(); ++i) {
            EXPECT_NE(translations[i], "") << key << " in " << texts.GetLanguageCodes()[i];
            EXPECT_EQ(placeholders(translations[i]), placeholders(translations[0])) << key;
            for (const auto& glyph : ShapedText(RichText::Parse(translations[i], 40), {}).glyphs)
                EXPECT_TRUE(!glyph.face || glyph.id) << "no letter for " << translations[i];
        }
}

TEST(InvokedAction, TellsWhichOneItWas) {
    InvokedAction action;
    const IAction<>* heard = nullptr;
    const Subscription listening = action.OnAction.Subscribe([&](IAction<>& which) { heard = &which; });
    action.Invoke();
    EXPECT_EQ(heard, &action);
}

} // namespace
