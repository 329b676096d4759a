/*
 * Colours the sea in flat bands by the distance from the shore, then lays moving light, foam,
 * glitter, shadow and fog over it. Two sine waves, a and b, drive both the net of light and the
 * wobble of the bands' edges.
 */
#pragma once

namespace Engine::ShaderText {

// Needs eye, fogColor and, with SHADOWED, Sunlit declared ahead of it. Up to 1.7 from the shore
// the water has rootColor, and from 1.85 on it blends towards albedo, which is reached at 9. The
// wash moves from 1.15 in to 0.8 while it brightens. Each glitter square is 2 units wide and turns
// every 1 / 0.28 = 3.6 seconds; its flash fills 2/11 of that, about 0.65 seconds.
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
    // Glitter: stars with four points. Each has a square of the sea, and flashes up at another place each time.
    vec2 square = floor(p * 0.5);
    float chance = fract(sin(dot(square, vec2(12.9898, 78.233))) * 4375.85), turn = chance * 7.0 + time * 0.28;
    vec2 place = 0.3 + 0.4 * fract(chance * vec2(9.0, 57.0) + floor(turn) * vec2(0.37, 0.71));
    float flash = max(1.0 - abs(fract(turn) * 11.0 - 1.0), 0.0) * (0.3 + 0.3 * chance);
    vec2 off = sqrt(abs(p * 0.5 - square - place));
    water += smoothstep(0.0, 0.16, flash - off.x - off.y) * 0.9;
#ifdef SHADOWED // but not by what stands on land
    water *= 1.0 - 0.28 * smoothstep(2.5, 4.0, shore) * (1.0 - Sunlit(inShadow));
#endif
    result = vec4(mix(water, fogColor.rgb, fog), 1.0);
}
)";

} // namespace Engine::ShaderText
