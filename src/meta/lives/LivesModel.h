#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "foundation/Vocabulary.h"
#include "foundation/types/DateTime.h"

#include <boost/describe/enum.hpp>
#include <string>

namespace Core::Lives {

/// Where lives came from.
enum class LifeChangeType { None = 0, Auto = 1, Ads = 2, Coins = 3 };
BOOST_DESCRIBE_ENUM(LifeChangeType, None, Auto, Ads, Coins)

struct Config {
    int MaxLives = 5; // also what everybody begins with
    /// Seconds until the player has so many lives again; numbers that are missing take the last entry's.
    OrderedMap<int, float> RecoveryTimes{{1, 1800.0f}};
};

/// The player's lives. Only its controllers change it.
class Model final {
public:
    Event<int /*amount*/, LifeChangeType, const std::string& /*placement*/> OnLivesAdded;
    /// Also raised, with 0, when the number was set to what it was.
    Event<int /*amount*/, const std::string& /*placement*/> OnLivesRemoved;
    Event<bool /*isInfinite*/> OnInfiniteStateChanged;
    Event<float /*seconds*/, const std::string& /*placement*/> OnInfiniteLivesTimeAdded;
    Event<> OnLastRecoveryStartTimeChanged, OnLoseInfiniteLivesDateChanged;

    explicit Model(Config config = {}) : config(std::move(config)), lives(this->config.MaxLives) {}

    /// May lie above the maximum, if that was lowered.
    int Lives() const { return lives; }
    int MaxLives() const { return config.MaxLives; }
    bool IsMaxLives() const { return lives >= config.MaxLives; }
    /// Of the next life.
    TimeSpan GetRecoveryTime() const;
    DateTime LastRecoveryStartTime() const { return lastRecoveryStartTime; }
    DateTime LoseInfiniteLivesDate() const { return loseInfiniteLivesDate; }
    /// While it lasts no life is lost, and none comes back.
    bool IsInfiniteLives() const { return isInfiniteLives; }

    DateTime TimeWhenRecovered;     // when the next life is back
    TimeSpan LeftRecoveringTime;    // until then
    TimeSpan LeftInfiniteLivesTime; // 0 when there is none

    void SetLives(int newLives, LifeChangeType type, const std::string& placement);
    /// Up to the maximum.
    void AddLives(int count, LifeChangeType type, const std::string& placement);
    void TryRemoveLife(const std::string& placement);
    void SetLastRecoveryStartTime(DateTime time);
    void SetLoseInfiniteLivesDate(DateTime date);
    void SetInfiniteLives(bool isInfinite);

private:
    const Config config;
    int lives;
    bool isInfiniteLives = false;
    DateTime lastRecoveryStartTime, loseInfiniteLivesDate;
};

} // namespace Core::Lives
