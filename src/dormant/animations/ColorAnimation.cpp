/*
 * Moves a graphic between two colours, one authored and the other read from the graphic when the
 * values are calculated.
 */
#include "dormant/animations/ColorAnimation.h"

COMPONENT(QorCommon::ColorAnimation)

namespace QorCommon {

void ColorAnimation::Created() {
    graphic = GetObject().Get<Graphic>();
    RecalculateValues();
    BaseAnimation::Created();
}

void ColorAnimation::RecalculateValues() {
    const Color own = graphic ? graphic->color : color;
    startColor = isEndColor ? own : color;
    endColor = isEndColor ? color : own;
    // The authored colour is that of the hidden state here, so it must be visible before any tween
    // runs.
    if (!isEndColor) Paint(startColor);
}

void ColorAnimation::Paint(const Color& newColor) {
    if (graphic) graphic->color = newColor;
}

Tween& ColorAnimation::PaintTween(const Color& to, float duration) {
    // Starts from the colour of the moment, so a change of direction halfway doesn't jump.
    return GetWorld().tweens.To(graphic ? graphic->color : to, to, duration,
                                [this](const Color& c) { Paint(c); });
}

} // namespace QorCommon
