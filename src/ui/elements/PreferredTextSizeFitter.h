#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/types/MinMax.h"

namespace View {

/// Gives a text the room that it needs, and its frame a little more.
class PreferredTextSizeFitter final : public Component {
public:
    static constexpr float HEIGHT_ERROR = 3; // so much above the highest height is still taken

    Ref<Label> text;
    Ref<RectTransform> mainRectTransform;             // the frame, if there is one
    MinMaxValue textXBorderOffset, textYBorderOffset; // its margins on both sides
    bool shouldControlWidth = true, shouldControlHeight = true;
    MinMaxValue minMaxTextWidth, minMaxTextHeight;

    void SetText(const std::string& newText);
    void FixSize();

private:
    BOOST_DESCRIBE_CLASS(PreferredTextSizeFitter, (),
                         (text, mainRectTransform, textXBorderOffset, textYBorderOffset, shouldControlWidth,
                          minMaxTextWidth, shouldControlHeight, minMaxTextHeight),
                         (), ())
};

} // namespace View
