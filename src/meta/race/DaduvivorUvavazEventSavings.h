#pragma once

#include "meta/race/DaduvivorUvavazModel.h"

#include <boost/describe/class.hpp>
#include <cstdint>

namespace Game::Savings {

/// What is kept of the race from run to run.
struct DaduvivorUvavazEventSavings {
    static constexpr char SAVE_KEY[] = "daduvivor_uvavaz_event";

    int currentProgress = 0;
    int currentState = 0;     // a State
    int leftPlayersCount = 0; // how many will win
    int playerWonAmount = 0;  // coins, if the player wins
    // Dates in their stored form.
    std::int64_t joinAfter = 0, playUntil = 0;
    std::int64_t closeTime = 0; // the last moment at which the game is known to have run
    int lastWinStreakOnEvent = 0;
    int currentPlayersCount = 0; // who is still in the race

    static DaduvivorUvavazEventSavings Load();
    void Save() const;

    BOOST_DESCRIBE_CLASS(DaduvivorUvavazEventSavings, (),
                         (currentProgress, currentState, leftPlayersCount, playerWonAmount, joinAfter,
                          playUntil, closeTime, lastWinStreakOnEvent, currentPlayersCount),
                         (), ())
};

} // namespace Game::Savings
