#pragma once

#include "engine/math/Math.h"
#include "engine/scene/Content.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

/// A colour as light adds up, which is how meshes and shaders hold it.
Vec4 ToLinear(const Color& color);

/// Points, faces and colours of a mesh, as code makes and reads them. The visible side of a triangle a, b, c
/// is the one that cross(b − a, c − a) points to. Arrays other than positions may be empty.
struct MeshData {
    std::vector<Vec3> positions, normals;
    std::vector<Vec2> uvs, uvs2;
    std::vector<Vec4> colors; // linear; alpha tells how far a material's colour and a tint change it
    /// One list of triangle corners (an index buffer) for each material.
    std::vector<std::vector<std::uint32_t>> parts;

    void RecalculateNormals();
    Bounds GetBounds() const;
    int CountTriangles() const;
};

/// A mesh that renderers draw. Changing its data uploads it anew.
class Mesh final {
public:
    explicit Mesh(MeshData data);

    const MeshData& GetData() const { return data; }
    void SetData(MeshData newData);
    const Bounds& GetBounds() const { return bounds; }
    /// No other mesh ever has it: what a renderer keeps its copy under.
    std::uint64_t GetId() const { return id; }
    /// Another number after each change; never used twice, also by others.
    std::uint64_t GetVersion() const { return version; }

private:
    MeshData data;
    Bounds bounds;
    std::uint64_t id, version = 0;
};

/// "models/tree" loads content/models/tree.glb as one mesh; "models/crate_parts#lid" its node "lid", around
/// that node's own origin.
template <> struct ContentLoader<Mesh> { static std::shared_ptr<Mesh> Load(const std::string& name); };

} // namespace Engine
