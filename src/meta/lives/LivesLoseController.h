#pragma once

#include "app/flow/IGameManager.h"
#include "meta/lives/LivesManager.h"

namespace Core::Lives {

/// A lost level costs a life, and so does one that the player left by closing the game; that is paid at the
/// next start.
class LivesLoseController final {
public:
    static constexpr char EXIT_GAME_KEY[] = "exit_game";

    /// All must outlive it. Make it before the lives manager is initialised.
    LivesLoseController(IApplicationPauseHandler& applicationPauseHandler,
                        const ICurrentDateGetter& currentDateGetter,
                        Game::Savings::LivesSavings& livesLossSavings, Game::IGameManager& gameManager,
                        LivesManager& livesManager);
    void Initialize();

private:
    void PayForExit();
    void Follow(Game::ILevelManager& levelManager);
    void EndLevel();
    void ApplicationPauseHandler_OnPause();

    const ICurrentDateGetter& currentDateGetter;
    Game::Savings::LivesSavings& livesLossSavings;
    Game::IGameManager& gameManager;
    LivesManager& livesManager;
    bool isLevelStarted = false; // and neither won nor lost
    Subscription pauses, enteredLevels, exitedLevels;
    std::vector<Subscription> levelEvents;
};

} // namespace Core::Lives
