/*
 * Fills a figure with places and then shifts each by a random offset. CalculatePositions lets
 * FillFigure choose the pattern by place type and adds the offsets last, so the patterns
 * themselves are worked out on exact points. The figure is held by reference and has to outlive
 * the placer.
 */
#include "level-content/figures/ByFigurePlacer.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "level-content/figures/Fill.h"

#include <boost/describe/enum_to_string.hpp>
#include <stdexcept>

namespace QorCommon::CustomTypes::Figures::Helpers {

ByFigurePlacer::ByFigurePlacer(const Figure& figure, PlaceType placeType, Vec3 distance, Vec3 randomDistance)
    : figure(figure), placeType(placeType), distance(distance), randomDistance(randomDistance) {
    if (!AlmostEqual(distance, Vec3(0))) return;
    Log::Error("Distance cant be zero!!!! Used default value (0.5, 0.5, 0.5)");
    // The parameter hides the member of the same name, so only this-> reaches the stored value.
    this->distance = Vec3(0.5f);
}

std::vector<Vec3> ByFigurePlacer::CalculatePositions() const {
    std::vector<Vec3> positions;
    try {
        positions = FillFigure();
    } catch (const std::length_error& error) {
        // The list is still empty here, so the loop below has nothing to move and the caller gets
        // no places.
        Log::Error("Nothing is placed: " + std::string(error.what()));
    }
    const MinMaxVector3 offset(-randomDistance, randomDistance);
    for (Vec3& position : positions) position += offset.RandomValue();
    return positions;
}

Bounds ByFigurePlacer::CalculateBounds() const {
    const Bounds bounds = figure.GetBounds();
    // Extents are half sizes, so the largest offset is added once: 2 with an offset of 0.5 becomes
    // 2.5 to either side.
    return {bounds.center, bounds.extents + randomDistance};
}

std::vector<Vec3> ByFigurePlacer::FillFigure() const {
    switch (placeType) {
    case PlaceType::BorderUniform: return GetPositionsByBorderUniform(figure, distance);
    case PlaceType::InsideUniform: return figure.GetUniformlyDistributedPositionInside(distance);
    case PlaceType::InsideUniformChess: {
        // An empty optional means that the figure has no chess pattern of its own; its even fill
        // is then thinned out instead.
        if (auto chess = figure.TryGetUniformlyChessDistributedPositionInside(distance)) return *chess;
        auto positions = figure.GetUniformlyDistributedPositionInside(distance);
        Fill::KeepEverySecond(positions, positions.size() / 2);
        return positions;
    }
    default:
        Log::Error(std::string("Cant find realisation for ") +
                   boost::describe::enum_to_string(placeType, "an unknown place type"));
        return {};
    }
}

std::vector<Vec3> ByFigurePlacer::GetPositionsByBorderUniform(const Figure& figure, Vec3 distance) {
    const float perimeter = figure.Perimeter();
    // The extra place for each piece is for the end point of an open one.
    auto positions = Fill::RoomFor(Fill::CountSteps(perimeter, distance.x) + figure.SubFiguresCount());
    for (const MinMaxValue& range : figure.SubFigureRanges()) {
        const float length = range.Delta() * perimeter;
        const int steps = Fill::CountSteps(length, distance.x);
        // On a closed piece the last step leads back to the first point, which would be placed
        // twice. An open piece of 4 steps needs 5 points to reach both ends.
        const int count = figure.IsClosedFigure() ? steps : steps + 1;
        double factor = range.minValue;
        for (int i = 0; i < count; ++i) {
            // With no steps an open piece still gets its start point, and the division by zero is
            // not reached, as it waits for the second point.
            if (i > 0) factor = figure.Travel(factor, length / float(steps));
            positions.push_back(figure.Evaluate(factor));
        }
    }
    return positions;
}

} // namespace QorCommon::CustomTypes::Figures::Helpers
