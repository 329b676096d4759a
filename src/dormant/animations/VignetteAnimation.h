#pragma once

#include "engine/scene/Tweens.h"
#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

namespace View {

/// Lets the edge of the screen shine up and fade.
class VignetteAnimation final : public Component {
public:
    Ref<Image> vignetteImage;
    Curve fadeCurve = Curve::Smooth({{0, 0}, {0.5f, 1}, {1, 0}}); // its opacity
    // In seconds.
    float fadeDuration = 0.5f;
    float delayBetweenFades = 0.5f;

    /// So many rounds of so many fades each, with a rest after each round. −1 goes on until `Stop`.
    void Show(int count = 1);
    void Stop();

    void Created() override;

private:
    void SetAlpha(float alpha);

    Ref<Tween> fadeSequence;
    BOOST_DESCRIBE_CLASS(VignetteAnimation, (), (vignetteImage, fadeCurve, fadeDuration, delayBetweenFades),
                         (), ())
};

} // namespace View
