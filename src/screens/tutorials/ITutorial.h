#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <memory>
#include <vector>

namespace View {

class TutorialWindow;

/// One step of a lesson: it draws its hints on the lesson's window, and waits for the player, or for a while.
class ITutorial {
public:
    /// Of a text that the settings may cover.
    static constexpr int LESS_THAN_SETTING_DESCRIPTION_TUTORIAL_SORTING = 15;

    /// Its turn is over; perhaps already while it is being prepared.
    Event<ITutorial&> OnCompleted;

    virtual ~ITutorial() = default;
    /// Nothing can be touched during this step.
    virtual bool ShouldDisableInputOn() const { return false; }
    virtual void Prepare(TutorialWindow& tutorialWindow) = 0;
    /// Takes back all that it shows and has changed, also elsewhere.
    virtual void Reset(TutorialWindow& tutorialWindow) = 0;
    /// Lets go of everything, also without a window. May run twice.
    virtual void Dispose() {}
};

/// The steps of a lesson, in their order.
using Tutorials = std::vector<std::unique_ptr<ITutorial>>;

} // namespace View
