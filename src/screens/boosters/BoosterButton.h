#pragma once

#include "app/level/LevelBoosters.h"
#include "ui/animations/BaseLoopAnimation.h"
#include "ui/buttons/CustomButton.h"

namespace View {

/// A booster in the bar of a level, with the number that the player has.
class BoosterButton final : public Component {
public:
    using BoosterType = Core::Boosters::BoosterType;

    Event<BoosterType> OnClicked;

    Ref<CustomButton> button;
    Ref<Image> boosterIcon;
    Ref<Label> amountText;
    Ref<Image> fillingImage; // sinks while the booster runs
    Ref<SceneObject> amountObject, buyImage;
    Ref<BaseLoopAnimation> appliedAnimation; // one hop

    void Initialize(const Asset<Texture>& icon, BoosterType type);
    void UpdateAmount(int amount);
    void UpdateTime(float time, float maxTime) { fillingImage->fill = time / maxTime; }
    void EnableTimer(bool isEnabled) { fillingImage->SetEnabled(isEnabled); }
    void PlayApplied() { appliedAnimation->StartAnimation(); }

    BoosterType GetType() const { return type; }
    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

private:
    BoosterType type = BoosterType::None;
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(BoosterButton, (),
                         (button, boosterIcon, amountText, fillingImage, amountObject, buyImage,
                          appliedAnimation),
                         (), ())
};

/// Stands in the bar for a booster that comes later.
class BoosterLockedView final : public Component {
public:
    Ref<Label> levelNumberText;

    void SetLevelNumber(int levelNumber) { levelNumberText->text = std::to_string(levelNumber); }

private:
    BOOST_DESCRIBE_CLASS(BoosterLockedView, (), (levelNumberText), (), ())
};

} // namespace View
