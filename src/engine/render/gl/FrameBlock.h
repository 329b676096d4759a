#pragma once

#include "engine/math/Math.h"

namespace Engine {

class Camera;
class World;

/// What all shaders of a picture share (a uniform buffer); shaders/Frame.h is its other side. Colours are
/// linear.
struct FrameBlock {
    Mat4 toClip{1};
    Mat4 toShadow{1};              // 0 to 1 across the shadow map
    Vec4 eye{0};                   // w: the wind's time
    Vec4 sunDirection{0, 1, 0, 0}; // w: how far a surface is from its own shadow
    Vec4 sunColor{1}, skyColor{1}, groundColor{1};
    Vec4 fogColor{0};   // w: how much of it there is
    Vec4 fogRange{0};   // start, 1 / (end − start)
    Vec4 wind{0};       // direction x, z, speed, strength
    Vec4 gusts{0};      // noise scale, frequency, strength
    Vec4 turf{0};       // where the standing grass is: least x, z, 1 / size
    Vec4 turfHeight{0}; // y of its ground, 1 / height, darkness between it
    Vec4 inSight{0};    // what is to be seen behind other things; w: how far around it

    /// All but the shadow and the turf.
    static FrameBlock Of(World& world, const Camera& camera);
};

} // namespace Engine
