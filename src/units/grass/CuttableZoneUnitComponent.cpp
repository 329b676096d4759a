/*
 * Keeps the data of a field and hands cuts on to its grass proxy. Cutting and reporting are
 * separate steps: Cut and CutAll note who cut, and NotifyGrassesCountChanged later raises the
 * events with the amount its caller gives.
 */
#include "units/grass/CuttableZoneUnitComponent.h"

#include <utility>

namespace Core::Units {

// The proxy counts initialPositions, since the parameter is already moved from; that member must
// stay declared before grassProxy.
CuttableZoneUnitComponent::CuttableZoneUnitComponent(bool isGrass, int autoCutOnMissionAfter,
                                                     std::vector<Vec3> positions, std::vector<Vec3> scales,
                                                     std::vector<Quat> rotations,
                                                     const Engine::Bounds& bounds,
                                                     Units::SlowDownType slowDownType, int minLevelToCut)
    : isGrass(isGrass), autoCutOnMissionAfter(autoCutOnMissionAfter), minLevelToCut(minLevelToCut),
      slowDownType(slowDownType), initialPositions(std::move(positions)), scales(std::move(scales)),
      rotations(std::move(rotations)), grassProxy(int(initialPositions.size()), bounds) {}

bool CuttableZoneUnitComponent::Cut(Unit* whoCut, const TalvexGrass::IGrassCutter& cutter) {
    // Noted even when no blade falls, and before the proxy cuts.
    lastCuttedUnit = whoCut;
    return grassProxy.Cut(cutter);
}

void CuttableZoneUnitComponent::CutAll(Unit* whoCut) {
    lastCuttedUnit = whoCut;
    grassProxy.CutAll();
}

void CuttableZoneUnitComponent::NotifyGrassesCountChanged(Unit* whoCut, int amount) {
    OnCut.Raise(*this, whoCut, amount);
    OnGrassesCountChanged.Raise(*this);
}

void CuttableZoneUnitComponent::StartCutting(CuttingUnitComponent& cutter) {
    // One flag serves the whole zone: while it is set, a second cutter's start raises nothing, and
    // the first stop ends it for both.
    if (!std::exchange(isCutting, true)) OnStartCutting.Raise(*this, cutter);
}

void CuttableZoneUnitComponent::StopCutting(CuttingUnitComponent& cutter) {
    if (std::exchange(isCutting, false)) OnStopCutting.Raise(*this, cutter);
}

} // namespace Core::Units
