#pragma once

#include "foundation/conditions/ICondition.h"
#include "foundation/types/MinMax.h"

struct NuviKitGameConfig;

namespace Game {
class IGameManager;
}

namespace Core::Events::DaduvivorUvavaz {

/// The rules of the race. It is locked for good where the remote record is missing, switched off or
/// senseless.
struct Config {
    int rewardAmount = 0; // coins, for all winners together
    int rechargeAfterWonSeconds = 0, rechargeAfterLoseSeconds = 0;
    int eventDuration = 0;           // seconds
    MinMaxInt winPlayersRange{1, 1}; // how many win; never the maximum
    std::unique_ptr<ICondition> availableCondition;

    static Config Create(const NuviKitGameConfig& remote, Game::IGameManager& gameManager);
};

} // namespace Core::Events::DaduvivorUvavaz
