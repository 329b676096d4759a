#pragma once

#include "engine/scene/Component.h"

#include <array>
#include <cstdint>

namespace Engine {

/// Looks along its object's +z. The world is drawn through the running camera with the highest priority.
class Camera final : public Component {
public:
    float fieldOfView = 60; // vertical, in degrees
    bool isOrthographic = false;
    float orthographicSize = 5; // half the visible height
    float nearPlane = 0.3f, farPlane = 300;
    int priority = 0;
    /// Bit i: sees layer i.
    std::uint32_t layers = 0xFFFFFFFF;
    Color background{0.3f, 0.85f, 0.95f, 1};
    /// What stands in front of this place gets gaps, so far around it; with 0 nothing does.
    Vec3 inSight{0};
    float inSightRadius = 0;

    /// Width by height of what it draws on; the program sets it.
    float aspect = 9.0f / 16;

    Mat4 GetView() const;
    Mat4 GetProjection() const;
    /// x and y from 0 to 1 across the view (beyond when outside), z the distance in front, negative behind.
    Vec3 WorldToViewport(Vec3 world) const;
    /// The same in pixels of the screen.
    Vec3 WorldToScreen(Vec3 world) const;
    Vec3 ViewportToWorld(Vec3 viewport) const;
    /// Left, right, bottom, top of what it sees (its frustum); normals point inwards.
    std::array<Plane, 4> GetSidePlanes() const;
    bool Sees(const Bounds& bounds) const;

    /// The one the world is drawn through; null without any.
    static Camera* Main(World& world);

    void Enabled() override;
    void Disabled() override;

private:
    BOOST_DESCRIBE_CLASS(Camera, (),
                         (fieldOfView, isOrthographic, orthographicSize, nearPlane, farPlane, priority,
                          layers, background),
                         (), ())
};

} // namespace Engine
