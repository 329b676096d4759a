#pragma once

#include <boost/describe/enum.hpp>

namespace QorCommon {

/// What eating something does to the eater's level.
enum class AddLevelWhenEatenOperation { Add, Subtract, Multiply };
BOOST_DESCRIBE_ENUM(AddLevelWhenEatenOperation, Add, Subtract, Multiply)

/// As it stands before the number.
inline const char* ToStringOperator(AddLevelWhenEatenOperation operation) {
    constexpr const char* signs[] = {"+", "-", "x"};
    return signs[int(operation)];
}

} // namespace QorCommon
