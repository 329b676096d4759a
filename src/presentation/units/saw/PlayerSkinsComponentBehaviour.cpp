/*
 * Swaps the materials of the saw's current model and the particle effect that belongs to the skin.
 * The model can change with the level, so each one is dressed when it is added and undressed when
 * it is removed. Every change follows one order: undress by the old state, store the new one,
 * dress again.
 */
#include "presentation/units/saw/PlayerSkinsComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/saw/PlayerSawAnimationBehaviour.h"

COMPONENT(View::Units::PlayerSkinsComponentBehaviour)
COMPONENT(View::Units::PlayerGlowTextureComponentBehaviour)

namespace View::Units {

void PlayerSkinsComponentBehaviour::TryConnectUnitInternal() {
    playerSawAnimation = UnitBehaviour().GetViewComponent<PlayerSawAnimationBehaviour>();
    upgradeByLevel = UnitBehaviour().GetViewComponent<UpgradeByLevelComponentBehaviour>();
    if (!upgradeByLevel) return;
    Listen(upgradeByLevel->OnAdded.Subscribe(this, &PlayerSkinsComponentBehaviour::Dress));
    Listen(upgradeByLevel->OnRemoved.Subscribe(this, &PlayerSkinsComponentBehaviour::Undress));
    // Clears what an earlier unit on this view may have worn.
    SetPlainBlade({});
    SetDefaultSkin(PlayerSkinType::None);
}

void PlayerSkinsComponentBehaviour::SetPlainBlade(Asset<Material> material) {
    auto* visual = upgradeByLevel ? upgradeByLevel->CurrentVisual() : nullptr;
    // Must come before the new material is stored: Undress looks at the old plainBlade to tell
    // whether there is anything to reset.
    if (visual) Undress(*visual);
    plainBlade = std::move(material);
    if (visual) Dress(*visual);
}

void PlayerSkinsComponentBehaviour::SetDefaultSkin(PlayerSkinType skinType) {
    defaultSkin = skinType;
    ChangeSkin(skinType);
}

void PlayerSkinsComponentBehaviour::ChangeSkin(PlayerSkinType skinType) {
    // The old effect goes even if the new skin has none of its own.
    if (currentCreatedEffect) currentCreatedEffect->GetObject().Destroy();
    if (!upgradeByLevel) return;
    auto* visual = upgradeByLevel->CurrentVisual();
    // Undress goes by the skin still worn, so currentSkin may change only after it.
    if (visual) Undress(*visual);
    currentSkin = skinType;
    if (visual) Dress(*visual);

    const auto effect = skinEffects.find(skinType);
    // A skin without an effect template changes materials alone.
    if (effect == skinEffects.end() || !effect->second) return;
    currentCreatedEffect =
        GetWorld().Instantiate(effect->second->GetRoot(), effectParent.Get()).Get<SawRotateEffect>();
    if (playerSawAnimation) playerSawAnimation->SetCurrentSkinEffect(currentCreatedEffect.Get());
}

void PlayerSkinsComponentBehaviour::Undress(VisualBehaviour& visual) {
    // Only the first renderer object is the blade, so a visual needs at least one.
    if (currentSkin != PlayerSkinType::None || plainBlade) visual.RendererObjects().front()->Reset();
}

void PlayerSkinsComponentBehaviour::Dress(VisualBehaviour& visual) {
    SimpleRendererObject& blade = *visual.RendererObjects().front();
    // The model's own materials for the skin come first. The plain blade steps in when it has
    // none, also for a skin other than None.
    if (const Materials* materials = visual.GetMaterials(currentSkin))
        blade.ReplaceMaterials(*materials);
    else if (plainBlade)
        blade.ReplaceMaterials({plainBlade});
}

} // namespace View::Units
