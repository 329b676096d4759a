/*
 * Holds the geometry that the engine builds on glm: boxes, rotations, matrices and rounding. Boxes
 * are a centre with half sizes, and angles are in degrees at the interface. `FromEuler` and
 * `ToEuler` must agree on the order of axes, as `Compose` and `Decompose` must on scale, rotation
 * and position. The functions that take directions rely on `Normalized` returning exactly zero for
 * vectors that are too short.
 */
#include "engine/math/Math.h"

#include <algorithm>
#include <cmath>
#include <glm/gtx/quaternion.hpp>
#include <limits>

namespace Engine {

Color Lerp(const Color& from, const Color& to, float t) {
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

bool Bounds::Overlaps(const Bounds& other) const {
    const Vec3 d = glm::abs(center - other.center), reach = extents + other.extents;
    // Boxes that merely touch overlap, so `Contains` also accepts points on the surface.
    return d.x <= reach.x && d.y <= reach.y && d.z <= reach.z;
}

bool Bounds::Contains(Vec3 p) const { return Overlaps({p, Vec3(0)}); }

void Bounds::Include(Vec3 p) { *this = FromMinMax(glm::min(Min(), p), glm::max(Max(), p)); }

void Bounds::Include(const Bounds& other) {
    *this = FromMinMax(glm::min(Min(), other.Min()), glm::max(Max(), other.Max()));
}

Bounds Bounds::Transformed(const Mat4& m) const {
    // The upright box around the turned one: absolute values add up what each axis contributes.
    // Half sizes of 1, turned by 45 degrees about y, reach 1.414 in x and z.
    const Vec3 reach = glm::abs(Vec3(m[0])) * extents.x + glm::abs(Vec3(m[1])) * extents.y +
                       glm::abs(Vec3(m[2])) * extents.z;
    return {TransformPoint(m, center), reach};
}

Quat AngleAxis(float degrees, Vec3 axis) { return glm::angleAxis(degrees * DegreesToRadians, axis); }

Quat FromEuler(Vec3 degrees) {
    // Applied from right to left: z first, then x, then y.
    return AngleAxis(degrees.y, Up) * AngleAxis(degrees.x, Right) * AngleAxis(degrees.z, Forward);
}

Vec3 ToEuler(const Quat& rotation) {
    const glm::mat3 m = glm::mat3_cast(glm::normalize(rotation)); // = Y · X · Z
    Vec3 angles;
    const float sinX = -m[2][1];
    // Near 90 degrees both arguments of the other `atan2` calls approach 0, and y and z could no
    // longer be told apart.
    if (std::abs(sinX) < 0.999999f) {
        angles = {std::asin(sinX), std::atan2(m[2][0], m[2][2]), std::atan2(m[0][1], m[1][1])};
    } else { // looking straight up or down: y and z turn about the same axis, y takes it all
        angles = {std::copysign(Pi / 2, sinX), std::atan2(-m[0][2], m[0][0]), 0};
    }
    angles *= RadiansToDegrees;
    for (int i = 0; i < 3; ++i) {
        if (angles[i] < 0) angles[i] += 360;
        // A tiny negative angle plus 360 rounds to 360 itself, which has to become 0.
        if (angles[i] >= 360) angles[i] -= 360;
    }
    return angles;
}

Vec3 Normalized(Vec3 v) {
    const float length = glm::length(v);
    return length > 0.00001f ? v / length : Vec3(0);
}

Vec2 Normalized(Vec2 v) {
    const float length = glm::length(v);
    return length > 0.00001f ? v / length : Vec2(0);
}

Quat LookRotation(Vec3 forward, Vec3 up) {
    const Vec3 z = Normalized(forward);
    if (z == Vec3(0)) return NoRotation;
    Vec3 x = Normalized(glm::cross(up, z));
    // `up` is zero or parallel to the view here. Looking straight up, z.y is 1, so Forward stands
    // in, as Up would be parallel again.
    if (x == Vec3(0)) x = Normalized(glm::cross(std::abs(z.y) > 0.9f ? Forward : Up, z));
    return glm::normalize(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

Quat FromTo(Vec3 from, Vec3 to) {
    const Vec3 a = Normalized(from), b = Normalized(to);
    return a == Vec3(0) || b == Vec3(0) ? NoRotation : glm::rotation(a, b);
}

float AngleBetween(Vec3 a, Vec3 b) {
    const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
    // Rounding can push the quotient just past 1, where `acos` gives NaN.
    return lengths < 1e-15f ? 0
                            : std::acos(std::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f)) * RadiansToDegrees;
}

bool AlmostEqual(Vec3 a, Vec3 b) {
    const Vec3 d = a - b;
    // Compares squares: the points are less than 0.00001 apart.
    return glm::dot(d, d) < 1e-10f;
}

Mat4 Compose(Vec3 position, const Quat& rotation, Vec3 scale) {
    Mat4 m = glm::mat4_cast(rotation);
    m[0] *= scale.x;
    m[1] *= scale.y;
    m[2] *= scale.z;
    m[3] = Vec4(position, 1);
    return m;
}

void Decompose(const Mat4& m, Vec3& position, Quat& rotation, Vec3& scale) {
    position = Vec3(m[3]);
    Vec3 x(m[0]), y(m[1]), z(m[2]);
    scale = {glm::length(x), glm::length(y), glm::length(z)};
    // A negative determinant means mirroring, and x takes it whichever axis it came from: a scale
    // of (1, -1, 1) comes back as (-1, 1, 1) with half a turn about z.
    if (glm::dot(glm::cross(x, y), z) < 0) scale.x = -scale.x;
    // A flattened axis can't be divided by its length, so the rotation comes from the z and y axes
    // alone.
    if (scale.x == 0 || scale.y == 0 || scale.z == 0) {
        rotation = LookRotation(z, y);
        return;
    }
    rotation = glm::normalize(glm::quat_cast(glm::mat3(x / scale.x, y / scale.y, z / scale.z)));
}

int RoundToInt(double v) {
    if (std::isnan(v)) return 0;
    constexpr double low = std::numeric_limits<int>::min(), high = std::numeric_limits<int>::max();
    // Clamped before the conversion, which is undefined for a double outside the range of int.
    // Halves go to the even neighbour in the default rounding mode: 2.5 gives 2, 3.5 gives 4.
    return int(std::clamp(std::nearbyint(v), low, high));
}

} // namespace Engine
