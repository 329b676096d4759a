#pragma once

#include <boost/describe/class.hpp>
#include <optional>

namespace QorCommon {

/// An authored value that may stand in for a default.
template <class T> struct OverridingType {
    bool shouldOverride = false;
    T value{};

    std::optional<T> TryGetValue() const { return shouldOverride ? std::optional<T>(value) : std::nullopt; }

    bool operator==(const OverridingType&) const = default;
    BOOST_DESCRIBE_CLASS(OverridingType, (), (shouldOverride, value), (), ())
};

} // namespace QorCommon
