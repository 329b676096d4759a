/*
 * Turns a camera's settings and its object's transform into matrices, and moves places between the
 * world, the viewport and the screen. The side planes, and with them the test of what is seen,
 * come from the same two matrices, worked out anew at each call. While enabled, a camera stands in
 * the list of the world's graphics that Main picks from.
 */
#include "engine/render/Camera.h"

#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"

#include <algorithm>
#include <cmath>

COMPONENT(Engine::Camera)

namespace Engine {

Mat4 Camera::GetView() const {
    const Transform& t = GetTransform();
    const Vec3 eye = t.GetPosition();
    return glm::lookAt(eye, eye + t.GetForward(), t.GetUp());
}

Mat4 Camera::GetProjection() const {
    if (!isOrthographic) return glm::perspective(fieldOfView * DegreesToRadians, aspect, nearPlane, farPlane);
    const float width = orthographicSize * aspect;
    return glm::ortho(-width, width, -orthographicSize, orthographicSize, nearPlane, farPlane);
}

Vec3 Camera::WorldToViewport(Vec3 world) const {
    const Vec4 seen = GetView() * Vec4(world, 1), clip = GetProjection() * seen;
    // Keeps the sign of w and avoids a division by zero for a place level with the camera.
    const float w = std::abs(clip.w) > 1e-6f ? clip.w : 1e-6f;
    return {clip.x / w * 0.5f + 0.5f, clip.y / w * 0.5f + 0.5f, seen.z};
}

Vec3 Camera::WorldToScreen(Vec3 world) const {
    const Vec3 viewport = WorldToViewport(world);
    return {Vec2(viewport) * GetWorld().graphics.screenSize, viewport.z};
}

Vec3 Camera::ViewportToWorld(Vec3 viewport) const {
    // Undoes WorldToViewport: at 60 degrees and a depth of 10, half the height is tan(30°) * 10,
    // about 5.8.
    const float halfHeight =
        isOrthographic ? orthographicSize : std::tan(fieldOfView * DegreesToRadians / 2) * viewport.z;
    const Vec2 place = (Vec2(viewport) * 2.0f - 1.0f) * Vec2(halfHeight * aspect, halfHeight);
    const Transform& t = GetTransform();
    return t.GetPosition() + t.GetRotation() * Vec3(place, viewport.z);
}

std::array<Plane, 4> Camera::GetSidePlanes() const {
    // Rows 0 and 1 against row 3 are the tests -w <= x <= w and -w <= y <= w, written as planes.
    const Mat4 rows = glm::transpose(GetProjection() * GetView());
    const auto plane = [](Vec4 p) {
        const float length = glm::length(Vec3(p));
        return Plane{Vec3(p) / length, p.w / length};
    };
    return {plane(rows[3] + rows[0]), plane(rows[3] - rows[0]), plane(rows[3] + rows[1]),
            plane(rows[3] - rows[1])};
}

// Depth isn't tested, so a box beyond the far plane can pass.
bool Camera::Sees(const Bounds& bounds) const {
    return std::ranges::all_of(GetSidePlanes(), [&](const Plane& plane) {
        return plane.To(bounds.center) + glm::dot(glm::abs(plane.normal), bounds.extents) >= 0;
    });
}

Camera* Camera::Main(World& world) {
    const auto& cameras = world.graphics.cameras;
    // Among equals the first in the list wins.
    const auto best = std::ranges::max_element(cameras, {}, &Camera::priority);
    return best == cameras.end() ? nullptr : *best;
}

void Camera::Enabled() {
    Graphics& graphics = GetWorld().graphics;
    aspect = graphics.screenSize.x / graphics.screenSize.y;
    graphics.cameras.push_back(this);
}

// The list holds bare pointers, so a camera has to leave it before it goes.
void Camera::Disabled() { std::erase(GetWorld().graphics.cameras, this); }

} // namespace Engine
