#pragma once

namespace Engine::ShaderText {

/// Antialiasing: smooths the stairs that edges are drawn with, in the picture alone: each dot is mixed with
/// its neighbours along the edge, or along the blade of grass, that it belongs to. Where an edge is nearly
/// level or upright, its stairs are too long for that; there, a dot takes from the other side what its place
/// on the step asks for.
inline constexpr const char* SmoothFragment = R"(
in vec2 place;
uniform sampler2D picture, dots; // the same one, read smoothly and dot by dot
out vec4 result;

const float TooFar = 14.0;

void main() {
// Green alone tells it well enough.
#define BRIGHTNESS(x, y) textureOffset(dots, place, ivec2(x, y)).g
    float a = BRIGHTNESS(-1, -1), b = BRIGHTNESS(0, -1), c = BRIGHTNESS(1, -1);
    float d = BRIGHTNESS(-1, 0), e = BRIGHTNESS(0, 0), f = BRIGHTNESS(1, 0);
    float g = BRIGHTNESS(-1, 1), h = BRIGHTNESS(0, 1), i = BRIGHTNESS(1, 1);

    // The changes along both diagonals, between each four dots, tell the direction. It is summed up at twice its
    // angle, or the two sides of a thin blade would cancel each other out.
    vec4 rising = vec4(e - a, f - b, h - d, i - e), falling = vec4(b - d, c - e, e - g, f - h);
    float up = dot(rising, rising), down = dot(falling, falling);
    vec2 twice = vec2(-2.0 * dot(rising, falling), down - up);
    vec2 along = sqrt(0.5 + vec2(0.5, -0.5) * twice.x / (length(twice) + 1e-6));
    if (twice.y < 0.0) along.y = -along.y;

    bool isUpright = twice.x < 0.0;
    float before = (isUpright ? d : b) - e, behind = (isUpright ? f : h) - e;
    bool isBefore = abs(before) > abs(behind);
    float contrast = isBefore ? before : behind;
    vec2 one = 1.0 / vec2(textureSize(picture, 0)), run = isUpright ? vec2(0.0, one.y) : vec2(one.x, 0.0);
    vec2 across = isBefore ? run - one : one - run, from = place;
    bool isLong = abs(twice.x) > 0.95 * (up + down) && abs(contrast) > 0.05;
    float middle = e + 0.5 * contrast, least = 0.25 * abs(contrast);
    // How many dots it is to both ends of the step, and by how much the brightness of the edge changes there.
    vec2 back = vec2(TooFar, 0.0), ahead = back, edge = place + 0.5 * across;
    for (float away = 1.0; isLong && away < TooFar && max(back.x, ahead.x) == TooFar; away += away) {
        float behindIt = texture(picture, edge - run * away).g - middle;
        float beforeIt = texture(picture, edge + run * away).g - middle;
        if (back.x == TooFar && abs(behindIt) > least) back = vec2(away, behindIt);
        if (ahead.x == TooFar && abs(beforeIt) > least) ahead = vec2(away, beforeIt);
    }
    vec2 end = back.x < ahead.x ? back : ahead;
    if (end.y * contrast > 0.0) from += across * (0.5 - (end.x - 0.5) / (back.x + ahead.x - 1.0));

    along *= 0.6 * one; // between two dots, one look takes from both
    result = Shown(0.5 * (texture(picture, from + along) + texture(picture, from - along)).rgb);
}
)";

} // namespace Engine::ShaderText
