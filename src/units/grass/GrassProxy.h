#pragma once

#include "engine/core/Object.h"
#include "units/grass/IGrass.h"

namespace TalvexGrass {

/// A field of grass as the game knows it: remembers which blades stand while nothing draws them. It can be
/// cut and bent only while a drawn field is connected, but it can fall as a whole at any time.
class GrassProxy final : public IReadableGrass {
public:
    GrassProxy(int count, const Engine::Bounds& bounds)
        : alive(std::size_t(count), true), currentCount(count), bounds(bounds) {}

    /// The field must have been made from the same blades; those that fell before fall in it too, silently.
    void ConnectRealGrass(IGrass& grass);
    void DisconnectRealGrass();

    bool Cut(const IGrassCutter& cutter) { return realGrass && realGrass->Cut(cutter); }
    void CutAll();
    void Bend(const IGrassBender& bender) {
        if (realGrass) realGrass->Bend(bender);
    }

    int StartCount() const override { return int(alive.size()); }
    int CurrentCount() const override { return currentCount; }
    Engine::Bounds Bounds() const override { return bounds; }
    bool IsGrassAlive(int index) const override;

private:
    Ref<IGrass> realGrass;
    Subscription countChanges;
    std::vector<bool> alive; // as of the last connection
    int currentCount;
    Engine::Bounds bounds;
};

} // namespace TalvexGrass
