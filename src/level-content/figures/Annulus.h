#pragma once

#include "level-content/figures/ByFigurePlacer.h"
#include "level-content/figures/CircleFigure.h"
#include "level-content/figures/CircleSectorFigure.h"
#include "level-content/figures/EllipseFigure.h"
#include "level-content/figures/Fill.h"
#include "level-content/figures/RoundSquareFigure.h"
#include "level-content/figures/SquareFigure.h"

#include <cmath>

namespace QorCommon::CustomTypes::Figures::Annulus {

/// The ring between an inner and an outer figure of one kind. Its outline is the inner one, then the outer
/// one.
template <class TFigure> class Annulus final : public Figure {
public:
    /// A ring is filled by the outlines of figures in between (`isInsideUniformDistributionByFigurePattern`),
    /// or like the outer figure with the inner one cut out.
    Annulus(TFigure inner, TFigure outer, bool isInsideUniformDistributionByFigurePattern)
        : innerFigure(std::move(inner)), outerFigure(std::move(outer)),
          isInsideUniformDistributionByFigurePattern(isInsideUniformDistributionByFigurePattern) {}

    float Perimeter() const override { return innerFigure.Perimeter() + outerFigure.Perimeter(); }
    float Square() const override { return outerFigure.Square() - innerFigure.Square(); }
    /// With a gap at the jump from one outline to the other.
    std::vector<MinMaxValue> SubFigureRanges() const override {
        return {{0, InnerShare() - 0.001f}, {InnerShare(), 1}};
    }
    /// The inner outline belongs to the hole.
    bool Contains(Vec3 point) const override {
        return outerFigure.Contains(point) && !innerFigure.Contains(point);
    }
    Vec3 Evaluate(double factor) const override {
        const double share = InnerShare();
        return factor < share ? innerFigure.Evaluate(factor / share)
                              : outerFigure.Evaluate((factor - share) / (1 - share));
    }
    Bounds GetBounds() const override { return outerFigure.GetBounds(); }
    /// Not held below 1.
    double Travel(double fromFactor, float distance, bool isForward) const override {
        return std::clamp(fromFactor, 0.0, 1.0) + (isForward ? distance : -distance) / double(Perimeter());
    }

    /// On the outline of a random figure in between.
    Vec3 GetRandomPositionInside() const override {
        Size size = innerFigure.GetSize();
        const Size outer = outerFigure.GetSize();
        for (std::size_t i = 0; i < size.size(); ++i) size[i] = Random::Shared().Float(size[i], outer[i]);
        return std::make_from_tuple<TFigure>(size).Evaluate(Random::Shared().Float());
    }
    /// The origin: rings have no such points.
    Vec3 GetRandomPositionInsideWithAngle(Vec3, float) const override { return Vec3(0); }
    Vec3 GetUniformlyDistributedPositionInside(Vec3, int, int) const override { return Vec3(0); }

    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override {
        if (isInsideUniformDistributionByFigurePattern) return FillByFigurePattern(minimumDistance);
        return WithoutHole(outerFigure.GetUniformlyDistributedPositionInside(minimumDistance));
    }
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override {
        if (isInsideUniformDistributionByFigurePattern) return std::nullopt;
        auto points = outerFigure.TryGetUniformlyChessDistributedPositionInside(minimumDistance);
        if (points) points = WithoutHole(*std::move(points));
        return points;
    }

    void Multiply(float multiplier) override {
        innerFigure.Multiply(multiplier);
        outerFigure.Multiply(multiplier);
    }

private:
    using Size = decltype(std::declval<TFigure>().GetSize());

    float InnerShare() const { return innerFigure.Perimeter() / Perimeter(); }

    std::vector<Vec3> WithoutHole(std::vector<Vec3> points) const {
        std::erase_if(points, [this](Vec3 point) { return innerFigure.Contains(point); });
        return points;
    }

    /// The first size decides how many figures there are; the others follow in as many steps.
    std::vector<Vec3> FillByFigurePattern(Vec3 minimumDistance) const {
        Size size = innerFigure.GetSize(), step = outerFigure.GetSize();
        const float steps = std::floor((step[0] - size[0]) / minimumDistance.x);
        for (std::size_t i = 0; i < size.size(); ++i) step[i] = (step[i] - size[i]) / steps;
        auto points = Fill::RoomFor((steps + 1) * Perimeter() / 2 / minimumDistance.x);
        for (int i = 0; float(i) <= steps; ++i) {
            const auto border = Helpers::ByFigurePlacer::GetPositionsByBorderUniform(
                std::make_from_tuple<TFigure>(size), minimumDistance);
            points.insert(points.end(), border.begin(), border.end());
            for (std::size_t k = 0; k < size.size(); ++k) size[k] += step[k];
        }
        return points;
    }

    TFigure innerFigure, outerFigure;
    bool isInsideUniformDistributionByFigurePattern;
};

using CircleAnnulus = Annulus<CircleFigure>;
using CircleSectorAnnulus = Annulus<CircleSectorFigure>;
using EllipseAnnulus = Annulus<EllipseFigure>;
using RoundSquareAnnulus = Annulus<RoundSquareFigure>;
using SquareAnnulus = Annulus<SquareFigure>;

} // namespace QorCommon::CustomTypes::Figures::Annulus
