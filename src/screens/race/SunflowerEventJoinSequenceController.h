#pragma once

#include "screens/race/RaceServices.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// Leads the player into the race: the invitation, the search for opponents, the way that lies before him.
class SunflowerEventJoinSequenceController final {
public:
    explicit SunflowerEventJoinSequenceController(const RaceServices& services) : services(services) {}

    /// Calls back when it is over; at once where there is no race to wait for.
    void TryStartJoinSequence(std::function<void()> callback = {});
    /// Without a word to whoever started it.
    void ForceHide(bool isImmediate = true) { openedWindow.Close(isImmediate); }

private:
    void FindOpponents(int sortingOrder);
    void ShowWay(int sortingOrder);
    void End();

    const RaceServices services;
    OpenedWindow openedWindow;
    std::function<void()> callback;
};

} // namespace View
