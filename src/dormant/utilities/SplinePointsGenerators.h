#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <vector>

namespace QorCommon {

enum class SplineType { Linear, Bezier, BSpline };

/// A point that pulls a spline towards itself.
struct SplineControlPoint {
    Vec3 position{0}, tangentIn{0}, tangentOut{0}, normal{0, 1, 0};
    float size = 1;
    Color color{1, 1, 1, 1};
};

/// Makes the points of a spline from a few numbers.
class ISplinePointsGenerator {
public:
    virtual ~ISplinePointsGenerator() = default;
    virtual SplineType GetSplineType() const { return SplineType::BSpline; }
    virtual std::vector<SplineControlPoint> GeneratePoints() const = 0;
};

/// A wave along x.
struct SinSpinePointsGenerator final : ISplinePointsGenerator {
    float length = 5, amplitude = 1;
    float frequency = 1;  // waves within the length
    float phaseShift = 0; // radians

    std::vector<SplineControlPoint> GeneratePoints() const override;
    BOOST_DESCRIBE_CLASS(SinSpinePointsGenerator, (), (length, amplitude, frequency, phaseShift), (), ())
};

/// A spiral around the origin, lying flat.
struct SpiralSplinePointsGenerator final : ISplinePointsGenerator {
    float turns = 3, radius = 5, startRadius = 0;
    bool clockwise = false;
    float quality = 0.5f; // from a point every 90° (0) to one every 30° (1)

    std::vector<SplineControlPoint> GeneratePoints() const override;
    BOOST_DESCRIBE_CLASS(SpiralSplinePointsGenerator, (), (turns, radius, startRadius, clockwise, quality),
                         (), ())
};

} // namespace QorCommon
