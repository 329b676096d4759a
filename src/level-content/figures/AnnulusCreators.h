/*
 * Builds ring-shaped figures from plain sizes: each creator keeps the sizes of an inner and an
 * outer shape, makes both shapes in CreateInternal and hands them to the matching annulus, the
 * inner one first. The creators share no state, and CreateInternal is const, so one creator can
 * build many figures. BOOST_DESCRIBE_CLASS lists the fields for code that walks them by
 * reflection, so a new field has to be named there as well as declared.
 */
#pragma once

#include "level-content/figures/Annulus.h"

namespace QorCommon::CustomTypes::Figures::Annulus {

class CircleAnnulusFigureCreator final : public FigureCreator2D {
public:
    // With the defaults the band is 3 - 1 = 2 wide.
    float innerRadius = 1, outerRadius = 3;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        // The discs copy the radii, so changing the creator later leaves a figure already built as
        // it was.
        return std::make_unique<CircleAnnulus>(CircleFigure(innerRadius), CircleFigure(outerRadius), true);
    }

    BOOST_DESCRIBE_CLASS(CircleAnnulusFigureCreator, (FigureCreator2D), (innerRadius, outerRadius), (), ())
};

class CircleSectorAnnulusFigureCreator final : public FigureCreator2D {
public:
    float innerRadius = 1, outerRadius = 3;
    // Each opening lies half to either side of the +x axis: 45 gives -22.5 to 22.5 degrees. Equal
    // openings put the straight edges of both sectors on the same two lines.
    float innerAngleDegrees = 45, outerAngleDegrees = 45;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<CircleSectorAnnulus>(CircleSectorFigure(innerRadius, innerAngleDegrees),
                                                     CircleSectorFigure(outerRadius, outerAngleDegrees),
                                                     false);
    }

    BOOST_DESCRIBE_CLASS(CircleSectorAnnulusFigureCreator, (FigureCreator2D),
                         (innerRadius, outerRadius, innerAngleDegrees, outerAngleDegrees), (), ())
};

class EllipseAnnulusFigureCreator final : public FigureCreator2D {
public:
    /// Each the radii along x and y.
    Vec2 innerSize{1, 1}, outerSize{2, 2};

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<EllipseAnnulus>(EllipseFigure(innerSize.x, innerSize.y),
                                                EllipseFigure(outerSize.x, outerSize.y), true);
    }

    BOOST_DESCRIBE_CLASS(EllipseAnnulusFigureCreator, (FigureCreator2D), (innerSize, outerSize), (), ())
};

class RoundSquareAnnulusFigureCreator final : public FigureCreator2D {
public:
    Vec2 innerSize{1, 1}, outerSize{2, 2};
    // Set apart from the sizes and not scaled with them: 0.2 is a fifth of the inner size of 1 but
    // a tenth of the outer size of 2.
    float innerRadius = 0.2f, outerRadius = 0.2f;

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<RoundSquareAnnulus>(RoundSquareFigure(innerSize.x, innerSize.y, innerRadius),
                                                    RoundSquareFigure(outerSize.x, outerSize.y, outerRadius),
                                                    false);
    }

    BOOST_DESCRIBE_CLASS(RoundSquareAnnulusFigureCreator, (FigureCreator2D),
                         (innerSize, outerSize, innerRadius, outerRadius), (), ())
};

class SquareAnnulusFigureCreator final : public FigureCreator2D {
public:
    Vec2 innerSize{1, 1}, outerSize{2, 2};

protected:
    std::unique_ptr<Figure> CreateInternal() const override {
        return std::make_unique<SquareAnnulus>(SquareFigure(innerSize), SquareFigure(outerSize), false);
    }

    BOOST_DESCRIBE_CLASS(SquareAnnulusFigureCreator, (FigureCreator2D), (innerSize, outerSize), (), ())
};

} // namespace QorCommon::CustomTypes::Figures::Annulus
