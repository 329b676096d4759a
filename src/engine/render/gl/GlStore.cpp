/*
 * Keeps OpenGL copies of meshes, instance lists and textures under the ids of their originals, and
 * uploads again when a version differs from the one last seen. Use brings a batch and its mesh up
 * to date, binds their vertex array and remembers them; DrawPart draws from that, so it must
 * follow a Use that returned true, within the same frame. Textures are bound separately, and where
 * possible just the changed rectangle is sent. Every use stamps a copy with the frame number, by
 * which EndFrame later drops the idle ones.
 */
#include "engine/render/gl/GlStore.h"

#include "engine/render/gl/Shaders.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>
#include <string>

namespace Engine {

namespace {

// Both the time between two sweeps and the age a copy must exceed, so an idle one goes 601 to 1200
// frames after its last use.
constexpr int FramesKept = 600;

struct Vertex {
    Vec3 position, normal;
    Vec2 uv;
    Vec4 color;
};

void Attribute(GLuint place, GLint size, GLenum type, std::size_t stride, std::size_t offset,
               bool isPerInstance) {
    // All of this is stored in the vertex array bound now, with the buffer bound to
    // GL_ARRAY_BUFFER now: bind both before.
    glEnableVertexAttribArray(place);
    // Bytes are scaled so that 255 reads as 1; floats come as they are.
    glVertexAttribPointer(place, size, type, type == GL_UNSIGNED_BYTE, GLsizei(stride),
                          reinterpret_cast<const void*>(offset));
    glVertexAttribDivisor(place, isPerInstance);
}

void DescribeVertices() {
    const auto one = [](GLuint place, GLint size, std::size_t offset) {
        Attribute(place, size, GL_FLOAT, sizeof(Vertex), offset, false);
    };
    one(Shaders::Position, 3, offsetof(Vertex, position));
    one(Shaders::Normal, 3, offsetof(Vertex, normal));
    one(Shaders::TexturePlace, 2, offsetof(Vertex, uv));
    one(Shaders::VertexColor, 4, offsetof(Vertex, color));
}

/// Colours times alpha, so that edges blend without dark or light seams. In the world's pictures the product
/// is that of the linear values.
Picture Premultiply(Picture picture, GlStore::Space space) {
    std::vector<std::uint8_t>& pixels = picture.pixels;
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        const int alpha = pixels[i + 3];
        if (alpha == 255) continue;
        // The world's bytes are encoded, so alpha needs the same encoding before it is multiplied
        // in. With alpha 128, a 200 becomes 100 for the UI and 146 for the world.
        const float share =
            space == GlStore::Space::Ui ? float(alpha) / 255 : std::pow(float(alpha) / 255, 1 / 2.2f);
        for (std::size_t k = 0; k < 3; ++k) pixels[i + k] = std::uint8_t(float(pixels[i + k]) * share + 0.5f);
    }
    return picture;
}

bool IsSoftwareRenderer() {
    const std::string name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const auto isIn = [&](const char* part) { return name.find(part) != std::string::npos; };
    return isIn("llvmpipe") || isIn("softpipe") || isIn("SwiftShader") || isIn("Software");
}

template <class Copies> void DropUnused(Copies& copies, int frame) {
    std::erase_if(copies, [&](const auto& entry) { return frame - entry.second.lastUse > FramesKept; });
}

} // namespace

// Needs a current context. isSoftware is declared before drawsInPortions, so it is ready when that
// one reads it. Portions need draw calls that can start at a later instance.
GlStore::GlStore()
    : isSoftware(IsSoftwareRenderer()),
      drawsInPortions(isSoftware && (epoxy_has_gl_extension("GL_EXT_base_instance") ||
                                     epoxy_has_gl_extension("GL_ARB_base_instance"))) {}

GlStore::MeshCopy& GlStore::Upload(const Mesh& mesh) {
    MeshCopy& copy = meshes[mesh.GetId()];
    copy.lastUse = frame;
    // A new copy has version 0, which stands for nothing uploaded yet.
    if (copy.version == mesh.GetVersion()) return copy;
    copy.version = mesh.GetVersion();
    copy.parts.clear();

    const MeshData& data = mesh.GetData();
    std::vector<Vertex> vertices(data.positions.size());
    // Normals, texture places and colours may be missing or too few: the rest point up, lie at 0
    // and are white.
    for (std::size_t i = 0; i < vertices.size(); ++i)
        vertices[i] = {data.positions[i], i < data.normals.size() ? data.normals[i] : Up,
                       i < data.uvs.size() ? data.uvs[i] : Vec2(0),
                       i < data.colors.size() ? data.colors[i] : Vec4(1)};
    std::vector<std::uint32_t> corners;
    for (const auto& part : data.parts) {
        // All parts share one buffer, and the offset is in bytes: after a part of 6 corners the
        // next starts at 24.
        copy.parts.push_back({GLsizei(part.size()), corners.size() * sizeof(std::uint32_t)});
        corners.insert(corners.end(), part.begin(), part.end());
    }
    // The buffer of corners belongs to the bound vertex array. Without this, the binding below
    // would change the array of the batch used last.
    glBindVertexArray(0);
    glBindBuffer(GL_ARRAY_BUFFER, copy.vertices);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(Vertex)), vertices.data(),
                 GL_STATIC_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, copy.corners);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof corners[0]), corners.data(),
                 GL_STATIC_DRAW);
    return copy;
}

void GlStore::Upload(InstanceList& list, BatchCopy& copy) {
    glBindBuffer(GL_ARRAY_BUFFER, copy.instances);
    const std::size_t count = list.GetCount();
    // Too big for the buffer: all is marked as changed, so that the step below makes a new one.
    if (count > copy.capacity) list.UploadAll();
    // Where all is new it gets memory of its own: the graphics card may still be reading the old one.
    list.TakeChanges([&](std::size_t from, std::size_t to) {
        const auto size = GLsizeiptr((to - from) * sizeof(Instance));
        // A part of the list is written in place, from its first changed instance up to but not
        // including the last bound: 10 to 20 sends ten.
        if (to - from < count)
            return glBufferSubData(GL_ARRAY_BUFFER, GLintptr(from * sizeof(Instance)), size, &list[from]);
        glBufferData(GL_ARRAY_BUFFER, size, &list[0], GL_DYNAMIC_DRAW);
        copy.capacity = count;
    });
    // Stores the new version and compares the old one: if nothing has changed, the bends are still
    // right. Otherwise they are sent whole.
    if (std::exchange(copy.version, list.GetVersion()) == list.GetVersion()) return;
    std::vector<Vec4> bends(count);
    for (std::size_t i = 0; i < count; ++i) bends[i] = list[i].bend;
    glBindBuffer(GL_ARRAY_BUFFER, copy.bends);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(count * sizeof(Vec4)), bends.data(), GL_STREAM_DRAW);
}

void GlStore::Describe(const BatchCopy& copy, bool isPerInstance) {
    const auto one = [=](GLuint place, GLint size, GLenum type, std::size_t offset) {
        Attribute(place, size, type, sizeof(Instance), offset, isPerInstance);
    };
    glBindBuffer(GL_ARRAY_BUFFER, copy.instances);
    one(Shaders::Row0, 4, GL_FLOAT, offsetof(Instance, row0));
    one(Shaders::Row1, 4, GL_FLOAT, offsetof(Instance, row1));
    one(Shaders::Row2, 4, GL_FLOAT, offsetof(Instance, row2));
    one(Shaders::Tint, 4, GL_UNSIGNED_BYTE, offsetof(Instance, tint));
    one(Shaders::RootTint, 4, GL_UNSIGNED_BYTE, offsetof(Instance, rootTint));
    one(Shaders::Wind, 1, GL_FLOAT, offsetof(Instance, wind));
    one(Shaders::Emission, 4, GL_UNSIGNED_BYTE, offsetof(Instance, emission));
    // Bends come from a second buffer. An attribute takes the one bound at its call, so the switch
    // comes after the others.
    glBindBuffer(GL_ARRAY_BUFFER, copy.bends);
    Attribute(Shaders::Bend, 4, GL_FLOAT, sizeof(Vec4), 0, isPerInstance);
}

bool GlStore::Use(InstanceBatch& batch) {
    if (batch.GetCount() == 0 || !batch.GetMesh()) return false;
    const Mesh& mesh = *batch.GetMesh();
    const MeshCopy& meshCopy = Upload(mesh);
    BatchCopy& copy = batches[batch.GetInstances().id];
    copy.lastUse = frame;
    Upload(batch.GetInstances(), copy);
    // No mesh yet means that the copy is new. The array for points doesn't depend on the mesh, so
    // it is described once.
    if (copy.mesh == 0) {
        glBindVertexArray(copy.points);
        Describe(copy, false);
    }
    // Only now, since uploading a mesh unbinds the vertex array.
    glBindVertexArray(copy.array);
    // New contents keep their buffers, so the array has to be described again only when the batch
    // gets another mesh.
    if (copy.mesh != mesh.GetId()) {
        copy.mesh = mesh.GetId();
        Describe(copy, true);
        glBindBuffer(GL_ARRAY_BUFFER, meshCopy.vertices);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, meshCopy.corners);
        DescribeVertices();
    }
    used = &meshCopy;
    usedCount = GLsizei(batch.GetCount());
    return true;
}

void GlStore::DrawPart(std::size_t part, float share) {
    const Part& range = used->parts[part];
    // Rounded up to whole triangles: half of 7 is 4, which makes 12 corners.
    const GLsizei corners = GLsizei(std::ceil(float(range.corners / 3) * share)) * 3;
    if (!corners) return;
    const auto* const start = reinterpret_cast<const void*>(range.offset);
    if (!drawsInPortions)
        return glDrawElementsInstanced(GL_TRIANGLES, corners, GL_UNSIGNED_INT, start, usedCount);
    // Nothing is painted before a flush: in portions, the other cores paint what is ready meanwhile.
    constexpr GLsizei Portion = 100'000; // corners
    // As many instances as fit into a portion, at least one: with 300 corners each, 333 at a time.
    const GLsizei most = std::max(Portion / corners, 1);
    for (GLsizei first = 0; first < usedCount; first += most) {
        const GLsizei count = std::min(most, usedCount - first);
        glDrawElementsInstancedBaseInstance(GL_TRIANGLES, corners, GL_UNSIGNED_INT, start, count,
                                            GLuint(first));
        // Counted across calls, so that many small batches add up to a flush, too. Those 333 make
        // 99,900, just too few; the next portion brings the flush.
        unpainted += count * corners;
        if (unpainted < Portion) continue;
        glFlush();
        unpainted = 0;
    }
}

// Leaves the array for points bound, so DrawPart needs another Use after it.
void GlStore::DrawAsPoints(InstanceBatch& batch) {
    if (!Use(batch)) return;
    const BatchCopy& copy = batches[batch.GetInstances().id];
    glBindVertexArray(copy.points);
    glDrawArrays(GL_POINTS, 0, usedCount);
}

void GlStore::Upload(const Texture& texture, Space space) {
    Picture picture = Premultiply(texture.GetPicture(), space);
    const auto upload = [&](GLint level) {
        glTexImage2D(GL_TEXTURE_2D, level, space == Space::Ui ? GL_RGBA8 : GL_SRGB8_ALPHA8, picture.width,
                     picture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    };
    upload(0);
    // Drivers can make the smaller ones, too, but some take 40 ms to get ready for it.
    for (GLint level = 1; texture.hasMipmaps && (picture.width > 1 || picture.height > 1); ++level) {
        // Halved after the colours were multiplied by alpha, so clear pixels don't tint their
        // neighbours. It goes on down to 1 by 1, as a mipmap filter can't use an incomplete chain.
        picture = picture.Halve(/*mixesLight*/ space == Space::World);
        upload(level);
    }
    const GLint edge = texture.repeats || space == Space::World ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    texture.hasMipmaps ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
}

void GlStore::Upload(const Texture& texture, Space space, const Picture::Part& part) {
    // With mipmaps all the smaller levels would change as well, so everything is sent. A new
    // texture has to come this way too: the call below only writes into memory that exists
    // already.
    if (texture.hasMipmaps || (part.width == texture.GetWidth() && part.height == texture.GetHeight()))
        return Upload(texture, space);
    const Picture changed = Premultiply(texture.GetPicture().Cut(part), space);
    glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    changed.pixels.data());
}

void GlStore::UseTexture(const Texture* texture, Space space, GlUnit unit) {
    static const Texture white([] {
        Picture dot(1, 1);
        dot.pixels = {255, 255, 255, 255};
        return dot;
    }());
    if (!texture || texture->GetPicture().pixels.empty()) texture = &white;
    // The same picture may be used in both spaces, where its bytes and format differ, so each
    // space has its own copy.
    TextureCopy& copy = textures[int(space)][texture->GetId()];
    copy.lastUse = frame;
    glActiveTexture(GL_TEXTURE0 + GLenum(unit));
    glBindTexture(GL_TEXTURE_2D, copy.texture);
    // The version seen last tells which part has changed since; the upload goes to the texture
    // bound just above.
    const std::uint64_t known = std::exchange(copy.version, texture->GetVersion());
    if (known != copy.version) Upload(*texture, space, texture->GetChanges(known));
}

void GlStore::EndFrame() {
    // Use stamps a batch and its mesh together, so a mesh's copy doesn't go before the batches
    // whose arrays refer to its buffers.
    if (++frame % FramesKept) return;
    DropUnused(batches, frame);
    DropUnused(meshes, frame);
    DropUnused(textures[0], frame);
    DropUnused(textures[1], frame);
}

} // namespace Engine
