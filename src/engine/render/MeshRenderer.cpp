/*
 * Lists mesh and sprite renderers in their world's Graphics between Enabled and Disabled. The
 * lists hold plain pointers, so Disabled has to run before a renderer is gone.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"

COMPONENT(Engine::MeshRenderer)
COMPONENT(Engine::SpriteRenderer)

namespace Engine {

Bounds MeshRenderer::GetBounds() const {
    const Transform& t = GetTransform();
    // Without a mesh it is a box of no size at the object's position.
    return mesh ? mesh->GetBounds().Transformed(t.GetMatrix()) : Bounds{t.GetPosition(), Vec3(0)};
}

void MeshRenderer::Enabled() { GetWorld().graphics.meshes.push_back(this); }
void MeshRenderer::Disabled() { std::erase(GetWorld().graphics.meshes, this); }

void SpriteRenderer::Enabled() { GetWorld().graphics.sprites.push_back(this); }
void SpriteRenderer::Disabled() { std::erase(GetWorld().graphics.sprites, this); }

} // namespace Engine
