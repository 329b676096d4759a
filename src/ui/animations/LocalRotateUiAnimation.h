#pragma once

#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

/// Turns its object.
class LocalRotateUiAnimation final : public BaseAnimation {
public:
    /// The angles are those of the hidden state, else of the shown one.
    bool isStart = false;
    Vec3 eulerAngles{0}; // degrees

    void RecalculateValues() override;
    void SetInBegin() override { GetTransform().SetLocalRotation(beginRotation); }
    void Created() override;

private:
    void SetShowImmediately() override { GetTransform().SetLocalRotation(endRotation); }
    void SetHideImmediately() override { SetInBegin(); }
    Tween& CreateShowTween() override { return RotateTween(endRotation, ShowDuration()); }
    Tween& CreateHideTween() override { return RotateTween(beginRotation, HideDuration()); }
    Tween& RotateTween(const Quat& to, float duration);

    Quat beginRotation = NoRotation, endRotation = NoRotation;
    BOOST_DESCRIBE_CLASS(LocalRotateUiAnimation, (BaseAnimation), (isStart, eulerAngles), (), ())
};

} // namespace QorCommon
