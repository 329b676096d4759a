/*
 * Offers a sample outline for islands and measures to check them by. Outlines are measured through
 * their sampled points. Meshes are measured through their triangles, three indices at a time from
 * a part, which point into positions and normals shared by all parts.
 */
#pragma once

#include "engine/render/Mesh.h"
#include "level-content/islands/OutlineSampling.h"
#include "level-content/islands/RoundedSpline.h"

#include <cmath>

namespace IslandMesher {

using Points = std::vector<Vec3>;

inline const Points Rectangle{{-5, 0, -4}, {5, 0, -4}, {5, 0, 4}, {-5, 0, 4}};

inline Spline Round(const Points& points) { return CreateRoundedSpline(points, 0.6f, 2, 1); }

/// Of the sampled outline.
inline double AreaOf(const Spline& outline, const SamplerSettings& settings = {}) {
    // Shoelace formula over x and z, height left out. The four corners of Rectangle give 40 each,
    // so 160 / 2 = 80.
    double area = 0;
    const auto points = Utilities::SampleSplinePoints(outline, settings);
    for (std::size_t i = 0; i < points.size(); ++i) {
        // The remainder joins the last point to the first, so the outline need not repeat its
        // start.
        const Vec3 a = points[i], b = points[(i + 1) % points.size()];
        area += double(a.x) * b.z - double(b.x) * a.z;
    }
    return std::abs(area) / 2;
}

/// Six times what a closed mesh holds is the sum over its triangles, if all of them face outwards.
inline double VolumeOf(const Engine::MeshData& mesh) {
    double volume = 0;
    for (const auto& part : mesh.parts)
        for (std::size_t i = 0; i < part.size(); i += 3)
            volume += glm::dot(mesh.positions[part[i]],
                               glm::cross(mesh.positions[part[i + 1]], mesh.positions[part[i + 2]]));
    // The sign is kept, so a mesh turned inside out comes out negative.
    return volume / 6;
}

struct Faces {
    double up = 0, down = 0; // the area of the flat ones
    int against = 0;         // whose normals look to the other side
};

inline Faces FacesOf(const Engine::MeshData& mesh, std::size_t part) {
    Faces faces;
    const auto& corners = mesh.parts[part];
    for (std::size_t i = 0; i < corners.size(); i += 3) {
        const Vec3 a = mesh.positions[corners[i]];
        const Vec3 across =
            glm::cross(mesh.positions[corners[i + 1]] - a, mesh.positions[corners[i + 2]] - a) / 2.0f;
        const float area = glm::length(across);
        // Flat means within about 0.8 degrees of level.
        if (across.y > 0.9999f * area) faces.up += area;
        if (across.y < -0.9999f * area) faces.down += area;
        const Vec3 normal =
            mesh.normals[corners[i]] + mesh.normals[corners[i + 1]] + mesh.normals[corners[i + 2]];
        // Slivers are left out, as rounding can decide where they face.
        faces.against += area > 1e-5f && glm::dot(across, normal) <= 0;
    }
    return faces;
}

} // namespace IslandMesher
