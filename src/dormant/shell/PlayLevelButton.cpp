/*
 * Fills the button's two labels and fits the width of each to its text.
 */
#include "dormant/shell/PlayLevelButton.h"

COMPONENT(View::PlayLevelButton)

namespace View {

static void SetTextWithin(Label& label, const std::string& text, float maxWidth) {
    label.text = text;
    RectTransform& rect = label.GetRectTransform();
    // Measured after the text is set: a preferred 300 with a limit of 220 gives 220, while 150
    // stays 150.
    rect.SetSizeDelta({std::min(label.GetPreferredWidth(), maxWidth), rect.GetSizeDelta().y});
}

void PlayLevelButton::Setup(const std::string& sequenceTextValue, const std::string& levelTextValue) {
    SetTextWithin(*sequenceText, sequenceTextValue, maxSequenceTextWidth);
    SetTextWithin(*levelText, levelTextValue, maxLevelTextWidth);
}

} // namespace View
