#pragma once

#include <boost/describe/class.hpp>
#include <string>

namespace Game {

/// Names an area of levels.
struct LevelAreaKey {
    std::string key;

    BOOST_DESCRIBE_CLASS(LevelAreaKey, (), (key), (), ())
};

} // namespace Game
