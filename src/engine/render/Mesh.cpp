/*
 * Works out what follows from a mesh's points and corners: smooth normals, the box around it and
 * the number of triangles. A Mesh gets its id once, while SetData replaces data, box and version
 * together, so that the box fits the data.
 */
#include "engine/render/Mesh.h"

#include "engine/core/NextNumber.h"

#include <cmath>
#include <limits>

namespace Engine {

Vec4 ToLinear(const Color& color) {
    const auto linear = [](float v) {
        // The sRGB curve, straight near black: 0.5 becomes about 0.214. Alpha is no light and
        // stays as it is.
        return v <= 0.04045f ? v / 12.92f : std::pow((v + 0.055f) / 1.055f, 2.4f);
    };
    return {linear(color.r), linear(color.g), linear(color.b), color.a};
}

void MeshData::RecalculateNormals() {
    normals.assign(positions.size(), Vec3(0));
    for (const auto& part : parts)
        for (std::size_t i = 0; i + 2 < part.size(); i += 3) {
            const Vec3 a = positions[part[i]], b = positions[part[i + 1]], c = positions[part[i + 2]];
            const Vec3 across = glm::cross(b - a, c - a); // as long as the triangle is large
            // Added at full length, so that larger triangles count for more at a shared corner.
            for (int corner = 0; corner < 3; ++corner) normals[part[i + corner]] += across;
        }
    for (Vec3& normal : normals) {
        const float length = glm::length(normal);
        // Points without a triangle, or whose triangles cancel out, would divide by 0.
        normal = length > 0 ? normal / length : Up;
    }
}

Bounds MeshData::GetBounds() const {
    if (positions.empty()) return {};
    Vec3 min(std::numeric_limits<float>::max()), max(-min);
    for (const Vec3& p : positions) {
        min = glm::min(min, p);
        max = glm::max(max, p);
    }
    return Bounds::FromMinMax(min, max);
}

int MeshData::CountTriangles() const {
    std::size_t corners = 0;
    for (const auto& part : parts) corners += part.size();
    return int(corners / 3);
}

Mesh::Mesh(MeshData data) : id(NextNumber()) { SetData(std::move(data)); }

void Mesh::SetData(MeshData newData) {
    data = std::move(newData);
    bounds = data.GetBounds();
    version = NextNumber();
}

} // namespace Engine
