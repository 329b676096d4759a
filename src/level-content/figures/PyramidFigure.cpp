/*
 * Measures, tests and fills a pyramid whose cross-section shrinks evenly from the base to a point.
 * The point test, the random pick and both fills share one rule: at a height given as a share of
 * the whole, the half-sizes across are those of the base times one minus that share. Heights are
 * counted from BaseHeight(), so the same code serves a pyramid that stands on the origin and one
 * centred on it.
 */
#include "level-content/figures/PyramidFigure.h"

#include "level-content/figures/Fill.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures::_3D {

namespace {

/// The share of the height below which lies a share of the volume.
float HeightOfVolume(float volume) { return 1 - std::cbrt(1 - volume); }

} // namespace

// Adds the base and two pairs of triangles, each pair as a base side times its slant height. With
// a base of 6 by 6 and a height of 4 the slants are 5, which gives 36 + 30 + 30 = 96.
float PyramidFigure::Square() const {
    const auto [w, h, d] = std::tuple(size.x, size.y, size.z);
    return w * d + w * std::hypot(h, d / 2) + d * std::hypot(h, w / 2);
}

bool PyramidFigure::Contains(Vec3 point) const {
    const float height = (point.y - BaseHeight()) / size.y, share = 1 - height;
    return height >= 0 && height <= 1 && std::abs(point.x) <= share * size.x / 2 &&
           std::abs(point.z) <= share * size.z / 2;
}

Vec3 PyramidFigure::GetRandomPositionInside() const {
    // An even draw of height would crowd the narrow top. The part above a height holds the cube of
    // the remaining share, so a draw of 0.875 gives 1 - cbrt(0.125) = 0.5.
    const float height = HeightOfVolume(Random::Shared().Float()), share = 1 - height;
    const float x = Random::Shared().Float(-1, 1), z = Random::Shared().Float(-1, 1);
    return {x * share * size.x / 2, BaseHeight() + height * size.y, z * share * size.z / 2};
}

Vec3 PyramidFigure::GetUniformlyDistributedPositionInside(Vec3, int currentNumber, int count) const {
    if (count <= 0) return Vec3(0);
    const float place = float(currentNumber) / float(count), height = HeightOfVolume(place),
                share = 1 - height;
    // The square root spreads the seeds evenly over a unit circle, which is then stretched to the
    // layer, so its corners stay empty. The clamp takes off what rounding adds beyond 1.
    const Vec2 seed = glm::clamp(Fill::OnCircle(float(currentNumber) * Fill::GoldenAngle, std::sqrt(place)),
                                 Vec2(-1), Vec2(1));
    return {seed.x * share * size.x / 2, BaseHeight() + height * size.y, seed.y * share * size.z / 2};
}

std::vector<Vec3> PyramidFigure::GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const {
    const int layers = Fill::CountSteps(size.y, SpacingOr1(minimumDistance.y));
    const float distanceX = SpacingOr1(minimumDistance.x), distanceZ = SpacingOr1(minimumDistance.z);
    auto points = Fill::RoomFor((layers + 1.0) * (size.x / distanceX + 1) * (size.z / distanceZ + 1) / 2);
    for (int layer = 0; layer <= layers; ++layer) {
        // With no room for a second layer only the base is filled, and the division by zero is
        // avoided.
        const float height = layers > 0 ? float(layer) / float(layers) : 0, share = 1 - height;
        const Fill::Side x(share * size.x, distanceX), z(share * size.z, distanceZ);
        // Zero steps still run a loop below once, so without this check a narrow layer would yield
        // a line or a single point.
        if (!isWithOneTop && (x.steps == 0 || z.steps == 0)) continue;
        for (int column = 0; column <= x.steps; ++column)
            for (int row = 0; row <= z.steps; ++row)
                points.emplace_back(x.At(column), BaseHeight() + height * size.y, z.At(row));
    }
    return points;
}

} // namespace QorCommon::CustomTypes::Figures::_3D
