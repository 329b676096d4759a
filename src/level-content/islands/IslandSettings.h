#pragma once

#include "engine/math/Curve.h"
#include "foundation/Vocabulary.h"

#include <boost/describe/enum.hpp>
#include <cstdint>

namespace IslandMesher {

using namespace QorCommon;

/// The rim between an island's top and its wall: none, rounded, a half-round lip, or flat facets.
enum class SurfaceStyle { Flat = 0, Beveled = 1, Pancake = 2, Chamfer = 3 };
BOOST_DESCRIBE_ENUM(SurfaceStyle, Flat, Beveled, Pancake, Chamfer)

struct SurfaceSettings {
    SurfaceStyle style = SurfaceStyle::Flat;
    /// The rim's radius; a positive one rounds the edge outwards and down.
    float bevelOffset = 0.25f;
    std::uint32_t bevelIterations = 1;
    /// In degrees: where the rim has turned below this angle, it takes the wall's material.
    int wallTextureCreepAngle = 0;
    /// The lip's height; it reaches out half as far.
    float pancakeOffset = 0.25f;
    std::uint32_t pancakeIterations = 1;
    /// Of the texture seen from above.
    Vec2 uvScale{1, 1}, uvOffset{0, 0};
    /// Tilts the top, as far as the island's proportions allow.
    Vec3 surfaceNormal{0, 1, 0};
    /// Turns the top against the bottom, by half turns.
    float screw = 0;
    bool fillFloor = false;
    bool invertHull = false;

    bool operator==(const SurfaceSettings&) const = default;
    BOOST_DESCRIBE_CLASS(SurfaceSettings, (),
                         (style, bevelOffset, bevelIterations, wallTextureCreepAngle, pancakeOffset,
                          pancakeIterations, uvScale, uvOffset, surfaceNormal, screw, fillFloor, invertHull),
                         (), ())
};

/// Points at even shares of the outline, or where it turns.
enum class Sampler { Fixed = 0, Dynamic = 1 };
BOOST_DESCRIBE_ENUM(Sampler, Fixed, Dynamic)

struct SamplerSettings {
    Sampler sampler = Sampler::Dynamic;
    int fixedSampleResolution = 12;
    /// How finely turns are looked for, as a share of the outline; so is `distanceThreshold`, the widest gap.
    float dynamicStep = 0.002f;
    float angleThreshold = 2;
    float distanceThreshold = 0.05f;

    bool operator==(const SamplerSettings&) const = default;
    BOOST_DESCRIBE_CLASS(SamplerSettings, (),
                         (sampler, fixedSampleResolution, dynamicStep, angleThreshold, distanceThreshold), (),
                         ())
};

/// Kept with the settings; all walls are built alike.
enum class WallStyle { Simple = 0, Platform = 1 };
BOOST_DESCRIBE_ENUM(WallStyle, Simple, Platform)

struct WallSettings {
    WallStyle style = WallStyle::Simple;
    /// From the top down.
    float height = 1;
    /// How far the bottom stands out.
    float wallTaper = 0;
    /// From the top, 0, to the bottom, 1.
    Gradient vertColorGradient;
    bool flatShade = false;
    /// x: the length of the outline that one texture covers.
    Vec2 uvScale{1, 1}, uvOffset{0, 0};
    bool autoUVScale = false; // kept with the settings, like the style
    int subdivisions = 0;

    BOOST_DESCRIBE_CLASS(WallSettings, (),
                         (style, height, wallTaper, vertColorGradient, flatShade, uvScale, uvOffset,
                          autoUVScale, subdivisions),
                         (), ())
};

} // namespace IslandMesher
