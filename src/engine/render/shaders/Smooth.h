#pragma once

namespace Engine::ShaderText {

/// Smooths the stairs that edges are drawn with, in the picture alone: each dot is mixed with its neighbours
/// along the edge, or along the blade of grass, that it belongs to. Where an edge is nearly level or upright, its
/// stairs are too long for that; there, a dot takes from the other side what its place on the step asks for.
inline constexpr const char* SmoothFragment = R"(
in vec2 place;
uniform sampler2D picture;
out vec4 result;

/// Green alone tells it well enough.
float Brightness(int x, int y) { return texelFetch(picture, ivec2(x, y), 0).g; }

/// How many dots it is to the end of a step, and by how much the brightness of the edge changes there.
const float TooFar = 14.0;
vec2 FindEnd(vec2 edge, vec2 way, float brightness, float leastChange, bool isWanted) {
    for (float away = 1.0; isWanted && away < TooFar; away += 1.0 + floor(away * 0.25)) {
        float change = texture(picture, edge + way * away).g - brightness;
        if (abs(change) > leastChange) return vec2(away, change);
    }
    return vec2(TooFar, 0.0);
}

void main() {
    ivec2 size = textureSize(picture, 0), at = ivec2(gl_FragCoord.xy);
    ivec2 low = max(at - 1, 0), high = min(at + 1, size - 1);
    float a = Brightness(low.x, low.y), b = Brightness(at.x, low.y), c = Brightness(high.x, low.y);
    float d = Brightness(low.x, at.y), e = Brightness(at.x, at.y), f = Brightness(high.x, at.y);
    float g = Brightness(low.x, high.y), h = Brightness(at.x, high.y), i = Brightness(high.x, high.y);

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
    vec2 one = 1.0 / vec2(size), run = isUpright ? vec2(0.0, one.y) : vec2(one.x, 0.0);
    vec2 across = isBefore ? run - one : one - run, from = place;
    bool isLong = abs(twice.x) > 0.95 * (up + down) && abs(contrast) > 0.05;
    float middle = e + 0.5 * contrast, least = 0.25 * abs(contrast);
    vec2 back = FindEnd(place + 0.5 * across, -run, middle, least, isLong);
    vec2 ahead = FindEnd(place + 0.5 * across, run, middle, least, isLong);
    vec2 end = back.x < ahead.x ? back : ahead;
    if (end.y * contrast > 0.0) from += across * (0.5 - (end.x - 0.5) / (back.x + ahead.x - 1.0));

    along *= one;
    result = 0.4 * texture(picture, from) + 0.3 * (texture(picture, from + along) + texture(picture, from - along));
}
)";

} // namespace Engine::ShaderText
