#pragma once

#include "level-content/figures/Figure.h"

#include <boost/describe/enum.hpp>

namespace QorCommon::CustomTypes::Figures::Helpers {

enum class PlaceType { None = 0, BorderUniform = 1, InsideUniform = 2, InsideUniformChess = 3 };
BOOST_DESCRIBE_ENUM(PlaceType, None, BorderUniform, InsideUniform, InsideUniformChess)

/// Turns a figure into places for things, each moved a little by chance.
class ByFigurePlacer final {
public:
    ByFigurePlacer(const Figure& figure, PlaceType placeType, Vec3 distance, Vec3 randomDistance);

    /// Empty, with an error in the log, where the figure cannot be filled this way.
    std::vector<Vec3> CalculatePositions() const;
    /// The box that the positions can reach.
    Bounds CalculateBounds() const;

    /// Places along each piece of the outline, evenly and `distance.x` or a little more apart.
    static std::vector<Vec3> GetPositionsByBorderUniform(const Figure& figure, Vec3 distance);

private:
    std::vector<Vec3> FillFigure() const;

    const Figure& figure;
    const PlaceType placeType;
    Vec3 distance;
    const Vec3 randomDistance;
};

} // namespace QorCommon::CustomTypes::Figures::Helpers
