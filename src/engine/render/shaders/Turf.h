#pragma once

namespace Engine::ShaderText {

/// A soft dot of shade for each standing blade, seen from above.
inline constexpr const char* TurfVertex = R"(
layout(location = 4) in vec4 row0;
layout(location = 6) in vec4 row2;
layout(location = 7) in vec4 bend;
uniform vec4 area; // least x, z, 1 / size
uniform float pointSize;
void main() {
    vec2 place = (vec2(row0.w, row2.w) - area.xy) * area.zw;
    gl_PointSize = pointSize;
    gl_Position = vec4(place * 2.0 - 1.0, bend.y < 0.3 ? 9.0 : 0.0, 1.0); // cut blades fall out of view
}
)";

inline constexpr const char* TurfFragment = R"(
out vec4 result;
void main() {
    vec2 off = gl_PointCoord * 2.0 - 1.0;
    float near = max(1.0 - dot(off, off), 0.0);
    result = vec4(0.6 * near * near);
}
)";

} // namespace Engine::ShaderText
