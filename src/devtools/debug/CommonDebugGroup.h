/*
 * Holds the controls of one debug tab and the subscriptions to them. Initialize uses the
 * references without a null test, so they must be set before it runs. The public data members are
 * all listed in BOOST_DESCRIBE_CLASS too, and the two lists have to be kept in step.
 */
#pragma once

#include "devtools/debug/DebugTab.h"
#include "foundation/types/LongNumber.h"
#include "ui/controls/Dropdown.h"
#include "ui/controls/TextField.h"
#include "ui/controls/Toggle.h"
#include "ui/layouts/CustomGroupLayout.h"

namespace Game {
// Used by pointer only, so this declaration is enough and the header needn't include the level
// code.
class LevelManagerBehaviour;
}

namespace DebugElements {

/// Moves the player: through a level, from level to level, and in what he has won.
class CommonDebugGroup final : public DebugGroup {
public:
    Ref<Label> levelNameText;
    Ref<CustomButton> loseButton, loseWithHighScoreButton, winLevelButton;
    // Takes whole numbers only; other text is ignored.
    Ref<TextField> setLevelInputField;
    Ref<CustomButton> setLevelButton;

    Ref<Dropdown> randomLevelTypeDropDown;
    // Read at the click on restartLevelButton, and may have a fraction.
    Ref<TextField> rotateLevelAngle;
    Ref<CustomButton> restartLevelButton;

    Ref<TextField> addWinStreakText; // for both "add" buttons
    Ref<CustomButton> addWinStreakButton, resetWinStreakButton, addLoseStreakButton, resetLoseStreakButton;

    /// Each gets a button; −1 takes all away.
    std::vector<LongNumber> addCurrencyValues;
    Ref<CustomGroupLayout> addCurrencyButtonsParent;
    // Its root must carry a CustomButton, which is dereferenced after each instantiation.
    TemplateAsset addCurrencyButtonPrefab;

    Ref<Dropdown> languageDropDown;
    // The first and the third start as the opposite of what ApiService reports.
    Ref<Toggle> shouldUseLocalConfig, shouldDisableTutorials, shouldDisableAds;

    void Initialize() override;

private:
    // The action is stored beyond this call, so it mustn't capture locals by reference.
    void Listen(const Ref<CustomButton>& button, std::function<void()> action);
    void InitializeLevel();
    void InitializeStreaks();
    void InitializeCurrencyButtons();
    void InitializeRestartRandomLevel();
    void InitializeSwitches();
    void InitializeLanguages();

    /// Null in the menu.
    Game::LevelManagerBehaviour* FindLevelManager() const;
    void LoseByTime();
    void SetLevel();
    int GetStreakAmount() const;

    // Holds the subscriptions to buttons, toggles and the language dropdown alike.
    std::vector<Subscription> changes;
    BOOST_DESCRIBE_CLASS(CommonDebugGroup, (DebugGroup),
                         (levelNameText, loseButton, loseWithHighScoreButton, winLevelButton,
                          setLevelInputField, setLevelButton, randomLevelTypeDropDown, rotateLevelAngle,
                          restartLevelButton, addWinStreakText, addWinStreakButton, resetWinStreakButton,
                          addLoseStreakButton, resetLoseStreakButton, addCurrencyValues,
                          addCurrencyButtonsParent, addCurrencyButtonPrefab, languageDropDown,
                          shouldUseLocalConfig, shouldDisableTutorials, shouldDisableAds),
                         (), ())
};

} // namespace DebugElements
