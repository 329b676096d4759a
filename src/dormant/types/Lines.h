#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <vector>

namespace QorCommon {

/// An authored line at one height: an ellipse, else a straight run at an angle, else a Bezier curve.
struct Lines {
    float yPosition = 0;
    bool isEllipse = false;
    Vec3 ellipsePosition{0};
    float a = 0, b = 0; // half the ellipse's width and depth, before it is turned
    float rotationAngle = 0;
    std::vector<Vec3> beziePoints; // the straight run starts at the first one
    bool useAngle = false;
    float magnitude = 0, angle = 0;
    int step = 0; // in percent of the line; below 1 counts as 1

    std::vector<Vec3> GetPositions() const;

    BOOST_DESCRIBE_CLASS(Lines, (),
                         (yPosition, isEllipse, ellipsePosition, a, b, rotationAngle, beziePoints, useAngle,
                          magnitude, angle, step),
                         (), ())
};

} // namespace QorCommon
