#pragma once

#include "screens/tutorials/ButtonTutorial.h"

namespace View {

/// Leads the player to a button that explains something. What it opens needs no further words.
class ShowInfoButtonTutorial final : public ButtonTutorial {
public:
    ShowInfoButtonTutorial(CustomButton& infoButton, Vec2 fingerOffset)
        : ButtonTutorial(fingerOffset), infoButton(infoButton) {}

private:
    RectTransform* FindButton() const override {
        return infoButton && infoButton->IsRunning() ? &infoButton->GetRectTransform() : nullptr;
    }
    Subscription ListenToUse() override {
        return infoButton->OnClick.Subscribe([this](CustomButton&) { Complete(); });
    }

    const Ref<CustomButton> infoButton;
};

} // namespace View
