#include "engine/render/gl/Shaders.h"

namespace Engine {

namespace {

/// The same for everything in a frame; `FrameBlock` in GlRenderer.cpp is its other side.
const char* const Frame = R"(
layout(std140) uniform Frame {
    mat4 toClip, toShadow;
    vec4 eye;                             // w: the wind's time
    vec4 sunDirection;                    // towards the sun
    vec4 sunColor, skyColor, groundColor;
    vec4 fogColor;
    vec4 fogRange;                        // start, 1 / (end - start), how far a surface is from its own shadow
    vec4 wind;                            // direction x, z, speed, strength
    vec4 gusts;                           // noise scale, frequency, strength
    vec4 turf;                            // where the field is: least x, z, 1 / size
    vec4 turfHeight;                      // y of its ground, 1 / height of its grass, darkness
};
)";

const char* const VertexStart = R"(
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

vec3 ToWorld(vec3 p) { return vec3(dot(row0, vec4(p, 1.0)), dot(row1, vec4(p, 1.0)), dot(row2, vec4(p, 1.0))); }
vec3 Turn(vec3 n) { return vec3(dot(row0.xyz, n), dot(row1.xyz, n), dot(row2.xyz, n)); }

uniform vec4 color, rootColor, emission;
uniform float windScale, windTime, meshHeight;

float Fog(vec3 world) { return clamp((distance(world, eye.xyz) - fogRange.x) * fogRange.y, 0.0, 1.0) * fogColor.a; }

// Gusts are waves that run over the land; between them everything trembles a little, each thing on its own.
float Gust(vec2 place, float time) {
    float along = dot(place, wind.xy), across = dot(place, vec2(-wind.y, wind.x));
    float wave = sin(6.2832 * (along * gusts.x - time * gusts.y) + 1.9 * sin(across * gusts.x * 2.7 + time * 0.3));
    return max(wave + 0.2, 0.0);
}
)";

const char* const SolidVertex = R"(
out vec3 world;
out vec3 facing;
out vec4 albedo;
out vec3 light;
out float fog;
out vec3 inShadow;
out vec2 uv;
uniform vec2 textureScale;

void main() {
    vec3 p = ToWorld(position);
#ifdef SWAYS
    vec2 root = vec2(row0.w, row2.w);
    float up = max(p.y - row1.w, 0.0), time = windTime + bend.w;
    float sway = windScale * windFactor * wind.w * (0.3 * sin(time * wind.z * 2.0 + dot(root, vec2(1.3, 0.7))) + gusts.z * Gust(root, windTime));
    p.xz += wind.xy * sway * up * up * 0.1;
#endif
    world = p;
    facing = Turn(normal);
#ifdef UNLIT
    albedo = vertexColor * tint * color;
#else // a solid thing's alpha tells where it takes a tint
    albedo = vec4(vertexColor.rgb * mix(vec3(1.0), tint.rgb * color.rgb, vertexColor.a), tint.a * color.a);
#endif
    light = emission.rgb + glow.rgb;
    fog = Fog(p);
    // Looked up a little outside of the surface, or it would lie in its own shadow here and there.
    inShadow = (toShadow * vec4(p + normalize(facing) * fogRange.z, 1.0)).xyz;
    uv = texturePlace * textureScale;
    gl_Position = toClip * vec4(p, 1.0);
}
)";

const char* const ShadowLookup = R"(
uniform sampler2DShadow shadowMap;
float Sunlit(vec3 place) {
#ifdef SOFT_SHADOW
    const float r = 1.4 / 1024.0;
    return 0.25 * (texture(shadowMap, place + vec3(-r, -0.4 * r, 0.0)) + texture(shadowMap, place + vec3(0.4 * r, -r, 0.0)) +
                   texture(shadowMap, place + vec3(r, 0.4 * r, 0.0)) + texture(shadowMap, place + vec3(-0.4 * r, r, 0.0)));
#else
    return texture(shadowMap, place);
#endif
}
)";

const char* const SolidFragment = R"(
in vec3 world;
in vec3 facing;
in vec4 albedo;
in vec3 light;
in float fog;
in vec3 inShadow;
out vec4 result;
uniform float gloss;
uniform sampler2D turfMap;
#ifdef TEXTURED
in vec2 uv;
uniform sampler2D picture;
#endif

void main() {
    vec3 n = normalize(facing);
    vec4 surface = vec4(albedo.rgb * albedo.a, albedo.a); // pictures hold colours times alpha, too
#ifdef TEXTURED
    surface *= texture(picture, uv);
#endif
    // Light wraps softly round the edge of the shaded side.
    float sun = clamp(dot(n, sunDirection.xyz) * 0.75 + 0.25, 0.0, 1.0);
#ifdef SHADOWED
    sun *= Sunlit(inShadow);
#endif
    vec3 ambient = mix(groundColor.rgb, skyColor.rgb, n.y * 0.5 + 0.5);
    // Standing grass takes the light from the ground and from the feet of what stands in it.
    float turfShade = texture(turfMap, (world.xz - turf.xy) * turf.zw).r * turfHeight.z;
    turfShade *= clamp(1.0 - (world.y - turfHeight.x) * turfHeight.y, 0.0, 1.0);
    vec3 towardsEye = normalize(eye.xyz - world);
    float rim = 1.0 - max(dot(n, towardsEye), 0.0);
    rim *= rim * rim;
    vec3 shine = skyColor.rgb * rim * 0.4 * max(n.y + 0.4, 0.0);
    vec3 halfWay = normalize(towardsEye + sunDirection.xyz);
    float glint = pow(max(dot(n, halfWay), 0.0), 40.0) * gloss * sun;
    vec3 lit = surface.rgb * (sunColor.rgb * sun + ambient) * (1.0 - turfShade) + surface.rgb * shine + (sunColor.rgb * glint + light) * surface.a;
    result = vec4(mix(lit, fogColor.rgb * surface.a, fog), surface.a);
}
)";

const char* const GrassVertex = R"(
out vec3 shaded;
out vec3 sunlit;
out vec3 inShadow;

void main() {
    vec2 root = vec2(row0.w, row2.w);
    float chance = fract(bend.w + dot(root, vec2(3.17, 7.71)));
    float up = clamp(position.y * meshHeight, 0.0, 1.0), up2 = up * up;
    bool isCut = bend.y < 0.08;

    // Every blade has its own height; a cut one is a stump, narrow and still.
    vec3 p = isCut ? position * vec3(0.62, 0.13 + 0.07 * chance, 0.62)
                   : vec3(position.x + bend.x * up2, position.y * bend.y * (0.8 + 0.4 * chance), position.z + bend.z * up2);
    p = ToWorld(p);
    float gust = 0.0;
    if (!isCut) {
        gust = gusts.z * Gust(root, windTime);
        float flutter = 0.3 * sin(windTime * wind.z * 4.0 + chance * 25.0);
        float lean = windScale * windFactor * wind.w * (0.7 + 1.5 * gust + flutter) * up2;
        p.xz += wind.xy * lean;
        p.y -= (lean * lean + dot(bend.xz, bend.xz) * up2 * 0.6) * 0.5;
    }

    // Dark at the root, where no light gets, and light at the tip; meadows have lighter and yellower patches.
    vec3 tip = color.rgb * tint.rgb;
    float spot = sin(root.x * 0.55 + 1.3 * sin(root.y * 0.31)) * sin(root.y * 0.47 + 1.1 * sin(root.x * 0.37));
    tip *= vec3(1.0 + 0.16 * spot, 1.0 + 0.05 * spot, 1.0) * (0.8 + 0.4 * chance + 0.35 * gust);
    vec3 tone = isCut ? mix(rootColor.rgb * rootTint.rgb, tip, 0.35 + 0.5 * up) : vertexColor.rgb * mix(rootColor.rgb * rootTint.rgb, tip, up * (0.45 + 0.55 * up));
    vec3 n = normalize(Turn(normal));
    // The sun shines through a leaf as well as on it: only its direction counts, not its side.
    vec2 side = normalize(n.xz + vec2(1e-4)), sunSide = normalize(sunDirection.xz);
    float sun = (isCut ? 0.9 : 0.8) + 0.25 * dot(side, sunSide) * up;
    shaded = tone * mix(groundColor.rgb, skyColor.rgb, 0.5 + 0.5 * up) + emission.rgb + glow.rgb;
    sunlit = tone * sunColor.rgb * sun;
    float fog = Fog(p);
    shaded = mix(shaded, fogColor.rgb, fog);
    sunlit *= 1.0 - fog;
    inShadow = (toShadow * vec4(p, 1.0)).xyz;
    gl_Position = toClip * vec4(p, 1.0);
}
)";

const char* const GrassFragment = R"(
in vec3 shaded;
in vec3 sunlit;
in vec3 inShadow;
out vec4 result;
void main() {
#ifdef SHADOWED
    result = vec4(shaded + sunlit * texture(shadowMap, inShadow), 1.0);
#else
    result = vec4(shaded + sunlit, 1.0);
#endif
}
)";

const char* const UnlitFragment = R"(
in vec4 albedo;
in vec3 light;
in float fog;
out vec4 result;
#ifdef TEXTURED
in vec2 uv;
uniform sampler2D picture;
#endif

void main() {
    result = vec4((albedo.rgb + light) * albedo.a, albedo.a);
#ifdef TEXTURED
    result *= texture(picture, uv);
#endif
#ifdef ADDITIVE
    result = vec4(result.rgb * (1.0 - fog), 0.0);
#else
    result.rgb = mix(result.rgb, fogColor.rgb * result.a, fog);
#endif
}
)";

const char* const WaterFragment = R"(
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
    vec3 water = mix(albedo.rgb, rootColor.rgb, shallow + (1.0 - shallow) * 0.35 * (1.0 - smoothstep(2.0, 9.0, shore)));
    water += vec3(0.10, 0.14, 0.12) * smoothstep(0.82, 1.0, net) * (0.5 + 0.5 * shallow);
    float line = smoothstep(0.42, 0.46, away) * (1.0 - smoothstep(0.62, 0.66, away));
    float breath = 0.5 + 0.5 * sin(time * 0.9);
    float wash = (1.0 - smoothstep(0.02, 0.10, abs(away - 1.15 + 0.35 * breath))) * breath * 0.5;
    water = mix(water, vec3(0.93, 1.0, 0.99), max(line, wash));
    // Glitter: small stars where short ripples meet.
    vec2 q = p * 2.3 + vec2(a, b);
    float star = sin(q.x + time * 1.1) * sin(q.y - time * 0.9) * sin((q.x + q.y) * 0.63 + time * 0.7);
    water += smoothstep(0.9, 0.98, star) * 0.6;
#ifdef SHADOWED
    water *= 0.72 + 0.28 * Sunlit(inShadow);
#endif
    result = vec4(mix(water, fogColor.rgb, fog), 1.0);
}
)";

std::string Defines(const Shaders::Options& options) {
    std::string text;
    if (options.isTextured) text += "#define TEXTURED\n";
    if (options.hasShadow) text += "#define SHADOWED\n";
    if (options.hasSoftShadow) text += "#define SOFT_SHADOW\n";
    if (options.sways) text += "#define SWAYS\n";
    return text;
}

} // namespace

std::string Shaders::Vertex(Shading shading, const Options& options) {
    const bool isUnlit = shading == Shading::Unlit || shading == Shading::Additive;
    return Defines(options) + (isUnlit ? "#define UNLIT\n" : "") + Frame + VertexStart +
           (shading == Shading::Grass ? GrassVertex : SolidVertex);
}

std::string Shaders::Fragment(Shading shading, const Options& options) {
    const std::string start = Defines(options) + Frame;
    switch (shading) {
    case Shading::Lit: return start + ShadowLookup + SolidFragment;
    case Shading::Grass: return start + ShadowLookup + GrassFragment;
    case Shading::Water: return start + ShadowLookup + WaterFragment;
    case Shading::Unlit: return start + UnlitFragment;
    case Shading::Additive: return start + "#define ADDITIVE\n" + UnlitFragment;
    }
    return start;
}

std::string Shaders::ShadowVertex() {
    return Frame + std::string(VertexStart) + R"(
void main() { gl_Position = vec4((toShadow * vec4(ToWorld(position), 1.0)).xyz * 2.0 - 1.0, 1.0); }
)";
}

std::string Shaders::ShadowFragment() { return "void main() {}"; }

std::string Shaders::TurfVertex() {
    return R"(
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
}

std::string Shaders::TurfFragment() {
    return R"(
out vec4 result;
void main() {
    vec2 off = gl_PointCoord * 2.0 - 1.0;
    float near = max(1.0 - dot(off, off), 0.0);
    result = vec4(0.6 * near * near);
}
)";
}

} // namespace Engine
