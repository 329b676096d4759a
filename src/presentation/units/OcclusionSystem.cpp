/*
 * Tests a box around each occludable unit against the four side planes of the camera, and has the
 * factory spawn or despawn views accordingly. The list follows the factory's events: a unit enters
 * it when created and leaves it before it is destroyed. Items start as not visible, so the first
 * pass that sees a unit counts it as new.
 */
#include "presentation/units/OcclusionSystem.h"

#include "units/grass/CuttableZoneUnitComponent.h"

namespace View::Units {

namespace {

/// The foot of the box that a unit fills, and half of its size.
std::pair<Vec3, Vec3> GetBox(const Unit& unit) {
    const auto* view = dynamic_cast<const UnitBehaviour*>(unit.ViewPrefab());
    const Vec3 halfExtents = view ? view->occlusionHalfExtents : Vec3(1);
    // The view's size is added to the zone's: extents of 3 and half extents of 1 give 4.
    if (const auto* zone = unit.GetUnitComponent<CuttableZoneUnitComponent>())
        return {zone->Bounds().center, halfExtents + zone->Bounds().extents};
    return {unit.transform.Position(), halfExtents};
}

} // namespace

OcclusionSystem::OcclusionSystem(UnitFactory& unitFactory, IUpdateManager& updateManager,
                                 const Camera& occlusionCamera)
    : unitFactory(unitFactory), updateManager(updateManager), occlusionCamera(occlusionCamera) {
    unitCreated = unitFactory.OnUnitCreated.Subscribe(this, &OcclusionSystem::UnitFactory_OnUnitCreated);
    unitPreDestroyed = unitFactory.OnUnitPreDestroyed.Subscribe([this](Unit& unit) {
        std::erase_if(occludableUnits, [&](const auto& item) { return item->unit == &unit; });
    });
    updateManager.AddToUpdate(*this);
}

void OcclusionSystem::Dispose() {
    unitCreated.End();
    unitPreDestroyed.End();
    updateManager.RemoveFromUpdate(*this);
}

void OcclusionSystem::UnitFactory_OnUnitCreated(Unit& unit) {
    if (!unit.ViewPrefab() || !unit.ViewPrefab()->CanBeOccluded()) return;
    const auto [center, halfExtents] = GetBox(unit);
    // Each item has its own allocation because the handler below keeps a reference to it, which
    // must hold while the vector grows.
    auto& item =
        *occludableUnits.emplace_back(std::make_unique<Occludable>(Occludable{&unit, halfExtents, center}));
    item.moves = unit.transform.OnPositionChanged.Subscribe(
        [&item](TransformComponent&) { item.cachedCenter = GetBox(*item.unit).first; });
}

void OcclusionSystem::Cull() {
    const auto planes = occlusionCamera.GetSidePlanes();
    // Going backwards, a removal during Show or Hide can't make the pass skip an item: those
    // behind i are done, and a gap before it only brings the current one up again.
    for (std::size_t i = occludableUnits.size(); i-- > 0;) {
        if (i >= occludableUnits.size()) continue; // others went with the last one
        Occludable& item = *occludableUnits[i];
        if (IsVisible(item, planes)) {
            const bool isNew = !std::exchange(item.isVisible, true);
            Show(*item.unit, isNew);
        } else if (item.isVisible && Hide(*item.unit)) {
            // Set only after Hide agreed; a view that has to stay is tried again in the next pass.
            item.isVisible = false;
        }
    }
}

void OcclusionSystem::Show(Unit& unit, bool isNew) {
    const bool isViewless = !unit.View();
    if (isViewless && unit.ViewPrefab()->ShouldDespawnOnOcclusion()) unitFactory.SpawnViewFor(unit);
    // A fresh view is told even if its unit was on screen all along.
    if (unit.View() && (isNew || isViewless)) unit.View()->Occluded(false);
}

bool OcclusionSystem::Hide(const Unit& unit) {
    auto* view = unit.View();
    if (!view) return true;
    if (!view->canDespawn) return false;
    view->Occluded(true);
    if (view->ShouldDespawnOnOcclusion() &&
        (view->ShouldDespawnOnOcclusionIfDynamic() || unit.rigidbody.IsKinematic()))
        unitFactory.DespawnUnit(view);
    return true;
}

bool OcclusionSystem::IsVisible(const Occludable& item, const std::array<Plane, 4>& planes) const {
    // The cached place serves resting bodies; one that moves freely is asked for its position in
    // each pass.
    Vec3 center = item.unit->rigidbody.IsKinematic() ? item.cachedCenter : item.unit->transform.Position();
    center.y += item.halfExtents.y;
    for (std::size_t i = 0; i < planes.size(); ++i) {
        const bool isBottom = i == 2;
        const Vec3 seen(center.x, isBottom ? center.y : std::min(center.y, CLAMP_Y_POSITION), center.z);
        // Picks the corner that lies farthest along the normal: for (-0.6, 0.8, 0) that is -x, +y,
        // +z. If even this one is more than the padding behind the plane, the whole box is
        // outside; at 0.1 behind it still counts as visible.
        const Vec3 farthest =
            seen +
            item.halfExtents * glm::mix(Vec3(-1), Vec3(1), glm::greaterThanEqual(planes[i].normal, Vec3(0)));
        if (planes[i].To(farthest) + CULLING_PADDING < 0) return false;
    }
    return true;
}

} // namespace View::Units
