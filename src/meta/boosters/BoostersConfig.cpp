/*
 * Turns the remote record into the list of boosters that the game offers, each with its pack and
 * price in coins. Parse hands the six parts of the record to a builder one by one; the builder
 * drops what is switched off or has no effect, corrects numbers that are out of range and makes
 * the booster. At the end the list is sorted by priority. Parse therefore has to add everything
 * before it calls Build, which empties the builder.
 */
#include "engine/core/Log.h"
#include "meta/boosters/BoostersRemoteConfig.h"
#include "meta/boosters/PlayerBoostersManager.h"
#include "publisher-sdk/native/GameRecords.h"

#include <algorithm>

GAME_RECORD(boosters_remote_config, Game::Remote::BoostersRemoteConfig)

namespace Core::Boosters {

namespace {

/// Makes the boosters of a remote record that are switched on and make sense.
class ConfigBuilder final {
public:
    explicit ConfigBuilder(Game::IGameManager& gameManager) : gameManager(gameManager) {}

    /// `works` tells whether its own numbers do something; the rest is what its constructor takes.
    template <class TBooster, class... Values>
    void Add(BoosterType type, const char* key, const Game::Remote::BaseBoosterRemoteConfig& remote,
             bool works, Values... values) {
        // Being switched off is a normal state and goes without a log line, unlike numbers that do
        // nothing.
        if (!remote.isEnabled) return;
        if (!works) {
            Log::Error(std::string("boosters_remote_config: \"") + key + "\" has no effect, and is left out");
            return;
        }
        // A negative free amount counts as none: -3 becomes 0.
        Booster::Basics basics{type, key, std::max(remote.freeAmount, 0), {}};
        // The only condition that boosters from here get, so GetLevelToUnlock has a number for
        // each of them.
        basics.unlockConditions.push_back(std::make_unique<Game::LevelReachedCondition>(
            Game::LevelSequenceType::General, gameManager, remote.availableAfter));
        const Currency::CurrencyData price{Currency::CurrencyKey::Coins,
                                           float(std::max(remote.coinsPrice, 0))};
        // A pack holds at least 1, so that nobody pays for nothing: a buyAmount of 0 becomes 1.
        // The price was held at 0 or more above, and 0 means that TryBuyBooster doesn't touch the
        // wallet.
        entries.emplace_back(remote.priority,
                             Config::Entry{std::make_unique<TBooster>(std::move(basics), values...),
                                           {std::max(remote.buyAmount, 1), price}});
    }

    Config Build() {
        // Compares the priorities alone, as entries have no order of their own. Stable, so equal
        // priorities keep the order in which Parse added them: power-up 5, clock 10, compass 5
        // come out as clock, power-up, compass.
        std::ranges::stable_sort(entries, std::greater(), &std::pair<int, Config::Entry>::first);
        Config config;
        for (auto& entry : entries) config.boosters.push_back(std::move(entry.second));
        return config;
    }

private:
    Game::IGameManager& gameManager;
    std::vector<std::pair<int /*priority*/, Config::Entry>> entries;
};

} // namespace

Config Config::Parse(const Game::Remote::BoostersRemoteConfig& remote, Game::IGameManager& gameManager) {
    ConfigBuilder builder(gameManager);
    const auto& powerUp = remote.powerUpBooster;
    // The values after the check go to the constructor of the booster in this very order.
    // Neighbours of the same type can be swapped without an error from the compiler.
    builder.Add<PowerUpBooster>(BoosterType::PowerUp, POWER_UP_BOOSTER_KEY, powerUp,
                                powerUp.resizeDuration > 0, powerUp.upOnLevelsCount, powerUp.sizeCoefficient,
                                powerUp.speedMultiplier, powerUp.resizeDuration);
    const auto& clock = remote.clockBooster;
    // The clock adds seconds and so is an ExtraTimeBooster, but its amounts are saved under
    // "freeze_timer"; the key has to stay for them to be found.
    builder.Add<ExtraTimeBooster>(BoosterType::Clock, FREEZE_TIMER_BOOSTER_KEY, clock, clock.addSeconds > 0,
                                  clock.addSeconds);
    const auto& compass = remote.compassBooster;
    // Needs both: without time or without a goal to point at, no arrow would show.
    builder.Add<CompassBooster>(BoosterType::Compass, COMPASS_BOOSTER_KEY, compass,
                                compass.duration > 0 && compass.maxGoalsCountAtTime > 0, compass.duration,
                                compass.maxGoalsCountAtTime, compass.minDistanceBetweenGrassGoal);
    const auto& extraTime = remote.extraTimePreBooster;
    builder.Add<ExtraTimeBooster>(BoosterType::ExtraTimePreBooster, EXTRA_TIME_PRE_BOOSTER_KEY, extraTime,
                                  extraTime.addedSeconds > 0, extraTime.addedSeconds);
    const auto& headStart = remote.instanceXpPreBooster;
    builder.Add<InstanceXpBooster>(BoosterType::InstanceXpPreBooster, INSTANCE_XP_PRE_BOOSTER_KEY, headStart,
                                   headStart.addedExperience > 0, headStart.addedExperience);
    const auto& growth = remote.xpBoostPreBooster;
    // Both have to be above 0, as extra experience for 0 seconds is as useless as 0 experience for
    // 30.
    builder.Add<XpBoostBooster>(BoosterType::XpBoostPreBooster, XP_BOOST_PRE_BOOSTER_KEY, growth,
                                growth.additionalExperience > 0 && growth.duration > 0,
                                growth.additionalExperience, growth.duration);
    return builder.Build();
}

} // namespace Core::Boosters
