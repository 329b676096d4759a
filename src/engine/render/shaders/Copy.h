#pragma once

namespace Engine::ShaderText {

/// One triangle over the whole target, without any vertices to read.
inline constexpr const char* CopyVertex = R"(
out vec2 place;
void main() {
    place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
}
)";

/// The screen takes colours as they are shown.
inline constexpr const char* Shown = R"(
vec4 Shown(vec3 c) {
#ifdef READS_LIGHT
    c = mix(c * 12.92, 1.055 * pow(c, vec3(1.0 / 2.4)) - 0.055, step(0.0031308, c));
#endif
    return vec4(c, 1.0);
}
)";

inline constexpr const char* CopyFragment = R"(
in vec2 place;
uniform sampler2D picture;
out vec4 result;
void main() { result = Shown(texture(picture, place).rgb); }
)";

} // namespace Engine::ShaderText
