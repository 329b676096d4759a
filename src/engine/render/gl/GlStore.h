#pragma once

#include "engine/render/InstanceBatch.h"
#include "engine/render/gl/GlObjects.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace Engine {

/// The graphics card's copies of meshes, batches and pictures. One that was not drawn for a
/// while is dropped.
class GlStore final {
public:
    GlStore();

    /// Uploads what has changed and makes the batch the one that DrawPart draws. False when it is empty.
    bool Use(InstanceBatch& batch);
    /// Only this share of its triangles, the first ones.
    void DrawPart(std::size_t part, float share = 1);
    std::size_t CountParts() const { return used->parts.size(); }
    /// One point for each instance.
    void DrawAsPoints(InstanceBatch& batch);

    /// UI pictures stay as they are painted, those of the world become linear when they are read.
    enum class Space { World, Ui };
    /// Null binds a white dot.
    void UseTexture(const Texture* texture, Space space = Space::World, GlUnit unit = GlUnit::Picture);

    void EndFrame();

    /// No graphics card: the driver draws by itself, one core works out vertices and the others paint.
    const bool isSoftware;

private:
    const bool drawsInPortions;

    struct Part {
        GLsizei corners;
        std::size_t offset;
    };
    struct MeshCopy {
        GlBuffer vertices, corners;
        std::vector<Part> parts;
        std::uint64_t version = 0;
        int lastUse = 0;
    };
    struct BatchCopy {
        GlVertexArray array, points;
        GlBuffer instances, bends;
        std::size_t capacity = 0;
        std::uint64_t version = 0;
        std::uint64_t mesh = 0; // that its array is set up for
        int lastUse = 0;
    };
    struct TextureCopy {
        GlTexture texture;
        std::uint64_t version = 0;
        int lastUse = 0;
    };
    MeshCopy& Upload(const Mesh& mesh);
    void Upload(InstanceList& list, BatchCopy& copy);
    /// As what the vertices of a mesh share, or each as a vertex of its own.
    static void Describe(const BatchCopy& copy, bool isPerInstance);
    void Upload(const Texture& texture, Space space);
    void Upload(const Texture& texture, Space space, const Picture::Part& part);

    // All by the ids of their originals.
    std::unordered_map<std::uint64_t, MeshCopy> meshes;
    std::unordered_map<std::uint64_t, BatchCopy> batches;
    std::unordered_map<std::uint64_t, TextureCopy> textures[2];
    const MeshCopy* used = nullptr;
    GLsizei usedCount = 0;
    GLsizei unpainted = 0; // corners since the last flush
    int frame = 0;
};

} // namespace Engine
