#pragma once

#include "app/flow/ILevelManager.h"
#include "app/level/LevelUiManager.h"
#include "screens/boosters/BoostersWindow.h"
#include "screens/boosters/BuyBoosterWindow.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// The booster bar of a level: a tap uses a booster, or offers more where none is left.
class BoostersWindowController final : public WindowController<BoostersWindow>,
                                       public Game::IMainWindowController {
public:
    static constexpr char PLACEMENT[] = "booster_window";
    using BoosterType = Core::Boosters::BoosterType;

    /// For the level that runs.
    BoostersWindowController(const BoostersServices& services, const Game::ILevelManager& levelManager);

    /// Null where the bar has no such button.
    RectTransform* GetBoosterButtonTransform(BoosterType type) const;
    /// Null without buttons.
    RectTransform* GetBar() const;

    void ShowAfterEnd() override { window->PlayShowAnimations(); }
    void HideOnEnd() override { window->PlayHideAnimations(); }
    void Hide(bool isImmediate = false) override;
    void Dispose() override;

private:
    void AddBooster(const Core::Boosters::IBooster& booster);
    void AddButton(const Core::Boosters::IBooster& booster, const Core::Boosters::BoosterViewConfig& view);
    void FollowExperienceBoost();
    void BoosterButton_OnClicked(BoosterType type);
    BoosterButton* FindButton(BoosterType type) const;

    const BoostersServices services;
    Game::IBoostersLevelApplierManager& appliers;
    std::vector<Ref<BoosterButton>> boosterButtons;
    std::vector<Subscription> subscriptions;
    OpenedWindow buyWindow;
};

} // namespace View
