#pragma once

#include "level-content/presets/ViewContracts.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "units/components/InsidePoints.h"
#include "units/core/IUnitComponentCreator.h"

namespace View::Units {

/// Other units sit in this one, like apples in a tree, at the places that its breakable object marks, and are
/// thrown off as these break. It stands beside the component that breaks by health.
class BreakableInsideUnitsPointsComponentBehaviour final
    : public TUnitComponentBehaviour<BreakableInSidePointsUnitComponent>,
      public IUnitComponentCreator,
      public Level::Presets::IInsidePoints {
public:
    BreakOffForces forces;

    void CreateComponents(const UnitContainer& container, const ComponentsOverrides& overrides,
                          UnitComponentList& components) const override;
    void GoByAllPointsInPrefab(const std::function<void(int index, const Mat4& place)>& action,
                               int pointsCount) const override;

private:
    void OnInitialize() override;
    void OnDeitilitalize() override;
    /// By their numbers among all parts; also on a template. Empty without a breakable object.
    std::vector<std::pair<int, const SceneObject*>> GetInsidePoints() const;

    std::vector<Ref<SceneObject>> createdPoints;
    BOOST_DESCRIBE_CLASS(BreakableInsideUnitsPointsComponentBehaviour, (), (forces), (), ())
};

} // namespace View::Units
