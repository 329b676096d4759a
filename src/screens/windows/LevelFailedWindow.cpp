/*
 * Runs the window after a lost level, from the heart animation to the player's answer. Both the
 * close button and a successful try again end in Close, which calls onClose at most once and
 * passes the chosen pre-boosters along. Without permission to play, trying again first opens the
 * refill window, whose callback leads to the same Close. Hide drops the callback, so a window
 * hidden from elsewhere gives no answer.
 */
#include "screens/windows/LevelFailedWindow.h"

#include "foundation/sound/SoundManager.h"

COMPONENT(View::LevelFailedWindow)

namespace View {

void LevelFailedWindow::Initialize(LevelFailedHeart heart) {
    infiniteHeartIcon->GetObject().SetActive(heart == LevelFailedHeart::Infinite);
    liveLostText->GetObject().SetActive(heart == LevelFailedHeart::Lost);
    heartBeat->StartAnimation();
    // Only a lost life has a break to wait for; otherwise the button pulses at once, and with a
    // loss BreakHeart starts the pulse.
    if (heart != LevelFailedHeart::Lost) return tryAgainPulse->StartAnimation();
    // Unscaled time keeps the delay the same when game time is slowed or stopped.
    GetWorld().tweens.Call(heartBreakDelay, [this] { BreakHeart(); }).SetUnscaled().Link(GetObject());
}

void LevelFailedWindow::SetupPreBoostersView() {
    preBoostersLayout->GetObject().SetActive(true);
    heartGroup->GetTransform().SetLocalScale(Vec3(heartGroupScaleWithPreBoosters));
    // The offsets are added to the present positions, so a second call would move the heart and
    // the button again.
    heartGroup->SetAnchoredPosition(heartGroup->GetAnchoredPosition() + heartGroupOffsetWithPreBoosters);
    auto& tryAgain = *tryAgainButton->GetObject().Get<RectTransform>();
    tryAgain.SetAnchoredPosition(tryAgain.GetAnchoredPosition() + tryAgainButtonOffsetWithPreBoosters);
}

void LevelFailedWindow::BreakHeart() {
    heartBeat->StopAnimation(true);
    heartIcon->sprite = brokenHeartSprite;
    // The effect is optional, unlike the sprite and the animations.
    if (heartEffect) heartEffect->PlayEffect(false);
    PlaySound(lifeLostSoundKey);
    tryAgainPulse->StartAnimation();
}

LevelFailedWindowController::LevelFailedWindowController(const Services& services, LevelFailedHeart heart,
                                                         bool isPreBoostersEnabled,
                                                         IReadOnlyCondition& canPlayLevelCondition,
                                                         Game::LevelUiManager::OnTryAgain onClose)
    : WindowController(services.refills.windowManager), canPlayLevelCondition(canPlayLevelCondition),
      refills(services.refills), onClose(std::move(onClose)),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Close(false); })),
      tryAgainClicks(window->tryAgainButton->OnClick.Subscribe([this](CustomButton&) { TryAgain(); })) {
    window->Initialize(heart);
    if (isPreBoostersEnabled) {
        window->SetupPreBoostersView();
        preBoosters.emplace(services.boosters, window->SortingOrder() + 5, window->preBoosterButtonPrefab,
                            *window->preBoostersLayout);
    }
    PlaySound(window->showSoundKey);
}

void LevelFailedWindowController::TryAgain() {
    if (canPlayLevelCondition.IsPassed()) return Close(true);
    // The window is set aside rather than hidden, because Hide would clear the onClose that the
    // refill callback still needs.
    window->SetAside(true);
    // Whoever hears of it then looks again whether there is a life.
    livesRefillWindowController.emplace(refills, "level_failed_try_again_button", false,
                                        [this] { Close(true); });
}

void LevelFailedWindowController::Close(bool isTryAgain) {
    // Taking the callback out first does two things: a second click finds it empty and returns,
    // and the Hide below, which clears onClose, can't lose it.
    const auto close = std::exchange(onClose, nullptr);
    if (!close) return;
    Game::LevelLoadout loadout;
    // The selection is read before hiding. Closing without another try, or without pre-boosters,
    // passes an empty loadout.
    if (isTryAgain && preBoosters) loadout = {preBoosters->GetSelectedBoosters(), PRE_BOOSTERS_PLACEMENT};
    Hide();
    close(isTryAgain, loadout);
}

void LevelFailedWindowController::Hide(bool isImmediate) {
    onClose = nullptr; // it may hide because the level is gone
    WindowController::Hide(isImmediate);
    // The refill window belongs to this one and must not stay behind alone.
    if (livesRefillWindowController) livesRefillWindowController->Hide(isImmediate);
}

void LevelFailedWindowController::Dispose() {
    WindowController::Dispose();
    if (preBoosters) preBoosters->Dispose();
    if (livesRefillWindowController) livesRefillWindowController->Dispose();
    closeClicks.End();
    tryAgainClicks.End();
}

} // namespace View
