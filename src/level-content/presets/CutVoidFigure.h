#pragma once

#include "level-content/spawners/Spawners.h"

namespace View::Level::Presets {

/// An area where no blade of a field grows.
class ICutFigureCreator {
public:
    virtual ~ICutFigureCreator() = default;
    /// The area in the world of a turned or mirrored level; null without a figure.
    virtual std::unique_ptr<Figure> CreateResultFigure(const LevelVariant& variant) const = 0;
};

class CutVoidFigure final : public ICutFigureCreator, public LevelPlace {
public:
    std::string id;
    std::shared_ptr<IFigureCreator> figureCreator;

    std::unique_ptr<Figure> CreateResultFigure(const LevelVariant& variant) const override;

    BOOST_DESCRIBE_CLASS(CutVoidFigure, (LevelPlace), (id, figureCreator), (), ())
};

} // namespace View::Level::Presets
