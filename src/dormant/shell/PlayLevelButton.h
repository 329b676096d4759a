#pragma once

#include "ui/buttons/CustomButton.h"

namespace View {

/// A play button with the name of the level sequence beside the level's own.
class PlayLevelButton final : public QorCommon::CustomButton {
public:
    Ref<Label> sequenceText, levelText;
    float maxSequenceTextWidth = 220, maxLevelTextWidth = 273;

    void Setup(const std::string& sequenceTextValue, const std::string& levelTextValue);

private:
    BOOST_DESCRIBE_CLASS(PlayLevelButton, (QorCommon::CustomButton),
                         (sequenceText, levelText, maxSequenceTextWidth, maxLevelTextWidth), (), ())
};

} // namespace View
