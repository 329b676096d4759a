#pragma once

#include "level-content/figures/CornerFigure.h"

namespace QorCommon::CustomTypes::Figures {

/// A convex polygon; its corners may run either way round.
class PolygonFigure final : public CornerFigure {
public:
    explicit PolygonFigure(std::vector<Vec2> vertices);

    bool Contains(Vec3 point) const override;
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    void Multiply(float multiplier) override;
};

/// A polygon by the steps from corner to corner, centred on the mean of its corners.
class PolygonFigureCreator final : public FigureCreator2D {
public:
    std::vector<Vec2> offsets;

    std::vector<Vec2> CreateVertices() const;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<PolygonFigure>(CreateVertices());
    }

    BOOST_DESCRIBE_CLASS(PolygonFigureCreator, (FigureCreator2D), (offsets), (), ())
};

/// A regular polygon with three corners or more, the first on the +x axis.
class EquilateralPolygonCreator final : public FigureCreator2D {
public:
    float radius = 3;
    int vertexCount = 4;

    std::vector<Vec2> CreateVertices() const;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<PolygonFigure>(CreateVertices());
    }

    BOOST_DESCRIBE_CLASS(EquilateralPolygonCreator, (FigureCreator2D), (radius, vertexCount), (), ())
};

/// A triangle by its bottom side, its left side and the angle between them, centred on the mean of its
/// corners.
class TriangleFigureCreator final : public FigureCreator2D {
public:
    float bottomLength = 1, leftSideLength = 1, leftAngleDeg = 60;

    std::vector<Vec2> CreateVertices() const;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<PolygonFigure>(CreateVertices());
    }

    BOOST_DESCRIBE_CLASS(TriangleFigureCreator, (FigureCreator2D),
                         (bottomLength, leftSideLength, leftAngleDeg), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
