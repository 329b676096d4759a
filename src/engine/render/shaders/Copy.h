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

/// The window takes colours as they are shown; ours become linear when they are read.
inline constexpr const char* CopyFragment = R"(
in vec2 place;
uniform sampler2D picture;
out vec4 result;
void main() {
    vec3 c = texture(picture, place).rgb;
    result = vec4(mix(c * 12.92, 1.055 * pow(c, vec3(1.0 / 2.4)) - 0.055, step(0.0031308, c)), 1.0);
}
)";

} // namespace Engine::ShaderText
