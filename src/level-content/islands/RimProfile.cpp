/*
 * Builds the column of vertex rows that runs from an island's outline over its rim and down its
 * wall. The constructor shapes the rim by style, settles the row where the wall's material begins,
 * and adds the wall last, because the wall continues from the rim's final row. Rows double up
 * wherever two strips meet at one place but need their own normal or texture.
 */
#include "level-content/islands/RimProfile.h"

#include <algorithm>
#include <cmath>

namespace IslandMesher {

namespace {

/// The rim's direction at a share of its way, from up to outwards (or from inwards to down).
float RimAngle(float offset, int step, int steps) {
    // CreateRoundedEdge asks for one step past the end, and the cap answers with the last angle.
    const float share = std::min(float(step) / float(steps), 1.0f);
    return offset > 0 ? 90 - 90 * share : 180 + 90 * share;
}

VertexData RimRow(float offset, float degrees, float normalAngle) {
    const float angle = degrees * DegreesToRadians;
    // For an offset of 2, 90 degrees gives depth 0 and reach 0, 45 gives 0.59 and 1.41, and 0
    // gives 2 and 2.
    return {offset - offset * std::sin(angle), offset * std::cos(angle), normalAngle};
}

// An upright wall gives 0, straight outwards; a taper equal to the height gives 45, partly
// upwards.
float FacingAwayFrom(float height, float taper) { return 90 - std::atan2(height, taper) * RadiansToDegrees; }

} // namespace

RimProfile::RimProfile(const SurfaceSettings& surface, const WallSettings& wall) {
    const float creepAngle = float(surface.wallTextureCreepAngle);
    switch (surface.style) {
    case SurfaceStyle::Beveled:
        CreateRoundedEdge(surface.bevelOffset, int(std::max(surface.bevelIterations, 1u)), creepAngle);
        break;
    case SurfaceStyle::Chamfer:
        CreateChamferEdge(surface.bevelOffset, int(surface.bevelIterations), creepAngle);
        break;
    case SurfaceStyle::Pancake:
        CreatePancakeEdge(surface.pancakeOffset, int(std::max(surface.pancakeIterations, 1u)));
        break;
    case SurfaceStyle::Flat: column = {{}}; break;
    }
    if (materialChangeIndex < 0) { // the whole rim is surface
        const bool isRound = surface.style == SurfaceStyle::Beveled || surface.style == SurfaceStyle::Pancake;
        if (isRound) {
            // A second row at the same place gives the wall its own normal, for a hard edge below
            // the round rim.
            column.push_back(column.back());
            column.back().normalAngle = FacingAwayFrom(wall.height, wall.wallTaper);
        }
        // The last rim row is also the wall's first. For a flat rim that is row 0.
        materialChangeIndex = int(column.size()) - 1;
    }
    AddWall(wall);
}

float RimProfile::GetOffsetAt(float depth) const {
    // The rows must go downwards. Taking the first strictly deeper one keeps the division below
    // from meeting 0, even between coinciding rows.
    const auto below =
        std::ranges::find_if(column, [&](const VertexData& row) { return row.verticalOffset > depth; });
    if (below == column.end()) return column.back().normalOffset;
    if (below == column.begin()) return below->normalOffset;
    const VertexData& above = *(below - 1);
    // Between depth 1 with offset 2 and depth 5 with offset 4, a depth of 2 gives 2.5.
    return Lerp(above.normalOffset, below->normalOffset,
                (depth - above.verticalOffset) / (below->verticalOffset - above.verticalOffset));
}

void RimProfile::TurnInwards() {
    for (VertexData& row : column) {
        row.normalOffset = -row.normalOffset;
        // Up becomes down while outwards stays, so that negating the finished normals makes them
        // face up and into the hole.
        row.normalAngle = -row.normalAngle;
    }
}

void RimProfile::CreateRoundedEdge(float offset, int iterations, float creepAngle) {
    for (int i = 0; i <= iterations; ++i) {
        const float angle = RimAngle(offset, i, iterations);
        column.push_back(RimRow(offset, angle, angle));
        // The middle of the next strip decides: with 3 iterations, an offset above 0 and a creep
        // angle of 50, the middles are 75 and 45, so the wall's material starts at the row at 60
        // degrees.
        if (materialChangeIndex >= 0 || (angle + RimAngle(offset, i + 1, iterations)) / 2 >= creepAngle)
            continue;
        materialChangeIndex = int(column.size());
        column.push_back(column.back());
    }
}

void RimProfile::CreateChamferEdge(float offset, int iterations, float creepAngle) {
    for (int i = 0; i < iterations; ++i) {
        const float from = RimAngle(offset, i, iterations), to = RimAngle(offset, i + 1, iterations);
        const float facing = (from + to) / 2;
        if (materialChangeIndex < 0 && facing < creepAngle) materialChangeIndex = int(column.size());
        // Both rows of a strip share one normal, which makes it look flat.
        column.push_back(RimRow(offset, from, facing));
        column.push_back(RimRow(offset, to, facing));
    }
    // Faces straight out for the wall, and gives the column a row even without iterations.
    column.push_back({offset, offset, 0});
}

void RimProfile::CreatePancakeEdge(float offset, int iterations) {
    for (int i = 0; i <= iterations; ++i) {
        // A half circle: an offset of 2 bulges out by 1 at depth 1 and comes back to 0 at depth 2.
        const float angle = 90 - 180 * float(i) / float(iterations);
        column.push_back(RimRow(offset / 2, angle, angle));
    }
}

void RimProfile::AddWall(const WallSettings& settings) {
    // Copied, since adding rows may move the vector's contents.
    const VertexData top = column.back();
    const VertexData bottom{settings.height, settings.wallTaper,
                            FacingAwayFrom(settings.height - top.verticalOffset, settings.wallTaper)};
    const int steps = settings.subdivisions + 1;
    // Starts at 1 because the rim's last row is the wall's top; without subdivisions only the foot
    // is added.
    for (int i = 1; i <= steps; ++i) {
        const float share = float(i) / float(steps);
        column.push_back({Lerp(top.verticalOffset, bottom.verticalOffset, share),
                          Lerp(top.normalOffset, bottom.normalOffset, share), bottom.normalAngle});
    }
}

} // namespace IslandMesher
