#pragma once

#include "app/config/StarsConfig.h"
#include "foundation/types/DifficultyType.h"

namespace Game {

/// The stars of one difficulty, for where a list holds them.
struct DifficultyStarsConfig {
    DifficultyType difficulty{};
    StarsConfig stars;

    BOOST_DESCRIBE_CLASS(DifficultyStarsConfig, (), (difficulty, stars), (), ())
};

} // namespace Game
