#pragma once

namespace Engine::ShaderText {

/// Everything but grass.
inline constexpr const char* SolidVertex = R"(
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
    float up = max(p.y - row1.w, 0.0), time = windTime + bend.w, folds = 0.0;
    if (windScale < 0.0) { // hangs from its top, and waves run along it
        up = max(1.0 / meshHeight - position.y, 0.0);
        folds = position.x * 4.0;
    }
    float tremble = 0.3 * sin(time * wind.z * 2.0 + dot(root, vec2(1.3, 0.7)) + folds);
    float sway = abs(windScale) * windFactor * wind.w * (tremble + gusts.z * Gust(root, windTime));
    p.xz += wind.xy * sway * up * up * 0.1;
#endif
    world = p;
    facing = Turn(normal);
#ifdef UNLIT
    albedo = vertexColor * vec4(ToLinear(tint.rgb), tint.a) * color;
#else // a solid thing's alpha tells where it takes a tint
    vec3 tone = mix(vec3(1.0), ToLinear(tint.rgb) * color.rgb, vertexColor.a);
    albedo = vec4(vertexColor.rgb * tone, tint.a * color.a);
#endif
    light = emission.rgb + ToLinear(glow.rgb);
    fog = Fog(p);
    // Looked up a little outside of the surface, or it would lie in its own shadow here and there.
    inShadow = (toShadow * vec4(p + normalize(facing) * sunDirection.w, 1.0)).xyz;
    uv = texturePlace * textureScale;
    gl_Position = toClip * vec4(p, 1.0);
}
)";

/// Sun, sky and ground light, and a soft rim: toys in the open.
inline constexpr const char* SolidFragment = R"(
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
#ifdef HAS_GAPS
    if (IsGap(world)) discard;
#endif
    vec3 n = normalize(facing);
    vec4 surface = vec4(albedo.rgb * albedo.a, albedo.a); // pictures hold colours times alpha, too
#ifdef TEXTURED
    surface *= texture(picture, uv);
#endif
    // Light wraps softly round the edge of the shaded side.
    float sun = clamp(dot(n, sunDirection.xyz) * 0.75 + 0.25, 0.0, 1.0);
    vec3 direct = sunColor.rgb * sun;
#ifdef SHADOWED
    float reached = Sunlit(inShadow);
    direct *= mix(Shade, vec3(1.0), reached);
    sun *= reached;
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
    float glint = max(dot(n, halfWay), 0.0); // to the 32nd
    glint *= glint;
    glint *= glint;
    glint *= glint;
    glint *= glint;
    glint *= glint * gloss * sun;
    vec3 lit = surface.rgb * ((direct + ambient) * (1.0 - turfShade) + shine);
    lit += (sunColor.rgb * glint + light) * surface.a;
    result = vec4(mix(lit, fogColor.rgb * surface.a, fog), surface.a);
}
)";

/// Colours as they are, and light that is added.
inline constexpr const char* UnlitFragment = R"(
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
#ifdef ON_SCREEN // colours as they are shown, times alpha
    result.rgb = result.a * pow(result.rgb / max(result.a, 0.001), vec3(1.0 / 2.2));
#endif
#ifdef ADDITIVE
    result = vec4(result.rgb * (1.0 - fog), 0.0);
#else
    result.rgb = mix(result.rgb, fogColor.rgb * result.a, fog);
#endif
}
)";

} // namespace Engine::ShaderText
