#pragma once

#include "level-content/figures/Figure.h"

#include <boost/describe/enum.hpp>
#include <memory>

namespace QorCommon::CustomTypes::Figures {

/// A figure as it is authored; FigureCreatorJson.h reads and writes any kind.
class IFigureCreator {
public:
    virtual ~IFigureCreator() = default;
    /// A new figure each time.
    virtual std::unique_ptr<Figure> Create() const = 0;
};

/// The plane that a flat figure is turned into.
enum class FigureModifier2D { None = 0, XyToXz = 1, XyToYx = 2 };
BOOST_DESCRIBE_ENUM(FigureModifier2D, None, XyToXz, XyToYx)

class FigureCreator2D : public IFigureCreator {
public:
    FigureModifier2D figureModifier = FigureModifier2D::None;

    std::unique_ptr<Figure> Create() const final;
    /// Lays the figure on the ground.
    void SetModifierXyToXZ() { figureModifier = FigureModifier2D::XyToXz; }

protected:
    virtual std::unique_ptr<Figure> CreateInternal() const = 0;

    BOOST_DESCRIBE_CLASS(FigureCreator2D, (), (figureModifier), (), ())
};

} // namespace QorCommon::CustomTypes::Figures
