/*
 * Paints shapes given in world x and z into a picture and halves it on saving; heights play no
 * part in where a pixel lands. Every shape ends in Blend, which mixes by the colour's alpha, so
 * what is drawn later covers what came before.
 */
#pragma once

#include "engine/core/Numbers.h"
#include "engine/render/Texture.h"
#include "foundation/Vocabulary.h"

#include <algorithm>
#include <cmath>

namespace Game {

/// A picture of the ground, drawn at twice its size so that edges come out smooth.
class GroundMap final {
public:
    // Both sides are cut to even numbers so that halving comes out whole: 10.25 units at 10 pixels
    // per unit make 205, cut to 204.
    GroundMap(const Bounds& area, float pixelsPerUnit)
        : area(area), scale(pixelsPerUnit * 2),
          picture(int(area.Size().x * scale) / 2 * 2, int(area.Size().z * scale) / 2 * 2) {}

    void Fill(const Color& color, const std::vector<Vec3>& outline) {
        for (int y = 0; y < picture.height; ++y) {
            const float z = area.Min().z + (float(y) + 0.5f) / scale;
            std::vector<float> crossings;
            for (std::size_t i = 0; i < outline.size(); ++i) {
                const Vec3 a = outline[i], b = outline[(i + 1) % outline.size()];
                // Counting one end as inside and the other as outside skips level edges, which
                // would divide by zero, and counts a corner on the row once.
                if ((a.z <= z) != (b.z <= z))
                    crossings.push_back(a.x + (z - a.z) / (b.z - a.z) * (b.x - a.x));
            }
            std::sort(crossings.begin(), crossings.end());
            // Crossings pair up as entry and exit: 1, 4, 6, 9 fill 1 to 4 and 6 to 9, which leaves
            // notches open.
            for (std::size_t i = 0; i + 1 < crossings.size(); i += 2)
                for (int x = PixelX(crossings[i]); x < PixelX(crossings[i + 1]); ++x) Blend(x, y, color);
        }
    }

    void Disc(Vec3 center, float radius, const Color& color) {
        const int reach = int(std::ceil(radius * scale)), middleX = PixelX(center.x),
                  middleY = PixelY(center.z);
        for (int y = -reach; y <= reach; ++y)
            for (int x = -reach; x <= reach; ++x)
                if (float(x * x + y * y) < radius * radius * scale * scale)
                    Blend(middleX + x, middleY + y, color);
    }

    /// A line through points that lie close together.
    void Line(const std::vector<Vec3>& points, const Color& color) {
        for (const Vec3 point : points) Disc(point, 0.05f, color);
    }
    /// Corner after corner, and back to the first.
    void Frame(const std::vector<Vec3>& corners, const Color& color) {
        for (std::size_t i = 0; i < corners.size(); ++i) {
            const Vec3 from = corners[i], way = corners[(i + 1) % corners.size()] - from;
            // The added one keeps equal corners from dividing by zero. A side of 0.12 gets 3
            // discs; its end is left to the next side.
            const int steps = int(glm::length(way) / 0.05f) + 1;
            for (int step = 0; step < steps; ++step)
                Disc(from + way * (float(step) / float(steps)), 0.05f, color);
        }
    }

    bool Save(const std::string& file) const { return picture.Halve().Save(file); }

private:
    int PixelX(float x) const { return RoundToInt((x - area.Min().x) * scale); }
    int PixelY(float z) const { return RoundToInt((z - area.Min().z) * scale); }
    void Blend(int x, int y, const Color& color) {
        // Shapes may reach over the edge; what lies outside is dropped here.
        if (x < 0 || y < 0 || x >= picture.width || y >= picture.height) return;
        std::uint8_t* pixel = picture.At(x, y);
        const float channels[] = {color.r, color.g, color.b};
        for (int i = 0; i < 3; ++i)
            pixel[i] = std::uint8_t(Lerp(float(pixel[i]), channels[i] * 255, color.a));
        pixel[3] = 255;
    }

    const Bounds area;
    // Must stay above the picture, whose size is computed from it.
    const float scale;
    Picture picture;
};

} // namespace Game
