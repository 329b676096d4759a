#pragma once

/// Lengths along the ellipse (a·cos t, b·sin t), with t in radians. Measured anew each time: for many
/// questions about one ellipse, a table is faster.
namespace QorCommon::CustomTypes::EllipseMath {

float PerimeterRamanujan(float a, float b);
/// From 0 to an angle of at most a full turn.
float ArcLength(float a, float b, float angleRad);
/// The angle at which the way from 0 has length s; a negative way goes back from a full turn.
float AngleFromArc(float a, float b, float s, int iterations = 6, float perimeter = 0);

} // namespace QorCommon::CustomTypes::EllipseMath
