#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// What goes around the letters of a label.
struct TextMaterial {
    Color outlineColor{0.07f, 0.2f, 0.31f, 1};
    float outlineWidth = 0;

    void Apply(Label& label) const {
        label.outlineColor = outlineColor;
        label.outlineWidth = outlineWidth;
    }
    BOOST_DESCRIBE_CLASS(TextMaterial, (), (outlineColor, outlineWidth), (), ())
};

} // namespace QorCommon
