/*
 * Draws a world with OpenGL in stages joined by a Scene: one step gathers the camera, the frame's
 * uniforms and the batches and draws the shadow map; the next paints them into a target of its
 * own, spreads that over the output and lays the UI on top. The output is a picture that can be
 * read back, or the window. Photographs share the path from batches to surfaces, with targets of
 * their own. Shadow, wind and gap state sits in members that each surface reads when it is drawn,
 * so shadows come before the scene, and the scene before the UI.
 */
#include "engine/render/gl/GlRenderer.h"

#include "engine/render/Camera.h"
#include "engine/render/Particles.h"
#include "engine/render/Shapes.h"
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

bool IsSeenThrough(const Material& material) {
    return material.isTransparent || material.shading == Shading::Additive;
}

// The first material alone decides what counts as grass; empty batches drop out before it is
// looked at.
std::vector<InstanceBatch*> GetFields(const Graphics& graphics) {
    std::vector<InstanceBatch*> fields;
    std::ranges::copy_if(graphics.batches, std::back_inserter(fields), [](const InstanceBatch* batch) {
        return batch->isVisible && batch->GetCount() && batch->GetMaterial(0).shading == Shading::Grass;
    });
    return fields;
}

/// From colours times alpha, as they add up, to plain ones.
void Unmultiply(Picture& picture) {
    for (std::size_t i = 0; i < picture.pixels.size(); i += 4) {
        const float alpha = float(picture.pixels[i + 3]) / 255;
        // Alpha 0 would make the share infinite, and full alpha has nothing to undo.
        if (alpha == 0 || alpha == 1) continue;
        // The bytes are encoded for the screen, so dividing the light by alpha means dividing them
        // by alpha to the power 1/2.2. With alpha 128 the share is about 1.37: 100 becomes 137,
        // and 200 would pass 255 and is capped.
        const float share = std::pow(alpha, -1 / 2.2f);
        for (std::size_t k = 0; k < 3; ++k)
            picture.pixels[i + k] =
                std::uint8_t(std::min(float(picture.pixels[i + k]) * share + 0.5f, 255.0f));
    }
}

/// The screen's colours are read from the rough picture as they will be shown. A driver that only reads them
/// as light leaves it to the shader to turn them back.
bool CanReadShown() { return epoxy_has_gl_extension("GL_EXT_texture_sRGB_decode"); }

// The define stands before the shared text, so that one sees it too. SetUp asks the same question
// for the samplers: shader and sampler must agree on who turns the colours back.
std::string ForScreen(const char* fragmentText) {
    return (CanReadShown() ? "" : "#define READS_LIGHT\n") + std::string(ShaderText::Shown) + fragmentText;
}

void SetUp(GLuint sampler, GLint filter) {
    glSamplerParameteri(sampler, GL_TEXTURE_MIN_FILTER, filter);
    glSamplerParameteri(sampler, GL_TEXTURE_MAG_FILTER, filter);
    glSamplerParameteri(sampler, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glSamplerParameteri(sampler, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (CanReadShown()) glSamplerParameteri(sampler, GL_TEXTURE_SRGB_DECODE_EXT, GL_SKIP_DECODE_EXT);
}

// Makes a new target only when the size in whole pixels changes, and at least 1 by 1, so that a
// screen of size 0 still gets one. The kind isn't compared: one pointer has to be used with one
// kind.
void Fit(std::unique_ptr<GlTarget>& target, Vec2 size, GlTarget::Kind kind) {
    const int width = std::max(int(size.x), 1), height = std::max(int(size.y), 1);
    if (!target || target->width != width || target->height != height)
        target = std::make_unique<GlTarget>(width, height, kind);
}

} // namespace

GlRenderer::GlRenderer()
    : smoothing("Smooth", ShaderText::CopyVertex, ForScreen(ShaderText::SmoothFragment)),
      copying("Copy", ShaderText::CopyVertex, ForScreen(ShaderText::CopyFragment)) {
    SetUp(smoothly, GL_LINEAR);
    SetUp(dotByDot, GL_NEAREST);
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    samples = std::min(samples, most);
    glBindBuffer(GL_UNIFORM_BUFFER, frameBlock);
    // Memory is set aside here once, and SetFrame only overwrites it. Draws that were issued
    // before keep the values they had.
    glBufferData(GL_UNIFORM_BUFFER, sizeof(FrameBlock), nullptr, GL_DYNAMIC_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, frameBlock);
    glFrontFace(GL_CW);
    glEnable(GL_DEPTH_TEST);
}

void GlRenderer::SetFrame(const FrameBlock& frame) {
    glBindBuffer(GL_UNIFORM_BUFFER, frameBlock);
    glBufferSubData(GL_UNIFORM_BUFFER, 0, sizeof frame, &frame);
}

void GlRenderer::Draw(World& world) {
    const Scene scene = Prepare(world);
    Fit(picture, world.graphics.screenSize, GlTarget::Kind::Screen);
    Paint(world, scene, picture->GetFramebuffer());
}

GlRenderer::Scene GlRenderer::Prepare(World& world) {
    quality = world.graphics.quality;
    const Camera* camera = Camera::Main(world);
    // The empty scene still goes through Paint: the background is cleared to opaque black and the
    // UI drawn. DrawSurfaces touches the camera only for a batch, and there is none.
    if (!camera) return {};
    Scene scene{camera, FrameBlock::Of(world, *camera), Vec4(Vec3(ToLinear(camera->background)), 1), {}};
    turf.Update(store, GetFields(world.graphics), scene.frame);
    Collect(world, scene);
    DrawShadows(scene);
    // After the shadows, or the things around the eye would count as casters and stretch the
    // shadow's bounds. They stay in the list, so this happens once.
    if (rehearsed.empty()) Rehearse(scene);
    return scene;
}

// The scene holds plain pointers to the camera and the batches: these must live on from Prepare
// until here.
void GlRenderer::PaintWindow(World& world, const Scene& scene) {
    Paint(world, scene, 0);
    glFlush(); // it is painted while the program goes on
}

void GlRenderer::Paint(World& world, const Scene& scene, GLuint framebuffer) {
    const Vec2 size = world.graphics.screenSize;
    // Three quarters each way leave 56% of the pixels: 1600 by 900 is drawn as 1200 by 675 and
    // stretched by FillWithRough.
    Fit(rough, size * (quality == Quality::High ? 1.0f : 0.75f), GlTarget::Kind::World);
    DrawScene(scene, *rough);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, GLsizei(size.x), GLsizei(size.y));
    FillWithRough();
    // The batches that DrawUiParticles adds during ui.Draw last until this line in the next frame.
    uiEffects.Clear();
    ui.Draw(store, world,
            [&](const ParticleSystem& particles, float alpha) { DrawUiParticles(world, particles, alpha); });
    if (scene.isRehearsal) RehearseUi();
    store.EndFrame();
}

void GlRenderer::FillWithRough() {
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    (quality == Quality::High ? smoothing : copying).Use();
    // One texture on two units: the shader can read it blended between dots on one and dot by dot
    // on the other.
    const std::pair<GlUnit, GLuint> readers[] = {{GlUnit::Picture, smoothly}, {GlUnit::Dots, dotByDot}};
    for (const auto& [unit, sampler] : readers) {
        glActiveTexture(GL_TEXTURE0 + GLenum(unit));
        glBindTexture(GL_TEXTURE_2D, rough->GetTexture());
        glBindSampler(GLuint(unit), sampler);
    }
    // The three corners have no attributes, so the vertex shader places them by itself. A core
    // profile still wants a vertex array bound.
    glBindVertexArray(emptyArray);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    // A bound sampler overrules the texture's own settings. Left on the Picture unit, it would
    // take repeating and mipmaps from the world's textures.
    for (const auto& [unit, sampler] : readers) glBindSampler(GLuint(unit), 0);
    glEnable(GL_DEPTH_TEST);
}

void GlRenderer::Collect(World& world, Scene& scene) {
    meshes.Update(world.graphics.meshes);
    effects.Update(world, *scene.camera);
    const auto add = [&](InstanceBatch& batch) {
        // Tests one bit, as the shift comes before the &: with layers 5 (binary 101), layer 2
        // gives 1 and is in, layer 1 gives 2 & 1 = 0 and is out. Whether the camera sees the batch
        // isn't asked yet, as one outside the view can cast a shadow into it.
        const bool isOnLayer = scene.camera->layers >> batch.layer & 1;
        if (batch.isVisible && isOnLayer && batch.GetCount() && batch.GetMesh())
            scene.batches.push_back(&batch);
    };
    for (const auto& batch : meshes.GetBatches()) add(*batch);
    for (InstanceBatch* batch : world.graphics.batches) add(*batch);
    for (const auto& batch : effects.GetBatches()) add(*batch);
}

void GlRenderer::DrawShadows(Scene& scene) {
    std::vector<InstanceBatch*> casters;
    std::ranges::copy_if(scene.batches, std::back_inserter(casters), &InstanceBatch::castsShadow);
    // When false, GetProgram picks shaders without shadows, so the map left from an earlier frame
    // isn't read.
    hasShadows = !casters.empty();
    if (!hasShadows) return;
    Bounds all = casters.front()->bounds;
    for (const InstanceBatch* batch : casters) all.Include(batch->bounds);
    FrameBlock& frame = scene.frame;
    frame.toShadow = ShadowMap::Aim(*scene.camera, Vec3(frame.sunDirection), all);
    // The length of the row tells how far one unit of the world reaches in shadow space, so this
    // distance grows with the area the map covers. If Size were 1000 and the length 0.02, it would
    // be 1 / 20 = 0.05, and w below 0.175.
    const float dot = 1 / (ShadowMap::Size * glm::length(Vec3(glm::row(frame.toShadow, 0))));
    frame.sunDirection.w = 3.5f * dot;
    SetFrame(frame);
    shadows.Draw(store, casters, frame.toShadow);
}

void GlRenderer::DrawScene(const Scene& scene, const GlTarget& target) {
    SetFrame(scene.frame);
    shadows.Bind();
    turf.Bind();
    windTime = scene.frame.eye.w;
    hasGaps = scene.frame.inSight.w > 0;
    target.Bind();
    const bool isDesktop = epoxy_is_desktop_gl();
    if (isDesktop) glEnable(GL_FRAMEBUFFER_SRGB); // elsewhere it always is
    // Clearing goes through the same conversion as drawing, so the background is linear and the
    // switch above comes first.
    glClearColor(scene.background.x, scene.background.y, scene.background.z, scene.background.w);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    DrawSurfaces(scene);
    // What follows on the screen writes its colours as they are shown. Desktop OpenGL 3.3 also
    // lacks the call below.
    if (isDesktop) return glDisable(GL_FRAMEBUFFER_SRGB);
    const GLenum depth = GL_DEPTH_ATTACHMENT;
    glInvalidateFramebuffer(GL_FRAMEBUFFER, 1, &depth); // or a phone would write all of it to its memory
}

void GlRenderer::DrawSurfaces(const Scene& scene) {
    std::vector<Surface> solid, seenThrough;
    for (InstanceBatch* batch : scene.batches) {
        if (!scene.camera->Sees(batch->bounds)) continue;
        // Measured to the centre of the whole batch: its parts share one distance, and its
        // instances aren't sorted among themselves.
        const float distance = glm::distance(batch->bounds.center, Vec3(scene.frame.eye));
        for (std::size_t part = 0; part < batch->GetMesh()->GetData().parts.size(); ++part) {
            const Material& material = batch->GetMaterial(part);
            (IsSeenThrough(material) ? seenThrough : solid).push_back({batch, part, &material, distance});
        }
    }
    // What stands hides the grass, grass hides the ground, and the ground the water: none is painted in vain.
    // Without a graphics card ground and water come first: they keep the other cores busy from the start.
    std::ranges::stable_sort(solid, {}, [&](const Surface& surface) {
        // With a graphics card the keys are casters 0, grass 1, ground 2, water 3; without one
        // ground -2, water -1, casters 0, grass 1. Water and grass are told by their shading
        // first, whether they cast a shadow or not. Equal keys keep the order of Collect.
        if (surface.material->shading == Shading::Water) return store.isSoftware ? -1 : 3;
        if (surface.material->shading == Shading::Grass) return 1;
        return surface.batch->castsShadow ? 0 : store.isSoftware ? -2 : 2;
    });
    // From far to near, since each is blended over what is already there.
    std::ranges::stable_sort(seenThrough, std::greater(), &Surface::distance);
    for (const Surface& surface : solid) Draw(surface);
    glEnable(GL_BLEND);
    // Colours come multiplied by alpha, so they are added whole; a fragment with alpha 0 only adds
    // light.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // Still hidden by solid things, but not hiding each other where the order by centres is wrong.
    glDepthMask(GL_FALSE);
    for (const Surface& surface : seenThrough) Draw(surface);
    // The next glClear of the depth needs this on, or it would leave the old depth in place.
    glDepthMask(GL_TRUE);
    glDisable(GL_BLEND);
}

void GlRenderer::Rehearse(Scene& scene) {
    scene.isRehearsal = true;
    const Asset<Mesh> quad = std::make_shared<Mesh>(MakeQuad());
    const Asset<Texture> dot = std::make_shared<Texture>(Picture(2, 2));
    // RehearseUi takes the last thing made here, so the unlit, textured, transparent kind has to
    // stay at the end.
    for (const Material& kind :
         {Material{}, Material{.wind = 1}, Material{.shading = Shading::Unlit},
          Material{.shading = Shading::Unlit, .isTransparent = true},
          Material{.shading = Shading::Additive, .texture = dot, .isTransparent = true},
          Material{.shading = Shading::Unlit, .texture = dot, .isTransparent = true}})
        for (const bool stands : {false, true}) {
            const std::vector materials{Asset<Material>(std::make_shared<Material>(kind))};
            InstanceBatch& thing = *rehearsed.emplace_back(std::make_unique<InstanceBatch>(quad, materials));
            thing.Resize(1);
            // A pose of zeros draws every corner to one point: no pixel is painted, yet the draw
            // call is made and its program built.
            thing.Change(0).SetPose(Mat4(0));
            thing.castsShadow = stands;
            // Around the eye, so that DrawSurfaces doesn't leave it out as unseen.
            thing.bounds = {Vec3(scene.frame.eye), Vec3(1)};
            scene.batches.push_back(&thing);
        }
}

// Drawing on the screen is a bit of its own in the program's key, so the pass through the scene
// hasn't built this one.
void GlRenderer::RehearseUi() {
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    InstanceBatch& particles = *rehearsed.back();
    Draw({&particles, 0, &particles.GetMaterial(0), 0}, true);
    glDisable(GL_BLEND);
    glEnable(GL_DEPTH_TEST);
}

const GlProgram& GlRenderer::GetProgram(const Surface& surface, bool isOnScreen) {
    const Material& material = *surface.material;
    const bool isShaded = hasShadows && surface.batch->receivesShadow && material.shading != Shading::Unlit &&
                          material.shading != Shading::Additive;
    const Shaders::Options options{
        .isTextured = bool(material.texture),
        .hasShadow = isShaded,
        .hasSoftShadow = isShaded && quality == Quality::High && material.shading == Shading::Lit,
        .sways = material.wind != 0,
        .hasGaps = hasGaps && surface.batch->castsShadow && material.shading == Shading::Lit,
        .isOnScreen = isOnScreen};
    // Each option has its own bit and the shading starts at bit 5, which leaves it values below
    // 32. Textured with a soft shadow is 8 + 4 + 2 = 14, and shading 1 makes it 46. A new option
    // needs a free bit, or two different programs would share a key.
    const int key = int(isOnScreen) << 10 | int(material.shading) << 5 | options.hasGaps << 4 |
                    options.isTextured << 3 | options.hasShadow << 2 | options.hasSoftShadow << 1 |
                    int(options.sways);
    auto& program = programs[key];
    if (!program)
        program = std::make_unique<GlProgram>(boost::describe::enum_to_string(material.shading, ""),
                                              Shaders::Vertex(material.shading, options),
                                              Shaders::Fragment(material.shading, options));
    return *program;
}

void GlRenderer::Draw(const Surface& surface, bool isOnScreen) {
    const Material& material = *surface.material;
    const InstanceBatch& batch = *surface.batch;
    // Binds the batch's vertex array and tells DrawPart what to draw, so it comes first; an empty
    // batch ends here.
    if (!store.Use(*surface.batch)) return;
    const GlProgram& program = GetProgram(surface, isOnScreen);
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
    // A negative frozen time means that the batch moves with the scene's wind; from 0 up it stands
    // still at that moment.
    glUniform1f(program.Find("windTime"), batch.frozenWindTime < 0 ? windTime : batch.frozenWindTime);
    // The inverse of the height: 0.5 for a mesh 2 high. A flat one counts as 0.001 high, which
    // avoids dividing by zero.
    glUniform1f(program.Find("meshHeight"), 1 / std::max(batch.GetMesh()->GetBounds().Max().y, 0.001f));
    glUniform2fv(program.Find("textureScale"), 1, &material.textureScale.x);
    if (material.texture) store.UseTexture(material.texture.Get());
    // Set for each surface, so nobody has to restore culling for the next one.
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
    // One unit is one pixel, counted from the bottom left. This block replaces the world's, which
    // DrawScene uploads again before it draws.
    frame.toClip =
        glm::ortho(0.0f, world.graphics.screenSize.x, 0.0f, world.graphics.screenSize.y, -Depth, Depth);
    SetFrame(frame);
    InstanceBatch& batch = uiEffects.Add(particles, Right, Up, alpha);
    // The shadows of the world's last scene may still be on, and GetProgram would choose a shader
    // that reads them.
    batch.receivesShadow = false;
    Draw({&batch, 0, &batch.GetMaterial(0), 0}, true);
    glDisable(GL_CULL_FACE);
}

Picture GlRenderer::Capture() {
    // Nothing to read before the first Draw. PaintWindow doesn't fill this picture, so after it
    // one still gets what Draw left.
    if (!picture) return {};
    Picture captured(picture->width, picture->height);
    picture->Read(captured.pixels.data());
    // Blending leaves all sorts of alpha behind, but a captured screen is opaque.
    for (std::size_t i = 3; i < captured.pixels.size(); i += 4) captured.pixels[i] = 255;
    return captured;
}

// Not to be called between Prepare and PaintWindow: it draws the one shadow map anew for its own
// camera and updates the shared batches.
Picture GlRenderer::Photograph(World& world, const Camera& camera, int width, int height) {
    const GlTarget many(width, height, GlTarget::Kind::World, samples), one(width, height);
    // The clear background keeps alpha at 0 where nothing stands. What is drawn over it stays
    // multiplied by alpha until Unmultiply.
    Scene scene{&camera, FrameBlock::Of(world, camera), Vec4(0), {}};
    scene.frame.fogColor.w = 0;
    Collect(world, scene);
    DrawShadows(scene);
    DrawScene(scene, many);
    // Pixels with several samples can't be read directly, so they are first merged into the plain
    // target.
    many.CopyTo(one.GetFramebuffer());
    Picture taken(width, height);
    one.Read(taken.pixels.data());
    Unmultiply(taken);
    return taken;
}

} // namespace Engine
