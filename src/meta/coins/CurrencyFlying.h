#pragma once

#include "engine/scene/Template.h"
#include "foundation/effects/EffectHandler.h"
#include "foundation/sound/SoundKey.h"
#include "meta/coins/CurrencyBarController.h"
#include "ui/flights/FlyAnimationController.h"

namespace View {

/// Coins that fly into a counter, which counts up with each one that lands.
class CurrencyFlying final {
public:
    /// The controller must outlive it. Offsets are in units of the parent. The template has an image; the
    /// effect may be missing.
    CurrencyFlying(const FlyAnimationConfig& config, TemplateAsset flyingImage, SceneObject& parent,
                   CurrencyBarController& currencyBarController, SoundKey startSoundKey,
                   SoundKey currencyFlewSoundKey, TemplateAsset flewEffectPrefab = {});
    ~CurrencyFlying() { Dispose(); }

    /// A flight under way is finished at once. With `shouldAddAmountToBar` the counter leaves the wallet
    /// until the last coin has landed; by then the coins must be in the wallet.
    void Start(int amount, bool shouldAddAmountToBar, Vec3 startPosition,
               std::function<void()> callback = nullptr);
    void Dispose();

private:
    void Land(SceneObject& coin);
    void Finish();

    const TemplateAsset flyingImage, flewEffectPrefab;
    const Ref<SceneObject> parent;
    CurrencyBarController& currencyBarController;
    const SoundKey startSoundKey, currencyFlewSoundKey;
    FlyAnimationController flyAnimationController;
    std::vector<Ref<SceneObject>> flyingCoins;
    int amountPerCoin = 0; // added to the counter
    bool isCounting = false;
    std::function<void()> finishCallback;
};

} // namespace View
