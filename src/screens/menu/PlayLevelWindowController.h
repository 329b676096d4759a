#pragma once

#include "screens/menu/PlayerLevelWindow.h"
#include "screens/perks/PerksPanelsController.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Asks the player what to take along into the next level.
class PlayLevelWindowController final : public WindowController<PlayerLevelWindow> {
public:
    /// One was opened, wherever that was.
    static inline Event<PlayLevelWindowController&> OnOpened;

    PlayLevelWindowController(const PerksServices& perks, int levelNumber,
                              Game::DifficultyType difficultyType, std::function<void()> onPlayClicked);

    void Dispose() override;

private:
    PerksPanelsController perksPanels;
    Subscription playClicks, closeClicks;
};

} // namespace View
