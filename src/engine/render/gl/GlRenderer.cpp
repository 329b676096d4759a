#include "engine/render/gl/GlRenderer.h"

#include "engine/render/Camera.h"
#include "engine/render/Particles.h"
#include "engine/render/shaders/Copy.h"
#include "engine/render/shaders/Smooth.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <glm/gtc/matrix_access.hpp>
#include <iterator>

namespace Engine {

namespace {

const Material& GetMaterial(const InstanceBatch& batch, std::size_t part) {
    static const Material plain;
    const auto& materials = batch.GetMaterials();
    if (materials.empty()) return plain;
    const Material* material = materials[std::min(part, materials.size() - 1)].Get();
    return material ? *material : plain;
}

bool IsSeenThrough(const Material& material) {
    return material.isTransparent || material.shading == Shading::Additive;
}

std::vector<InstanceBatch*> GetFields(const Graphics& graphics) {
    std::vector<InstanceBatch*> fields;
    std::ranges::copy_if(graphics.batches, std::back_inserter(fields), [](const InstanceBatch* batch) {
        return batch->isVisible && batch->GetCount() && GetMaterial(*batch, 0).shading == Shading::Grass;
    });
    return fields;
}

/// From colours times alpha, as they add up, to plain ones.
void Unmultiply(Picture& picture) {
    for (std::size_t i = 0; i < picture.pixels.size(); i += 4) {
        const float alpha = float(picture.pixels[i + 3]) / 255;
        if (alpha == 0 || alpha == 1) continue;
        const float share = std::pow(alpha, -1 / 2.2f);
        for (std::size_t k = 0; k < 3; ++k)
            picture.pixels[i + k] =
                std::uint8_t(std::min(float(picture.pixels[i + k]) * share + 0.5f, 255.0f));
    }
}

} // namespace

GlRenderer::GlRenderer()
    : smoothing(ShaderText::CopyVertex, ShaderText::SmoothFragment),
      copying(ShaderText::CopyVertex, ShaderText::CopyFragment) {
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    samples = std::min(samples, most);
    glBindBuffer(GL_UNIFORM_BUFFER, frameBlock);
    glBufferData(GL_UNIFORM_BUFFER, sizeof(FrameBlock), nullptr, GL_DYNAMIC_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, frameBlock);
    glFrontFace(GL_CW);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_FRAMEBUFFER_SRGB);
    glGetError(); // where the target can't be switched, the last line is one too many
}

void GlRenderer::SetFrame(const FrameBlock& frame) {
    glBindBuffer(GL_UNIFORM_BUFFER, frameBlock);
    glBufferSubData(GL_UNIFORM_BUFFER, 0, sizeof frame, &frame);
}

void GlRenderer::Draw(World& world) {
    const int width = std::max(int(world.graphics.screenSize.x), 1);
    const int height = std::max(int(world.graphics.screenSize.y), 1);
    if (!picture || picture->width != width || picture->height != height ||
        quality != world.graphics.quality) {
        quality = world.graphics.quality;
        picture = std::make_unique<GlTarget>(width, height);
        rough = quality == Quality::High ? std::make_unique<GlTarget>(width, height) : nullptr;
    }
    const GlTarget& target = rough ? *rough : *picture;
    if (const Camera* camera = Camera::Main(world)) {
        FrameBlock frame = FrameBlock::Of(world, *camera);
        turf.Update(store, GetFields(world.graphics), frame);
        DrawWorld(world, *camera, frame, target, Vec4(Vec3(ToLinear(camera->background)), 1));
    } else {
        target.Bind();
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    picture->Bind();
    if (rough) Fill(smoothing, *rough);
    uiEffects.Clear();
    ui.Draw(store, world,
            [&](const ParticleSystem& particles, float alpha) { DrawUiParticles(world, particles, alpha); });
    store.EndFrame();
}

void GlRenderer::DrawWorld(World& world, const Camera& camera, FrameBlock& frame, const GlTarget& target,
                           Vec4 background) {
    meshes.Update(world.graphics.meshes);
    effects.Update(world, camera);
    const auto batches = Collect(world, camera);
    DrawShadows(batches, camera, frame);
    SetFrame(frame);
    shadows.Bind();
    turf.Bind();
    windTime = frame.eye.w;
    hasGaps = frame.inSight.w > 0;
    target.Bind();
    glClearColor(background.x, background.y, background.z, background.w);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    DrawSurfaces(batches, camera);
}

/// All that may cast a shadow into the picture, or be in it.
std::vector<InstanceBatch*> GlRenderer::Collect(World& world, const Camera& camera) {
    std::vector<InstanceBatch*> found;
    const auto add = [&](InstanceBatch& batch) {
        const bool isOnLayer = camera.layers >> batch.layer & 1;
        if (batch.isVisible && isOnLayer && batch.GetCount() && batch.GetMesh()) found.push_back(&batch);
    };
    for (const auto& batch : meshes.GetBatches()) add(*batch);
    for (InstanceBatch* batch : world.graphics.batches) add(*batch);
    for (const auto& batch : effects.GetBatches()) add(*batch);
    return found;
}

void GlRenderer::DrawShadows(const std::vector<InstanceBatch*>& batches, const Camera& camera,
                             FrameBlock& frame) {
    std::vector<InstanceBatch*> casters;
    std::ranges::copy_if(batches, std::back_inserter(casters), &InstanceBatch::castsShadow);
    hasShadows = !casters.empty();
    if (!hasShadows) return;
    Bounds all = casters.front()->bounds;
    for (const InstanceBatch* batch : casters) all.Include(batch->bounds);
    frame.toShadow = ShadowMap::Aim(camera, Vec3(frame.sunDirection), all);
    const float dot = 1 / (ShadowMap::Size * glm::length(Vec3(glm::row(frame.toShadow, 0))));
    frame.sunDirection.w = 3.5f * dot;
    SetFrame(frame);
    shadows.Draw(store, casters, frame.toShadow);
}

void GlRenderer::DrawSurfaces(const std::vector<InstanceBatch*>& batches, const Camera& camera) {
    std::vector<Surface> solid, seenThrough;
    for (InstanceBatch* batch : batches) {
        if (!camera.Sees(batch->bounds)) continue;
        const float distance = glm::distance(batch->bounds.center, camera.GetTransform().GetPosition());
        for (std::size_t part = 0; part < batch->GetMesh()->GetData().parts.size(); ++part) {
            const Material& material = GetMaterial(*batch, part);
            (IsSeenThrough(material) ? seenThrough : solid).push_back({batch, part, &material, distance});
        }
    }
    // What stands hides the grass, grass hides the ground, and the ground the water: none is painted in vain.
    // Without a graphics card ground and water come first: they keep the other cores busy from the start.
    std::ranges::stable_sort(solid, {}, [&](const Surface& surface) {
        if (surface.material->shading == Shading::Water) return store.isSoftware ? -1 : 3;
        if (surface.material->shading == Shading::Grass) return 1;
        return surface.batch->castsShadow ? 0 : store.isSoftware ? -2 : 2;
    });
    std::ranges::stable_sort(seenThrough, std::greater(), &Surface::distance);
    for (const Surface& surface : solid) Draw(surface);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthMask(GL_FALSE);
    for (const Surface& surface : seenThrough) Draw(surface);
    glDepthMask(GL_TRUE);
    glDisable(GL_BLEND);
}

const GlProgram& GlRenderer::GetProgram(const Surface& surface) {
    const Material& material = *surface.material;
    const bool isShaded = hasShadows && surface.batch->receivesShadow && material.shading != Shading::Unlit &&
                          material.shading != Shading::Additive;
    const Shaders::Options options{.isTextured = bool(material.texture),
                                   .hasShadow = isShaded,
                                   .hasSoftShadow = isShaded && quality == Quality::High &&
                                                    material.shading == Shading::Lit,
                                   .sways = material.wind != 0,
                                   .hasGaps = hasGaps && surface.batch->castsShadow &&
                                              material.shading == Shading::Lit};
    const int key = int(material.shading) << 5 | options.hasGaps << 4 | options.isTextured << 3 |
                    options.hasShadow << 2 | options.hasSoftShadow << 1 | int(options.sways);
    auto& program = programs[key];
    if (!program)
        program = std::make_unique<GlProgram>(Shaders::Vertex(material.shading, options),
                                              Shaders::Fragment(material.shading, options));
    return *program;
}

void GlRenderer::Draw(const Surface& surface) {
    const Material& material = *surface.material;
    const InstanceBatch& batch = *surface.batch;
    if (!store.Use(*surface.batch)) return;
    const GlProgram& program = GetProgram(surface);
    program.Use();
    const auto setColor = [&](const char* name, const Color& color) {
        const Vec4 linear = ToLinear(color);
        glUniform4fv(program.Find(name), 1, &linear.x);
    };
    setColor("color", material.color);
    setColor("rootColor", material.rootColor);
    setColor("emission", material.emission);
    glUniform1f(program.Find("gloss"), material.gloss);
    glUniform1f(program.Find("windScale"), material.wind);
    glUniform1f(program.Find("windTime"), batch.frozenWindTime < 0 ? windTime : batch.frozenWindTime);
    glUniform1f(program.Find("meshHeight"), 1 / std::max(batch.GetMesh()->GetBounds().Max().y, 0.001f));
    glUniform2fv(program.Find("textureScale"), 1, &material.textureScale.x);
    if (material.texture) store.UseTexture(material.texture.Get());
    if (material.isTwoSided || material.shading == Shading::Grass || IsSeenThrough(material))
        glDisable(GL_CULL_FACE);
    else
        glEnable(GL_CULL_FACE);
    const bool isThinned = quality == Quality::Low && material.shading == Shading::Grass;
    store.DrawPart(surface.part, isThinned ? 0.5f : 1);
}

void GlRenderer::DrawUiParticles(World& world, const ParticleSystem& particles, float alpha) {
    if (particles.GetParticles().empty()) return;
    constexpr float Depth = 10000;
    FrameBlock frame;
    frame.toClip =
        glm::ortho(0.0f, world.graphics.screenSize.x, 0.0f, world.graphics.screenSize.y, -Depth, Depth);
    SetFrame(frame);
    InstanceBatch& batch = uiEffects.Add(particles, Right, Up, alpha);
    batch.receivesShadow = false;
    glEnable(GL_FRAMEBUFFER_SRGB);
    Draw({&batch, 0, &GetMaterial(batch, 0), 0});
    glDisable(GL_FRAMEBUFFER_SRGB);
    glDisable(GL_CULL_FACE);
}

Picture GlRenderer::Capture() {
    if (!picture) return {};
    Picture captured(picture->width, picture->height);
    picture->Read(captured.pixels.data());
    for (std::size_t i = 3; i < captured.pixels.size(); i += 4) captured.pixels[i] = 255;
    return captured;
}

Picture GlRenderer::Photograph(World& world, const Camera& camera, int width, int height) {
    const GlTarget many(width, height, samples), one(width, height);
    FrameBlock frame = FrameBlock::Of(world, camera);
    frame.fogColor.w = 0;
    DrawWorld(world, camera, frame, many, Vec4(0));
    many.ResolveTo(one);
    Picture taken(width, height);
    one.Read(taken.pixels.data());
    Unmultiply(taken);
    return taken;
}

void GlRenderer::Present(int width, int height) {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, width, height);
    Fill(copying, *picture);
}

/// Draws `source` over the whole target.
void GlRenderer::Fill(const GlProgram& program, const GlTarget& source) {
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    program.Use();
    glActiveTexture(GL_TEXTURE0 + GLenum(GlUnit::Picture));
    glBindTexture(GL_TEXTURE_2D, source.GetTexture());
    glBindVertexArray(emptyArray);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    glEnable(GL_DEPTH_TEST);
}

} // namespace Engine
