#pragma once

#include "ui/buttons/CustomButton.h"

namespace QorCommon {

/// Shows one of two pictures, and the other one after each click.
class ChangeImageButtonComponent final : public Component {
public:
    bool isFirstImage = true;
    Ref<SceneObject> firstImage, secondImage;

    void ChangeImage(bool useFirstImage);
    void ChangeImage();
    void Created() override;

private:
    bool isImageSelected = false;
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ChangeImageButtonComponent, (), (isFirstImage, firstImage, secondImage), (), ())
};

/// Lets a click be felt.
class HapticButton final : public Component {
public:
    HapticType hapticType = HapticType::Selection;

    void Created() override;

private:
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(HapticButton, (), (hapticType), (), ())
};

/// The player's switch for vibration; the first picture of the image toggle beside it means on.
class HapticSettingsButton final : public Component {
public:
    void Created() override;

private:
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(HapticSettingsButton, (), (), (), ())
};

/// The same switch as a button with two sprites.
class SpriteChangeHapticSettingsButton final : public CustomButton {
public:
    Ref<Image> image;
    Asset<Texture> hapticOnSprite, hapticOffSprite;

    void Created() override;

private:
    void ButtonClicked() override;
    void UpdateSprite();
    BOOST_DESCRIBE_CLASS(SpriteChangeHapticSettingsButton, (CustomButton),
                         (image, hapticOnSprite, hapticOffSprite), (), ())
};

} // namespace QorCommon
