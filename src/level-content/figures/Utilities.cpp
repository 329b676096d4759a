/*
 * Moves a point at random towards the opposite side of a box, without leaving the box.
 */
#include "level-content/figures/Utilities.h"

#include "engine/core/Random.h"
#include "level-content/figures/Fill.h"

#include <limits>

namespace QorCommon::CustomTypes::Figures::Utilities {

Vec3 GetRandomPositionInsideWithAngle2D(Vec3 point, Vec2 size, float maxOffsetDeg) {
    Random& random = Random::Shared();
    const float band = 0.25f * size.y;
    // In the middle half of the height, chance decides between up and down.
    const bool isDownwards = point.y >= band || (point.y > -band && random.Float() > 0.5f);
    const bool isToTheLeft = point.x >= 0;
    // From the upper right with 30 degrees the angle falls between 180 and 210, to the left and
    // down.
    const float across = isToTheLeft ? 180 : isDownwards ? 360 : 0;
    const float aside = isToTheLeft == isDownwards ? maxOffsetDeg : -maxOffsetDeg;
    const Vec2 direction = Fill::OnCircle(random.Float(across, across + aside) * DegreesToRadians, 1);

    const auto toEdge = [](float size, float from, float along) {
        if (along == 0) return std::numeric_limits<float>::infinity();
        return ((along > 0 ? 0.5f : -0.5f) * size - from) / along;
    };
    // The nearer edge limits the move; a direction parallel to an edge never reaches it.
    const float most = std::min(toEdge(size.x, point.x, direction.x), toEdge(size.y, point.y, direction.y));
    const float distance = random.Float(0.1f * most, most);
    return point + distance * Vec3(direction, 0);
}

} // namespace QorCommon::CustomTypes::Figures::Utilities
