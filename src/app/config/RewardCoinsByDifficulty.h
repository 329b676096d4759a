#pragma once

#include "foundation/types/DifficultyType.h"

#include <boost/describe/class.hpp>

namespace Game {

/// The coins that a difficulty adds to the reward of a won level.
struct RewardCoinsByDifficulty {
    DifficultyType difficulty = DifficultyType::None;
    int amount = 0;

    bool operator==(const RewardCoinsByDifficulty&) const = default;
    BOOST_DESCRIBE_CLASS(RewardCoinsByDifficulty, (), (difficulty, amount), (), ())
};

} // namespace Game
