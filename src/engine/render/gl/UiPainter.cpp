/*
 * Paints the layers of the user interface in the order they are collected, without depth, so later
 * ones cover earlier ones. Each layer has a vertex buffer on the graphics card that is filled
 * again only when its version changes. Batches within a layer go through a plain program or one
 * that clips, or are handed to a callback when they are particles. Copies of layers that did not
 * turn up are dropped at the end.
 */
#include "engine/render/gl/UiPainter.h"

#include "engine/render/Graphics.h"
#include "engine/render/shaders/Ui.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cstddef>

namespace Engine {

namespace {

// Records the vertex array and the array buffer that are bound at the moment, so both must be
// bound before the call.
void Attribute(GLuint place, GLint size, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, size, GL_FLOAT, GL_FALSE, sizeof(UiVertex),
                          reinterpret_cast<const void*>(offset));
}

} // namespace

UiPainter::UiPainter()
    : plain("Ui", ShaderText::UiVertex, ShaderText::UiFragment),
      clipping("Ui, with clips", ShaderText::UiVertex,
               std::string("#define CLIPS 3\n") + ShaderText::UiFragment) {
    // The count also stands in the shader's #define and in the list of units below; all three must
    // change together.
    static_assert(MaxClips == 3);
    // Uniforms go to the program in use, and it keeps them, so setting the units once is enough.
    clipping.Use();
    const GLint first = GLint(GlUnit::FirstClip), units[MaxClips] = {first, first + 1, first + 2};
    glUniform1iv(clipping.Find("clipPictures"), MaxClips, units);
}

void UiPainter::Use(const UiLayer& layer) {
    LayerCopy& copy = copies[&layer];
    copy.isUsed = true;
    glBindVertexArray(copy.array);
    // The vertex array remembers its layout, so binding it suffices for an unchanged layer. A new
    // copy holds version 0, so a layer's version must differ from 0 for its first upload.
    if (copy.version == layer.version) return;
    copy.version = layer.version;
    glBindBuffer(GL_ARRAY_BUFFER, copy.vertices);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(layer.vertices.size() * sizeof(UiVertex)), layer.vertices.data(),
                 GL_STREAM_DRAW);
    Attribute(0, 2, offsetof(UiVertex, position));
    Attribute(1, 2, offsetof(UiVertex, uv));
    Attribute(2, 4, offsetof(UiVertex, color));
}

void UiPainter::UseClips(GlStore& store, const std::vector<UiLayer::Clip>& clips) const {
    Vec3 u[MaxClips], v[MaxClips];
    float inverted[MaxClips] = {};
    // Clips after the third are left out, as the shader has no room for them.
    const int count = std::min(int(clips.size()), MaxClips);
    for (int i = 0; i < count; ++i) {
        const UiLayer::Clip& clip = clips[std::size_t(i)];
        u[i] = clip.u;
        v[i] = clip.v;
        inverted[i] = clip.isInverted;
        store.UseTexture(clip.texture.get(), GlStore::Space::Ui, GlUnit(int(GlUnit::FirstClip) + i));
    }
    glUniform1i(clipping.Find("clipCount"), count);
    // Passes the vectors as one run of floats, nine for three clips. The clipping program must be
    // in use already, which DrawBatch sees to.
    glUniform3fv(clipping.Find("clipU"), count, &u[0].x);
    glUniform3fv(clipping.Find("clipV"), count, &v[0].x);
    glUniform1fv(clipping.Find("clipInverted"), count, inverted);
}

void UiPainter::DrawBatch(GlStore& store, const UiLayer::Batch& batch) {
    const GlProgram& program = batch.clips.empty() ? plain : clipping;
    program.Use();
    if (!batch.clips.empty()) UseClips(store, batch.clips);
    store.UseTexture(batch.texture.get(), GlStore::Space::Ui);
    glDrawArrays(GL_TRIANGLES, batch.firstVertex, batch.vertexCount);
}

void UiPainter::Draw(GlStore& store, World& world, const DrawParticles& drawParticles) {
    // Use marks each copy again as its layer is drawn; whatever is still unmarked at the end goes.
    for (auto& [layer, copy] : copies) copy.isUsed = false;
    // Each program holds its own uniforms, so both need the size, whichever the batches pick.
    for (const GlProgram* program : {&plain, &clipping}) {
        program->Use();
        glUniform2fv(program->Find("screenSize"), 1, &world.graphics.screenSize.x);
    }
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    // Colours arrive already multiplied by alpha, so the source is added in full. Alpha 0 with
    // some colour only adds light.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const UiLayer* layer : UiLayer::Collect(world)) {
        Use(*layer);
        for (const UiLayer::Batch& batch : layer->batches) {
            if (const ParticleSystem* particles = batch.particles.Get()) {
                drawParticles(*particles, batch.alpha);
                // The callback may bind other vertex arrays, so the layer's own is bound again.
                // Its version is unchanged, so nothing is uploaded twice.
                Use(*layer);
            } else
                DrawBatch(store, batch);
        }
    }
    glDisable(GL_BLEND);
    glEnable(GL_DEPTH_TEST);
    // Keys are bare addresses of layers; left in, the entries of vanished layers would pile up.
    std::erase_if(copies, [](const auto& entry) { return !entry.second.isUsed; });
}

} // namespace Engine
