/*
 * Collects requests from the menu's controllers and gives them turns by priority. A request goes
 * through `Enqueue` and `TryStartQueue` to `ShowNext`, whose callback calls `ShowNext` again until
 * nobody is waiting. `isBlocked` holds the start back while requests are being gathered, and
 * `turn` tells a current callback from a late one. Leaving the menu empties the queue and hides
 * whatever has its turn.
 */
#include "screens/menu/AnimationsOnMainMenuAutoShowManager.h"

#include "engine/run/Input.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <boost/core/demangle.hpp>

namespace View {

AnimationsOnMainMenuAutoShowManager::AnimationsOnMainMenuAutoShowManager(TouchManager& touchManager,
                                                                         Game::ISceneLoader& sceneLoader,
                                                                         IUpdateManager& updateManager)
    : touchManager(touchManager), sceneLoader(sceneLoader), updateManager(updateManager),
      newScenes(sceneLoader.OnNewScene.Subscribe(
          this, &AnimationsOnMainMenuAutoShowManager::SceneLoader_OnNewScene)),
      unloadedScenes(sceneLoader.OnUnloadScene.Subscribe(
          this, &AnimationsOnMainMenuAutoShowManager::SceneLoader_OnUnloadScene)) {
    updateManager.AddToUpdate(*this);
}

AnimationsOnMainMenuAutoShowManager::~AnimationsOnMainMenuAutoShowManager() {
    updateManager.RemoveFromUpdate(*this);
}

void AnimationsOnMainMenuAutoShowManager::AddController(
    std::unique_ptr<IMainMenuAnimationController> controller, int priority) {
    // Each entry has its own allocation, because the handler below and the queue keep its address
    // while `allControllers` grows and shifts.
    auto entry = std::make_unique<ControllerEntry>(ControllerEntry{std::move(controller), priority, {}});
    entry->requests = entry->controller->OnAddToQueue.Subscribe(
        [this, &added = *entry](IMainMenuAnimationController&) { Enqueue(added); });
    // Equal priorities keep the order in which they were added: in 1, 2, 2, 3 another 2 goes right
    // before the 3.
    const auto place = std::ranges::upper_bound(allControllers, priority, {},
                                                [](const auto& other) { return other->priority; });
    allControllers.insert(place, std::move(entry));
}

void AnimationsOnMainMenuAutoShowManager::Initialize() {
    for (const auto& entry : allControllers) entry->controller->Initialize();
    // Requests raised in the loop above have only been queued. Unblocking after it lets the lowest
    // priority begin, not whoever asked first.
    isBlocked = false;
    TryStartQueue();
}

void AnimationsOnMainMenuAutoShowManager::Enqueue(ControllerEntry& entry) {
    // A controller holds at most one place, so asking in `Initialize` and again in
    // `MenuSceneLoaded` shows it once.
    if (&entry == currentActiveController || std::ranges::count(waitingControllers, &entry)) return;
    Log("Controller ", entry, " added to queue");
    waitingControllers.insert(
        std::ranges::upper_bound(waitingControllers, entry.priority, {}, &ControllerEntry::priority), &entry);
    TryStartQueue();
}

void AnimationsOnMainMenuAutoShowManager::TryStartQueue() {
    // Starts only from rest, so it can be called after any change. Outside the menu the queue is
    // kept, and `SceneLoader_OnNewScene` tries again.
    if (isBlocked || currentActiveController || sceneLoader.CurrentSceneType() != Game::SceneType::MainMenu)
        return;
    Extensions::Log(logger, "Start queue");
    ShowNext();
}

void AnimationsOnMainMenuAutoShowManager::ShowNext() {
    // Also needed when nobody is waiting, as it gives back the input that an animation had
    // disabled.
    LetGoOfCurrent();
    if (waitingControllers.empty()) return;
    ControllerEntry& next = *waitingControllers.front();
    waitingControllers.erase(waitingControllers.begin());
    // Removed from the queue and made current before `Show`, which may call back at once and so
    // enter this method again.
    currentActiveController = &next;
    Log("Show next controller ", next);
    if (next.controller->IsAnimation()) {
        touchManager.DisableInput(this);
        currentSkipDelay = DELAY_TO_SKIP_AVAILABLE;
    }
    // If turn 4 is skipped by a tap, `turn` becomes 5, and a callback of turn 4 that comes later
    // does nothing. Without this check it would cut short the controller that follows.
    next.controller->Show([this, &next, itsTurn = turn] {
        if (turn != itsTurn) return;
        Log("Controller ", next, " showed!");
        ShowNext();
    });
}

IMainMenuAnimationController* AnimationsOnMainMenuAutoShowManager::LetGoOfCurrent() {
    ++turn;
    const ControllerEntry* current = std::exchange(currentActiveController, nullptr);
    if (!current) return nullptr;
    if (current->controller->IsAnimation()) touchManager.EnableInput(this);
    return current->controller.get();
}

void AnimationsOnMainMenuAutoShowManager::CustomUpdate(float deltaTime) {
    if (!currentActiveController || !currentActiveController->controller->IsAnimation()) return;
    currentSkipDelay -= deltaTime;
    // With updates of 0.04 s the delay goes from 0.1 to 0.06, 0.02 and -0.02, so the third update
    // is the first that can skip. The release is read from the world's input, since touches are
    // disabled during the animation.
    if (currentSkipDelay > 0 || !touchManager.GetWorld().input.WentUp()) return;
    Log("Controller ", *currentActiveController, " skipped on tap");
    ShowNext();
}

void AnimationsOnMainMenuAutoShowManager::SceneLoader_OnNewScene(Game::SceneType type) {
    if (type == Game::SceneType::MainMenu) {
        // Without the block, a controller of priority 5 that asks before one of priority 2 would
        // be shown at once.
        isBlocked = true;
        for (const auto& entry : allControllers) entry->controller->MenuSceneLoaded();
        isBlocked = false;
    }
    TryStartQueue();
}

void AnimationsOnMainMenuAutoShowManager::SceneLoader_OnUnloadScene(Game::SceneType type) {
    if (type != Game::SceneType::MainMenu) return;
    waitingControllers.clear();
    // The turn has ended before `ForceHide`, so a callback set off by the hiding can't start
    // another controller.
    if (auto* current = LetGoOfCurrent()) current->ForceHide();
}

void AnimationsOnMainMenuAutoShowManager::Log(const std::string& before, const ControllerEntry& entry,
                                              const std::string& after) const {
    const IMainMenuAnimationController& controller = *entry.controller;
    std::string name = boost::core::demangle(typeid(controller).name());
    // In "View::Name" the last colon is at 5, so 6 characters go. Without a colon `npos + 1` wraps
    // to 0 and nothing is erased.
    name.erase(0, name.rfind(':') + 1);
    Extensions::Log(logger, before + name + after);
}

} // namespace View
