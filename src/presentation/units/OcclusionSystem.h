#pragma once

#include "engine/render/Camera.h"
#include "presentation/units/UnitFactory.h"

namespace View::Units {

/// Gives views to the units that come on screen, and takes them from those that leave it. Only the sides of
/// the picture count, not near and far.
class OcclusionSystem final : public IUpdate {
public:
    /// Make it before the units, and dispose it before their factory.
    OcclusionSystem(UnitFactory& unitFactory, IUpdateManager& updateManager, const Camera& occlusionCamera);
    ~OcclusionSystem() override { Dispose(); }

    void CustomUpdate(float) override { Cull(); }
    /// One pass, also while the level is stopped: a level that opens behind a window needs its plants, too.
    void Cull();
    void Dispose();

private:
    static constexpr float CULLING_PADDING = 0.2f;
    /// Tall things are looked at as if they were no higher.
    static constexpr float CLAMP_Y_POSITION = 7;

    struct Occludable {
        Unit* unit;
        Vec3 halfExtents;
        Vec3 cachedCenter; // of its foot, while it rests
        Subscription moves;
        bool isVisible = false;
    };
    void UnitFactory_OnUnitCreated(Unit& unit);
    bool IsVisible(const Occludable& item, const std::array<Plane, 4>& planes) const;
    void Show(Unit& unit, bool isNew);
    /// False when it has to stay.
    bool Hide(const Unit& unit);

    UnitFactory& unitFactory;
    IUpdateManager& updateManager;
    const Camera& occlusionCamera;
    std::vector<std::unique_ptr<Occludable>> occludableUnits;
    Subscription unitCreated, unitPreDestroyed;
};

} // namespace View::Units
