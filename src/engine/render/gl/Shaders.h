#pragma once

#include "engine/render/Material.h"

#include <string>

namespace Engine {

/// The texts of the shaders that draw the world.
struct Shaders {
    /// What else differs between two programs of the same shading.
    struct Options {
        bool isTextured = false;
        bool hasShadow = false;
        bool hasSoftShadow = false;
        bool sways = false;
        bool hasGaps = false;
        bool isOnScreen = false; // over the finished picture
        bool operator==(const Options&) const = default;
    };
    static std::string Vertex(Shading shading, const Options& options);
    static std::string Fragment(Shading shading, const Options& options);

    /// Where the vertex arrays are bound.
    enum Attribute {
        Position,
        Normal,
        TexturePlace,
        VertexColor,
        Row0,
        Row1,
        Row2,
        Bend,
        Tint,
        RootTint,
        Wind,
        Emission
    };

    static std::string ShadowVertex();
};

} // namespace Engine
