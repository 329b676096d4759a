#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>

namespace Game {

/// The part of a level's time that must be left for more than one star.
struct StarsConfig {
    float twoStarsFactor = 0, threeStarsFactor = 0;

    BOOST_DESCRIBE_CLASS(StarsConfig, (), (twoStarsFactor, threeStarsFactor), (), ())
};

} // namespace Game
