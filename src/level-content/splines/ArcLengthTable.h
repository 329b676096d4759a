#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <algorithm>
#include <vector>

namespace QorCommon {

/// How far along a curve each share of its parameter lies: turns factors from 0 to 1 into lengths, and back.
class ArcLengthTable final {
public:
    ArcLengthTable() = default;
    /// Measures the chords between the points at 0, 1/segments, …, 1.
    template <class Evaluate> ArcLengthTable(int segments, Evaluate&& evaluate) {
        lengths.reserve(std::size_t(segments) + 1);
        lengths.push_back(0);
        Vec3 last = evaluate(0.0);
        for (int i = 1; i <= segments; ++i) {
            const Vec3 point = evaluate(double(i) / segments);
            lengths.push_back(lengths.back() + glm::distance(last, point));
            last = point;
        }
    }

    float Length() const { return lengths.empty() ? 0 : lengths.back(); }
    /// Stretches the table where the length is known better than the chords tell.
    void ScaleTo(float length);

    float GetDistanceByFactor(double factor) const;
    double GetFactorByDistance(float distance) const;

private:
    std::vector<float> lengths;
};

} // namespace QorCommon
