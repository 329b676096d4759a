/*
 * A step that waits for the saw's level. Prepare either completes at once or subscribes to level
 * changes and shows the text; the subscription then raises OnCompleted as soon as the level is
 * high enough. Reset and Dispose both just end that subscription.
 */
#pragma once

#include "foundation/service/ApiService.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"
#include "ui/texts/FormatText.h"
#include "units/components/UnitLevelComponent.h"

namespace View {

/// Asks for a bigger saw, until it is that big.
class ReachPlayerLevelTutorial final : public ITutorial {
public:
    /// Null is a saw that doesn't grow.
    ReachPlayerLevelTutorial(Core::Units::UnitLevelComponent* unitLevelComponent, int reachLevel)
        : unitLevelComponent(unitLevelComponent), reachLevel(reachLevel) {}

    void Prepare(TutorialWindow& tutorialWindow) override {
        // Without a component no level change could ever end the step, so it counts as done. For a
        // reachLevel of 3, levels 3 and 5 also complete here, before any text is shown.
        if (!unitLevelComponent || unitLevelComponent->Level() >= reachLevel) return OnCompleted.Raise(*this);
        levelChanges = unitLevelComponent->OnLevelChanged.Subscribe([this](auto&, int level) {
            if (level >= reachLevel) OnCompleted.Raise(*this);
        });
        Explain(tutorialWindow, reachLevel);
    }
    void Reset(TutorialWindow&) override { levelChanges.End(); }
    void Dispose() override { levelChanges.End(); }

    // Static, so that the same text can be shown without a step that waits.
    static void Explain(TutorialWindow& tutorialWindow, int reachLevel) {
        const std::string pattern = ApiService::Instance()->GetLocalizedString("reach_player_level_tutorial");
        tutorialWindow.ShowDescriptionBesideCounters(FormatText(pattern, {std::to_string(reachLevel)}),
                                                     LESS_THAN_SETTING_DESCRIPTION_TUTORIAL_SORTING);
    }

private:
    Core::Units::UnitLevelComponent* const unitLevelComponent;
    const int reachLevel;
    Subscription levelChanges;
};

} // namespace View
