#pragma once

#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"

namespace View {

/// Lights a single button and points at it, until the player has used it, or can't any more.
class ButtonTutorial : public ITutorial {
public:
    explicit ButtonTutorial(Vec2 fingerOffset) : fingerOffset(fingerOffset) {}

    void Prepare(TutorialWindow& tutorialWindow) override;
    void Reset(TutorialWindow& tutorialWindow) override;
    void Dispose() override { subscriptions.clear(); }

    /// The finger comes from the left: there is room.
    static void PointAt(TutorialWindow& tutorialWindow, const RectTransform& button, Vec2 fingerOffset);
    /// A text above the button.
    static void Explain(TutorialWindow& tutorialWindow, const RectTransform& button, const std::string& text,
                        const TutorialWindow::DescriptionConfig& descriptionConfig);

protected:
    /// Null when it isn't there: then there is nothing to learn.
    virtual RectTransform* FindButton() const = 0;
    virtual void ExplainButton(TutorialWindow&, const RectTransform&) const {}
    /// Calls `Complete` once the player has understood.
    virtual Subscription ListenToUse() = 0;
    void Complete() { OnCompleted.Raise(*this); }

    std::vector<Subscription> subscriptions; // until it is over

private:
    const Vec2 fingerOffset;
};

} // namespace View
