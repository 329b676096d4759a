/*
 * Turns a row of knots into a tube mesh in three steps: a smooth spline, samples along it, and
 * rings of vertices joined by triangles. Each sample carries an up direction passed on from the
 * one before, which keeps the rings aligned so that equal corner numbers can be joined. Extrude
 * collects everything in a Tube, walls first and caps after them, because Join computes vertex
 * indices from ring numbers.
 */
#include "dormant/tentacles/SplineMeshGenerator.h"

#include <algorithm>
#include <cmath>

namespace Game::HandTentacles {

namespace {

constexpr int SidesMin = 3, SidesMax = 2084;
constexpr int SegmentsMin = 2, SegmentsMax = 4096;

/// What is left of a direction across another one.
Vec3 Across(Vec3 direction, Vec3 tangent) {
    // Subtracting the projection is exact only for a tangent of length 1. A direction along the
    // tangent leaves nothing, which Sample checks for.
    return Normalized(direction - glm::dot(direction, tangent) * tangent);
}

/// Builds one tube.
struct Tube {
    const float length;
    const SplineMeshGenerator::Settings& settings;
    const int sides;
    MeshData mesh{};

    float AngleOf(int corner) const { return 2 * Pi * float(corner) / float(sides); }

    void AddRing(const SplineSample& at) {
        const float radius =
            settings.radius * (settings.scaleModifier ? settings.scaleModifier->GetScale(at.t) : 1);
        const Vec3 right = glm::cross(at.up, at.tangent);
        const float evenSides = float(sides + sides % 2);
        for (int i = 0; i < sides; ++i) {
            const Vec3 away = std::cos(AngleOf(i)) * right + std::sin(AngleOf(i)) * at.up;
            mesh.positions.push_back(at.position + away * radius);
            mesh.normals.push_back(away);
            // The u value rises to 1 halfway round and falls again, so the ring closes without a
            // seam. With 8 sides corner 4 gets 1 and corner 6 gets 0.5. An odd count is rounded up
            // so that one corner still reaches 1: with 5 sides, corner 3 is 3/6.
            const float around = float(i) / evenSides;
            mesh.uvs.push_back({std::abs(around - std::floor(around + 0.5f)) * 2, at.t * length});
        }
    }
    void Join(int ring, int nextRing) {
        for (int i = 0; i < sides; ++i) {
            // The last corner wraps to the first, since a ring holds no duplicate vertex.
            const int next = (i + 1) % sides;
            AddTriangle(ring * sides + i, ring * sides + next, nextRing * sides + i);
            AddTriangle(ring * sides + next, nextRing * sides + next, nextRing * sides + i);
        }
    }
    /// A disc that looks along the way, or back from it.
    void AddCap(const SplineSample& at, bool isEnd) {
        // Caps get vertices of their own because their normals and texture coordinates differ from
        // those of the wall at the same places. AddRing fills them in, then both are overwritten.
        const int first = int(mesh.positions.size());
        AddRing(at);
        for (int i = 0; i < sides; ++i) {
            const auto corner = std::size_t(first + i);
            const float across = 0.5f * std::cos(AngleOf(i));
            mesh.normals[corner] = isEnd ? at.tangent : -at.tangent;
            mesh.uvs[corner] = {isEnd ? 0.5f - across : 0.5f + across, 0.5f + 0.5f * std::sin(AngleOf(i))};
        }
        // A fan from the first corner, 6 triangles for 8 sides. The two ends wind in opposite
        // order because they look in opposite directions.
        for (int i = 1; i + 1 < sides; ++i)
            AddTriangle(first, isEnd ? first + i : first + i + 1, isEnd ? first + i + 1 : first + i);
    }
    void AddTriangle(int a, int b, int c) {
        for (int corner : {a, b, c}) mesh.parts[0].push_back(std::uint32_t(corner));
    }
};

} // namespace

Spline SplineMeshGenerator::CreateSmoothSpline(const std::vector<Vec3>& knots) {
    SplineData data;
    for (std::size_t i = 0; i < knots.size(); ++i) {
        // An end knot stands in for its missing neighbour, so the curve there heads straight for
        // or from the only one it has.
        const Vec3 before = knots[i ? i - 1 : 0], behind = knots[std::min(i + 1, knots.size() - 1)];
        // Each handle is a third of the distance to its own neighbour: 6 apart gives a handle of
        // 2. Unequal gaps thus get unequal handles along one line.
        const Vec3 way = Normalized(behind - before) / 3.0f;
        data.knots.push_back(
            {knots[i], -way * glm::distance(before, knots[i]), way * glm::distance(behind, knots[i])});
    }
    return Spline(std::move(data));
}

std::vector<SplineSample> SplineMeshGenerator::Sample(const Spline& spline, int count, Vec3 up) {
    // At least two samples also keep the division for t below from being by zero.
    std::vector<SplineSample> samples(std::size_t(std::clamp(count, SegmentsMin, SegmentsMax)));
    Vec3 tangent = spline.EvaluateTangent(0);
    up = Across(up, tangent);
    // The wanted up ran along the tangent, so another one across it is taken.
    if (up == Vec3(0)) up = LookRotation(tangent) * Up;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const float t = float(i) / float(samples.size() - 1);
        const Vec3 next = spline.EvaluateTangent(t);
        // Turns the previous up along with the tangent, then removes what has crept in along the
        // new one. The old tangent must be replaced only afterwards.
        up = Across(FromTo(tangent, next) * up, next);
        tangent = next;
        samples[i] = {t, spline.Evaluate(t), tangent, up};
    }
    return samples;
}

MeshData SplineMeshGenerator::Extrude(const std::vector<SplineSample>& samples, float length,
                                      const Settings& settings) {
    Tube tube{length, settings, std::clamp(settings.sides, SidesMin, SidesMax)};
    // AddTriangle writes to the first part, so it must exist before anything is joined.
    tube.mesh.parts.resize(1);
    const int rings = int(samples.size());
    for (const SplineSample& sample : samples) tube.AddRing(sample);
    for (int i = 0; i + 1 < rings; ++i) tube.Join(i, i + 1);
    if (settings.isClosed) {
        tube.Join(rings - 1, 0);
    } else if (settings.isCapped) {
        tube.AddCap(samples.front(), false);
        tube.AddCap(samples.back(), true);
    }
    // A member isn't moved on return by itself; without this the whole mesh would be copied.
    return std::move(tube.mesh);
}

} // namespace Game::HandTentacles
