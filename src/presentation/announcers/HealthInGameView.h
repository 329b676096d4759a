#pragma once

#include "engine/render/MeshRenderer.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <functional>

namespace View::Level {

/// One of the hearts in a row above a thing; it fades in and out.
class HealthInGameView final : public Component {
public:
    using Callback = std::function<void()>;

    Ref<SpriteRenderer> spriteRenderer;
    TweenAnimationInfo hideHealthAnimationInfo, showHealthAnimationInfo;

    // The callback is lost when another one follows meanwhile.
    void Show(Callback onComplete = nullptr);
    void HideHealth(Callback onComplete = nullptr);
    void Stop();

    void Disabled() override { Stop(); }

private:
    void Fade(float to, const TweenAnimationInfo& info, Callback onComplete);

    Ref<Tween> showHideTween;
    BOOST_DESCRIBE_CLASS(HealthInGameView, (),
                         (spriteRenderer, hideHealthAnimationInfo, showHealthAnimationInfo), (), ())
};

} // namespace View::Level
