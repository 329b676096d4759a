#pragma once

#include "screens/menu/PlayerLevelWindow.h"
#include "screens/perks/PerksServices.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// The gardener's bag and the turbo saw in the window before a level: how far they are, or from which level
/// on there are any.
class PerksPanelsController final {
public:
    PerksPanelsController(const PerksServices& services, PlayerLevelWindow& window,
                          Game::DifficultyType difficultyType);

private:
    void ShowGardenersBag(PlayerLevelWindow& window);
    void ShowTurboSaw(PlayerLevelWindow& window, Game::DifficultyType difficultyType);
    /// One at a time, in the place of the panels' window.
    template <class Controller> void OpenInfo(PlayerLevelWindow& window);

    const PerksServices services;
    OpenedWindow infoWindow;
    std::vector<Subscription> clicks;
};

} // namespace View
