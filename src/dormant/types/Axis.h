/*
 * Makes a choice of axis, or none, reflectable through Boost.Describe.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace QorCommon {

enum class Axis { None, X, Y, Z };
BOOST_DESCRIBE_ENUM(Axis, None, X, Y, Z)

} // namespace QorCommon
