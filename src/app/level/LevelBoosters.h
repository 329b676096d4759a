#pragma once

#include "foundation/Vocabulary.h"

#include <memory>
#include <string>

namespace Core::Boosters {
class IBooster;
}

namespace Game {

class Level;

/// The boosters at work in one level.
class IBoostersLevelApplierManager {
public:
    virtual ~IBoostersLevelApplierManager() = default;
    /// Uses one up. Does nothing when it can't be applied now.
    virtual void TryApplyBooster(const Core::Boosters::IBooster& booster, const std::string& placement) = 0;
    virtual void Dispose() = 0;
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
        void Dispose() override {}
    };
    std::unique_ptr<IBoostersLevelApplierManager> CreateLevelApplierManager(Level&) override {
        return std::make_unique<NothingToApply>();
    }
};

} // namespace Game
