#pragma once

#include "app/flow/ILevelManager.h"
#include "app/level/LevelManager.h"
#include "app/shell/GameExtensions.h"

namespace View::Level {

/// What brings a booster into the running level; null when the game doesn't have it, outside a level, and
/// while the units of a level are still being made.
inline Core::Boosters::ITimableBoosterApplier* FindTimableApplier(Core::Boosters::BoosterType type) {
    const auto* scene = Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
    const auto* level = scene ? scene->GetLevelManager() : nullptr;
    const auto* boosters = level ? level->GetBoosters() : nullptr;
    return boosters ? boosters->GetApplier<Core::Boosters::ITimableBoosterApplier>(type) : nullptr;
}

/// Tells when the effect begins and when it ends; also at once, when it is at work already. Without an
/// applier there is nothing to tell.
inline Subscription FollowBooster(Core::Boosters::ITimableBoosterApplier* applier,
                                  std::function<void(bool isStarted)> callback) {
    if (!applier) return {};
    if (applier->IsActive()) callback(true);
    return applier->OnAnyStateChanged.Subscribe(
        [wasActive = applier->IsActive(),
         callback = std::move(callback)](Core::Boosters::ITimableBoosterApplier& state) mutable {
            if (state.IsActive() != std::exchange(wasActive, state.IsActive())) callback(wasActive);
        });
}

} // namespace View::Level
