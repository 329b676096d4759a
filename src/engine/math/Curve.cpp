/*
 * Evaluates keyed curves and colour gradients at a given time, and builds simple curves. Both
 * lookups search for the first entry after the time, so entries must be sorted, and blend it with
 * the one before. Curves use a cubic with slopes, or the slower search in `WeightedAt` as soon as
 * either key of the pair has a weighted mode.
 */
#include "engine/math/Curve.h"

#include <algorithm>

namespace Engine {

namespace {

// The share of the span at which a key's control point lies. Clamping to 0 to 1 is what keeps time
// in `WeightedAt` from running back.
float Reach(const Curve::Key& key, Curve::WeightedMode side, float weight) {
    const bool isWeighted = key.weightedMode == side || key.weightedMode == Curve::WeightedMode::Both;
    return isWeighted ? Clamp01(weight) : 1 / 3.0f;
}

float Bezier(float t, float from, float leaving, float arriving, float to) {
    const float rest = 1 - t;
    return rest * rest * (rest * from + 3 * t * leaving) + t * t * (3 * rest * arriving + t * to);
}

/// Between two keys of which one has weights: time is a curve, too, that never runs back.
float WeightedAt(const Curve::Key& a, const Curve::Key& b, float time) {
    const float span = b.time - a.time, leaving = Reach(a, Curve::WeightedMode::Out, a.outWeight),
                arriving = Reach(b, Curve::WeightedMode::In, b.inWeight);
    float from = 0, to = 1;
    // Halves the range until the curve's parameter for this time is found; 24 halvings use up the
    // precision of a float.
    for (int step = 0; step < 24; ++step) {
        const float middle = (from + to) / 2;
        const bool isBefore = Bezier(middle, 0, leaving, 1 - arriving, 1) * span < time - a.time;
        (isBefore ? from : to) = middle;
    }
    // The same parameter gives the value. With a weight of 0.5, a span of 2 and a slope of 3, the
    // first control point lies 3 above `a.value`.
    return Bezier(from, a.value, a.value + leaving * span * a.outSlope, b.value - arriving * span * b.inSlope,
                  b.value);
}

} // namespace

Curve Curve::Linear(float fromValue, float toValue) {
    // The keys are 1 apart, so the rise is the slope, and the cubic becomes a straight line.
    const float slope = toValue - fromValue;
    return {{{0, fromValue, slope, slope}, {1, toValue, slope, slope}}};
}

Curve Curve::Smooth(const std::vector<Vec2>& points) {
    Curve curve;
    for (std::size_t i = 0; i < points.size(); ++i) {
        float slope = 0;
        if (i > 0 && i + 1 < points.size()) {
            const Vec2 span = points[i + 1] - points[i - 1];
            // Points (0, 0), (1, 3) and (2, 4) give the middle one 4 / 2 = 2. Neighbours without a
            // distance in x would divide by zero.
            slope = span.x > 0 ? span.y / span.x : 0;
        }
        curve.keys.push_back({points[i].x, points[i].y, slope, slope});
    }
    return curve;
}

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    const auto next =
        std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& k) { return t < k.time; });
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const Key &a = next[-1], &b = *next;
    if (a.weightedMode != WeightedMode::None || b.weightedMode != WeightedMode::None)
        return WeightedAt(a, b, time);
    // The search ensures a.time <= time < b.time, so the span is never 0, even where two keys
    // share a time.
    const float span = b.time - a.time, t = (time - a.time) / span, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.outSlope +
           (3 * t2 - 2 * t3) * b.value + (t3 - t2) * span * b.inSlope;
}

Color Gradient::At(float t) const {
    if (stops.empty()) return {};
    const auto next =
        std::upper_bound(stops.begin(), stops.end(), t, [](float at, const Stop& s) { return at < s.at; });
    if (next == stops.begin()) return stops.front().color;
    if (next == stops.end()) return stops.back().color;
    // With stops at 0.2 and 0.6, 0.3 is a quarter of the way.
    return Lerp(next[-1].color, next->color, (t - next[-1].at) / (next->at - next[-1].at));
}

} // namespace Engine
