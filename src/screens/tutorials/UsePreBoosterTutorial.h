/*
 * Walks the player to one pre-booster button of the play-level window, explains it, and ends once
 * that booster is selected. The base class gets its particulars from three overrides, which find
 * the button, explain it and listen for the selection. The booster's key ties finding and
 * listening together.
 */
#pragma once

#include "screens/menu/PlayLevelWindowController.h"
#include "screens/tutorials/ButtonTutorial.h"

namespace View {

/// Lets the player choose a pre-booster for the first time.
class UsePreBoosterTutorial final : public ButtonTutorial {
public:
    UsePreBoosterTutorial(PlayLevelWindowController& playLevelWindowController,
                          const Core::Boosters::IBooster& booster, std::string description, Vec2 fingerOffset)
        : ButtonTutorial(fingerOffset), playLevelWindowController(playLevelWindowController),
          booster(booster), description(std::move(description)) {}

    // Static, so the same explanation can be shown beside a button without an instance of the
    // tutorial.
    static void ExplainBooster(TutorialWindow& tutorialWindow, const RectTransform& button,
                               const std::string& text) {
        Explain(tutorialWindow, button, text,
                {.sizeDelta = {116, 83},
                 .isSizeRelativeText = true,
                 .fontSize = 51,
                 .xTextSizeInfo = TutorialWindow::TextSizeInfo::Fixed(714)});
    }

private:
    RectTransform* FindButton() const override {
        return playLevelWindowController.GetPreBoosterButtonTransform(booster.Key());
    }
    void ExplainButton(TutorialWindow& tutorialWindow, const RectTransform& button) const override {
        ExplainBooster(tutorialWindow, button, description);
    }
    Subscription ListenToUse() override {
        return playLevelWindowController.OnSelected.Subscribe(
            [this](const Core::Boosters::IBooster& selected) {
                // The event passes the selected booster, so picking one with another key leaves
                // the tutorial running.
                if (selected.Key() == booster.Key()) Complete();
            });
    }

    // Controller and booster are kept by reference, so both must outlive the tutorial.
    PlayLevelWindowController& playLevelWindowController;
    const Core::Boosters::IBooster& booster;
    const std::string description;
};

} // namespace View
