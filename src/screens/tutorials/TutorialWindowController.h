#pragma once

#include "engine/core/Token.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Gives a lesson, step by step. Wherever it is cut off, the step under way takes back what it has changed.
class TutorialWindowController final : public WindowController<TutorialWindow> {
public:
    /// Without `shouldHideOnEnd` the empty window stays open until somebody hides it.
    TutorialWindowController(Tutorials tutorials, WindowManager& windowManager, bool shouldHideOnEnd);

    void Hide(bool isImmediate = false) override;
    void Dispose() override;

private:
    void ShowNext();
    void EndCurrent();

    const Tutorials tutorials; // all of them stay until the end: one may end inside its own calls
    std::size_t nextTutorial = 0;
    const bool shouldHideOnEnd;
    ITutorial* currentTutorial = nullptr;
    Subscription completion;
    Token inputBlock;
};

} // namespace View
