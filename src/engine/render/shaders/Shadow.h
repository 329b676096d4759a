#pragma once

namespace Engine::ShaderText {

/// Only depth is drawn, as the sun sees it.
inline constexpr const char* ShadowVertex = R"(
void main() { gl_Position = vec4((toShadow * vec4(ToWorld(position), 1.0)).xyz * 2.0 - 1.0, 1.0); }
)";
inline constexpr const char* ShadowFragment = "void main() {}";

} // namespace Engine::ShaderText
