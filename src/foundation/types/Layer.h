#pragma once

#include <boost/describe/class.hpp>

namespace QorCommon {

/// The number of a physics layer.
struct Layer {
    int layer = 0;

    Layer() = default;
    Layer(int layer) : layer(layer) {}
    operator int() const { return layer; }

    BOOST_DESCRIBE_CLASS(Layer, (), (layer), (), ())
};

} // namespace QorCommon
