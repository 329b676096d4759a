#pragma once

#include "ui/animations/AnimationPlayer.h"
#include "ui/elements/FilledImage.h"
#include "ui/world/UiElementsShower.h"

namespace Core::Units {
class UnitLevelComponent;
}

namespace View::Units {

/// The badge that follows the saw: its size, and how far it is to the next one.
class PlayerLevelUi final : public Component, public IUiToInGameLinkedElement {
public:
    static constexpr char SIZE_FORMAT_KEY[] = "player_size";
    static constexpr char MAX_SIZE_KEY[] = "player_max_size";

    BaseAnimationList showHideAnimation;
    Ref<FilledImage> levelFilling;
    Ref<Label> levelText;
    float fillingSpeed = 1; // bars in a second

    void Show();
    /// At once.
    void Hide();
    void UpdateSize(const UnitLevelComponent& level);
    /// From 0 to 1. The bar gets there little by little, or at once.
    void UpdateSizeFactor(float factor, bool isImmediate = false);
    float ShownFactor() const { return currentFillingValue; }

    RectTransform& GetRectTransform() const override { return *GetObject().Get<RectTransform>(); }
    bool ShouldUpdate() const override { return true; }
    int Priority() const override { return 1000; }
    void Update(float deltaTime) override;

private:
    AnimationPlayer animationPlayer{*this};
    float targetFillingValue = 0, currentFillingValue = 0;
    BOOST_DESCRIBE_CLASS(PlayerLevelUi, (), (showHideAnimation, levelFilling, levelText, fillingSpeed), (),
                         ())
};

} // namespace View::Units
