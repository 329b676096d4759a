/*
 * Defines a box by its size, with a creator for it. The size is the only state kept here, and the
 * base class gets at it through GetSize and TopOf, so scaling needs no other update.
 */
#pragma once

#include "level-content/figures/SolidFigure.h"

namespace QorCommon::CustomTypes::Figures::_3D {

/// A box.
class CubeFigure final : public EdgedSolidFigure {
public:
    // Explicit, so that a bare vector is not taken for a box.
    explicit CubeFigure(Vec3 size, bool isFromBase = false) : EdgedSolidFigure(isFromBase), size(size) {}

    /// The surface.
    float Square() const override { return 2 * (size.x * size.z + size.x * size.y + size.y * size.z); }
    bool Contains(Vec3 point) const override;

    Vec3 GetRandomPositionInside() const override;
    /// Of the even fill, numbered from 0.
    Vec3 GetUniformlyDistributedPositionInside(Vec3 minimumDistance, int currentNumber,
                                               int count) const override;
    /// Layer by layer, row by row.
    std::vector<Vec3> GetUniformlyDistributedPositionInside(Vec3 minimumDistance) const override;
    // Always holds a list, so a caller never has to thin out the even fill for a box.
    std::optional<std::vector<Vec3>>
    TryGetUniformlyChessDistributedPositionInside(Vec3 minimumDistance) const override;

    void Multiply(float multiplier) override { size *= multiplier; }

protected:
    Vec3 GetSize() const override { return size; }
    // Goes up by the full height, so the corner passed in has to be one of the base.
    Vec3 TopOf(Vec3 corner) const override { return corner + Vec3(0, size.y, 0); }

private:
    std::vector<Vec3> FillGrid(Vec3 minimumDistance, bool isChess) const;

    Vec3 size;
};

// Implements the interface directly and so overrides the public Create rather than CreateInternal.
class CubeFigureCreator final : public IFigureCreator {
public:
    Vec3 size{1, 1, 1};
    bool isFromCenter = false;

    std::unique_ptr<Figure> Create() const override {
        // The flag is turned round: the default, not from the centre, builds the box from its
        // base.
        return std::make_unique<CubeFigure>(size, !isFromCenter);
    }

private:
    BOOST_DESCRIBE_CLASS(CubeFigureCreator, (), (size, isFromCenter), (), ())
};

} // namespace QorCommon::CustomTypes::Figures::_3D
