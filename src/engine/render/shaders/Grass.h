#pragma once

namespace Engine::ShaderText {

inline constexpr const char* GrassVertex = R"(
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
    vec3 tip = color.rgb * ToLinear(tint.rgb), deep = rootColor.rgb * ToLinear(rootTint.rgb);
    float spot = sin(root.x * 0.55 + 1.3 * sin(root.y * 0.31)) * sin(root.y * 0.47 + 1.1 * sin(root.x * 0.37));
    tip *= vec3(1.0 + 0.16 * spot, 1.0 + 0.05 * spot, 1.0) * (0.72 + 0.5 * chance + 0.5 * gust);
    vec3 tone = isCut ? mix(deep, tip, 0.35 + 0.5 * up) : vertexColor.rgb * mix(deep, tip, up2);
    vec3 n = normalize(Turn(normal));
    // The sun shines through a leaf as well as on it: only its direction counts, not its side.
    vec2 side = normalize(n.xz + vec2(1e-4)), sunSide = normalize(sunDirection.xz);
    float sun = (isCut ? 0.9 : 0.72) + 0.25 * dot(side, sunSide) * up;
    shaded = tone * mix(groundColor.rgb, skyColor.rgb, 0.5 + 0.5 * up) + emission.rgb + ToLinear(glow.rgb);
    sunlit = tone * sunColor.rgb * sun;
    float fog = Fog(p);
    shaded = mix(shaded, fogColor.rgb, fog);
    sunlit *= 1.0 - fog;
    inShadow = (toShadow * vec4(p, 1.0)).xyz;
    gl_Position = toClip * vec4(p, 1.0);
}
)";

inline constexpr const char* GrassFragment = R"(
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

} // namespace Engine::ShaderText
