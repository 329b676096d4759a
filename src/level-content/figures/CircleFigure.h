/*
 * Describes a disc by its radius alone and provides a creator that builds it. Perimeter, area,
 * bounds and fills are worked out from the radius at each call, so Multiply has nothing else to
 * refresh.
 */
#pragma once

#include "level-content/figures/FigureCreator.h"

#include <array>

namespace QorCommon::CustomTypes::Figures {

/// A disc. Its outline starts on the +x axis and runs counter-clockwise.
class CircleFigure final : public Figure {
public:
    explicit CircleFigure(float radius) : radius(radius) {}
    std::array<float, 1> GetSize() const { return {radius}; }

    float Perimeter() const override { return 2 * Pi * radius; }
    float Square() const override { return Pi * radius * radius; }
    // Compares squares, which saves a root, and counts the rim as inside. z takes part too: with
    // radius 1, the point (1, 0, 0.1) is outside.
    bool Contains(Vec3 point) const override { return glm::dot(point, point) <= radius * radius; }
    Vec3 Evaluate(double factor) const override;
    // The second value is half the size, so the radius goes in as it is; z stays 0 because the
    // disc is flat.
    Bounds GetBounds() const override { return {Vec3(0), {radius, radius, 0}}; }

    Vec3 GetRandomPositionInside() const override;
    Vec3 GetRandomPositionInsideWithAngle(Vec3 point, float maxOffsetDeg) const override;
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { radius *= multiplier; }

private:
    // Backs both the even and the chess fill, so a change to the rings affects the two together.
    std::vector<Vec3> FillRings(float distance, bool isChess) const;

    float radius;
};

class CircleFigureCreator final : public FigureCreator2D {
public:
    // Also the name under which the description below lists it; renaming the field means changing
    // both.
    float radius = 1;

protected:
    std::unique_ptr<Figure> CreateInternal() const override { return std::make_unique<CircleFigure>(radius); }

    BOOST_DESCRIBE_CLASS(CircleFigureCreator, (FigureCreator2D), (radius), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
