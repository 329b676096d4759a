#pragma once

#include "engine/core/Event.h"
#include "foundation/types/MinMax.h"
#include "units/core/TransformComponent.h"
#include "units/core/UnitComponent.h"

#include <map>
#include <memory>

namespace Core::Units {

/// How hard a unit is thrown when the part that held it breaks: as a change of velocity in units a second,
/// and of spin in degrees a second.
struct BreakOffForces {
    MinMaxValue disconnectForwardFromCenterToOutsideForce, disconnectUpForce;
    MinMaxValue disconnectForwardFromCenterToOutsideTorqueForce, disconnectUpTorqueForce;
    BOOST_DESCRIBE_CLASS(BreakOffForces, (),
                         (disconnectForwardFromCenterToOutsideForce, disconnectUpForce,
                          disconnectForwardFromCenterToOutsideTorqueForce, disconnectUpTorqueForce),
                         (), ())
};

/// Something that breaks in parts, with places in it where other units sit. The view connects the places to
/// its parts.
class BreakableInSidePointsUnitComponent final : public UnitComponent {
public:
    using Points = std::map<int, std::unique_ptr<TransformComponent>>;

    /// The part that holds the point broke.
    Event<int /*pointIndex*/, BreakableInSidePointsUnitComponent&> OnBroken;

    BreakableInSidePointsUnitComponent(const BreakOffForces& forces, Points insidePoints)
        : forces(forces), insidePoints(std::move(insidePoints)) {}

    const BreakOffForces forces;
    const Points& InsidePoints() const { return insidePoints; }
    void Break(int pointIndex) { OnBroken.Raise(pointIndex, *this); }

private:
    Points insidePoints;
};

/// Sits in a point of the breakable unit with this id.
class ConnectedToInsidePointsUnitComponent final : public UnitComponent {
public:
    ConnectedToInsidePointsUnitComponent(std::string connectedUnitId, int connectedPointIndex)
        : connectedUnitId(std::move(connectedUnitId)), connectedPointIndex(connectedPointIndex) {}

    const std::string connectedUnitId;
    const int connectedPointIndex;
    /// While it sits there; the system of inside points writes both.
    BreakableInSidePointsUnitComponent* connectedComponent = nullptr;
    TransformComponent* connectedTransform = nullptr;
};

} // namespace Core::Units
