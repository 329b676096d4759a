/*
 * Declares the store through which the life controllers keep their state between runs. Getters
 * read a copy in memory; setters go through Set, which saves at once if the value differs. The
 * exit count and the exit time belong together, and the time decides whether there is an exit to
 * pay for.
 */
#pragma once

#include "foundation/Vocabulary.h"
#include "foundation/types/DateTime.h"

#include <boost/describe/class.hpp>
#include <optional>
#include <string>

namespace Game::Savings {

/// What is kept of the lives: how many there are, when the next one began to come back, and the level that
/// the player went away from.
class LivesSavings final {
public:
    static constexpr char LIVES_SAVINGS_KEY[] = "lives_savings";

    LivesSavings();

    // -1 marks that no count was ever saved; 0 is a real count of a player who has run out.
    bool HasLivesInSave() const { return data.livesCount != -1; }
    int LivesCount() const { return data.livesCount; }
    void SetLivesCount(int count) { Set(data.livesCount, count); }

    DateTime GetLastRecoveryStartTime() const { return GetDate(data.lastRecoveryStartTime); }
    void SetLastRecoveryStartTime(DateTime time) { SetDate(data.lastRecoveryStartTime, time); }
    DateTime GetLoseInfiniteLivesDate() const { return GetDate(data.loseInfiniteLivesDate); }
    void SetLoseInfiniteLivesDate(DateTime time) { SetDate(data.loseInfiniteLivesDate, time); }

    int LivesCountOnExit() const { return data.livesCountOnExit; }
    // Set it before the exit time, so that a saved time has its count.
    void SetLivesCountOnExit(int count) { Set(data.livesCountOnExit, count); }
    /// Nothing when no level was left unfinished.
    std::optional<DateTime> ExitTime() const;
    // Nothing clears the noted exit.
    void SetExitTime(std::optional<DateTime> time);

private:
    struct LivesSavedData {
        int livesCount = -1;
        // Dates are text here, made by ToBinaryString and read by ToDateTime.
        std::string lastRecoveryStartTime;
        int livesCountOnExit = -1;
        std::string exitTime, loseInfiniteLivesDate;
        // Fields missing from this list are unknown to Boost.Describe, so a new one must be added
        // here too.
        BOOST_DESCRIBE_CLASS(LivesSavedData, (),
                             (livesCount, lastRecoveryStartTime, livesCountOnExit, exitTime,
                              loseInfiniteLivesDate),
                             (), ())
    };

    static bool HasSoundDates(const LivesSavedData& data);
    template <class T> void Set(T& field, const T& value) {
        // An unchanged value costs no write, for example when OnLivesRemoved is raised with 0.
        if (field == value) return;
        field = value;
        Save();
    }
    static DateTime GetDate(const std::string& text);
    void SetDate(std::string& field, DateTime time);
    void Save() const;

    LivesSavedData data;
};

} // namespace Game::Savings
