/*
 * Gathers camera, light, fog and wind into the block that shaders read, with colours already
 * linear and multiplied by their strength. Fields not set here keep their defaults.
 */
#include "engine/render/gl/FrameBlock.h"

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Mesh.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace Engine {

namespace {

// Strength comes after the conversion, because only linear values scale as light does; results may
// exceed 1.
Vec4 Shine(const Color& color, float strength) { return {Vec3(ToLinear(color)) * strength, 1}; }

} // namespace

FrameBlock FrameBlock::Of(World& world, const Camera& camera) {
    const Atmosphere& air = world.graphics.atmosphere;
    FrameBlock frame;
    frame.toClip = camera.GetProjection() * camera.GetView();
    frame.eye = {camera.GetTransform().GetPosition(), float(world.clock.Time())};
    frame.sunDirection = {-Normalized(air.sunDirection), 0};
    // A white surface that faces a light of strength π shines back white.
    frame.sunColor = Shine(air.sunColor, air.sunStrength / Pi);
    frame.skyColor = Shine(air.skyColor, air.ambientStrength);
    frame.groundColor = Shine(air.groundColor, air.ambientStrength);
    frame.fogColor = Shine(air.fogColor, 1);
    // Stored as a reciprocal, so shaders can multiply: fog from 20 to 70 gives 0.02. The minimum
    // avoids division by zero when both ends meet.
    frame.fogRange = {air.fogStart, 1 / std::max(air.fogEnd - air.fogStart, 0.01f), 0, 0};
    frame.wind = {Normalized(air.windDirection), air.windSpeed, air.windStrength};
    frame.gusts = {air.windNoiseScale, air.gustFrequency, air.gustStrength, 0};
    frame.inSight = {camera.inSight, camera.inSightRadius};
    return frame;
}

} // namespace Engine
