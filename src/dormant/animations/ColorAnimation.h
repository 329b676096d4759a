#pragma once

#include "engine/ui/Graphic.h"
#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

/// Colours the graphic of its object.
class ColorAnimation final : public BaseAnimation {
public:
    Color color;
    /// The colour of the shown state, else of the hidden one; the other is the graphic's own.
    bool isEndColor = false;

    void RecalculateValues() override;
    void SetInBegin() override {}
    void Created() override;

private:
    void SetShowImmediately() override { Paint(endColor); }
    void SetHideImmediately() override { Paint(startColor); }
    Tween& CreateShowTween() override { return PaintTween(endColor, ShowDuration()); }
    Tween& CreateHideTween() override { return PaintTween(startColor, HideDuration()); }
    Tween& PaintTween(const Color& to, float duration);
    void Paint(const Color& newColor);

    Ref<Graphic> graphic;
    Color startColor, endColor;
    BOOST_DESCRIBE_CLASS(ColorAnimation, (BaseAnimation), (color, isEndColor), (), ())
};

} // namespace QorCommon
