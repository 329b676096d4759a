#pragma once

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {

/// Draws a mesh where its object stands: material i for part i, the last one for all further parts.
class MeshRenderer final : public Component {
public:
    Asset<Mesh> mesh;
    std::vector<Asset<Material>> materials;
    bool castsShadow = true;
    bool receivesShadow = true;
    Look look;

    MeshRenderer() = default;
    MeshRenderer(Asset<Mesh> mesh, std::vector<Asset<Material>> materials)
        : mesh(std::move(mesh)), materials(std::move(materials)) {}

    /// In the world.
    Bounds GetBounds() const;

    void Enabled() override;
    void Disabled() override;

private:
    BOOST_DESCRIBE_CLASS(MeshRenderer, (), (mesh, materials, castsShadow, receivesShadow), (), ())
};

/// A picture that stands or lies in the world, 100 pixels to a unit, facing its object's −z.
class SpriteRenderer final : public Component {
public:
    Asset<Texture> sprite;
    Color color;
    /// From `MakeQuad`, to show only a part of the picture, over the same area.
    Asset<Mesh> quad;

    void Enabled() override;
    void Disabled() override;

private:
    BOOST_DESCRIBE_CLASS(SpriteRenderer, (), (sprite, color), (), ())
};

} // namespace Engine
