#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "foundation/device/HapticsManager.h"
#include "foundation/sound/SoundKey.h"
#include "ui/animations/BaseAnimation.h"
#include "ui/buttons/ILockable.h"
#include "ui/buttons/PressedButtonAnimationController.h"
#include "ui/texts/TextMaterial.h"

#include <memory>

namespace QorCommon {

/// The button of every screen: it shrinks under the finger, sounds, vibrates, and can be locked, shown and
/// hidden. A finger that slid just off the shrunken button still clicks it.
class CustomButton : public Component, public PointerHandler {
public:
    using Callback = std::function<void()>;

    Event<CustomButton&> OnClick;
    Event<CustomButton&> OnPressed;
    Event<CustomButton&, const PointerEvent&> OnUnPressed;

    /// What to switch on and off together with the lock.
    struct ObjectSwitch {
        Ref<SceneObject> enabledObject, disabledObject;
        void Work() const;
        BOOST_DESCRIBE_CLASS(ObjectSwitch, (), (enabledObject, disabledObject), (), ())
    };

    // Left out, these are what its object has: the text is the first one below it.
    Ref<Clickable> button;
    Ref<Image> buttonImage;
    Ref<BaseAnimation> showHideAnimation;
    Ref<Label> buttonText;
    Asset<Texture> normalSprite;
    std::optional<Color> normalTextColor;
    std::optional<TextMaterial> normalTextMaterial;

    bool shouldSetNativeSize = false; // after the picture was changed
    bool isLockedOnStart = false;
    bool isNeedChangeTextStyle = false;
    Color lockedTextColor{0, 0, 0, 0}; // all zero: the text keeps its colour
    std::optional<TextMaterial> lockedTextMaterial;
    Asset<Texture> lockedSprite;
    std::vector<Ref<ILockable>> additionalLockables;
    bool shouldChangeObjectsOnLock = false;
    ObjectSwitch objectsOnLock;
    bool shouldChangeObjectsOnUnlock = false;
    ObjectSwitch objectsOnUnlock;
    bool shouldUsePressedScaleAnimation = true;
    SoundKey soundKey = "button";
    HapticType hapticType = HapticType::Selection;

    /// A locked button takes no clicks; `changeInteractable` decides which of its two switches that is.
    virtual void Lock(bool changeInteractable = false);
    virtual void Unlock(bool changeInteractable = false);
    void LockOnlyVisual();
    void UnlockOnlyVisual();
    bool IsLocked() const { return isLocked; }

    /// Once shown it takes clicks again, unless it is locked.
    void Show(bool isImmediately = false, Callback callback = nullptr, bool isNeedUnlock = true);
    void Hide(bool isImmediate = false, Callback callback = nullptr);
    bool IsShow() const { return showHideAnimation && showHideAnimation->IsShow(); }

    void SetText(const std::string& text);
    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

    void PointerDown(const PointerEvent&) override { OnPressed.Raise(*this); }
    void PointerUp(const PointerEvent& event) override { OnUnPressed.Raise(*this, event); }
    void Created() override;

protected:
    virtual void ButtonClicked();

private:
    void TakeDefaults();
    void SetSprite(const Asset<Texture>& sprite);
    void SetAnimationLocked(bool isAnimationLocked);

    Subscription clicks;
    std::unique_ptr<PressedButtonAnimationController> pressedButtonAnimationController;
    bool isLocked = false;
    BOOST_DESCRIBE_CLASS(CustomButton, (),
                         (button, buttonImage, showHideAnimation, buttonText, normalSprite, normalTextColor,
                          normalTextMaterial, shouldSetNativeSize, isLockedOnStart, isNeedChangeTextStyle,
                          lockedTextColor, lockedTextMaterial, lockedSprite, additionalLockables,
                          shouldChangeObjectsOnLock, objectsOnLock, shouldChangeObjectsOnUnlock,
                          objectsOnUnlock, shouldUsePressedScaleAnimation, soundKey, hapticType),
                         (), ())
};

} // namespace QorCommon
