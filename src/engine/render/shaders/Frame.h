#pragma once

namespace Engine::ShaderText {

/// The same for everything in a picture; FrameBlock.h is its other side.
inline constexpr const char* Frame = R"(
layout(std140) uniform Frame {
    mat4 toClip, toShadow;
    vec4 eye;                             // w: the wind's time
    vec4 sunDirection;                    // towards the sun; w: how far a surface is from its own shadow (bias)
    vec4 sunColor, skyColor, groundColor;
    vec4 fogColor;
    vec4 fogRange;                        // start, 1 / (end - start)
    vec4 wind;                            // direction x, z, speed, strength
    vec4 gusts;                           // noise scale, frequency, strength
    vec4 turf;                            // where the field is: least x, z, 1 / size
    vec4 turfHeight;                      // y of its ground, 1 / height of its grass, darkness
    vec4 inSight;                         // what is to be seen behind other things; w: how far around it
};
)";

/// Starts every vertex shader of the world: a vertex, the instance it belongs to, and the wind.
inline constexpr const char* Instance = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 texturePlace;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in vec4 row0;
layout(location = 5) in vec4 row1;
layout(location = 6) in vec4 row2;
layout(location = 7) in vec4 bend;
layout(location = 8) in vec4 tint;
layout(location = 9) in vec4 rootTint;
layout(location = 10) in float windFactor;
layout(location = 11) in vec4 glow;

vec3 ToWorld(vec3 p) {
    vec4 point = vec4(p, 1.0);
    return vec3(dot(row0, point), dot(row1, point), dot(row2, point));
}
vec3 Turn(vec3 n) { return vec3(dot(row0.xyz, n), dot(row1.xyz, n), dot(row2.xyz, n)); }

/// Instances hold colours as people pick them; light needs them linear.
vec3 ToLinear(vec3 c) { return c * (c * (c * 0.305306011 + 0.682171111) + 0.012522878); }

uniform vec4 color, rootColor, emission;
uniform float windScale, windTime, meshHeight;

float Fog(vec3 world) {
    return clamp((distance(world, eye.xyz) - fogRange.x) * fogRange.y, 0.0, 1.0) * fogColor.a;
}

// Gusts are waves that run over the land; between them everything trembles a little, each thing on its own.
float Gust(vec2 place, float time) {
    float along = dot(place, wind.xy), across = dot(place, vec2(-wind.y, wind.x));
    float bow = 1.9 * sin(across * gusts.x * 2.7 + time * 0.3);
    return max(sin(6.2832 * (along * gusts.x - time * gusts.y) + bow) + 0.2, 0.0);
}
)";

/// How much of the sun reaches a place in the shadow map.
inline constexpr const char* Sunlit = R"(
/// What still comes round a shadow's edge from the open sky, against the sun.
const vec3 Shade = vec3(0.09, 0.16, 0.32);
uniform sampler2DShadow shadowMap;
float Sunlit(vec3 place) {
#ifdef SOFT_SHADOW // two places (percentage-closer filtering), turned a little against the map's dots
    const vec3 aside = vec3(0.9, 0.4, 0.0) / 1024.0;
    return 0.5 * (texture(shadowMap, place + aside) + texture(shadowMap, place - aside));
#else
    return texture(shadowMap, place);
#endif
}
)";

/// Whether the dot is one of the gaps through which one sees what would be hidden: a fine net, open in the
/// middle (dithering).
inline constexpr const char* Gaps = R"(
bool IsGap(vec3 world) {
    vec3 way = inSight.xyz - eye.xyz, from = world - eye.xyz;
    float share = dot(from, way) / dot(way, way);
    float aside = distance(from, way * share), before = (1.0 - share) * length(way);
    float open = min(inSight.w - aside, before - 0.7 * inSight.w) / inSight.w;
    vec2 dots = floor(gl_FragCoord.xy * 0.5);
    return fract(dots.x * 0.5 + dots.y * 0.25) < min(open * 4.0, 0.75);
}
)";

} // namespace Engine::ShaderText
