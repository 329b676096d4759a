/*
 * Lets images of a currency fly from a point to its counter, with a sound, an effect and a bounce
 * for each one that lands. Start spawns them from a pool and hands them to the fly controller,
 * which calls Land for each arrival and Finish at the end. If the flight is to count, the counter
 * is cut off from the wallet meanwhile and goes up coin by coin; Finish connects it again, so it
 * ends on the stored amount. An unfinished flight is closed by the next Start.
 */
#include "meta/coins/CurrencyFlying.h"

#include "engine/scene/Pools.h"
#include "foundation/sound/SoundManager.h"

namespace View {

/// From units of the parent to those of the world, which are pixels there.
static FlyAnimationConfig Scale(FlyAnimationConfig config, Vec3 scale) {
    // Works on a copy, so the caller's config stays as it was. With a parent scale of 2, an offset
    // of 100 becomes 200. The scale is taken once, in the constructor; later changes to the
    // parent's don't count.
    for (MinMaxVector3* offsets : {&config.minMaxBezierOffset, &config.startFlyPositionOffsets}) {
        offsets->minValue *= scale;
        offsets->maxValue *= scale;
    }
    return config;
}

CurrencyFlying::CurrencyFlying(const FlyAnimationConfig& config, TemplateAsset flyingImage,
                               SceneObject& parent, CurrencyBarController& currencyBarController,
                               SoundKey startSoundKey, SoundKey currencyFlewSoundKey,
                               TemplateAsset flewEffectPrefab)
    : flyingImage(std::move(flyingImage)), flewEffectPrefab(std::move(flewEffectPrefab)), parent(parent),
      currencyBarController(currencyBarController), startSoundKey(std::move(startSoundKey)),
      currencyFlewSoundKey(std::move(currencyFlewSoundKey)),
      flyAnimationController(*parent.GetWorld(), Scale(config, parent.transform.GetScale())) {}

void CurrencyFlying::Start(int amount, bool shouldAddAmountToBar, Vec3 startPosition,
                           std::function<void()> callback) {
    // Finish also runs the callback of the earlier flight, so this has to come before the new one
    // is stored.
    if (finishCallback || !flyingCoins.empty()) Finish();
    // Never left empty, so that a set callback marks a flight under way even if no coin is in the
    // air.
    finishCallback = callback ? std::move(callback) : [] {};
    isCounting = shouldAddAmountToBar;
    // Otherwise a change in the wallet would put the full sum on the counter at once, and the
    // coins would then add to it again.
    if (isCounting) currencyBarController.StopSubscribing();
    const CurrencyBar* bar = currencyBarController.CurrencyBar();
    // With nowhere to fly, the callback still runs and the counter is connected again, so callers
    // needn't treat this case apart.
    if (!bar || !parent) return Finish();

    // Borrows local variables of Start, so it may be called only while Start is running.
    const auto create = [&]() -> SceneObject& {
        SceneObject& coin = parent->GetWorld()->pools.Spawn(*flyingImage, parent.Get());
        coin.Get<Image>()->sprite = bar->IconSprite();
        flyingCoins.emplace_back(coin);
        return coin;
    };
    const int flying = flyAnimationController.StartFlyAnimation(
        amount, startPosition, bar->IconRectTransform().GetTransform().GetPosition(), create,
        [this](int, SceneObject& coin, int) { Land(coin); }, [this] { Finish(); });
    // Whole numbers only: 100 in 8 coins is 12 each, which makes 96, and the missing 4 appear when
    // Finish shows the stored amount. With 5 in 8 coins each adds 0, and the counter moves only at
    // the end.
    amountPerCoin = flying > 0 ? amount / flying : 0;
    PlaySound(startSoundKey);
}

void CurrencyFlying::Land(SceneObject& coin) {
    PlaySound(currencyFlewSoundKey);
    Pools& pools = coin.GetWorld()->pools;
    if (flewEffectPrefab && parent) {
        // Takes the coin's position, so it has to come before the coin goes back to the pool.
        SceneObject& effect =
            pools.Spawn(*flewEffectPrefab, coin.transform.GetPosition(), NoRotation, parent.Get());
        if (auto* handler = effect.Get<EffectHandler>()) handler->PlayEffect(true, true);
    }
    currencyBarController.PlayBounceAnimation();
    if (isCounting)
        currencyBarController.SetAmount(currencyBarController.CurrentAmount() + float(amountPerCoin));
    // Off the list before it goes back to the pool, or Dispose would return the same coin a second
    // time.
    std::erase_if(flyingCoins, [&](const auto& flying) { return flying == &coin; });
    pools.Despawn(coin);
}

void CurrencyFlying::Finish() {
    Dispose();
    // Connects the counter only if this flight had cut it off.
    if (std::exchange(isCounting, false)) currencyBarController.StartSubscribing();
    // Taken out before it is called, so a callback can start the next flight without that flight
    // being seen as a second one and finished.
    if (const auto callback = std::exchange(finishCallback, nullptr)) callback();
}

void CurrencyFlying::Dispose() {
    // Stopped first, so that nothing moves or lands a coin that is already back in the pool. The
    // callback and the counter's subscription are left alone here; those belong to Finish.
    flyAnimationController.StopAll();
    // The list is emptied before the loop, and coins that were destroyed along with their scene
    // are skipped.
    for (const auto& coin : std::exchange(flyingCoins, {}))
        if (coin) coin->GetWorld()->pools.Despawn(*coin);
}

} // namespace View
