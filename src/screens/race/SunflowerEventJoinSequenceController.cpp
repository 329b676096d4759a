/*
 * Chains three windows, each opened when the one before has closed: invitation, search, way. The
 * state of the race after the invitation decides whether the chain goes on, and End reports back
 * in either case.
 */
#include "screens/race/SunflowerEventJoinSequenceController.h"

#include "screens/race/SunflowerEventFindingWindow.h"
#include "screens/race/SunflowerEventJoinWindow.h"
#include "screens/race/SunflowerEventWindow.h"

namespace View {

void SunflowerEventJoinSequenceController::TryStartJoinSequence(std::function<void()> onEnd) {
    // A sequence already on screen keeps its own callback; the new caller is told at once.
    if (openedWindow.IsOpen() || services.GetModel().CurrentState() != Race::State::WaitingToJoin) {
        if (onEnd) onEnd();
        return;
    }
    callback = std::move(onEnd);
    auto invitation = std::make_unique<SunflowerEventJoinWindowController>(services);
    // Read before the invitation is moved away. If its order is 10, the search gets 12 and the way
    // 11, since ShowWay receives one less.
    const int sortingOrder = invitation->SortingOrder() + 2;
    openedWindow.Open(std::move(invitation), [this, sortingOrder] {
        if (services.GetModel().CurrentState() == Race::State::Playing)
            FindOpponents(sortingOrder);
        else
            End();
    });
}

void SunflowerEventJoinSequenceController::FindOpponents(int sortingOrder) {
    openedWindow.Open(std::make_unique<SunflowerEventFindingWindowController>(services, sortingOrder),
                      [this, sortingOrder] { ShowWay(sortingOrder - 1); });
}

void SunflowerEventJoinSequenceController::ShowWay(int sortingOrder) {
    const SunflowerEventWindowController::Settings settings{true, sortingOrder};
    openedWindow.Open(std::make_unique<SunflowerEventWindowController>(services, settings),
                      [this] { End(); });
}

void SunflowerEventJoinSequenceController::End() {
    // Emptied before the call, so that whoever is called may start the sequence again and set a
    // new callback.
    if (const auto onEnd = std::exchange(callback, nullptr)) onEnd();
}

} // namespace View
