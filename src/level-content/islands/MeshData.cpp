/*
 * Turns an outline into an island's mesh by repeating the rim profile's column at each sampled
 * point and joining neighbouring columns with triangles. The constructor samples the outline and
 * fixes its direction, on which the outward normals and the winding both depend. BuildMesh then
 * makes the sides, adds the ready top, and tilts and twists the whole. Tilting may lower the
 * stored surface normal, so the settings are final only after building.
 */
#include "level-content/islands/MeshData.h"

#include "level-content/islands/MeshEditing.h"
#include "level-content/islands/OutlineSampling.h"

#include <cmath>

namespace IslandMesher {

MeshData::MeshData(const Spline& spline, Engine::MeshData surface, const SamplerSettings& samplerSettings,
                   const SurfaceSettings& surfaceSettings, const WallSettings& wallSettings)
    : profile(surfaceSettings, wallSettings), surface(std::move(surface)), surfaceSettings(surfaceSettings),
      wallSettings(wallSettings), isClockwise(Utilities::IsSplineCW(spline)) {
    // The right of a clockwise outline points inwards, so it is negated to make each normal point
    // out.
    for (const float t : Utilities::SampleSplineNormalizedPositions(spline, samplerSettings))
        sampledPoints.push_back(
            {t, isClockwise ? -spline.EvaluateRight(t) : spline.EvaluateRight(t), spline.Evaluate(t)});
    const float textureLength = wallSettings.uvScale.x;
    // A whole number of repeats lets the wall's texture meet itself where the outline closes: a
    // length of 25 with a texture length of 4 gives 6.25, so 6 repeats.
    textureRepeats = textureLength > 0 ? std::max(RoundToInt(spline.Length() / textureLength), 1) : 1;
}

Engine::MeshData MeshData::BuildMesh() {
    Engine::MeshData mesh = BuildSides();
    // Only the sides are flattened, so this comes before the top is added.
    if (wallSettings.flatShade) mesh = MeshGenerationUtilities::MakeFlatShadedMesh(mesh);
    MeshGenerationUtilities::Append(mesh, surface);
    // The second coordinates are set last because neither flat shading nor the sides provide them.
    mesh.uvs2 = mesh.uvs;
    SkewMesh(mesh);
    ScrewMesh(mesh);
    return mesh;
}

Engine::MeshData MeshData::BuildSides() const {
    Engine::MeshData mesh;
    mesh.parts.resize(2);
    const int rows = int(profile.column.size()), columns = int(sampledPoints.size());
    for (int i = 0; i <= columns; ++i) { // the first column comes again, with the texture's other end
        const SampledPoint& sample = sampledPoints[std::size_t(i % columns)];
        const float place = i < columns ? sample.normalizedSplinePosition : 1;
        for (int r = 0; r < rows; ++r) {
            const VertexData& row = profile.column[std::size_t(r)];
            const Vec3 position =
                sample.position + row.normalOffset * sample.normal - row.verticalOffset * Up;
            const float angle = row.normalAngle * DegreesToRadians;
            // The gradient is read by depth below y 0: with a height of 4, a vertex at y -1 takes
            // the colour at 0.25.
            const float depth = wallSettings.height != 0 ? std::abs(position.y / wallSettings.height) : 1;
            mesh.positions.push_back(position);
            mesh.normals.push_back(std::cos(angle) * sample.normal + std::sin(angle) * Up);
            mesh.uvs.push_back(r >= profile.materialChangeIndex ? WallUv(row, place) : SurfaceUv(position));
            mesh.colors.push_back(ToLinear(wallSettings.vertColorGradient.At(depth)));
        }
    }
    for (int i = 0; i < columns; ++i)
        for (int r = 0; r + 1 < rows; ++r) {
            const auto a = std::uint32_t(i * rows + r), b = a + 1, nextA = a + std::uint32_t(rows),
                       nextB = nextA + 1;
            // This also drops the strip across the material change, whose two rows have texture
            // coordinates of different kinds.
            if (AlmostEqual(mesh.positions[a], mesh.positions[b]))
                continue; // a strip between coinciding rows
            auto& part = mesh.parts[r >= profile.materialChangeIndex ? 1 : 0];
            // A clockwise outline runs through its points the other way, so the corners swap to
            // keep the faces outwards.
            if (isClockwise)
                part.insert(part.end(), {nextA, a, b, b, nextB, nextA});
            else
                part.insert(part.end(), {a, nextA, b, nextB, b, nextA});
        }
    return mesh;
}

/// The top's texture goes on over the rim, as if the rim lay flat.
Vec2 MeshData::SurfaceUv(Vec3 position) const {
    // Depth is added to the distance from the origin: (3, -1, 4) lies 5 away and reads the texture
    // at (3.6, 4.8), 6 away.
    const Vec2 flat(position.x, position.z);
    return (flat + std::abs(position.y) * Normalized(flat)) * surfaceSettings.uvScale +
           surfaceSettings.uvOffset;
}

Vec2 MeshData::WallUv(const VertexData& row, float normalizedSplinePosition) const {
    const auto way = [](const VertexData& row) { return std::hypot(row.verticalOffset, row.normalOffset); };
    const float start = way(profile.column[std::size_t(profile.materialChangeIndex)]);
    // The share counts from the material change: with a height of 5, a start of 1 and a row at 3
    // it is 0.5.
    const float whole = wallSettings.height - start, share = whole != 0 ? (way(row) - start) / whole : 0;
    return wallSettings.uvOffset +
           Vec2(float(textureRepeats) * normalizedSplinePosition, 1 - wallSettings.uvScale.y * share);
}

void MeshData::SkewMesh(Engine::MeshData& mesh) {
    if (AlmostEqual(surfaceSettings.surfaceNormal, Up)) return;
    Vec3 normal = Normalized(surfaceSettings.surfaceNormal);
    const Vec3 size = mesh.GetBounds().Size();
    // Flat islands may tilt less: one 4 high and 16 across its narrower side gets at most 11.25
    // degrees.
    const float most = 45 * Clamp01(size.y / std::min(size.x, size.z)), wanted = AngleBetween(normal, Up);
    if (wanted > most) {
        normal = AngleAxis(most - wanted, Normalized(glm::cross(Up, normal))) * normal;
        surfaceSettings.surfaceNormal = normal;
    }
    const Quat tilt = FromTo(Up, normal);
    // Only heights in the upper half change, so the outline seen from above stays and the wall's
    // foot does not move.
    for (Vec3& position : mesh.positions)
        if (position.y > -wallSettings.height / 2) position.y = (tilt * position).y;
}

void MeshData::ScrewMesh(Engine::MeshData& mesh) const {
    const Bounds bounds = mesh.GetBounds();
    if (surfaceSettings.screw == 0 || bounds.extents.y == 0) return;
    for (Vec3& position : mesh.positions) {
        // The foot stays and the top turns furthest: a screw of 0.5 turns the top by 90 degrees
        // and the middle by 45.
        const float height = Clamp01((position.y - bounds.Min().y) / bounds.Size().y);
        position = AngleAxis(surfaceSettings.screw * 180 * height, Up) * position;
    }
}

} // namespace IslandMesher
