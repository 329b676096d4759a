#include "engine/render/gl/FrameBlock.h"

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

namespace Engine {

Vec3 ToLinear(const Color& color) {
    const auto linear = [](float v) {
        return v <= 0.04045f ? v / 12.92f : std::pow((v + 0.055f) / 1.055f, 2.4f);
    };
    return {linear(color.r), linear(color.g), linear(color.b)};
}

FrameBlock FrameBlock::Of(World& world, const Camera& camera) {
    const Atmosphere& air = world.graphics.atmosphere;
    FrameBlock frame;
    frame.toClip = camera.GetProjection() * camera.GetView();
    frame.eye = {camera.GetTransform().GetPosition(), float(world.clock.Time())};
    frame.sunDirection = {-Normalized(air.sunDirection), 0};
    // A white surface that faces a light of strength π shines back white.
    frame.sunColor = {ToLinear(air.sunColor) * air.sunStrength / Pi, 1};
    frame.skyColor = {ToLinear(air.skyColor) * air.ambientStrength, 1};
    frame.groundColor = {ToLinear(air.groundColor) * air.ambientStrength, 1};
    frame.fogColor = {ToLinear(air.fogColor), 1};
    frame.fogRange = {air.fogStart, 1 / std::max(air.fogEnd - air.fogStart, 0.01f), 0, 0};
    frame.wind = {Normalized(air.windDirection), air.windSpeed, air.windStrength};
    frame.gusts = {air.windNoiseScale, air.gustFrequency, air.gustStrength, 0};
    return frame;
}

} // namespace Engine
