#pragma once

namespace Engine::ShaderText {

inline constexpr const char* WaterFragment = R"(
in vec3 world;
in vec4 albedo;
in float fog;
in vec3 inShadow;
in vec2 uv;
out vec4 result;
uniform vec4 rootColor;

void main() {
    float time = eye.w, shore = uv.y;
    vec2 p = world.xz;
    // Two swells that drift through each other draw a slow net of light.
    float a = sin(p.x * 0.9 + 1.1 * sin(p.y * 0.7 + time * 0.5) + time * 0.35);
    float b = sin(p.y * 1.1 + 1.2 * sin(p.x * 0.6 - time * 0.4) - time * 0.3);
    float net = 1.0 - abs(a + b) * 0.5;
    float wobble = 0.09 * (a + b);

    // Flat steps from the white line at the shore to the open sea, as in a picture book.
    float away = shore + wobble;
    float shallow = 1.0 - smoothstep(1.7, 1.85, away);
    float near = 0.35 * (1.0 - smoothstep(2.0, 9.0, shore));
    vec3 water = mix(albedo.rgb, rootColor.rgb, mix(near, 1.0, shallow));
    water += vec3(0.10, 0.14, 0.12) * smoothstep(0.82, 1.0, net) * (0.5 + 0.5 * shallow);
    float line = smoothstep(0.42, 0.46, away) * (1.0 - smoothstep(0.62, 0.66, away));
    float breath = 0.5 + 0.5 * sin(time * 0.9);
    float wash = (1.0 - smoothstep(0.02, 0.10, abs(away - 1.15 + 0.35 * breath))) * breath * 0.5;
    water = mix(water, vec3(0.93, 1.0, 0.99), max(line, wash));
    // Glitter: small stars where short ripples meet.
    vec2 q = p * 2.3 + vec2(a, b);
    float star = sin(q.x + time * 1.1) * sin(q.y - time * 0.9) * sin((q.x + q.y) * 0.63 + time * 0.7);
    water += smoothstep(0.9, 0.98, star) * 0.6;
#ifdef SHADOWED // but not by what stands on land
    water *= 1.0 - 0.28 * smoothstep(2.5, 4.0, shore) * (1.0 - Sunlit(inShadow));
#endif
    result = vec4(mix(water, fogColor.rgb, fog), 1.0);
}
)";

} // namespace Engine::ShaderText
