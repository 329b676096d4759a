/*
 * Evaluates a chain of cubic curves by share of length. The constructor samples the curves into
 * the table; afterwards Find turns t into a distance, asks the table for the factor, and PlaceAt
 * picks the curve and the parameter u on it. Fewer than two knots make no curve, so the table
 * stays empty and the evaluating methods answer before they reach Find.
 */
#include "level-content/splines/Spline.h"

#include <cmath>

namespace QorCommon {

namespace {

constexpr int SegmentsOfCurve = 32;

Vec3 PointOn(const Vec3 (&p)[4], float u) {
    const float v = 1 - u;
    return v * v * v * p[0] + 3 * v * v * u * p[1] + 3 * v * u * u * p[2] + u * u * u * p[3];
}

} // namespace

Spline::Spline(SplineData authored) : data(std::move(authored)) {
    for (SplineKnot& knot : data.knots) knot.position += data.position;
    if (CurvesCount() == 0) return;
    // Samples through PlaceAt, since Find needs the table that is being built here.
    table = ArcLengthTable(CurvesCount() * SegmentsOfCurve, [this](double factor) {
        const Place place = PlaceAt(factor);
        return PointOn(place.points, place.u);
    });
}

Vec3 Spline::Evaluate(float t) const {
    if (CurvesCount() == 0) return data.knots.empty() ? data.position : data.knots.front().position;
    const Place place = Find(t);
    return PointOn(place.points, place.u);
}

Vec3 Spline::EvaluateTangent(float t) const {
    if (CurvesCount() == 0) return Vec3(0);
    const auto& [p, u] = Find(t);
    const float v = 1 - u;
    const Vec3 slope = v * v * (p[1] - p[0]) + 2 * v * u * (p[2] - p[1]) + u * u * (p[3] - p[2]);
    if (const Vec3 tangent = Normalized(slope); tangent != Vec3(0)) return tangent;
    // The slope vanishes at a knot without a handle: look a little ahead, or back from an open end.
    constexpr float Near = 0.0005f;
    const Vec3 point = Evaluate(t), ahead = Normalized(Evaluate(t + Near) - point);
    return ahead != Vec3(0) ? ahead : Normalized(point - Evaluate(t - Near));
}

int Spline::CurvesCount() const {
    const int count = int(data.knots.size());
    return count < 2 ? 0 : data.isClosed ? count : count - 1;
}

Spline::Place Spline::PlaceAt(double factor) const {
    const double place = factor * CurvesCount();
    // The cap lets factor 1 end the last curve at u = 1 instead of opening one past it. With 3
    // curves, factor 0.5 gives 1.5: index 1 and u = 0.5.
    const int index = std::min(int(place), CurvesCount() - 1);
    const SplineKnot& from = data.knots[std::size_t(index)];
    const SplineKnot& to = data.knots[std::size_t(index + 1) % data.knots.size()];
    const Vec3 a = from.position, b = to.position;
    // Handles at a third of the way make the point move evenly along the line as u grows.
    const bool isStraight = from.tangentOut == Vec3(0) && to.tangentIn == Vec3(0);
    const Vec3 out = isStraight ? (b - a) / 3.0f : from.rotation * from.tangentOut;
    const Vec3 in = isStraight ? (a - b) / 3.0f : to.rotation * to.tangentIn;
    return {{a, a + out, b + in, b}, float(place - index)};
}

Spline::Place Spline::Find(float t) const {
    // Only values outside the range wrap, so 1 itself stays the end; 1.25 becomes 0.25 and -0.25
    // becomes 0.75.
    if (data.isClosed && (t < 0 || t > 1)) t -= std::floor(t);
    return PlaceAt(table.GetFactorByDistance(Clamp01(t) * Length()));
}

} // namespace QorCommon
