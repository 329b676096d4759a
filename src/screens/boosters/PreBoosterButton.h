#pragma once

#include "app/level/LevelBoosters.h"
#include "engine/ui/Canvas.h"
#include "foundation/effects/EffectHandler.h"
#include "ui/buttons/CustomButton.h"

namespace View {

/// Tells from which level on there is a pre-booster.
class PreBoosterLockedInfoBehaviour final : public Component {
public:
    Ref<Label> lockedLevelText;
    Ref<SceneObject> locker;
    float shakeDuration = 0.3f;
    float shakeStrength = 90; // degrees
    int shakeVibrato = 10;
    float randomness = 90;

    void SetLevel(int level);
    /// One shake at a time.
    void DoShake();

private:
    Ref<Tween> shakeTween;
    BOOST_DESCRIBE_CLASS(PreBoosterLockedInfoBehaviour, (),
                         (lockedLevelText, locker, shakeDuration, shakeStrength, shakeVibrato, randomness),
                         (), ())
};

/// A booster that can be taken along into a level.
class PreBoosterButton final : public Component {
public:
    static constexpr float LOCKED_ICON_ALPHA = 0.6f;

    /// Never while it is locked.
    Event<> OnClicked;

    Ref<CustomButton> button;
    Ref<CanvasGroup> boosterIconParent;
    Ref<Image> boosterIcon, backgroundImage;
    Asset<Texture> lockedSprite, selectedSprite, defaultSprite;
    Ref<EffectHandler> selectedEffectHandler;
    Ref<Label> amountText;
    Ref<SceneObject> amountObject;
    TemplateAsset freeObjectPrefab, lockedInfoPrefab;
    Ref<SceneObject> greenMarkerObject, checkMarkObject, plusMarkObject;

    void Initialize(const Asset<Texture>& icon);
    /// A badge in place of the amount: the player was given it. It is used up like any other.
    void SetFree();
    void Lock(int levelToOpen);
    void UpdateAmount(int amount);
    void SetSelected(bool isSelected);
    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

private:
    void ShowMarker(Ref<SceneObject> mark);

    Ref<PreBoosterLockedInfoBehaviour> lockedInfo;
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(PreBoosterButton, (),
                         (button, boosterIconParent, boosterIcon, backgroundImage, lockedSprite,
                          selectedSprite, defaultSprite, selectedEffectHandler, amountText, amountObject,
                          freeObjectPrefab, lockedInfoPrefab, greenMarkerObject, checkMarkObject,
                          plusMarkObject),
                         (), ())
};

} // namespace View
