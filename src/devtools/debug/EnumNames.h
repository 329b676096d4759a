#pragma once

#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>
#include <string>
#include <vector>

namespace DebugElements {

/// In the order in which they are declared: for an enumeration that counts from 0 its values.
template <class T> std::vector<std::string> NamesOf() {
    std::vector<std::string> names;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<T>>(
        [&](auto enumerator) { names.push_back(enumerator.name); });
    return names;
}

} // namespace DebugElements
