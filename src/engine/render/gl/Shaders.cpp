/*
 * Builds the source text of the world's shaders by joining strings: first the #define lines, then
 * the shared blocks, then one body per shading. The order matters, because the bodies test the
 * defines and the helper functions read members of the frame block. Both stages get the same
 * defines, so what one passes on fits what the other takes in.
 */
#include "engine/render/gl/Shaders.h"

#include "engine/render/shaders/Frame.h"
#include "engine/render/shaders/Grass.h"
#include "engine/render/shaders/Shadow.h"
#include "engine/render/shaders/Solid.h"
#include "engine/render/shaders/Water.h"

namespace Engine {

static std::string Defines(Shading shading, const Shaders::Options& options) {
    std::string text;
    // Additive sets both names: UNLIT picks the colour rule in the solid vertex shader, ADDITIVE
    // the last step of the unlit fragment shader.
    if (shading == Shading::Unlit || shading == Shading::Additive) text += "#define UNLIT\n";
    if (shading == Shading::Additive) text += "#define ADDITIVE\n";
    if (options.isTextured) text += "#define TEXTURED\n";
    if (options.hasShadow) text += "#define SHADOWED\n";
    if (options.hasSoftShadow) text += "#define SOFT_SHADOW\n";
    if (options.sways) text += "#define SWAYS\n";
    if (options.hasGaps) text += "#define HAS_GAPS\n";
    if (options.isOnScreen) text += "#define ON_SCREEN\n";
    return text;
}

std::string Shaders::Vertex(Shading shading, const Options& options) {
    // Every shading but grass shares the solid vertex shader, so a new fragment shader can only
    // take in what that one puts out.
    return Defines(shading, options) + ShaderText::Frame + ShaderText::Instance +
           (shading == Shading::Grass ? ShaderText::GrassVertex : ShaderText::SolidVertex);
}

std::string Shaders::Fragment(Shading shading, const Options& options) {
    const std::string start =
        Defines(shading, options) + ShaderText::Frame + ShaderText::Sunlit + ShaderText::Gaps;
    switch (shading) {
    case Shading::Lit: return start + ShaderText::SolidFragment;
    case Shading::Grass: return start + ShaderText::GrassFragment;
    case Shading::Water: return start + ShaderText::WaterFragment;
    // Unlit and Additive end up here; only the defines tell them apart.
    default: return start + ShaderText::UnlitFragment;
    }
}

std::string Shaders::ShadowVertex() {
    return std::string(ShaderText::Frame) + ShaderText::Instance + ShaderText::ShadowVertex;
}

} // namespace Engine
