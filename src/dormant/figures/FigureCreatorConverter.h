#pragma once

#include "level-content/figures/FigureCreator.h"

#include <typeinfo>

namespace QorCommon::CustomTypes::Figures::FigureCreatorConverter {

/// The same shape, as far as possible, as a creator of another kind: a new one with that kind's defaults, the
/// source itself where it is of that kind, null where there is no way.
std::shared_ptr<IFigureCreator> TryConvert(const std::shared_ptr<IFigureCreator>& source,
                                           const std::type_info& targetType);

} // namespace QorCommon::CustomTypes::Figures::FigureCreatorConverter
