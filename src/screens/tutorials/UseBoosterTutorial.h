/*
 * Explains one booster's button and completes when that booster is used or can no longer be
 * applied. The base class supplies the finger and the course of the step; the overrides here find
 * the button, describe it and listen for the end.
 */
#pragma once

#include "meta/boosters/PlayerBoostersManager.h"
#include "screens/boosters/BoostersWindowController.h"
#include "screens/tutorials/ButtonTutorial.h"

namespace View {

/// Lets the player use a booster of the bar for the first time.
class UseBoosterTutorial final : public ButtonTutorial {
public:
    UseBoosterTutorial(const BoostersServices& services, const BoostersWindowController& boostersWindow,
                       const Core::Boosters::IBooster& booster,
                       Core::Boosters::IReadOnlyBoosterApplier& applier, Vec2 fingerOffset)
        : ButtonTutorial(fingerOffset), services(services), boostersWindow(boostersWindow), booster(booster),
          applier(applier) {}

    static void ExplainBooster(TutorialWindow& tutorialWindow, const RectTransform& button,
                               const std::string& text) {
        // Neither preferred nor above 0, so the label keeps the size it has, where the config's
        // default would fit it to the text.
        constexpr auto KeptSize = TutorialWindow::TextSizeInfo{};
        Explain(
            tutorialWindow, button, text,
            {.sizeDelta = {825, 180}, .fontSize = 51, .xTextSizeInfo = KeptSize, .yTextSizeInfo = KeptSize});
    }

private:
    // Null while the booster cannot be applied, even if its button is on the bar.
    RectTransform* FindButton() const override {
        return applier.CanApply() ? boostersWindow.GetBoosterButtonTransform(booster.GetType()) : nullptr;
    }
    void ExplainButton(TutorialWindow& tutorialWindow, const RectTransform& button) const override {
        const auto* view = services.boosterViewConfigs.GetBoosterViewConfig(booster.GetType());
        ExplainBooster(tutorialWindow, button, view->GetDescriptionText(booster));
    }
    Subscription ListenToUse() override {
        // Without this the step would go on waiting for a use that has become impossible.
        subscriptions.push_back(
            applier.OnCanApplyChanged.Subscribe([this](Core::Boosters::IReadOnlyBoosterApplier&) {
                if (!applier.CanApply()) Complete();
            }));
        return services.boostersManager.OnBoosterUsed.Subscribe(
            [this](const Core::Boosters::IBooster& used, const std::string&) {
                // Using some other booster does not end the step.
                if (used.Key() == booster.Key()) Complete();
            });
    }

    const BoostersServices services;
    const BoostersWindowController& boostersWindow;
    // Referred to, not copied, like the bar and the applier, so all three must outlive the step.
    const Core::Boosters::IBooster& booster;
    Core::Boosters::IReadOnlyBoosterApplier& applier;
};

} // namespace View
