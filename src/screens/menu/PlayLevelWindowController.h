#pragma once

#include "screens/boosters/PreBoostersSelectionController.h"
#include "screens/menu/PlayerLevelWindow.h"
#include "screens/perks/PerksPanelsController.h"
#include "screens/race/RaceServices.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Asks the player what to take along into the next level.
class PlayLevelWindowController final : public WindowController<PlayerLevelWindow> {
public:
    using PreBoosters = decltype(Game::LevelLoadout::preBoosters);

    /// One was opened, wherever that was.
    static inline Event<PlayLevelWindowController&> OnOpened;

    /// A pre-booster was chosen; not when it is put back.
    Event<const Core::Boosters::IBooster&> OnSelected;

    PlayLevelWindowController(const BoostersServices& boosters, const PerksServices& perks,
                              const RaceServices& race, int levelNumber, Game::DifficultyType difficultyType,
                              std::function<void(const PreBoosters&)> onPlayClicked);

    /// Its button says so in place of the amount.
    void SetPreBoosterFree(std::string_view key) { preBoosters.SetPreBoosterFree(key); }
    /// Null for a key that no button has.
    RectTransform* GetPreBoosterButtonTransform(std::string_view key) const {
        return preBoosters.GetPreBoosterButtonTransform(key);
    }
    CustomButton& GetGardenersBagInfoButton() const { return *window->gardenersBagInfoButton; }
    CustomButton& GetTurboSawInfoButton() const { return *window->turboSawView->infoButton; }
    void Dispose() override;

private:
    void OfferRace(const RaceServices& race);

    PreBoostersSelectionController preBoosters;
    PerksPanelsController perksPanels;
    Subscription choices, playClicks, closeClicks;
};

} // namespace View
