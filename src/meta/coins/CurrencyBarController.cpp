/*
 * Keeps a counter on the screen in step with the stored amount of one currency. While it is
 * subscribed, each change in the storage sets the counter again; with the subscription ended,
 * others can drive the number through SetAmount, as flying coins do, and StartSubscribing brings
 * it back to the stored amount. The counter may disappear before the controller, so it is checked
 * before it is used.
 */
#include "meta/coins/CurrencyBarController.h"

COMPONENT(View::CurrencyBar)

namespace View {

CurrencyBarController::CurrencyBarController(View::CurrencyBar& currencyBar,
                                             const Core::Currency::CurrencyKey& itemKey,
                                             Core::Items::ItemsStorage& itemsStorage,
                                             const VortaConfigs::Currency::CurrenciesConfig& currenciesViews,
                                             bool shouldSubscribeOnStart)
    : currencyBar(currencyBar), itemKey(itemKey.key), itemsStorage(itemsStorage) {
    currencyBar.SetIcon(currenciesViews.GetView(itemKey).icon);
    if (shouldSubscribeOnStart) StartSubscribing();
}

void CurrencyBarController::StartSubscribing() {
    // A second call must not replace a subscription that is running.
    if (amountChanges) return;
    amountChanges = itemsStorage.SubscribeToItemAmountChanged(itemKey, [this] { UpdateBar(); });
    // Catches up with what changed while nobody was listening.
    UpdateBar();
}

void CurrencyBarController::UpdateBar() { SetAmount(itemsStorage.GetAmount(itemKey) + additionalAmount); }

void CurrencyBarController::SetAmount(float amount) {
    // Remembered even when the counter is gone, so CurrentAmount goes on working.
    currentAmount = amount;
    if (currencyBar) currencyBar->SetCount(amount);
}

void CurrencyBarController::SetAdditionalAmount(float amount) {
    additionalAmount = amount;
    // Moves the shown number without asking the storage: with 100 shown, -30 gives 70 at once, and
    // when the stored amount then becomes 120, UpdateBar shows 90.
    SetAmount(currentAmount + amount);
}

void CurrencyBarController::PlayBounceAnimation() {
    // Coins can land faster than a bounce lasts, and two tweens would fight over the same scale.
    if (bounceTween) bounceTween->Kill();
    if (!currencyBar) return;
    const View::CurrencyBar& bar = *currencyBar;
    Tweens& tweens = bar.GetWorld().tweens;
    const auto scale = [&](Vec3 from, float to, const TweenAnimationInfo& info) -> Tween& {
        return info.Setup(
            tweens.To(from, Vec3(to), info.Duration(),
                      [&transform = bar.GetTransform()](Vec3 s) { transform.SetLocalScale(s); }));
    };
    // Starts from the present scale, so a bounce that was cut off at 1.08 goes on from there
    // without a jump.
    Tween& grow = scale(bar.GetTransform().GetLocalScale(), bar.scaleInScale, bar.scaleInAnimationInfo);
    // The start is given outright, because this tween is made before the first has run. It ends at
    // 1, which is taken to be the normal scale.
    Tween& shrink = scale(Vec3(bar.scaleInScale), 1, bar.scaleOutAnimationInfo);
    // The tweens hold a reference to the transform, so the link ties them to the life of the
    // counter's object.
    bounceTween = tweens.Sequence().Append(grow).Append(shrink).Link(bar.GetObject());
}

void CurrencyBarController::Dispose() {
    if (bounceTween) bounceTween->Kill();
    StopSubscribing();
}

} // namespace View
