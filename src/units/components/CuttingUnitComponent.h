#pragma once

#include "foundation/types/Layer.h"
#include "units/components/ICuttableUnitComponent.h"
#include "units/detectors/IAreaDetector.h"
#include "units/grass/IGrass.h"

#include <functional>
#include <memory>
#include <vector>

namespace Core::Units {

/// The saw: how far it reaches, and what it is working on.
class CuttingUnitComponent final : public UnitComponent,
                                   public TalvexGrass::IGrassCutter,
                                   public TalvexGrass::IGrassBender {
public:
    /// It began to cut something, or nothing is left that it cuts.
    Event<> OnCuttingStateChanged;
    Event<ICuttableUnitComponent&> OnCuttableAdded, OnCuttableRemoved;
    Event<float /*before*/, float /*after*/> OnCutRadiusChanged;
    /// One hit on an object, or one frame in which blades of a field fell.
    Event<CuttingUnitComponent&, ICuttableUnitComponent&> OnCut;

    CuttingUnitComponent(Layer cutLayer, float cutRadius, float bendRadiusFactor)
        : cutLayer(cutLayer), defaultRadius(cutRadius), bendRadiusFactor(bendRadiusFactor),
          currentCutRadius(cutRadius) {}

    /// The physics layer of its area.
    const Layer cutLayer;

    float DefaultRadius() const { return defaultRadius; }
    float CutRadius() const override { return currentCutRadius * radiusMultiplier; }
    float BendRadius() const override { return CutRadius() * bendRadiusFactor; }
    Vec3 Position() const override;
    void ChangeCutRadius(float newCutRadius);
    void SetRadiusMultiplier(float multiplier);
    /// The box in which it reaches fields, at the height of the field.
    Bounds CreateBounds(float yPosition) const;

    bool IsCutting() const { return !cuttingObjects.empty(); }
    const std::vector<ICuttableUnitComponent*>& CuttingObjects() const { return cuttingObjects; }
    /// Adding what it works on already, or removing what it doesn't, does nothing.
    void AddCuttingObject(ICuttableUnitComponent& cuttable);
    void RemoveCuttingObject(ICuttableUnitComponent& cuttable);
    void InvokeCutEvent(ICuttableUnitComponent& cuttable) { OnCut.Raise(*this, cuttable); }

    /// What finds the objects within the radius; null until the unit joins the systems of a level.
    IAreaDetector* AreaDetector() const { return areaDetector.get(); }
    void SetArea(std::unique_ptr<IAreaDetector> detector);
    /// At once, or as soon as there is a detector.
    void AddOnAreaCreatedOrExistedCallback(std::function<void(IAreaDetector&)> callback);

private:
    void SetRadius(float& part, float value);

    float defaultRadius, bendRadiusFactor, currentCutRadius, radiusMultiplier = 1;
    std::vector<ICuttableUnitComponent*> cuttingObjects;
    std::unique_ptr<IAreaDetector> areaDetector;
    std::vector<std::function<void(IAreaDetector&)>> onAreaCreated;
};

} // namespace Core::Units
