#pragma once

#include "engine/math/Math.h"

#include <boost/describe/enum.hpp>
#include <vector>

namespace Engine {

/// A value over time through cubic keys, constant before the first key and after the last.
struct Curve {
    /// On which sides of a key its own weights hold.
    enum class WeightedMode { None, In, Out, Both };
    BOOST_DESCRIBE_NESTED_ENUM(WeightedMode, None, In, Out, Both)

    struct Key {
        float time = 0, value = 0;
        float inSlope = 0, outSlope = 0;
        /// How far a slope reaches on the way to the neighbour, from 0 to 1; a third where no weight holds.
        float inWeight = 0, outWeight = 0;
        WeightedMode weightedMode = WeightedMode::None;
        BOOST_DESCRIBE_CLASS(Key, (), (time, value, inSlope, outSlope, inWeight, outWeight, weightedMode), (),
                             ())
    };
    std::vector<Key> keys;

    static Curve Linear(float fromValue = 0, float toValue = 1);
    /// Through the points, each with the slope between its neighbours; flat at both ends.
    static Curve Smooth(const std::vector<Vec2>& points);
    /// 0 without keys.
    float At(float time) const;
    BOOST_DESCRIBE_CLASS(Curve, (), (keys), (), ())
};

/// A colour over 0 to 1, linear between its stops; white without any.
struct Gradient {
    struct Stop {
        float at = 0;
        Color color;
        BOOST_DESCRIBE_CLASS(Stop, (), (at, color), (), ())
    };
    std::vector<Stop> stops;

    Color At(float t) const;
    BOOST_DESCRIBE_CLASS(Gradient, (), (stops), (), ())
};

} // namespace Engine
