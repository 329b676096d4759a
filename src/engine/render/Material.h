#pragma once

#include "engine/math/Math.h"
#include "engine/render/Texture.h"
#include "engine/scene/Content.h"

namespace Engine {

/// Which shader draws it.
enum class Shading {
    Lit,      // sun, shadow, sky and ground tint; vertex colours
    Grass,    // tinted from root to tip, swaying, bending; stands upright from y = 0 to the mesh's height
    Water,    // moving ripples and glitter; the mesh's uv.y is the way to the shore, where foam lies
    Unlit,    // as it is
    Additive, // light on top of what is there
};
BOOST_DESCRIBE_ENUM(Shading, Lit, Grass, Water, Unlit, Additive)

/// What a surface looks like.
struct Material {
    Shading shading = Shading::Lit;
    Color color;
    /// Of grass at the root, of water at the shore.
    Color rootColor;
    Color emission{0, 0, 0, 1};
    Asset<Texture> texture;
    Vec2 textureScale{1, 1};
    float gloss = 0.1f;
    /// How far the wind moves it: 0 for solid things, below 0 for cloth that hangs from its top.
    float wind = 0;
    bool isTransparent = false;
    bool isTwoSided = false;
    BOOST_DESCRIBE_CLASS(Material, (),
                         (shading, color, rootColor, emission, texture, textureScale, gloss, wind,
                          isTransparent, isTwoSided),
                         (), ())
};

/// "leaf" loads content/materials/leaf.json.
template <> struct ContentLoader<Material> {
    static std::shared_ptr<Material> Load(const std::string& name);
};

/// What one drawn thing changes in its material.
struct Look {
    Color tint;                 // times the material's colour
    Color rootTint;             // the same at a blade's root
    Color emission{0, 0, 0, 0}; // added
    float wind = 1;             // times the material's
    float seed = 0;             // shifts its sway and shade
    /// Sways as it did at this wind time; below 0 it sways on.
    float frozenWindTime = -1;
    bool operator==(const Look&) const = default;
};

} // namespace Engine
