/*
 * Declares the panel that shows the turbo saw before a level. Created hides the lock; the owner
 * then gives the difficulty, the name and the icon, and ends with either SetProgress or Lock.
 */
#pragma once

#include "ui/buttons/CustomButton.h"
#include "ui/elements/DifficultyPopupStyleSwitcher.h"

namespace View {

/// How far the player is on the way to the faster saw, or from which level on there is one.
class TurboSawView final : public Component {
public:
    Ref<DifficultyPopupStyleSwitcher> turboSawStyleSwitcher;
    Ref<Image> iconImage;
    Ref<Label> nameText;
    Ref<SceneObject> progressBarParent;
    Ref<Image> progressBarFillingImage;
    Ref<Label> progressText;
    // Needs at least one entry, since SetProgress reads one whatever the progress is; the last
    // also serves all progress beyond it.
    std::vector<float> fillingAmounts; // by progress
    Ref<CustomButton> infoButton;
    Ref<Image> lockerImage;
    Ref<Label> unlockAtLevel;
    // Applied by Lock, in the anchored coordinates of the name's own rectangle.
    Vec2 nameTextAnchoredPositionIfLocked{0};

    void Initialize(const std::string& name, const Asset<Texture>& icon);
    void SetDifficulty(Game::DifficultyType difficultyType) {
        turboSawStyleSwitcher->ChangeStyle(difficultyType);
    }
    void SetProgress(int current, int maximum);
    void Lock(int fromLevel);

    void Created() override;

private:
    // Code that walks the described members sees just those listed here, so a new field has to be
    // added to the list as well.
    BOOST_DESCRIBE_CLASS(TurboSawView, (),
                         (turboSawStyleSwitcher, iconImage, nameText, progressBarParent,
                          progressBarFillingImage, progressText, fillingAmounts, infoButton, lockerImage,
                          unlockAtLevel, nameTextAnchoredPositionIfLocked),
                         (), ())
};

} // namespace View
