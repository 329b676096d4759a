/*
 * Chooses where along a spline to place points, as shares of its way from 0, and tells which way
 * it runs round. A fixed sampler spaces them evenly; otherwise a walk along the spline keeps a
 * point only after a large enough turn or distance. SampleSplinePoints turns the same shares into
 * places.
 */
#include "level-content/islands/OutlineSampling.h"

#include <cmath>

namespace IslandMesher::Utilities {

namespace {

// Both sum their steps in single precision: how many points there are depends on it.

std::vector<float> SampleEvenly(int resolution) {
    std::vector<float> positions;
    // Fewer than 2 points count as 2; a resolution of 5 gives steps of 0.25.
    const float step = 1.0f / float(std::max(resolution, 2) - 1);
    for (float t = 0; t <= 1; t += step) positions.push_back(t);
    return positions;
}

std::vector<float> SampleTurns(const Spline& spline, const SamplerSettings& settings) {
    // The lower bound keeps a step of 0 from looping forever.
    const float step = std::max(settings.dynamicStep, 0.0001f);
    // This bounds 1 minus the cosine: a threshold of 30 gives 0.5, passed once directions differ
    // by more than 60 degrees.
    const float turn = std::sin(settings.angleThreshold * DegreesToRadians);
    std::vector<float> positions{0};
    Vec3 lastDirection = Normalized(spline.Evaluate(step) - spline.Evaluate(0));
    for (float t = step; t < 1 - step; t += step) {
        const Vec3 direction = Normalized(spline.Evaluate(t + 0.001f) - spline.Evaluate(t));
        const bool isFar = t - positions.back() > settings.distanceThreshold;
        if (!isFar && 1 - glm::dot(lastDirection, direction) <= turn) continue;
        positions.push_back(t);
        // Updated only with a point taken, so that gentle bends add up until they pass the
        // threshold.
        lastDirection = direction;
    }
    return positions;
}

} // namespace

bool IsSplineCW(const Spline& spline) {
    constexpr int Samples = 64;
    double area = 0;
    for (int i = 0; i < Samples; ++i) {
        const Vec3 from = spline.Evaluate(float(i) / Samples), to = spline.Evaluate(float(i + 1) / Samples);
        area += double(from.x) * to.z - double(from.z) * to.x;
    }
    // Only the sign matters, so the sum is not halved.
    return area < 0;
}

std::vector<float> SampleSplineNormalizedPositions(const Spline& spline, const SamplerSettings& settings) {
    return settings.sampler == Sampler::Fixed ? SampleEvenly(settings.fixedSampleResolution)
                                              : SampleTurns(spline, settings);
}

std::vector<Vec3> SampleSplinePoints(const Spline& spline, const SamplerSettings& settings, float distOffset,
                                     float heightOffset) {
    std::vector<Vec3> points;
    for (const float t : SampleSplineNormalizedPositions(spline, settings))
        points.push_back(spline.Evaluate(t) + Vec3(0, heightOffset, 0) +
                         distOffset * spline.EvaluateRight(t));
    return points;
}

} // namespace IslandMesher::Utilities
