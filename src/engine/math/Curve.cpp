#include "engine/math/Curve.h"

#include <algorithm>

namespace Engine {

Curve Curve::Linear(float fromValue, float toValue) {
    const float slope = toValue - fromValue;
    return {{{0, fromValue, slope, slope}, {1, toValue, slope, slope}}};
}

Curve Curve::Smooth(const std::vector<Vec2>& points) {
    Curve curve;
    for (std::size_t i = 0; i < points.size(); ++i) {
        float slope = 0;
        if (i > 0 && i + 1 < points.size()) {
            const Vec2 span = points[i + 1] - points[i - 1];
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
    return Lerp(next[-1].color, next->color, (t - next[-1].at) / (next->at - next[-1].at));
}

} // namespace Engine
