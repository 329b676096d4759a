#pragma once

#include "level-content/figures/FigureWrapper.h"

namespace QorCommon::CustomTypes::Figures {

/// A local figure placed in the world. Distances, the perimeter and the bounds' size stay those of the
/// figure, whatever the matrix' scale.
class GlobalFigure final : public FigureWrapper {
public:
    GlobalFigure(std::unique_ptr<Figure> figure, const Mat4& matrix)
        : FigureWrapper(std::move(figure), matrix, glm::inverse(matrix)) {}

    bool IsLocalFigure() const override { return false; }
    float Square() const override { return figure->Square() * glm::length(Vec3(out[0])); }
    Bounds GetBounds() const override;
    float GetUniformFactor(int currentNumber, int count) const override {
        return figure->GetUniformFactor(currentNumber, count);
    }
};

} // namespace QorCommon::CustomTypes::Figures
