/*
 * Keeps the saw's radius, the list of what it is cutting and its area detector in step, and tells
 * listeners about changes. The effective radius is the current radius times the multiplier, and
 * both setters go through SetRadius. The list holds plain pointers, so a cuttable has to be
 * removed before it is destroyed.
 */
#include "units/components/CuttingUnitComponent.h"

#include "units/core/Unit.h"

#include <algorithm>
#include <utility>

namespace Core::Units {

Vec3 CuttingUnitComponent::Position() const { return GetUnit().transform.Position(); }

void CuttingUnitComponent::ChangeCutRadius(float newCutRadius) { SetRadius(currentCutRadius, newCutRadius); }

void CuttingUnitComponent::SetRadiusMultiplier(float multiplier) { SetRadius(radiusMultiplier, multiplier); }

void CuttingUnitComponent::SetRadius(float& part, float value) {
    // Read before the assignment, since part is one of the two factors of CutRadius. With radius
    // 2, changing the multiplier from 1 to 1.5 reports 2 and 3.
    const float before = CutRadius();
    part = value;
    if (areaDetector) areaDetector->ChangeRadius(CutRadius());
    OnCutRadiusChanged.Raise(before, CutRadius());
}

Bounds CuttingUnitComponent::CreateBounds(float yPosition) const {
    const Vec3 position = Position();
    return {{position.x, yPosition, position.z}, Vec3(CutRadius())};
}

void CuttingUnitComponent::AddCuttingObject(ICuttableUnitComponent& cuttable) {
    if (std::ranges::find(cuttingObjects, &cuttable) != cuttingObjects.end()) return;
    cuttingObjects.push_back(&cuttable);
    // Noted before the event, because a handler may change the list.
    const bool isFirst = cuttingObjects.size() == 1;
    OnCuttableAdded.Raise(cuttable);
    if (isFirst) OnCuttingStateChanged.Raise();
}

void CuttingUnitComponent::RemoveCuttingObject(ICuttableUnitComponent& cuttable) {
    if (std::erase(cuttingObjects, &cuttable) == 0) return;
    OnCuttableRemoved.Raise(cuttable);
    if (cuttingObjects.empty()) OnCuttingStateChanged.Raise();
}

void CuttingUnitComponent::SetArea(std::unique_ptr<IAreaDetector> detector) {
    areaDetector = std::move(detector);
    // The waiting list is emptied before the calls, so each callback runs once and not again for a
    // later detector.
    for (const auto& callback : std::exchange(onAreaCreated, {})) callback(*areaDetector);
}

void CuttingUnitComponent::AddOnAreaCreatedOrExistedCallback(std::function<void(IAreaDetector&)> callback) {
    if (areaDetector)
        callback(*areaDetector);
    else
        onAreaCreated.push_back(std::move(callback));
}

} // namespace Core::Units
