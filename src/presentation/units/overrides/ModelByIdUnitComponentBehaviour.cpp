/*
 * Picks a model by the number in the unit's id and puts its mesh and templates into the connected
 * view. Replaced values are handed to RevertLater, so that the view can get its own back.
 */
#include "presentation/units/overrides/ModelByIdUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/breaking/BreakByHealthUnitComponentBehaviour.h"
#include "presentation/units/cutting/CutEffectUnitComponentBehaviour.h"

#include <charconv>

COMPONENT(View::Units::ModelByIdUnitComponentBehaviour)

namespace View::Units {

namespace {

/// The units of a preset are numbered: "unit_3_…".
std::size_t GetNumber(const std::string& id) {
    // Reads the first run of digits. Without digits the range is empty, and a number too large is
    // not stored; both give 0.
    const std::size_t digits = std::min(id.find_first_of("0123456789"), id.size());
    std::size_t number = 0;
    std::from_chars(id.data() + digits, id.data() + id.size(), number);
    return number;
}

} // namespace

void ModelByIdUnitComponentBehaviour::TryConnectUnitInternal() {
    // Also keeps the remainder below from dividing by 0. With 3 models, number 5 takes the one at
    // index 2.
    if (models.empty()) return;
    const Model& model = models[GetNumber(ConnectedUnit()->UniqueId()) % models.size()];
    auto* renderer = UnitBehaviour().visualTransform->Get<MeshRenderer>();
    if (renderer) Replace(renderer->mesh, model.mesh);
    auto* breaking = UnitBehaviour().GetViewComponent<BreakByHealthUnitComponentBehaviour>();
    if (breaking) Replace(breaking->breakableObjectPrefab, model.breakableObjectPrefab);
    auto* bursting = UnitBehaviour().GetViewComponent<CutEffectUnitComponentBehaviour>();
    if (bursting) Replace(bursting->cutEffectHandler, model.cutEffectHandler);
}

template <class T> void ModelByIdUnitComponentBehaviour::Replace(T& part, const T& replacement) {
    if (!replacement) return;
    // The exchange puts the replacement in and moves the former value into the closure. It holds
    // part by reference, so the part must still exist when it runs.
    UnitBehaviour().RevertLater([&part, own = std::exchange(part, replacement)] { part = own; });
}

} // namespace View::Units
