#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/saw/SawRotateEffect.h"
#include "presentation/units/saw/UpgradeByLevelComponentBehaviour.h"

namespace View::Units {

class PlayerSawAnimationBehaviour;

/// Dresses the saw: other materials for its model, and particles that turn with it. What changes the skin
/// stands behind it on the view.
class PlayerSkinsComponentBehaviour final : public UnitComponentBehaviour {
public:
    Ref<SceneObject> effectParent;
    std::map<PlayerSkinType, TemplateAsset> skinEffects;

    void ChangeSkin(PlayerSkinType skinType);
    /// Also the one that `ResetToDefaultSkin` comes back to.
    void SetDefaultSkin(PlayerSkinType skinType);
    /// Worn without a skin, until another unit takes the view; null for the model's own. A model whose `None`
    /// names materials keeps to these.
    void SetPlainBlade(Asset<Material> material);
    void ResetToDefaultSkin() { ChangeSkin(defaultSkin); }
    PlayerSkinType CurrentSkin() const { return currentSkin; }

private:
    void TryConnectUnitInternal() override;
    void Undress(VisualBehaviour& visual);
    void Dress(VisualBehaviour& visual);

    Asset<Material> plainBlade;
    PlayerSkinType defaultSkin = PlayerSkinType::None, currentSkin = PlayerSkinType::None;
    UpgradeByLevelComponentBehaviour* upgradeByLevel = nullptr;
    PlayerSawAnimationBehaviour* playerSawAnimation = nullptr;
    Ref<SawRotateEffect> currentCreatedEffect;
    BOOST_DESCRIBE_CLASS(PlayerSkinsComponentBehaviour, (), (effectParent, skinEffects), (), ())
};

/// The light on the ground below the saw.
class PlayerGlowTextureComponentBehaviour final : public UnitComponentBehaviour {
public:
    Ref<SpriteRenderer> glowSpriteRenderer;

    void OverrideSprite(const Asset<Texture>& sprite) { glowSpriteRenderer->sprite = sprite; }
    void DisableSprite() { glowSpriteRenderer->SetEnabled(false); }

private:
    void TryConnectUnitInternal() override {}
    BOOST_DESCRIBE_CLASS(PlayerGlowTextureComponentBehaviour, (), (glowSpriteRenderer), (), ())
};

} // namespace View::Units
