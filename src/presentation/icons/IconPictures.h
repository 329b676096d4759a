#pragma once

#include "presentation/units/BaseUiData.h"

namespace View::Units {

/// Without the borders: either the empty ones, or as many pixels as it says.
Picture CutBorders(const Picture& picture, const IconBorderInfo& borders);

/// Redraws a mask: its least red becomes the one colour, its most red the other. It keeps its alpha.
Picture ColorByMask(const Picture& mask, const Color& bottom, const Color& top);

} // namespace View::Units
