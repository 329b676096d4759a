/*
 * Connects the booster bar to the player's stock and to the boosters' appliers in the level. The
 * constructor builds the bar once and subscribes to amount, click and applier events, which then
 * keep the buttons, the freeze look and the XP card up to date. A click applies a booster or opens
 * the buy window. The handlers refer to this controller and its buttons, so Dispose drops their
 * subscriptions.
 */
#include "screens/boosters/BoostersWindowController.h"

#include "app/level/LevelManager.h"
#include "engine/scene/Content.h"
#include "foundation/sound/SoundManager.h"

namespace View {

using Core::Boosters::BoosterPlaceType, Core::Boosters::BoosterType, Core::Boosters::IBooster;
using Core::Boosters::IReadOnlyBoosterApplier, Core::Boosters::ITimableBoosterApplier;

BoostersWindowController::BoostersWindowController(const BoostersServices& services,
                                                   const Game::ILevelManager& levelManager)
    : WindowController(services.windowManager), services(services),
      appliers(*levelManager.GetLevelManager()->GetBoosters()) {
    // Comes before the level check below, so that the freeze look is switched off even where the
    // bar stays empty.
    window->EnableFreezeView(false, true);
    // With an unlock level of 10, level 9 stops here without buttons or subscriptions, and level
    // 10 goes on.
    if (levelManager.CurrentLevelNumber() < services.boosterViewConfigs.boostersVisualUnlockLevel) return;
    for (const auto& entry : services.boostersManager.GetAllBoosters()) AddBooster(*entry.booster);
    subscriptions.push_back(services.boostersManager.OnBoosterAmountChanged.Subscribe(
        [this](const IBooster& booster, int amount) {
            if (auto* button = FindButton(booster.GetType())) button->UpdateAmount(amount);
        }));
    FollowExperienceBoost();
}

void BoostersWindowController::AddBooster(const IBooster& booster) {
    const auto* view = services.boosterViewConfigs.GetBoosterViewConfig(booster.GetType());
    if (!view) return Content::ReportFault("config/boosters.json: nothing for \"" + booster.Key() + "\"");
    if (view->placeType != BoosterPlaceType::SimpleBooster) return;
    // A locked booster gets a sign only if its unlock level is known; otherwise nothing of it
    // appears in the bar.
    if (booster.IsUnlocked())
        AddButton(booster, *view);
    else if (const auto level = booster.GetLevelToUnlock())
        window->AddLockedView(*level);
}

void BoostersWindowController::AddButton(const IBooster& booster,
                                         const Core::Boosters::BoosterViewConfig& view) {
    const BoosterType type = booster.GetType();
    BoosterButton& button = window->AddButton();
    boosterButtons.push_back(button);
    button.Initialize(view.boosterIcon, type);
    button.UpdateAmount(services.boostersManager.GetBoosterAmount(type));
    subscriptions.push_back(
        button.OnClicked.Subscribe(this, &BoostersWindowController::BoosterButton_OnClicked));
    auto* applier = appliers.GetApplier(type);
    subscriptions.push_back(
        applier->OnApplied.Subscribe([&button, sound = view.applySound](IReadOnlyBoosterApplier&) {
            button.PlayApplied();
            PlaySound(sound);
        }));
    auto* timed = appliers.GetApplier<ITimableBoosterApplier>(type);
    if (!timed) return;
    // The time is passed on at every event, but the timer and the freeze look change only when the
    // activity flips. For the states false, true, true, false that is at the second and the fourth
    // event. The handler keeps isShown between calls, hence mutable.
    subscriptions.push_back(timed->OnAnyStateChanged.Subscribe(
        [this, &button, isShown = false](ITimableBoosterApplier& state) mutable {
            button.UpdateTime(state.LeftDuration(), state.Duration());
            // The exchange returns the former state and stores the new one, so isShown already
            // holds the new state in the lines below.
            if (state.IsActive() == std::exchange(isShown, state.IsActive())) return;
            button.EnableTimer(isShown);
            if (button.GetType() == BoosterType::FreezeTimer) window->EnableFreezeView(isShown);
        }));
}

void BoostersWindowController::FollowExperienceBoost() {
    auto* boost = appliers.GetApplier<ITimableBoosterApplier>(BoosterType::XpBoostPreBooster);
    const auto* view = services.boosterViewConfigs.GetBoosterViewConfig(BoosterType::XpBoostPreBooster);
    if (!boost || !view) return;
    const auto show = [this, view](ITimableBoosterApplier& state) {
        if (!state.IsActive()) return window->HideAndDestroyXpBoostBoosterApplierView();
        // Runs at every event of an active boost; the window ignores it while it has a card. It
        // must precede the next line, which needs one.
        window->CreateAndShowXpBoostBoosterApplierView(view->boosterIcon);
        window->XpBoostCard()->UpdateTime(state.LeftDuration(), state.Duration());
    };
    subscriptions.push_back(boost->OnAnyStateChanged.Subscribe(show));
    // Called once by hand, because a boost that is already active would otherwise have no card
    // until its next event.
    show(*boost);
}

void BoostersWindowController::BoosterButton_OnClicked(BoosterType type) {
    // The applier is asked before the stock, so a booster that cannot be applied now does not lead
    // to the buy window either, even with none left.
    if (buyWindow.IsOpen() || !appliers.GetApplier(type)->CanApply()) return;
    // An empty stock opens the buy window five sorting steps higher than the bar: 10 becomes 15.
    if (services.boostersManager.GetBoosterAmount(type) > 0)
        services.boostersManager.TryApplyBooster(type, appliers, PLACEMENT);
    else
        buyWindow.Open(
            std::make_unique<BuyBoosterWindowController>(services, window->SortingOrder() + 5, type));
}

BoosterButton* BoostersWindowController::FindButton(BoosterType type) const {
    for (const auto& button : boosterButtons)
        if (button && button->GetType() == type) return button.Get();
    return nullptr;
}

RectTransform* BoostersWindowController::GetBar() const {
    // Locked signs are children of the layout too, so a bar that holds nothing else is also
    // returned.
    const SceneObject& bar = window->boostersLayout->GetObject();
    return bar.GetChildCount() > 0 ? bar.Get<RectTransform>() : nullptr;
}

RectTransform* BoostersWindowController::GetBoosterButtonTransform(BoosterType type) const {
    BoosterButton* const button = FindButton(type);
    return button ? &button->GetRectTransform() : nullptr;
}

void BoostersWindowController::Hide(bool isImmediate) {
    buyWindow.Close(true);
    WindowController::Hide(isImmediate);
}

void BoostersWindowController::Dispose() {
    WindowController::Dispose();
    buyWindow.Close(true);
    subscriptions.clear();
}

} // namespace View
