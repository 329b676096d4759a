#pragma once

#include "level-content/figures/CornerFigure.h"

namespace QorCommon::CustomTypes::Figures {

/// A star with one tip upwards. It is filled in layers from the outline inwards; asking for single points of
/// the fill computes all of it each time.
class StarFigure final : public CornerFigure {
public:
    StarFigure(int verticesCount, float outerRadius, float innerRadiusRatio);

    bool Contains(Vec3 point) const override;
    double Travel(double fromFactor, float distance, bool isForward) const override {
        return Figure::Travel(std::clamp(fromFactor, 0.0, 1.0), distance, isForward);
    }

    /// The origin where chance finds no point inside.
    Vec3 GetRandomPositionInside() const override;
    /// Any random point.
    Vec3 GetRandomPositionInsideWithAngle(Vec3, float) const override { return GetRandomPositionInside(); }
    /// Numbered from 1.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override {
        *this = StarFigure(verticesCount, outerRadius * multiplier, innerRadiusRatio);
    }

private:
    int verticesCount;
    float outerRadius, innerRadiusRatio;
};

class StarFigureCreator final : public FigureCreator2D {
public:
    int verticesCount = 5;
    float outerRadius = 2, innerRadiusRatio = 0.5f;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<StarFigure>(verticesCount, outerRadius, innerRadiusRatio);
    }

    BOOST_DESCRIBE_CLASS(StarFigureCreator, (FigureCreator2D), (verticesCount, outerRadius, innerRadiusRatio),
                         (), ())
};

} // namespace QorCommon::CustomTypes::Figures
