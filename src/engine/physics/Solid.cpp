#include "engine/physics/Solid.h"

#include <algorithm>
#include <cmath>

namespace Engine {

Vec3 Solid::GetClosestPoint(Vec3 point) const {
    const Vec3 inside = glm::clamp(glm::inverse(rotation) * (point - center), -extents, extents);
    const Vec3 core = center + rotation * inside;
    const float distance = glm::distance(core, point);
    const Vec3 closest =
        distance <= radius || distance == 0 ? point : core + (point - core) * (radius / distance);
    if (!(closest.y < floor)) return closest;
    // On the circle in which the floor cuts the sphere, or within.
    const Vec3 middle{center.x, floor, center.z}, aside = (point - middle) * Vec3(1, 0, 1);
    const float reach = std::sqrt(std::max(radius * radius - (floor - center.y) * (floor - center.y), 0.0f));
    return middle + aside * std::min(reach / std::max(glm::length(aside), 1e-6f), 1.0f);
}

Bounds Solid::GetBounds() const {
    const glm::mat3 axes = glm::mat3_cast(rotation);
    const glm::mat3 reach(glm::abs(axes[0]), glm::abs(axes[1]), glm::abs(axes[2]));
    return {center, reach * extents + radius};
}

bool Solid::Touches(const Solid& other) const {
    // Most that is asked about is far apart: the balls around both tell that at once.
    const Vec3 gap = other.center - center;
    const float reach = glm::length(extents) + radius + glm::length(other.extents) + other.radius + 1e-3f;
    if (glm::dot(gap, gap) > reach * reach) return false;
    if (IsSphere() && other.IsSphere() && other.floor > floor) return other.Touches(*this);
    if (other.IsSphere()) {
        Vec3 closest = GetClosestPoint(other.center);
        const float floor = other.floor - 1e-4f; // what stands on it isn't below it
        if (closest.y < floor) {
            if (GetBounds().Max().y < floor) return false;
            // The closest point above it: the higher one looks from, the higher it is.
            float low = 0, high = 1000;
            for (int i = 0; i < 25; ++i) {
                const float rise = (low + high) / 2;
                closest = GetClosestPoint(other.center + Up * rise);
                (closest.y < floor ? low : high) = rise;
            }
        }
        return glm::distance(closest, other.center) <= other.radius;
    }
    if (IsSphere()) return other.Touches(*this);

    // Two boxes are apart when their shadows on one of these axes are.
    const glm::mat3 axes = glm::mat3_cast(rotation), others = glm::mat3_cast(other.rotation);
    const Vec3 between = other.center - center;
    const auto areApartAlong = [&](Vec3 axis) {
        const float reach =
            glm::dot(glm::abs(axis * axes), extents) + glm::dot(glm::abs(axis * others), other.extents);
        return std::abs(glm::dot(between, axis)) > reach + 1e-6f; // parallel edges leave an axis of length 0
    };
    for (int i = 0; i < 3; ++i) {
        if (areApartAlong(axes[i]) || areApartAlong(others[i])) return false;
        for (int j = 0; j < 3; ++j)
            if (areApartAlong(glm::cross(axes[i], others[j]))) return false;
    }
    return true;
}

} // namespace Engine
