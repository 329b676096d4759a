#pragma once

#include "app/flow/IGameManager.h"
#include "meta/coins/CurrencyBarController.h"
#include "meta/coins/CurrencyFlying.h"
#include "screens/lives/LivesBarController.h"
#include "screens/menu/HomeWindow.h"
#include "screens/menu/PlayLevelWindowController.h"
#include "screens/windows/QualityManager.h"
#include "ui/windows/OpenedWindow.h"

#include <optional>

namespace View {

/// Opens the home tab, and decides how a press on play leads to the level.
class HomeWindowController final : public WindowController<HomeWindow> {
public:
    /// All must outlive it.
    struct Services : LivesRefillWindowController::Services {
        Game::IGameManager& gameManager;
        const VortaConfigs::Lives::LivesViewConfig& livesViewConfig;
        BoostersServices boosters;
        PerksServices perks;
        RaceServices race;
        QualityManager& qualityManager;
    };
    /// The level that play leads to.
    struct NextLevel {
        int levelNumber = 1;
        Game::DifficultyType difficultyType = Game::DifficultyType::None;
        bool shouldEnablePreBoosters = false;
    };
    using PreBoosters = PlayLevelWindowController::PreBoosters;
    using OnPlay = std::function<void(Game::LevelSequenceType, const PreBoosters&)>;

    HomeWindowController(const Services& services, const NextLevel& nextLevel, OnPlay onPlayClicked);

    /// Coins that are in the wallet already fly into their counter; then it calls back.
    void PlayFlyCoins(int amount, std::function<void()> callback);
    void Hide(bool isImmediate = false) override;
    void Dispose() override;

private:
    /// Who has no lives is offered some first, and plays on with them.
    void OnPlayButtonClicked(Game::LevelSequenceType type);
    /// False when no level may be played now.
    bool TryPlay(Game::LevelSequenceType type);

    const Services services;
    const NextLevel nextLevel;
    const OnPlay onPlayClicked;
    CurrencyBarController currencyBarController;
    LivesBarController livesBarController;
    std::optional<CurrencyFlying> currencyFlying;
    OpenedWindow openedWindow; // by one of its buttons
    Subscription playClicks, settingsClicks;
};

} // namespace View
