#pragma once

// The one place where glm is set up: left-handed, depth from -1 to 1 as OpenGL ES wants it.
#define GLM_FORCE_LEFT_HANDED
#define GLM_ENABLE_EXPERIMENTAL
#include <boost/describe/class.hpp>
#include <glm/glm.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

/// x right, y up, z forward; a positive turn about y takes +z to +x; angles are degrees.
namespace Engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

inline constexpr float Pi = 3.14159265358979f;
inline constexpr float DegreesToRadians = Pi / 180;
inline constexpr float RadiansToDegrees = 180 / Pi;
inline constexpr Vec3 Up{0, 1, 0}, Right{1, 0, 0}, Forward{0, 0, 1};
inline const Quat NoRotation{1, 0, 0, 0};

/// Red, green, blue and alpha from 0 to 1, as a person picks them (sRGB); the renderer makes them linear.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};
BOOST_DESCRIBE_STRUCT(Color, (), (r, g, b, a))

Color Lerp(const Color& from, const Color& to, float t);

/// An upright rectangle in two dimensions.
struct Rect {
    Vec2 min{0}, max{0};
    Vec2 Size() const { return max - min; }
    Vec2 Center() const { return (min + max) * 0.5f; }
    bool Contains(Vec2 p) const { return p.x >= min.x && p.y >= min.y && p.x < max.x && p.y < max.y; }
    bool operator==(const Rect&) const = default;
};

/// An axis-aligned box.
struct Bounds {
    Vec3 center{0}, extents{0};

    static Bounds FromMinMax(Vec3 min, Vec3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
    Vec3 Min() const { return center - extents; }
    Vec3 Max() const { return center + extents; }
    Vec3 Size() const { return extents * 2.0f; }
    /// Touching counts.
    bool Overlaps(const Bounds& other) const;
    bool Contains(Vec3 p) const;
    void Include(Vec3 p);
    void Include(const Bounds& other);
    /// The box around this one after a transform.
    Bounds Transformed(const Mat4& m) const;
    bool operator==(const Bounds&) const = default;
};
BOOST_DESCRIBE_STRUCT(Bounds, (), (center, extents))

/// Points p with dot(normal, p) + distance > 0 lie in front.
struct Plane {
    Vec3 normal = Up;
    float distance = 0;
    float To(Vec3 p) const { return glm::dot(normal, p) + distance; }
};

/// About z first, then x, then y.
Quat FromEuler(Vec3 degrees);
/// The angles that FromEuler takes, each from 0 up to 360.
Vec3 ToEuler(const Quat& rotation);
/// The rotation that turns +z to `forward` and keeps +y as near to `up` as it can.
Quat LookRotation(Vec3 forward, Vec3 up = Up);
/// The shortest turn that takes one direction to the other.
Quat FromTo(Vec3 from, Vec3 to);
Quat AngleAxis(float degrees, Vec3 axis);
/// In degrees, from 0 to 180.
float AngleBetween(Vec3 a, Vec3 b);
/// The zero vector where the length is 0.00001 or less.
Vec3 Normalized(Vec3 v);
Vec2 Normalized(Vec2 v);
/// Equal where the squared distance is below 1e-10.
bool AlmostEqual(Vec3 a, Vec3 b);

Mat4 Compose(Vec3 position, const Quat& rotation, Vec3 scale);
/// Position, rotation and scale of a matrix without shear; a mirrored one gets a negative x scale.
void Decompose(const Mat4& m, Vec3& position, Quat& rotation, Vec3& scale);
/// A point through an affine matrix.
inline Vec3 TransformPoint(const Mat4& m, Vec3 p) { return Vec3(m * Vec4(p, 1)); }
inline Vec3 TransformVector(const Mat4& m, Vec3 v) { return Vec3(m * Vec4(v, 0)); }

inline float Clamp01(float v) { return v < 0 ? 0 : v > 1 ? 1 : v; }
inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }
/// To the nearest whole number, halves to the even one; clamped to what an int holds, NaN gives 0.
int RoundToInt(double v);

} // namespace Engine

// Vectors are records like any other, so that templates and saved data can hold them.
namespace glm {
BOOST_DESCRIBE_STRUCT(vec2, (), (x, y))
BOOST_DESCRIBE_STRUCT(vec3, (), (x, y, z))
BOOST_DESCRIBE_STRUCT(vec4, (), (x, y, z, w))
BOOST_DESCRIBE_STRUCT(quat, (), (x, y, z, w))
} // namespace glm
