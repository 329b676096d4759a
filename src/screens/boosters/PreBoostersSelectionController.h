#pragma once

#include "app/flow/LevelLoadout.h"
#include "screens/boosters/BuyBoosterWindow.h"
#include "screens/boosters/PreBoosterButton.h"
#include "ui/layouts/CustomLayout.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// Lets the player choose what to take along into a level. Choosing uses up nothing.
class PreBoostersSelectionController final {
public:
    using IBooster = Core::Boosters::IBooster;

    /// One was chosen; not when it is put back.
    Event<const IBooster&> OnSelected;

    /// Puts a button for each pre-booster of the game into the row. The sorting order is that of the buy
    /// window.
    PreBoostersSelectionController(const BoostersServices& services, int buyBoosterWindowSortingOrder,
                                   const TemplateAsset& buttonPrefab, CustomLayout& row);
    ~PreBoostersSelectionController() { Dispose(); }

    decltype(Game::LevelLoadout::preBoosters) GetSelectedBoosters() const;
    void SetPreBoosterFree(std::string_view preBoosterKey);
    /// Null for a key that no button has.
    RectTransform* GetPreBoosterButtonTransform(std::string_view preBoosterKey) const;
    /// Closes its buy window.
    void Dispose();

private:
    struct Choice {
        const IBooster& booster;
        const Ref<PreBoosterButton> button;
        bool isSelected = false;
        Subscription clicks;
    };
    const Choice* Find(std::string_view preBoosterKey) const;
    void SetUp(Choice& choice);
    void Button_OnClicked(Choice& choice);
    void UpdateAmount(const Choice& choice) const;
    /// In the place of the window around the row.
    void OpenBuyWindow(const Choice& choice);

    const BoostersServices services;
    const Ref<BaseWindow> window; // around the row
    const int buyBoosterWindowSortingOrder;
    OpenedWindow buyWindow;
    std::vector<std::unique_ptr<Choice>> choices; // in the order of the boosters
};

} // namespace View
