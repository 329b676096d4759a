/*
 * Holds other units at marked places of a breakable object and lets them go as these places break.
 * The places are read from the template, so they are known before an instance exists, and each is
 * keyed by its number among all parts, which is also what the controller reports. CreateComponents
 * gives the unit a transform for each place. OnInitialize ties these to points in the scene and
 * forwards the breaks, and OnDeitilitalize undoes the ties.
 */
#include "presentation/units/breaking/BreakableInsideUnitsPointsComponentBehaviour.h"

#include "engine/core/Log.h"
#include "engine/scene/ComponentType.h"
#include "foundation/extensions/ListExtensions.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/breaking/BreakByHealthUnitComponentBehaviour.h"

COMPONENT(View::Units::BreakableInsideUnitsPointsComponentBehaviour)

namespace View::Units {

std::vector<std::pair<int, const SceneObject*>>
BreakableInsideUnitsPointsComponentBehaviour::GetInsidePoints() const {
    std::vector<std::pair<int, const SceneObject*>> points;
    const auto* breaking = GetObject().Get<BreakByHealthUnitComponentBehaviour>();
    if (!breaking || !breaking->breakableObjectPrefab) return points;
    // The number counts ordinary pieces too: for piece, place, piece, place the result holds 1 and
    // 3. It matches the reported number as long as an instance lists its parts in the order of the
    // template.
    const auto parts = breaking->breakableObjectPrefab->GetRoot().GetAllBelow<BaseBreakPart>();
    for (std::size_t i = 0; i < parts.size(); ++i)
        if (dynamic_cast<ConnectedUnitBreakPart*>(parts[i])) points.emplace_back(i, &parts[i]->GetObject());
    return points;
}

void BreakableInsideUnitsPointsComponentBehaviour::CreateComponents(const UnitContainer&,
                                                                    const ComponentsOverrides&,
                                                                    UnitComponentList& components) const {
    const auto* breaking = GetObject().Get<BreakByHealthUnitComponentBehaviour>();
    // Without places to offer, the unit gets no component at all, only the error in the log.
    if (!breaking || !breaking->breakableObjectPrefab)
        return Log::Error("\"" + GetObject().name + "\" has places for units inside, but no " +
                          "BreakByHealthUnitComponentBehaviour with a breakableObjectPrefab");
    BreakableInSidePointsUnitComponent::Points points;
    for (const auto& [index, part] : GetInsidePoints())
        points[index] = std::make_unique<TransformComponent>();
    components.push_back(std::make_unique<BreakableInSidePointsUnitComponent>(forces, std::move(points)));
}

void BreakableInsideUnitsPointsComponentBehaviour::OnInitialize() {
    auto& component = ConnectedUnitComponent();
    for (const auto& [index, part] : GetInsidePoints()) {
        SceneObject& point = UnitBehaviour().visualTransform->AddChild(part->name + "_GeneratedPoint");
        point.transform.SetLocal(part->transform.GetLocalPosition(), part->transform.GetLocalRotation(),
                                 Vec3(1));
        createdPoints.emplace_back(point);
        // The component must have an entry for each number found here, as it has when
        // CreateComponents built it from the same template.
        component.InsidePoints().at(index)->ConnectTransform(point);
    }
    // The neighbour makes its controller in its own OnInitialize, so it has to be initialized
    // first. Otherwise the pointer is null and no break reaches the units inside.
    auto* breaking = GetObject().Get<BreakByHealthUnitComponentBehaviour>();
    auto* controller = breaking ? breaking->BreakableObjectController() : nullptr;
    if (controller && !createdPoints.empty())
        Listen(controller->OnBroke.Subscribe([&component](int index) {
            // The event comes for ordinary pieces as well, whose numbers have no entry here.
            if (component.InsidePoints().contains(index)) component.Break(index);
        }));
}

void BreakableInsideUnitsPointsComponentBehaviour::OnDeitilitalize() {
    // The transforms let go before the scene objects that they follow are destroyed.
    for (const auto& [index, point] : ConnectedUnitComponent().InsidePoints()) point->DisconnectTransform();
    // The exchange leaves the list empty, so the next connection starts afresh. A point that is
    // already gone is passed over.
    for (const auto& point : std::exchange(createdPoints, {}))
        if (point) point->Destroy();
}

void BreakableInsideUnitsPointsComponentBehaviour::GoByAllPointsInPrefab(
    const std::function<void(int index, const Mat4& place)>& action, int pointsCount) const {
    auto points = GetInsidePoints();
    // -1 stands for all places, other counts for a random choice among them.
    if (pointsCount != -1) points = RandomValues(points, pointsCount);
    const auto* view = GetObject().Get<Units::UnitBehaviour>();
    // Without a visual transform the identity leaves the matrices of the parts unchanged.
    const Mat4 model = view && view->visualTransform ? view->visualTransform->transform.GetMatrix() : Mat4(1);
    for (const auto& [index, part] : points) action(index, model * part->transform.GetMatrix());
}

} // namespace View::Units
