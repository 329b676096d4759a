#include "ui/texts/TypewriterRichTextEffect.h"

#include "engine/text/ShapedText.h"

#include <algorithm>

COMPONENT(QorCommon::TypewriterRichTextEffect)

namespace QorCommon {

static constexpr std::u32string_view EndSentenceSigns = U".!?。！？।؟";

void TypewriterRichTextEffect::Created() {
    if (!textMesh) textMesh = GetObject().Get<Label>();
}

void TypewriterRichTextEffect::Started() {
    if (typeOnStart) StartTyping();
}

void TypewriterRichTextEffect::StartTyping(Callback callback, int lettersCount) {
    StartTyping(std::string(textMesh->text), std::move(callback), lettersCount);
}

void TypewriterRichTextEffect::StartTyping(const std::string& text, Callback callback, int lettersCount) {
    textMesh->text = text;
    const ShapedText letters(RichText::Parse(text, textMesh->fontSize), {});
    isSentenceSign.clear();
    for (const auto& letter : letters.clusters)
        isSentenceSign.push_back(EndSentenceSigns.find(letters.rich.text[std::size_t(letter.character)]) !=
                                 EndSentenceSigns.npos);
    textMesh->visibleGlyphs = std::clamp(lettersCount, 0, int(isSentenceSign.size()));
    endCallback = std::move(callback);
    delay = delayForStart;
    carried = 0;
    step = Step::Delay;
}

void TypewriterRichTextEffect::ForceEndTyping() {
    step = Step::Idle;
    textMesh->visibleGlyphs = -1;
    if (const Callback callback = std::exchange(endCallback, nullptr)) callback();
}

/// Of several signs in a row only the last one ends the sentence, and none at the end of the text.
float TypewriterRichTextEffect::GetDelayAfter(std::size_t letter) const {
    const bool endsSentence = shouldUseCustomDurationBetweenEndOfSentence && isSentenceSign[letter] &&
                              letter + 1 < isSentenceSign.size() && !isSentenceSign[letter + 1];
    return endsSentence ? DurationBetweenSentences() : DurationBetweenLetters();
}

void TypewriterRichTextEffect::Update(float deltaTime) {
    const bool isHeld = isPaused && step == Step::Letter && carried == 0; // a wait under way goes on
    if (step == Step::Idle || isHeld || !textMesh) return;
    carried += deltaTime;
    if (carried < delay) return;
    carried = step == Step::Letter ? carried - delay : 0;
    TypeLetters();
}

/// As many as this frame has time for.
void TypewriterRichTextEffect::TypeLetters() {
    while (textMesh->visibleGlyphs < int(isSentenceSign.size())) {
        delay = GetDelayAfter(std::size_t(textMesh->visibleGlyphs++));
        if (isPaused || carried < delay) {
            carried = 0;
            step = Step::Letter;
            return;
        }
        carried -= delay;
    }
    ForceEndTyping();
}

} // namespace QorCommon
