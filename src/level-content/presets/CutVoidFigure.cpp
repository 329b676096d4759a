/*
 * Creates the figure and hands it to PlaceInVariant with this place; a creator that yields null
 * also gives null.
 */
#include "level-content/presets/CutVoidFigure.h"

namespace View::Level::Presets {

std::unique_ptr<Figure> CutVoidFigure::CreateResultFigure(const LevelVariant& variant) const {
    auto figure = figureCreator ? figureCreator->Create() : nullptr;
    return figure ? PlaceInVariant(std::move(figure), *this, variant) : nullptr;
}

} // namespace View::Level::Presets
