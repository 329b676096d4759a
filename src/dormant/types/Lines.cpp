/*
 * Samples an authored line into points, going through it in percent steps and putting each point
 * at yPosition.
 */
#include "dormant/types/Lines.h"

#include "foundation/types/BezierCurveHelper.h"

#include <algorithm>
#include <cmath>

namespace QorCommon {

// Turns percent into an angle, 3.6 degrees each, then rotates the point about the vertical axis.
// Without rotation, 25 percent is 90 degrees and lies b along z from the centre.
static Vec3 EllipsePoint(const Lines& lines, int percent) {
    const float theta = percent * 3.6f * DegreesToRadians, phi = lines.rotationAngle * DegreesToRadians;
    const float along = lines.a * std::cos(theta), across = lines.b * std::sin(theta);
    return lines.ellipsePosition + Vec3(along * std::cos(phi) - across * std::sin(phi), 0,
                                        across * std::cos(phi) + along * std::sin(phi));
}

std::vector<Vec3> Lines::GetPositions() const {
    const int percents = std::max(step, 1);
    std::vector<Vec3> positions;
    const auto add = [&](Vec3 point) { positions.emplace_back(point.x, yPosition, point.z); };

    if (useAngle && !isEllipse) {
        if (beziePoints.empty()) return positions;
        const float direction = angle * DegreesToRadians;
        // A step of 25 makes strides of a quarter of magnitude: four strides, so five points with
        // the start.
        const Vec3 stride = Vec3(std::cos(direction), 0, std::sin(direction)) * (magnitude * percents / 100);
        add(beziePoints[0]);
        for (int k = 0; k < 100; k += percents) add(positions.back() + stride);
        return positions;
    }
    // Includes 100, so with a step of 25 an ellipse ends where it began.
    for (int k = 0; k <= 100; k += percents)
        add(isEllipse ? EllipsePoint(*this, k)
                      : BezierCurveHelper::GetBezierPositionForTime(k / 100.0f, beziePoints));
    return positions;
}

} // namespace QorCommon
