/*
 * Connects the three buttons of the tab with LivesManager. Initialize builds one handler per
 * button through listen, and clicks keeps their subscriptions.
 */
#include "devtools/debug/LivesDebugGroup.h"

#include "app/shell/GameExtensions.h"
#include "engine/core/Numbers.h"
#include "meta/lives/LivesManager.h"

COMPONENT(DebugElements::LivesDebugGroup)

namespace DebugElements {

void LivesDebugGroup::Initialize() {
    using Core::Lives::LivesManager;
    const auto listen = [this](const Ref<CustomButton>& button, std::function<void(LivesManager&)> action) {
        clicks.push_back(button->OnClick.Subscribe([action = std::move(action)](CustomButton&) {
            // The manager is looked up at the click, not when the tab is made; without one the
            // click does nothing.
            if (auto* lives = Game::Extensions::GameExtensions::Resolve<LivesManager>()) action(*lives);
        }));
    };
    listen(addLife, [](auto& lives) { lives.AddLives(Core::Lives::LifeChangeType::Auto, "debug"); });
    listen(removeLife, [](auto& lives) { lives.RemoveLife("debug"); });
    listen(addInfiniteLivesTime, [this](auto& lives) {
        // Text that doesn't read as a number adds no time.
        if (const auto seconds = ReadNumber(addInfiniteLivesTimeInput->GetText()))
            lives.AddInfiniteLivesTime(float(*seconds), "debug");
    });
}

} // namespace DebugElements
