#pragma once

#include "ui/elements/CountedElement.h"

namespace View {

/// The counter of a currency; it bounces when something lands in it.
class CurrencyBar final : public CountedElement {
public:
    float scaleInScale = 1.15f;
    TweenAnimationInfo scaleInAnimationInfo{0.06f, Ease::OutSine},
        scaleOutAnimationInfo{0.14f, Ease::OutBack};

private:
    BOOST_DESCRIBE_CLASS(CurrencyBar, (CountedElement),
                         (scaleInScale, scaleInAnimationInfo, scaleOutAnimationInfo), (), ())
};

} // namespace View
