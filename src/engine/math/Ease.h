#pragma once

#include <boost/describe/enum.hpp>

namespace Engine {

/// How a tween's value moves from its start to its end. Saved and authored data hold the numbers.
enum class Ease {
    Unset = 0,
    Linear = 1,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    /// The shape comes from a curve that goes with it.
    Curve = 37,
};
BOOST_DESCRIBE_ENUM(Ease, Unset, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic,
                    OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint,
                    InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InElastic, OutElastic,
                    InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce, Curve)

/// The share of the way at the share `t` of the time; leaves 0 to 1 for the elastic and back kinds.
float Evaluate(Ease ease, float t);

} // namespace Engine
