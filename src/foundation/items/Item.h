#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <string>

namespace Core::Items {

/// An amount of something: what is owned, asked for or given.
struct Item {
    std::string key;
    float amount = 0;

    bool operator==(const Item&) const = default;
    BOOST_DESCRIBE_CLASS(Item, (), (key, amount), (), ())
};

} // namespace Core::Items
