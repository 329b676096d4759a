#pragma once

#include "level-content/islands/IslandSettings.h"

#include <vector>

namespace IslandMesher {

/// One ring of vertices around an island.
struct VertexData {
    float verticalOffset = 0; // down from the outline
    float normalOffset = 0;   // outwards
    float normalAngle = 0;    // in degrees: 0 faces outwards, 90 up
};

/// The cut through an island's rim and wall, which is the same all around it.
class RimProfile final {
public:
    RimProfile(const SurfaceSettings& surfaceSettings, const WallSettings& wallSettings);

    /// From the top down. Rows may coincide, where the normal or the material changes.
    std::vector<VertexData> column;
    /// From this row down the strips take the wall's material.
    int materialChangeIndex = -1;

    /// How far it stands out at a depth; below its end as far as there.
    float GetOffsetAt(float depth) const;

    /// Makes it the edge of a hole: it reaches into the outline, and its mesh is to be seen from inside.
    void TurnInwards();

private:
    void CreateRoundedEdge(float offset, int iterations, float creepAngle);
    void CreateChamferEdge(float offset, int iterations, float creepAngle);
    void CreatePancakeEdge(float offset, int iterations);
    void AddWall(const WallSettings& settings);
};

} // namespace IslandMesher
