#pragma once

#include <boost/describe/class.hpp>

namespace QorCommon {

/// A cell of a grid.
struct Coordinate {
    int x = 0, y = 0;

    bool operator==(const Coordinate&) const = default;
    BOOST_DESCRIBE_CLASS(Coordinate, (), (x, y), (), ())
};

} // namespace QorCommon
