#pragma once

#include "level-content/islands/IslandGeneratorConfig.h"
#include "level-content/splines/Spline.h"

namespace Game {

struct IslandCutout {
    /// Corners against the island's place; a hole needs at least three.
    std::vector<Vec3> points;

    BOOST_DESCRIBE_CLASS(IslandCutout, (), (points), (), ())
};

/// An island as a level places and shapes it.
struct IslandGenerator {
    Vec3 position{0}, rotation{0}; // in degrees
    /// `content/islands/NAME.json`
    std::string config;
    /// The outline is the rectangle `size` around the island's place, else the corners `pointOffsets`.
    bool isRect = false;
    Vec2 size{0};
    std::vector<Vec3> pointOffsets;
    std::vector<IslandCutout> cutouts;
    /// The share of `cornerRadius` that each corner takes.
    float cornerSmooth = 0.6f;
    float cornerRadius = 2;
    /// 1 gives a round corner, 0 a straight cut.
    float tangentScale = 0.33f;

    /// The defaults, where the config is missing.
    const IslandGeneratorConfig& GetConfig() const;
    std::vector<Vec3> GetPoints() const;
    std::vector<Vec3> GetRectPoints() const;
    /// Only those that are holes.
    std::vector<std::vector<Vec3>> GetCutoutPoints() const;
    /// The shore through these corners; without a knot for fewer than 3.
    Spline RoundCorners(const std::vector<Vec3>& corners) const;

    /// On the island and over none of its holes; corners count as sharp.
    bool ContainsWorldPoint(Vec3 worldPoint) const;
    bool IsOverCutout(Vec3 worldPoint) const;
    /// Around its corners.
    Bounds GetWorldBounds() const;

    BOOST_DESCRIBE_CLASS(IslandGenerator, (),
                         (position, rotation, config, isRect, size, pointOffsets, cutouts, cornerSmooth,
                          cornerRadius, tangentScale),
                         (), ())

private:
    Vec3 ToLocal(Vec3 worldPoint) const;
};

} // namespace Game
