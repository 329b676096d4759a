#pragma once

#include "foundation/types/DifficultyType.h"
#include "foundation/types/FailType.h"

#include <string>
#include <vector>

namespace Game::Bots {

/// How one run of a level ended. Times are seconds.
struct Outcome {
    bool isWon = false;
    FailType failType = FailType::None;
    float leftTime = 0, fullTime = 0;
    int stars = 0;
    int sawLevel = 1;
    DifficultyType difficulty = DifficultyType::None;
    float firstPiece = 0;  // of a goal
    float longestWait = 0; // for the next piece

    /// Of the whole time.
    float LeftShare() const;
};

/// What runs of one level tell about it: by a careful player, and by those who are two and three times as
/// clumsy.
struct LevelDifficulty {
    int level = 0;
    std::string key;
    std::vector<Outcome> careful, clumsy, veryClumsy;
};

/// As a page for whoever balances the levels.
std::string DescribeDifficulty(const std::vector<LevelDifficulty>& levels);

} // namespace Game::Bots
