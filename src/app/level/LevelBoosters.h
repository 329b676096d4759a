#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <boost/describe/enum.hpp>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Game {
class Level;
}

namespace Core::Boosters {

/// By the numbers that saved values and reports know.
enum class BoosterType {
    None = 0,
    Compass = 1,
    Clock = 2,
    PowerUp = 3,
    ExtraTimePreBooster = 4,
    InstanceXpPreBooster = 5,
    XpBoostPreBooster = 6,
    FreezeTimer = 10
};
BOOST_DESCRIBE_ENUM(BoosterType, None, Compass, Clock, PowerUp, ExtraTimePreBooster, InstanceXpPreBooster,
                    XpBoostPreBooster, FreezeTimer)

class IBoosterApplier;

/// Something that helps in a level. The player owns a number of each.
class IBooster {
public:
    virtual ~IBooster() = default;
    virtual BoosterType GetType() const = 0;
    /// For saved values and reports.
    virtual const std::string& Key() const = 0;
    /// What everybody gets once.
    virtual int FreeAmount() const = 0;
    virtual bool IsUnlocked() const = 0;
    /// None when it takes something else than a level.
    virtual std::optional<int> GetLevelToUnlock() const = 0;
    /// The pattern with the booster's own numbers in it.
    virtual std::string GetDescription(std::string_view pattern) const = 0;
    /// What brings its effect into this level.
    virtual std::unique_ptr<IBoosterApplier> CreateApplier(Game::Level& level) const = 0;
};

/// The effect of a booster in one level, as views follow it.
class IReadOnlyBoosterApplier {
public:
    Event<IReadOnlyBoosterApplier&> OnCanApplyChanged;
    /// It took effect.
    Event<IReadOnlyBoosterApplier&> OnApplied;

    virtual ~IReadOnlyBoosterApplier() = default;
    virtual bool CanApply() const = 0;
    /// The placement of the last attempt.
    virtual const std::string& AppliedFrom() const = 0;
};

class IBoosterApplier : public IReadOnlyBoosterApplier {
public:
    virtual const IBooster& Booster() const = 0;
    /// Does nothing when it can't be applied now.
    virtual void TryApply(const std::string& appliedFrom) = 0;
    /// Its level ends; an effect that still runs goes with it.
    virtual void Dispose() {}
};

/// One whose effect lasts for a time.
class ITimableBoosterApplier : public IBoosterApplier {
public:
    /// Once when it starts, then in each frame in which its time runs, and once when it is over.
    Event<ITimableBoosterApplier&> OnAnyStateChanged;

    virtual float LeftDuration() const = 0; // seconds
    virtual float Duration() const = 0;     // as it was started
    virtual bool IsActive() const = 0;
};

} // namespace Core::Boosters

namespace Game {

/// The boosters at work in one level.
class IBoostersLevelApplierManager {
public:
    virtual ~IBoostersLevelApplierManager() = default;
    /// Uses one up. Does nothing when it can't be applied now.
    virtual void TryApplyBooster(const Core::Boosters::IBooster& booster, const std::string& placement) = 0;
    /// One for each booster that the game has, in their order.
    virtual const std::vector<std::unique_ptr<Core::Boosters::IBoosterApplier>>& Appliers() const = 0;
    virtual void Dispose() = 0;

    /// Null for a booster that the game doesn't have, or whose applier is of another class.
    template <class TApplier = Core::Boosters::IBoosterApplier>
    TApplier* GetApplier(Core::Boosters::BoosterType type) const {
        for (const auto& applier : Appliers())
            if (applier->Booster().GetType() == type) return dynamic_cast<TApplier*>(applier.get());
        return nullptr;
    }
    /// All of a class, whatever their boosters: GetAppliers<ExtraTimeBoosterApplier>().
    template <class TApplier> std::vector<TApplier*> GetAppliers() const {
        std::vector<TApplier*> found;
        for (const auto& applier : Appliers())
            if (auto* one = dynamic_cast<TApplier*>(applier.get())) found.push_back(one);
        return found;
    }
    /// The first of a class, or null.
    template <class TApplier> TApplier* GetApplier() const {
        const auto found = GetAppliers<TApplier>();
        return found.empty() ? nullptr : found.front();
    }
};

/// The boosters that the player owns.
class IPlayerBoosters {
public:
    virtual ~IPlayerBoosters() = default;
    virtual std::unique_ptr<IBoostersLevelApplierManager> CreateLevelApplierManager(Level& level) = 0;
};

/// For a game without boosters.
class NoBoosters final : public IPlayerBoosters {
    struct NothingToApply final : IBoostersLevelApplierManager {
        void TryApplyBooster(const Core::Boosters::IBooster&, const std::string&) override {}
        const std::vector<std::unique_ptr<Core::Boosters::IBoosterApplier>>& Appliers() const override {
            return none;
        }
        void Dispose() override {}
        const std::vector<std::unique_ptr<Core::Boosters::IBoosterApplier>> none;
    };
    std::unique_ptr<IBoostersLevelApplierManager> CreateLevelApplierManager(Level&) override {
        return std::make_unique<NothingToApply>();
    }
};

} // namespace Game
