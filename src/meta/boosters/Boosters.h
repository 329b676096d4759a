/*
 * Describes the kinds of boosters as objects that don't change once made: a shared base with type,
 * key, free amount and unlock conditions, and under it a class for each effect with that effect's
 * numbers. Config::Parse fills them from the remote record, and PlayerBoostersManager keeps them
 * and finds them by type. How many the player owns is not in here but in the savings, under the
 * booster's key. For a level a booster makes an applier, which is where the effect happens.
 */
#pragma once

#include "app/flow/LevelReachedCondition.h"
#include "app/level/LevelBoosters.h"

namespace Core::Boosters {

// A booster's amount is saved under its key, and the key also goes into the ';'-separated list of
// boosters that Initialize has dealt with. With another spelling the saved amount is no longer
// found and the booster counts as new; a ';' inside a key would split it in two.
inline constexpr char POWER_UP_BOOSTER_KEY[] = "resize";
inline constexpr char FREEZE_TIMER_BOOSTER_KEY[] = "freeze_timer"; // of the clock, which once froze the time
inline constexpr char COMPASS_BOOSTER_KEY[] = "compass";
inline constexpr char EXTRA_TIME_PRE_BOOSTER_KEY[] = "extra_time_pre_booster";
inline constexpr char INSTANCE_XP_PRE_BOOSTER_KEY[] = "instance_xp_pre_booster";
inline constexpr char XP_BOOST_PRE_BOOSTER_KEY[] = "xp_boost_pre_booster";

/// What all kinds of boosters have.
class Booster : public IBooster {
public:
    using Conditions = std::vector<std::unique_ptr<IReadOnlyCondition>>;

    // Subclass constructors pass this on whole, so a new common property needs no change in them.
    // The unique_ptr conditions make it movable but not copyable, hence the std::move on the way
    // down.
    struct Basics {
        BoosterType type = BoosterType::None;
        std::string key;
        int freeAmount = 0;
        /// All have to be passed; without any it is always there.
        Conditions unlockConditions;
    };

    explicit Booster(Basics basics) : basics(std::move(basics)) {}

    BoosterType GetType() const override { return basics.type; }
    const std::string& Key() const override { return basics.key; }
    // Just the number; who gets it, and when, is decided in PlayerBoostersManager::Initialize.
    int FreeAmount() const override { return basics.freeAmount; }
    bool IsUnlocked() const override;
    std::optional<int> GetLevelToUnlock() const override;

private:
    // Const with move-only content, so a booster can be neither copied nor moved. It is held by
    // unique_ptr, and references to it stay good as long as that owner lives.
    const Basics basics;
};

/// Arrows to the goals.
class CompassBooster final : public Booster {
public:
    // Parse lets a compass through only with a time and a goal count above 0; the distance comes
    // over as the record has it.
    CompassBooster(Basics basics, float compassTime, int maxGoalsCountAtTime,
                   float minDistanceBetweenGrassGoal)
        : Booster(std::move(basics)), compassTime(compassTime), maxGoalsCountAtTime(maxGoalsCountAtTime),
          minDistanceBetweenGrassGoal(minDistanceBetweenGrassGoal) {}

    const float compassTime; // seconds
    const int maxGoalsCountAtTime;
    const float minDistanceBetweenGrassGoal;

    std::string GetDescription(std::string_view pattern) const override;
    std::unique_ptr<IBoosterApplier> CreateApplier(Game::Level& level) const override;
};

/// More seconds; the clock, and the one that is packed before a level.
class ExtraTimeBooster final : public Booster {
public:
    ExtraTimeBooster(Basics basics, int addedSeconds)
        : Booster(std::move(basics)), addedSeconds(addedSeconds) {}

    // Above 0 when it comes from Parse. The clock and the pre-booster share this class and are
    // told apart by type and key.
    const int addedSeconds;

    std::string GetDescription(std::string_view pattern) const override;
    std::unique_ptr<IBoosterApplier> CreateApplier(Game::Level& level) const override;
};

/// The level's time stands still.
class FreezeTimerBooster final : public Booster {
public:
    // Inside this class the name hides the constant of the same name above: here it means
    // "freeze_timer_2", while in the rest of the namespace it is "freeze_timer", the key that
    // Parse gives the clock.
    static constexpr char FREEZE_TIMER_BOOSTER_KEY[] = "freeze_timer_2";

    FreezeTimerBooster(Basics basics, float freezeTime)
        : Booster(std::move(basics)), FreezeTime(freezeTime) {}

    const float FreezeTime; // seconds

    std::string GetDescription(std::string_view pattern) const override;
    std::unique_ptr<IBoosterApplier> CreateApplier(Game::Level& level) const override;
};

/// Experience at once.
class InstanceXpBooster final : public Booster {
public:
    InstanceXpBooster(Basics basics, int addedXp) : Booster(std::move(basics)), addedXp(addedXp) {}

    const int addedXp;

    std::string GetDescription(std::string_view pattern) const override;
    std::unique_ptr<IBoosterApplier> CreateApplier(Game::Level& level) const override;
};

/// A saw that is huge and fast for a moment.
class PowerUpBooster final : public Booster {
public:
    // Parse asks only for a resizeDuration above 0; the other three numbers come over as they are.
    PowerUpBooster(Basics basics, int upOnLevelsCount, float sizeCoefficient, float speedMultiplier,
                   float resizeDuration)
        : Booster(std::move(basics)), upOnLevelsCount(upOnLevelsCount), sizeCoefficient(sizeCoefficient),
          speedMultiplier(speedMultiplier), resizeDuration(resizeDuration) {}

    const int upOnLevelsCount;
    const float sizeCoefficient, speedMultiplier;
    const float resizeDuration; // seconds

    std::string GetDescription(std::string_view pattern) const override;
    std::unique_ptr<IBoosterApplier> CreateApplier(Game::Level& level) const override;
};

/// More experience for each cut.
class XpBoostBooster final : public Booster {
public:
    XpBoostBooster(Basics basics, int addedXpByCut, int duration)
        : Booster(std::move(basics)), addedXpByCut(addedXpByCut), duration(duration) {}

    const int addedXpByCut;
    // An int, unlike the float times of the other boosters. Parse wants both this and the
    // experience above 0.
    const int duration; // seconds

    std::string GetDescription(std::string_view pattern) const override;
    std::unique_ptr<IBoosterApplier> CreateApplier(Game::Level& level) const override;
};

} // namespace Core::Boosters
