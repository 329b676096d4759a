#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <string>

namespace Game {

/// Names a level template: "Meadow1" is `content/levels/Meadow1.json`.
struct LevelKey {
    std::string key;

    bool operator==(const LevelKey&) const = default;
    BOOST_DESCRIBE_CLASS(LevelKey, (), (key), (), ())
};

} // namespace Game
