#pragma once

#include "level-content/splines/ArcLengthTable.h"

namespace QorCommon {

struct SplineKnot {
    Vec3 position{0};
    /// Where the curve comes from and goes to, against the position and turned with the knot. Between two
    /// knots without handles it runs straight.
    Vec3 tangentIn{0}, tangentOut{0};
    Quat rotation = NoRotation;

    BOOST_DESCRIBE_CLASS(SplineKnot, (), (position, tangentIn, tangentOut, rotation), (), ())
};

/// A spline as it is authored.
struct SplineData {
    /// Where the spline stands; its knots are placed against it.
    Vec3 position{0};
    std::vector<SplineKnot> knots;
    bool isClosed = false;

    BOOST_DESCRIBE_CLASS(SplineData, (), (position, knots, isClosed), (), ())
};

/// Cubic Bezier curves from knot to knot. The parameter t is the share of the whole length, from 0 at the
/// first knot to 1 at the last one, which for a closed spline is the first again; beyond its ends a closed
/// spline goes round and an open one stops.
class Spline final {
public:
    Spline() = default;
    explicit Spline(SplineData data);

    const Vec3& Position() const { return data.position; }
    const std::vector<SplineKnot>& Knots() const { return data.knots; }
    float Length() const { return table.Length(); }

    Vec3 Evaluate(float t) const;
    /// Of length 1, in the direction of growing t; zero only where the spline has no length.
    Vec3 EvaluateTangent(float t) const;
    /// The horizontal direction to the right of the way, of length 1.
    Vec3 EvaluateRight(float t) const { return Normalized(glm::cross(Up, EvaluateTangent(t))); }

private:
    struct Place { // on one curve
        Vec3 points[4];
        float u;
    };
    int CurvesCount() const;
    Place PlaceAt(double factor) const;
    Place Find(float t) const;

    SplineData data;
    ArcLengthTable table;
};

} // namespace QorCommon
