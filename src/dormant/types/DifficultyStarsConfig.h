#pragma once

#include "app/config/StarsConfig.h"
#include "foundation/types/DifficultyType.h"

namespace Game {

struct DifficultyStarsConfig {
    DifficultyType difficulty{};
    StarsConfig stars;

    BOOST_DESCRIBE_CLASS(DifficultyStarsConfig, (), (difficulty, stars), (), ())
};

} // namespace Game
