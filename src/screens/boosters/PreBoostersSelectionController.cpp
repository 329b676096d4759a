/*
 * Builds a row of pre-booster buttons and keeps beside each one whether it is selected. A click
 * flips that flag or, with an empty stock, opens the buy window while the window around the row is
 * set aside. GetSelectedBoosters turns the flags into the list for a level, and no stock is
 * changed here. Lookups from outside go by the booster's key and do nothing, or give null, for an
 * unknown one.
 */
#include "screens/boosters/PreBoostersSelectionController.h"

#include <algorithm>

namespace View {

// The window is looked up at the root above the row. It may be missing, so later uses check it.
PreBoostersSelectionController::PreBoostersSelectionController(const BoostersServices& services,
                                                               int buyBoosterWindowSortingOrder,
                                                               const TemplateAsset& buttonPrefab,
                                                               CustomLayout& row)
    : services(services), window(row.GetObject().GetRoot().Get<BaseWindow>()),
      buyBoosterWindowSortingOrder(buyBoosterWindowSortingOrder) {
    for (const auto& [booster, buyInfo] : services.boostersManager.GetAllBoosters()) {
        if (!services.boosterViewConfigs.IsPreBooster(booster->GetType())) continue;
        SceneObject& object = row.GetWorld().Instantiate(buttonPrefab->GetRoot(), &row.GetObject());
        // Each choice is allocated on its own, since the click handler and the buy window's
        // callback keep a reference to it, which must stay valid while the vector grows.
        choices.push_back(
            std::make_unique<Choice>(Choice{*booster, object.Get<PreBoosterButton>(), false, {}}));
        row.AddItemToLayout(*object.Get<RectTransform>(), true);
        SetUp(*choices.back());
    }
}

void PreBoostersSelectionController::SetUp(Choice& choice) {
    const IBooster& booster = choice.booster;
    choice.button->Initialize(
        services.boosterViewConfigs.GetBoosterViewConfig(booster.GetType())->boosterIcon);
    UpdateAmount(choice);
    // A locked booster gets no click handler, so it can be neither selected nor bought here.
    // Without a known unlock level the lock shows 0.
    if (booster.IsUnlocked())
        choice.clicks = choice.button->OnClicked.Subscribe([this, &choice] { Button_OnClicked(choice); });
    else
        choice.button->Lock(booster.GetLevelToUnlock().value_or(0));
}

void PreBoostersSelectionController::UpdateAmount(const Choice& choice) const {
    if (choice.button)
        choice.button->UpdateAmount(services.boostersManager.GetBoosterAmount(choice.booster.GetType()));
}

void PreBoostersSelectionController::Button_OnClicked(Choice& choice) {
    const auto type = choice.booster.GetType();
    if (buyWindow.IsOpen()) return;
    // Leaves before the flag is touched: this click selects nothing, and neither does the
    // purchase, so the player has to click again.
    if (services.boostersManager.GetBoosterAmount(type) == 0) return OpenBuyWindow(choice);
    choice.isSelected = !choice.isSelected;
    choice.button->SetSelected(choice.isSelected);
    // Raised after the flag is set, so a listener that calls GetSelectedBoosters already finds
    // this booster in the list.
    if (choice.isSelected) OnSelected.Raise(choice.booster);
}

void PreBoostersSelectionController::OpenBuyWindow(const Choice& choice) {
    // Undone in the callback given to Open, which also reads the amount anew, whether or not
    // something was bought.
    if (window) window->SetAside(true);
    buyWindow.Open(std::make_unique<BuyBoosterWindowController>(services, buyBoosterWindowSortingOrder,
                                                                choice.booster.GetType()),
                   [this, &choice] {
                       UpdateAmount(choice);
                       if (window) window->SetAside(false);
                   });
}

// The pointers lead to the boosters themselves, not into the choices, so the list stays usable
// after Dispose. It follows the order of the buttons, not that of the clicks.
decltype(Game::LevelLoadout::preBoosters) PreBoostersSelectionController::GetSelectedBoosters() const {
    decltype(Game::LevelLoadout::preBoosters) selected;
    for (const auto& choice : choices)
        if (choice->isSelected) selected.push_back(&choice->booster);
    return selected;
}

const PreBoostersSelectionController::Choice*
PreBoostersSelectionController::Find(std::string_view preBoosterKey) const {
    const auto found = std::ranges::find(
        choices, preBoosterKey, [](const auto& choice) { return std::string_view(choice->booster.Key()); });
    return found == choices.end() ? nullptr : found->get();
}

void PreBoostersSelectionController::SetPreBoosterFree(std::string_view preBoosterKey) {
    if (const Choice* choice = Find(preBoosterKey)) choice->button->SetFree();
}

RectTransform*
PreBoostersSelectionController::GetPreBoosterButtonTransform(std::string_view preBoosterKey) const {
    const Choice* const choice = Find(preBoosterKey);
    return choice ? &choice->button->GetRectTransform() : nullptr;
}

void PreBoostersSelectionController::Dispose() {
    // Must come before the choices are cleared, because the callback given to Open refers to one
    // of them. The destructor calls Dispose again, so a second run has to be possible.
    buyWindow.Close(true);
    choices.clear();
}

} // namespace View
