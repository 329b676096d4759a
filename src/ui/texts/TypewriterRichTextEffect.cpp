/*
 * Reveals a label's letters by raising its count of visible glyphs over time. StartTyping shapes
 * the text, notes which letters are sentence signs and sets the start delay; Update gathers frame
 * time until the current delay is over, and TypeLetters shows as many letters as that time pays
 * for. The regular end goes through ForceEndTyping too. The label must be there before typing
 * starts.
 */
#include "ui/texts/TypewriterRichTextEffect.h"

#include "engine/core/Utf8.h"
#include "engine/text/ShapedText.h"

#include <algorithm>

COMPONENT(QorCommon::TypewriterRichTextEffect)

namespace QorCommon {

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
    const std::u32string signs = FromUtf8(endSentenceSigns);
    isSentenceSign.clear();
    // One flag per shaped cluster, not per byte, so that visibleGlyphs can serve as the index.
    for (const auto& letter : letters.clusters)
        isSentenceSign.push_back(signs.find(letters.rich.text[std::size_t(letter.character)]) != signs.npos);
    textMesh->visibleGlyphs = std::clamp(lettersCount, 0, int(isSentenceSign.size()));
    endCallback = std::move(callback);
    delay = delayForStart;
    carried = 0;
    step = Step::Delay;
}

void TypewriterRichTextEffect::ForceEndTyping() {
    step = Step::Idle;
    textMesh->visibleGlyphs = -1;
    // Taken out before it runs: a callback that starts new typing keeps the new callback, and the
    // old one can't run twice.
    if (const Callback callback = std::exchange(endCallback, nullptr)) callback();
}

/// Of several signs in a row only the last one ends the sentence, and none at the end of the text.
float TypewriterRichTextEffect::GetDelayAfter(std::size_t letter) const {
    // In "Wait... no" just the third dot gets the longer delay.
    const bool endsSentence = shouldUseCustomDurationBetweenEndOfSentence && isSentenceSign[letter] &&
                              letter + 1 < isSentenceSign.size() && !isSentenceSign[letter + 1];
    return endsSentence ? DurationBetweenSentences() : DurationBetweenLetters();
}

void TypewriterRichTextEffect::Update(float deltaTime) {
    const bool isHeld = isPaused && step == Step::Letter && carried == 0; // a wait under way goes on
    if (step == Step::Idle || isHeld || !textMesh) return;
    carried += deltaTime;
    if (carried < delay) return;
    // With 0.1 per letter and 0.25 gathered, 0.15 goes on: TypeLetters shows a letter, pays 0.1
    // for it, shows the next and drops the last 0.05.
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
    // Reached once the last letter's own delay is over too, so the callback doesn't come together
    // with that letter.
    ForceEndTyping();
}

} // namespace QorCommon
