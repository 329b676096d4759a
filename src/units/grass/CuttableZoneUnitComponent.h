#pragma once

#include "units/components/CuttingUnitComponent.h"
#include "units/components/SlowDown.h"
#include "units/grass/GrassProxy.h"

namespace Core::Units {

/// A field of grass, one piece a blade. It knows its blades, and which of them stand, whether or not a view
/// shows them.
class CuttableZoneUnitComponent final : public UnitComponent,
                                        public virtual ICuttableUnitComponent,
                                        public ISlowDownZoneComponent {
public:
    /// Right after `OnCut`.
    Event<CuttableZoneUnitComponent&> OnGrassesCountChanged;

    /// The lists go by blade. `autoCutOnMissionAfter`: where the level allows it, a field that counts for a
    /// goal falls as a whole once no more than so many blades are left; below 1 it never does so by number.
    CuttableZoneUnitComponent(bool isGrass, int autoCutOnMissionAfter, std::vector<Vec3> positions,
                              std::vector<Vec3> scales, std::vector<Quat> rotations,
                              const Engine::Bounds& bounds, Units::SlowDownType slowDownType,
                              int minLevelToCut = 0);

    const std::vector<Vec3>& InitialPositions() const { return initialPositions; }
    const std::vector<Vec3>& Scales() const { return scales; }
    const std::vector<Quat>& Rotations() const { return rotations; }
    Engine::Bounds Bounds() const { return grassProxy.Bounds(); }
    bool IsGrass() const { return isGrass; }
    int AutoCutOnMissionAfter() const { return autoCutOnMissionAfter; }

    int MaxCount() const override { return int(initialPositions.size()); }
    int CurrentCount() const override { return grassProxy.CurrentCount(); }
    int MinLevelToCut() const override { return minLevelToCut; }
    Vec3 GetSubUnitPosition(int index) const override { return initialPositions[std::size_t(index)]; }
    bool IsSubUnitAlive(int index) const override { return grassProxy.IsGrassAlive(index); }
    Units::SlowDownType SlowDownType() const override { return slowDownType; }

    /// The blades as they stand now.
    const TalvexGrass::IReadableGrass& Grass() const { return grassProxy; }
    TalvexGrass::IReadableGrass& Grass() { return grassProxy; }
    /// For the view, once its field is made from this one's blades; those that fell before fall there, too.
    void ConnectGrass(TalvexGrass::IGrass& grass) { grassProxy.ConnectRealGrass(grass); }
    void DisconnectGrass() { grassProxy.DisconnectRealGrass(); }

    /// Whether any blade fell. Without a view none does.
    bool Cut(Unit* whoCut, const TalvexGrass::IGrassCutter& cutter);
    void CutAll(Unit* whoCut);
    void Bend(const TalvexGrass::IGrassBender& bender) { grassProxy.Bend(bender); }

    /// Who cut last, until that cut has been reported.
    Unit* LastCuttedUnit() const { return lastCuttedUnit; }
    void ResetLastCuttedUnit() { lastCuttedUnit = nullptr; }
    /// Tells what was cut; cutting alone doesn't.
    void NotifyGrassesCountChanged(Unit* whoCut, int amount);

    /// Only changes are told.
    void StartCutting(CuttingUnitComponent& cutter);
    void StopCutting(CuttingUnitComponent& cutter);

private:
    bool isGrass;
    int autoCutOnMissionAfter, minLevelToCut;
    Units::SlowDownType slowDownType;
    std::vector<Vec3> initialPositions, scales;
    std::vector<Quat> rotations;
    TalvexGrass::GrassProxy grassProxy;
    Unit* lastCuttedUnit = nullptr;
    bool isCutting = false;
};

} // namespace Core::Units
