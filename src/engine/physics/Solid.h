#pragma once

#include "engine/math/Math.h"

#include <limits>

namespace Engine {

/// The room that a collider fills: a turned box, or a sphere, which is a box without size but with a radius.
struct Solid {
    Vec3 center{0};
    Quat rotation = NoRotation;
    Vec3 extents{0}; // half of the size
    float radius = 0;
    float floor = -std::numeric_limits<float>::infinity(); // a sphere is cut off below

    bool IsSphere() const { return extents == Vec3(0); }
    /// The point itself when it lies inside.
    Vec3 GetClosestPoint(Vec3 point) const;
    Bounds GetBounds() const;
    bool Touches(const Solid& other) const;
};

} // namespace Engine
