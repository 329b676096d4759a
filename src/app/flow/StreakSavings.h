#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>

namespace Game {

/// Where the streaks are kept.
class IStreakSavings {
public:
    struct Data {
        int streak = 0;
        int loseStreak = 0;
        /// Still set at the next start when the game was killed during a level.
        bool wasLevelStartedAndNotEnded = false;

        BOOST_DESCRIBE_CLASS(Data, (), (streak, loseStreak, wasLevelStartedAndNotEnded), (), ())
    };

    virtual ~IStreakSavings() = default;
    virtual Data Load() const = 0;
    virtual void Save(const Data& data) = 0;
};

class StreakSavings final : public IStreakSavings {
public:
    static constexpr char SAVE_KEY[] = "win_streak";

    Data Load() const override;
    void Save(const Data& data) override;
};

} // namespace Game
