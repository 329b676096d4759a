#pragma once

#include "engine/data/Records.h"
#include "level-content/figures/FigureCreator.h"

namespace Engine {

/// Any kind of figure creator, as {"type": "Circle", "radius": 2, …}; null for none.
template <> struct RecordCodec<std::shared_ptr<QorCommon::CustomTypes::Figures::IFigureCreator>> {
    using Creator = std::shared_ptr<QorCommon::CustomTypes::Figures::IFigureCreator>;
    static Json Write(const Creator& creator);
    static void Read(const Json& json, Creator& creator, RecordReading& reading);
};

} // namespace Engine
