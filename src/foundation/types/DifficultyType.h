/*
 * Lists difficulties by numbers that rise with gaps between them; a value missing from the
 * Boost.Describe line would be unknown to code that goes through the described ones.
 */
#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/enum.hpp>

namespace Game {

enum class DifficultyType {
    None = 0,
    Tutorial = 1,
    Easy = 5,
    Medium = 10,
    Hard = 20,
    SuperHard = 35,
    Bonus = 100
};
BOOST_DESCRIBE_ENUM(DifficultyType, None, Tutorial, Easy, Medium, Hard, SuperHard, Bonus)

} // namespace Game
