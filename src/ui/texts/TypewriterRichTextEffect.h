#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

#include <functional>

namespace QorCommon {

/// Types the text of a label, letter by letter. All of it keeps its place from the start: nothing jumps.
class TypewriterRichTextEffect final : public Component {
public:
    using Callback = std::function<void()>;

    Ref<Label> textMesh; // left out: that of its object
    bool typeOnStart = false;
    // In seconds.
    float delayForStart = 0;
    float durationBetweenLetters = 0.4f;
    bool shouldUseCustomDurationBetweenEndOfSentence = false;
    float durationBetweenSentences = 0.4f;
    std::string endSentenceSigns = ".!?。！？।؟"; // each ends a sentence

    /// The callback runs once everything is typed. The first letters are there at once. What was being typed
    /// before is forgotten.
    void StartTyping(Callback callback = nullptr, int lettersCount = 0);
    void StartTyping(const std::string& text, Callback callback = nullptr, int lettersCount = 0);
    void PauseTyping() { isPaused = true; }
    void ContinueTyping() { isPaused = false; }
    /// Shows all of it at once.
    void ForceEndTyping();
    void MultiplyTypingSpeed(float multiplier) { speed *= multiplier; }
    void ResetTypingSpeed() { speed = 1; }

    bool IsTyping() const { return step != Step::Idle; }
    float DurationBetweenLetters() const { return durationBetweenLetters / speed; }
    float DurationBetweenSentences() const { return durationBetweenSentences / speed; }

    void Created() override;
    void Started() override;
    void Update(float deltaTime) override;

private:
    enum class Step { Idle, Delay, Letter }; // what is waited for
    void TypeLetters();
    float GetDelayAfter(std::size_t letter) const;

    Step step = Step::Idle;
    bool isPaused = false;
    float speed = 1, delay = 0, carried = 0;
    std::vector<bool> isSentenceSign; // of each letter
    Callback endCallback;
    BOOST_DESCRIBE_CLASS(TypewriterRichTextEffect, (),
                         (textMesh, typeOnStart, delayForStart, durationBetweenLetters,
                          shouldUseCustomDurationBetweenEndOfSentence, durationBetweenSentences,
                          endSentenceSigns),
                         (), ())
};

} // namespace QorCommon
