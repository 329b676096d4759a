/*
 * Reads binary glTF files with tinygltf and flattens their nodes into one MeshData. The name
 * decides what is read: the whole scene, or the node behind a "#". AddNode multiplies the poses on
 * the way down the tree, and AddPrimitive appends the points, already placed, with their normals,
 * uvs, colours and corners. Materials of the file become parts of the mesh by their index.
 */
#include "engine/render/Mesh.h"

#include <tiny_gltf.h>

#include <cstring>

namespace Engine {

namespace {

/// Brings the meshes of a glTF file together, from its right-handed space into ours: z is turned round.
class ModelFile {
public:
    bool Open(const std::string& file) {
        tinygltf::TinyGLTF loader;
        std::string error, warning;
        return loader.LoadBinaryFromFile(&model, &error, &warning, file);
    }

    /// The whole scene, or one node around its own origin. False when there is no such node.
    bool Read(const std::string& nodeName, MeshData& data) {
        if (nodeName.empty()) {
            // tinygltf gives −1 when the file names no default scene; the first one is taken then.
            const int scene = model.defaultScene < 0 ? 0 : model.defaultScene;
            if (std::size_t(scene) >= model.scenes.size()) return false;
            for (const int node : model.scenes[std::size_t(scene)].nodes) AddNode(node, Mat4(1), data);
            return true;
        }
        for (std::size_t i = 0; i < model.nodes.size(); ++i) {
            if (model.nodes[i].name != nodeName) continue;
            // AddNode multiplies the node's own pose in again, which this inverse cancels: the
            // node lands at the origin and its children keep their places relative to it. Poses of
            // its parents don't count. Of several nodes with the name, the first is taken.
            AddNode(int(i), glm::inverse(GetPose(model.nodes[i])), data);
            return true;
        }
        return false;
    }

private:
    static Mat4 GetPose(const tinygltf::Node& node) {
        Mat4 pose(1);
        if (node.matrix.size() == 16) {
            // glTF writes matrices by columns, as glm holds them: number 12 goes to pose[3][0],
            // the x of the translation.
            for (int i = 0; i < 16; ++i) pose[i / 4][i % 4] = float(node.matrix[std::size_t(i)]);
            return pose;
        }
        const auto& t = node.translation;
        const auto& r = node.rotation;
        const auto& s = node.scale;
        // A part that the file leaves out is an empty array here and changes nothing. glTF orders
        // a rotation x, y, z, w, while Quat takes w first.
        return Compose(t.size() == 3 ? Vec3(t[0], t[1], t[2]) : Vec3(0),
                       r.size() == 4 ? Quat(float(r[3]), float(r[0]), float(r[1]), float(r[2])) : NoRotation,
                       s.size() == 3 ? Vec3(s[0], s[1], s[2]) : Vec3(1));
    }

    void AddNode(int index, const Mat4& parent, MeshData& data, int depth = 0) {
        // Limits the recursion even where a node is among its own descendants; what lies deeper is
        // left out.
        if (depth > 64) return;
        const tinygltf::Node& node = model.nodes[std::size_t(index)];
        const Mat4 pose = parent * GetPose(node);
        if (node.mesh >= 0)
            for (const auto& primitive : model.meshes[std::size_t(node.mesh)].primitives)
                AddPrimitive(primitive, pose, data);
        for (const int child : node.children) AddNode(child, pose, data, depth + 1);
    }

    void AddPrimitive(const tinygltf::Primitive& primitive, const Mat4& pose, MeshData& data) {
        // A primitive's indices count from its own first point. With 24 points already there, its
        // index 0 has to become 24.
        const auto first = std::uint32_t(data.positions.size());
        for (const Vec4& p : ReadAttribute(primitive, "POSITION", 0, Vec4(0))) {
            const Vec3 placed = TransformPoint(pose, Vec3(p));
            data.positions.emplace_back(placed.x, placed.y, -placed.z);
        }
        const std::size_t count = data.positions.size() - first;
        // The inverse transposed keeps normals at right angles to a surface that is scaled
        // unevenly: with x doubled, (1, 1, 0) turns to (0.5, 1, 0), not to (2, 1, 0).
        const Mat4 turn = glm::transpose(glm::inverse(pose));
        // Missing attributes are filled up for each point, here and below, because one index
        // serves all arrays. Without that, the values of the next primitive would slip to the
        // wrong points.
        for (const Vec4& n : ReadAttribute(primitive, "NORMAL", count, Vec4(Up, 0))) {
            const Vec3 turned = Normalized(TransformVector(turn, Vec3(n)));
            data.normals.emplace_back(turned.x, turned.y, -turned.z);
        }
        // v is turned round: 0.25 becomes 0.75.
        for (const Vec4& uv : ReadAttribute(primitive, "TEXCOORD_0", count, Vec4(0)))
            data.uvs.emplace_back(uv.x, 1 - uv.y);
        for (const Vec4& color : ReadAttribute(primitive, "COLOR_0", count, Vec4(1)))
            data.colors.push_back(color);

        // A primitive without a material has −1 and joins part 0. Indices that no primitive uses
        // before this one stay as empty parts, so that part i keeps belonging to material i.
        const auto part = std::size_t(std::max(primitive.material, 0));
        if (data.parts.size() <= part) data.parts.resize(part + 1);
        auto& corners = data.parts[part];
        // Earlier primitives may have filled this part already. Only corners from here on are
        // swapped below; swapping the others again would turn them back.
        const std::size_t from = corners.size();
        if (primitive.indices < 0) {
            for (std::uint32_t i = 0; i < count; ++i) corners.push_back(first + i);
        } else {
            for (const std::uint32_t i : ReadIndices(primitive.indices)) corners.push_back(first + i);
        }
        // Both spaces are mirrored: so is the way round that shows a triangle's front.
        for (std::size_t i = from; i + 2 < corners.size(); i += 3) std::swap(corners[i + 1], corners[i + 2]);
    }

    // The stride is the view's own or, where it has none, the size of one element, so interleaved
    // and tightly packed values are both found.
    const unsigned char* At(const tinygltf::Accessor& accessor, std::size_t index) const {
        const auto& view = model.bufferViews[std::size_t(accessor.bufferView)];
        return model.buffers[std::size_t(view.buffer)].data.data() + view.byteOffset + accessor.byteOffset +
               index * std::size_t(accessor.ByteStride(view));
    }

    /// Always `count` values (as many as there are when it is 0); a missing attribute gives the fallback.
    std::vector<Vec4> ReadAttribute(const tinygltf::Primitive& primitive, const char* name, std::size_t count,
                                    Vec4 fallback) const {
        const auto found = primitive.attributes.find(name);
        if (found == primitive.attributes.end()) return std::vector<Vec4>(count, fallback);
        const tinygltf::Accessor& accessor = model.accessors[std::size_t(found->second)];
        // What the file doesn't give keeps the fallback, single components too: a colour of three
        // parts has alpha 1.
        std::vector<Vec4> values(count ? count : accessor.count, fallback);
        const int parts = std::min(4, tinygltf::GetNumComponentsInType(std::uint32_t(accessor.type)));
        for (std::size_t i = 0; i < std::min(values.size(), accessor.count); ++i)
            for (int k = 0; k < parts; ++k)
                values[i][k] = ReadNumber(At(accessor, i), accessor.componentType, k);
        return values;
    }

    static float ReadNumber(const unsigned char* from, int type, int index) {
        if (type == TINYGLTF_COMPONENT_TYPE_FLOAT) {
            float value;
            // Copied, not cast, since nothing here ensures that the address is aligned for a
            // float.
            std::memcpy(&value, from + 4 * index, 4);
            return value;
        }
        if (type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT) {
            std::uint16_t value;
            std::memcpy(&value, from + 2 * index, 2);
            // Whole numbers stand for 0 to 1: 65535 becomes 1 here, and a byte of 51 becomes 0.2
            // below.
            return float(value) / 65535;
        }
        return float(from[index]) / 255;
    }

    std::vector<std::uint32_t> ReadIndices(int index) const {
        const tinygltf::Accessor& accessor = model.accessors[std::size_t(index)];
        // Starts as zeros, so that indices of 1 or 2 bytes can be copied into the front of each
        // number. This relies on the lowest byte coming first in memory.
        std::vector<std::uint32_t> indices(accessor.count);
        const int size = tinygltf::GetComponentSizeInBytes(std::uint32_t(accessor.componentType));
        for (std::size_t i = 0; i < accessor.count; ++i) // the rest of each number is 0 already
            std::memcpy(&indices[i], At(accessor, i), std::size_t(size));
        return indices;
    }

    tinygltf::Model model;
};

} // namespace

/// The broken pieces of a thing all appear at once: their file is read once for all of them.
template <> struct ContentLoader<ModelFile> {
    static std::shared_ptr<ModelFile> Load(const std::string& name) {
        auto file = std::make_shared<ModelFile>();
        return file->Open(Content::File(name + ".glb").string()) ? file : nullptr;
    }
};

std::shared_ptr<Mesh> ContentLoader<Mesh>::Load(const std::string& name) {
    const std::size_t mark = name.find('#');
    const bool isWhole = mark == std::string::npos;
    // A whole model goes round Asset, so its parsed file is freed when this returns; the pieces of
    // one file share it through the name before the "#".
    const auto file =
        isWhole ? ContentLoader<ModelFile>::Load(name) : Asset<ModelFile>(name.substr(0, mark)).Share();
    MeshData data;
    // An empty node name means the whole scene, also for a name that ends in "#". A file that
    // can't be read and a node that isn't there are both reported and give null.
    if (!file || !file->Read(isWhole ? "" : name.substr(mark + 1), data)) {
        Content::ReportMissing("model", name);
        return nullptr;
    }
    return std::make_shared<Mesh>(std::move(data));
}

} // namespace Engine
