/*
 * Draws textured, tinted shapes given in pixels and, where CLIPS is defined, cuts them with up to
 * three clips. The vertex stage passes on the pixel's place; the fragment stage turns it into a
 * position in each clip's picture with clipU and clipV, and multiplies the colour by what that
 * clip lets through.
 */
#pragma once

namespace Engine::ShaderText {

// With a screenSize of 200, an x of 50 becomes -0.5. The tint is multiplied by its alpha here, as
// the fragment stage expects.
inline constexpr const char* UiVertex = R"(
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform vec2 screenSize;
out vec2 place;
out vec2 pictureUv;
out vec4 tint;
void main() {
    place = position;
    pictureUv = uv;
    tint = vec4(color.rgb * color.a, color.a);
    gl_Position = vec4(position / screenSize * 2.0 - 1.0, 0.0, 1.0);
}
)";

/// Colours hold their alpha already. Clips hide what lies outside of them, or inside.
inline constexpr const char* UiFragment = R"(
in vec2 place;
in vec2 pictureUv;
in vec4 tint;
uniform sampler2D picture;
out vec4 result;

#ifdef CLIPS
uniform int clipCount;
uniform vec3 clipU[CLIPS], clipV[CLIPS];
uniform float clipInverted[CLIPS];
uniform sampler2D clipPictures[CLIPS];

float Shown(vec2 at, float alpha, float inverted) {
    vec2 within = step(vec2(0.0), at) * step(at, vec2(1.0));
    return abs(inverted - within.x * within.y * alpha);
}
#define CLIP(i) \
    if (clipCount > i) { \
        vec2 at = vec2(dot(clipU[i], vec3(place, 1.0)), dot(clipV[i], vec3(place, 1.0))); \
        result *= Shown(at, texture(clipPictures[i], at).a, clipInverted[i]); \
    }
#endif

void main() {
    result = texture(picture, pictureUv) * tint;
#ifdef CLIPS
    CLIP(0)
    CLIP(1)
    CLIP(2)
#endif
}
)";

} // namespace Engine::ShaderText
