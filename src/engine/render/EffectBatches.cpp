/*
 * Turns the world's sprites, trails and particles into instance batches of a mesh and a material.
 * Update starts counting from zero, and each Add that has something to draw takes a batch from
 * Next, which prefers one left from the last update with the same mesh and material. Batches that
 * nobody took are dropped at the end. Ribbons and particle pictures are turned towards the camera,
 * so the result fits only the view it was made for.
 */
#include "engine/render/EffectBatches.h"

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Particles.h"
#include "engine/render/Shapes.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr float PixelsPerUnit = 100;

const Asset<Mesh>& GetQuad() {
    // One quad for all, so that Next can find a batch of the last update by its mesh.
    static const Asset<Mesh> quad(std::make_shared<Mesh>(MakeQuad()));
    return quad;
}

std::shared_ptr<Texture> DrawSoftDot() {
    Picture dot(64, 64);
    for (int y = 0; y < dot.height; ++y)
        for (int x = 0; x < dot.width; ++x) {
            const float away = glm::length(Vec2(x, y) + 0.5f - 32.0f) / 32;
            // The edges are given in falling order: full up to 0.35, half at 0.675, nothing from 1
            // on. The corners of the picture, at about 1.4, stay clear.
            const float alpha = glm::smoothstep(1.0f, 0.35f, away);
            // White even where it can't be seen, so that filtering the texture brings no dark rim.
            std::fill_n(dot.At(x, y), 3, std::uint8_t(255));
            dot.At(x, y)[3] = std::uint8_t(alpha * 255 + 0.5f);
        }
    return std::make_shared<Texture>(std::move(dot));
}

/// What particles and trails without a material look like.
const Asset<Material>& GetSoftDot() {
    static const Asset<Material> dot(std::make_shared<Material>(Material{
        .shading = Shading::Unlit, .texture = Asset<Texture>(DrawSoftDot()), .isTransparent = true}));
    return dot;
}

// For trails without a material; a ribbon may be seen from behind.
const Asset<Material>& GetPlain() {
    static const Asset<Material> plain(std::make_shared<Material>(
        Material{.shading = Shading::Unlit, .isTransparent = true, .isTwoSided = true}));
    return plain;
}

Mat4 FromAxes(Vec3 x, Vec3 y, Vec3 z, Vec3 place) {
    return {Vec4(x, 0), Vec4(y, 0), Vec4(z, 0), Vec4(place, 1)};
}

// Each point gives two corners, moved sideways at right angles to both the trail and the line to
// the eye, so the ribbon shows its broad side. A width of 0.2 puts them 0.1 to either side. Needs
// two points at least, as one alone has no direction.
MeshData DrawRibbon(const Trail& trail, Vec3 eye) {
    MeshData ribbon;
    const auto& points = trail.GetPoints();
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Vec3 place = points[i].position;
        // From the point before to the one after; an end takes itself for the missing neighbour.
        const Vec3 along =
            points[std::min(i + 1, points.size() - 1)].position - points[i > 0 ? i - 1 : 0].position;
        const float age = Clamp01(points[i].age / std::max(trail.lifetime, 0.01f));
        const Vec3 half =
            Normalized(glm::cross(along, eye - place)) * Lerp(trail.width, trail.endWidth, age) * 0.5f;
        const Color color = Lerp(trail.color, trail.endColor, age);
        for (const float side : {-1.0f, 1.0f}) {
            ribbon.positions.push_back(place + half * side);
            ribbon.normals.push_back(Normalized(eye - place));
            ribbon.uvs.emplace_back(age, side * 0.5f + 0.5f);
            ribbon.colors.push_back(ToLinear(color));
        }
    }
    auto& corners = ribbon.parts.emplace_back();
    // Two triangles between neighbouring points: 3 points make 6 corners and 4 triangles.
    for (std::uint32_t i = 0; i + 3 < ribbon.positions.size(); i += 2)
        corners.insert(corners.end(), {i, i + 1, i + 2, i + 1, i + 3, i + 2});
    return ribbon;
}

} // namespace

InstanceBatch& EffectBatches::Add(const ParticleSystem& system, Vec3 right, Vec3 up, float alpha) {
    InstanceBatch& batch =
        Next(system.mesh ? system.mesh : GetQuad(), system.material ? system.material : GetSoftDot());
    const auto& particles = system.GetParticles();
    const Transform& t = system.GetTransform();
    const Mat4 toWorld = system.isInWorldSpace ? Mat4(1) : t.GetMatrix();
    const float scale = system.isInWorldSpace || !system.scalesWithObject ? 1 : t.GetScale().x;
    const Vec3 forward = glm::cross(right, up);
    batch.Resize(particles.size());
    for (std::size_t i = 0; i < particles.size(); ++i) {
        const ParticleSystem::Particle& particle = particles[i];
        const float life = particle.age / particle.lifetime;
        const float grown = system.sizeOverLife.keys.empty() ? 1 : system.sizeOverLife.At(life);
        const float size = particle.size * scale * grown;
        Vec3 place = TransformPoint(toWorld, particle.position);
        if (!system.mesh) place -= forward * (size * 0.5f); // or the ground would cut pictures off
        Mat4 pose;
        if (system.mesh) {
            // Uneven shares of the turn, 100 giving 100, 70 and 40, let it tumble about all three
            // axes.
            const Quat turn = FromEuler(Vec3(1, 0.7f, 0.4f) * particle.turn);
            pose = Compose(place, turn, Vec3(size));
        } else if (system.stretch > 0) {
            const Vec3 flight = TransformVector(toWorld, particle.velocity);
            // Only the flight across the view stretches the picture. With a size of 0.2, a seen
            // speed of 5 and a stretch of 0.1 it is 0.7 long and 0.2 wide. Flying straight at the
            // viewer leaves no direction, so up is taken.
            const Vec3 seen = flight - forward * glm::dot(flight, forward);
            const Vec3 along = glm::length(seen) > 1e-4f ? glm::normalize(seen) : up;
            pose = FromAxes(glm::cross(along, forward) * size,
                            along * (size + glm::length(seen) * system.stretch), forward, place);
        } else {
            // Rolls the picture about the line of sight: at 90 degrees its right side points up.
            const float angle = particle.turn * DegreesToRadians, c = std::cos(angle) * size,
                        s = std::sin(angle) * size;
            pose = FromAxes(right * c + up * s, up * c - right * s, forward, place);
        }
        const Color now = system.colorOverLife.At(life), &own = particle.color;
        Instance& instance = batch.Change(i);
        instance.SetPose(pose);
        instance.tint = PackColor({own.r * now.r, own.g * now.g, own.b * now.b, own.a * now.a * alpha});
    }
    // The batch may have served another system before, so the layer is set anew; the bounds have
    // to wait until all poses are in.
    batch.layer = system.GetObject().layer;
    batch.RecalculateBounds();
    return batch;
}

Vec2 GetSpriteSize(const SpriteRenderer& sprite) {
    const auto texture = sprite.sprite.Share();
    // A texture of 256 by 128 pixels becomes 2.56 by 1.28 units.
    return texture ? Vec2(texture->GetWidth(), texture->GetHeight()) / PixelsPerUnit : Vec2(1);
}

void EffectBatches::Add(const SpriteRenderer& sprite) {
    const auto texture = sprite.sprite.Share();
    if (!texture) return;
    // One material for each texture, kept between updates, so that Next finds its batch again. The
    // colour goes into the instance and needs no material of its own.
    auto& material = sprites[texture.get()];
    if (!material)
        material = std::make_shared<Material>(Material{
            .shading = Shading::Unlit, .texture = sprite.sprite, .isTransparent = true, .isTwoSided = true});
    InstanceBatch& batch = Next(sprite.quad ? sprite.quad : GetQuad(), material);
    batch.Resize(1);
    Instance& instance = batch.Change(0);
    instance.SetPose(glm::scale(sprite.GetTransform().GetMatrix(), Vec3(GetSpriteSize(sprite), 1)));
    instance.tint = PackColor(sprite.color);
    batch.layer = sprite.GetObject().layer;
    batch.RecalculateBounds();
}

void EffectBatches::Add(const Trail& trail, Vec3 eye) {
    if (trail.GetPoints().size() < 2) return;
    if (usedRibbons == ribbons.size()) ribbons.push_back(std::make_shared<Mesh>(MeshData{}));
    // Each trail of an update gets its own mesh, as the data in it is replaced here.
    const auto& mesh = ribbons[usedRibbons++];
    mesh->SetData(DrawRibbon(trail, eye));
    InstanceBatch& batch = Next(mesh, trail.material ? trail.material : GetPlain());
    batch.Resize(1);
    batch.layer = trail.GetObject().layer;
    batch.bounds = mesh->GetBounds();
}

// Batches before `used` are taken in this update, those from there on are spare. With A, B, C and
// one used, asking for what C holds swaps it to the front of the spares: A, C, B, two used. The
// returned reference outlives a growing list, as batches are held by pointer.
InstanceBatch& EffectBatches::Next(const Asset<Mesh>& mesh, const Asset<Material>& material) {
    auto batch = std::find_if(batches.begin() + std::ptrdiff_t(used), batches.end(), [&](const auto& spare) {
        return spare->GetMesh() == mesh && spare->GetMaterials()[0] == material;
    });
    if (batch == batches.end())
        batch = batches.insert(batch, std::make_unique<InstanceBatch>(mesh, std::vector{material}));
    std::swap(*batch, batches[used]);
    return *batches[used++];
}

void EffectBatches::Update(World& world, const Camera& camera) {
    used = usedRibbons = 0;
    const Graphics& graphics = world.graphics;
    const Transform& eye = camera.GetTransform();
    for (const SpriteRenderer* sprite : graphics.sprites) Add(*sprite);
    for (const Trail* trail : graphics.trails) Add(*trail, eye.GetPosition());
    // Systems under a Canvas are left out, and empty ones take no batch.
    for (const ParticleSystem* system : graphics.particles)
        if (!system->GetParticles().empty() && !system->GetObject().GetAbove<Canvas>())
            Add(*system, eye.GetRight(), eye.GetUp());
    batches.resize(used);
}

} // namespace Engine
