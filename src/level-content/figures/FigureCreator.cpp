/*
 * Has the derived creator build its flat figure, then moves it into the wrapper for the chosen
 * plane; without a modifier the figure itself is returned.
 */
#include "level-content/figures/FigureCreator.h"

#include "level-content/figures/PlaneFigures.h"

namespace QorCommon::CustomTypes::Figures {

std::unique_ptr<Figure> FigureCreator2D::Create() const {
    auto figure = CreateInternal();
    switch (figureModifier) {
    case FigureModifier2D::XyToXz: return std::make_unique<XYToXZFigure>(std::move(figure));
    case FigureModifier2D::XyToYx: return std::make_unique<XYToYXFigure>(std::move(figure));
    default: return figure;
    }
}

} // namespace QorCommon::CustomTypes::Figures
