/*
 * Passes cuts and bends on to the connected field; without one, it can only fell the whole field
 * in its own flags and count.
 */
#include "units/grass/GrassProxy.h"

#include <utility>

namespace TalvexGrass {

void GrassProxy::ConnectRealGrass(IGrass& grass) {
    realGrass = grass;
    grass.RestoreAlive(alive);
    countChanges = grass.OnGrassesCountChanged.Subscribe([this](IReadableGrass&, int from, int to) {
        currentCount = to;
        OnGrassesCountChanged.Raise(*this, from, to);
    });
}

void GrassProxy::DisconnectRealGrass() {
    // While connected the flags go stale, so they must be read back before the pointer is dropped.
    if (realGrass)
        for (int i = 0; i < StartCount(); ++i) alive[std::size_t(i)] = realGrass->IsGrassAlive(i);
    countChanges.End();
    realGrass = nullptr;
}

void GrassProxy::CutAll() {
    if (realGrass) return realGrass->CutAll();
    alive.assign(alive.size(), false);
    // The count is zero before the event, so listeners that read it see the new state.
    const int from = std::exchange(currentCount, 0);
    OnGrassesCountChanged.Raise(*this, from, 0);
}

bool GrassProxy::IsGrassAlive(int index) const {
    if (realGrass) return realGrass->IsGrassAlive(index);
    return index >= 0 && index < StartCount() && alive[std::size_t(index)];
}

} // namespace TalvexGrass
