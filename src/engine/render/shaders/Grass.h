/*
 * Holds the two shader stages for grass. The vertex stage does nearly all the work: it shapes,
 * bends, colours and lights each blade, and hands on sunlight apart from all other light. The
 * fragment stage can then dim the sun alone where a shadow falls. Both rely on the shared blocks
 * that are put in front of them.
 */
#pragma once

namespace Engine::ShaderText {

// The height factor bend.y decides between stump and blade: up to 0.1 it is stubble, from 0.45 a
// full blade, and at 0.275 half of each. With a chance of 0.5, a factor of 1 gives height 1.0, and
// 0 still leaves 0.165. Since position.y * meshHeight must run from 0 to 1, meshHeight is one over
// the mesh's height. Leaning grows with the square of that, so roots stay put.
inline constexpr const char* GrassVertex = R"(
out vec3 shaded;
out vec3 sunlit;
out vec3 inShadow;

void main() {
    vec2 root = vec2(row0.w, row2.w);
    float chance = fract(bend.w + dot(root, vec2(3.17, 7.71)));
    float up = clamp(position.y * meshHeight, 0.0, 1.0), up2 = up * up;

    // Every blade has its own height; a cut one is a stump, narrow and still.
    float standing = smoothstep(0.1, 0.45, bend.y);
    float wide = mix(1.4, 1.0, standing), tall = max(bend.y * (0.8 + 0.4 * chance), 0.13 + 0.07 * chance);
    vec3 p = ToWorld(position * vec3(wide, tall, wide) + vec3(bend.x, 0.0, bend.z) * up2 * standing);

    float gust = gusts.z * Gust(root, windTime) * standing;
    float flutter = 0.3 * sin(windTime * wind.z * 4.0 + chance * 25.0);
    float lean = windScale * windFactor * wind.w * (0.7 + 1.5 * gust + flutter) * up2 * standing;
    p.xz += wind.xy * lean;
    p.y -= (lean * lean + dot(bend.xz, bend.xz) * up2 * standing * 0.6) * 0.5; // a bent blade reaches less high

    // Dark at the root, where no light gets, and light at the tip; a meadow has lighter and yellower spots.
    vec3 tip = color.rgb * ToLinear(tint.rgb), deep = rootColor.rgb * ToLinear(rootTint.rgb);
    float spot = sin(root.x * 0.55 + 1.3 * sin(root.y * 0.31)) * sin(root.y * 0.47 + 1.1 * sin(root.x * 0.37));
    float bright = 0.7 + 0.5 * mix(0.35 + 0.4 * chance, chance, standing) + 0.5 * gust;
    tip *= vec3(1.0 + 0.16 * spot, 1.0 + 0.05 * spot, 1.0) * bright;
    // As on solid things, alpha tells where a plant takes these colours; blossoms and canes have their own.
    vec3 blade = vertexColor.rgb * mix(vec3(0.6 + 0.4 * bright), mix(deep * 0.7, tip, up2 * up), vertexColor.a);
    // Stubble lies in light and dark bands, as on a lawn that somebody cares for.
    vec3 band = 1.0 + clamp(bend.x * 1.8, -1.0, 1.0) * vec3(0.21, 0.16, 0.05);
    vec3 tone = mix(mix(deep, tip, 0.5 + 0.35 * up) * band, blade, standing);

    // The sun shines through a leaf as well as on it: where the leaf leans counts, not which side one sees.
    vec2 side = normalize(Turn(normal).xz + vec2(1e-4)), sunSide = normalize(sunDirection.xz + vec2(1e-4));
    float sun = mix(0.9, 0.72, standing) + mix(0.12, 0.25, standing) * dot(side, sunSide) * up;
    float fog = Fog(p);
    shaded = tone * mix(groundColor.rgb, skyColor.rgb, 0.5 + 0.5 * up) + emission.rgb + ToLinear(glow.rgb);
    shaded = mix(shaded, fogColor.rgb, fog);
    sunlit = tone * sunColor.rgb * sun * (1.0 - fog);
    inShadow = (toShadow * vec4(p, 1.0)).xyz;
    gl_Position = toClip * vec4(p, 1.0);
}
)";

// Shade and shadowMap come from the Sunlit text, which must stand before this one. A full shadow
// leaves Shade's bluish rest of the sun, not black. The map is read once here, even with
// SOFT_SHADOW set.
inline constexpr const char* GrassFragment = R"(
in vec3 shaded;
in vec3 sunlit;
in vec3 inShadow;
out vec4 result;

void main() {
    vec3 sun = vec3(1.0);
#ifdef SHADOWED
    sun = mix(Shade, sun, texture(shadowMap, inShadow));
#endif
    result = vec4(shaded + sunlit * sun, 1.0);
}
)";

} // namespace Engine::ShaderText
