#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <memory>
#include <vector>

namespace Core::Units {

class Unit;

/// Tells which units are inside a sphere around a unit. What ends because the sphere or a view goes away is
/// not reported as an exit.
class IAreaDetector {
public:
    virtual ~IAreaDetector() = default;

    /// Once for each main collider of the other unit.
    Event<IAreaDetector&, Unit&> OnEnter, OnExit;

    virtual Unit& ConnectedUnit() const = 0;
    /// In order of entry; once for each main collider inside. Those whose views went meanwhile are still
    /// among them.
    virtual const std::vector<Unit*>& InZoneUnits() const = 0;
    /// 0 while there is no sphere.
    virtual float Radius() const = 0;
    /// Lasts until the view changes; then the sphere starts with its first radius again.
    virtual void ChangeRadius(float radius) = 0;
    virtual bool IsEnabled() const = 0;
    virtual void SetEnabled(bool isEnabled) = 0;
    /// Lets go of the sphere for good.
    virtual void Destroy() = 0;
};

class IAreaDetectorFactory {
public:
    virtual ~IAreaDetectorFactory() = default;
    virtual std::unique_ptr<IAreaDetector> Create(Unit& unit, float radius, int physicsLayer) = 0;
};

} // namespace Core::Units
