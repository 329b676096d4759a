/*
 * Binds a pooled view to one unit after another. Created records the rest pose and the colliders
 * once; Connect first undoes what the previous unit changed, then links transform and body,
 * applies the variants and tells the parts. Disconnect tells the parts first and then lets go of
 * the unit. Since undoing waits for the next Connect, a view keeps its changed looks after
 * Disconnect.
 */
#include "presentation/units/UnitBehaviour.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/ComponentType.h"
#include "foundation/extensions/StringExtensions.h"
#include "units/core/IUnitType.h"

COMPONENT(View::Units::UnitBehaviour)

namespace View::Units {

namespace {

/// Those that were named, or all that are found.
template <class T> std::vector<T*> Choose(const std::vector<Ref<T>>& named, const SceneObject& object) {
    if (named.empty()) return object.GetAllBelow<T>();
    // Names whose object is gone are dropped, so the result can be empty although some were given.
    std::vector<T*> chosen;
    for (const auto& ref : named)
        if (ref) chosen.push_back(ref.Get());
    return chosen;
}

} // namespace

void UnitComponentBehaviour::TryConnect(Unit& unit, Units::UnitBehaviour& view) {
    connectedUnit = &unit;
    unitBehaviour = &view;
    // Comes last, so that a part can already use its unit and its view here.
    TryConnectUnitInternal();
}

void UnitComponentBehaviour::TryDisconnect() {
    // The part cleans up while ConnectedUnit still answers; its subscriptions end after that.
    TryDisconnectUnitInternal();
    subscriptions.clear();
    connectedUnit = nullptr;
}

UnitBehaviour* UnitBehaviour::Of(const Unit* unit) {
    return unit ? dynamic_cast<UnitBehaviour*>(unit->View()) : nullptr;
}

void UnitBehaviour::Created() {
    view = std::make_unique<Units::View>(DefaultRenderers());
    // Taken before any unit has scaled or tilted it, as Connect returns to this pose each time.
    const Transform& rest = MainParent().transform;
    restPose = {rest.GetLocalPosition(), rest.GetLocalScale(), rest.GetLocalRotation()};
    MainColliders(); // before others hang theirs below
}

void UnitBehaviour::Destroyed() {
    // Must precede Disconnect, which clears the pointer.
    if (unit) unit->DisconnectView();
    Disconnect();
    OnDespawn();
}

void UnitBehaviour::Connect(Unit& newUnit, IUpdateManager& updateManager) {
    // A second unit is refused and the first stays connected, with nothing reset.
    if (unit) {
        Log::Error("Unit " + newUnit.UnitType().CreateKey() +
                   " is already connected to this UnitBehaviour. Disconnect first.");
        return;
    }
    randomSeed = Random::Shared().Float();
    // Without a model MainParent is the view's own object, which is handed to the unit's transform
    // below, so there is no rest pose to restore.
    if (visualTransform) {
        visualTransform->SetActive(true);
        MainParent().transform.SetLocal(restPose.position, restPose.rotation, restPose.scale);
    }
    unitUpdateManager = &updateManager;
    canDespawn = true;
    despawnActionIfNeeded = nullptr;
    view->Reset();
    // Backwards, because changes can stack: if one unit took a value from 1 to 2 and then to 3,
    // this restores 2 and then 1, while the other direction would end at 2. It has to run before
    // new changes are noted below.
    for (; !reverts.empty(); reverts.pop_back()) reverts.back()();

    unit = &newUnit;
    unit->transform.ConnectAndUpdateTransform(GetObject());
    if (Body* body = Rigidbody()) {
        // The flag is captured before the unit takes over the body, so the next unit finds it as
        // it was.
        RevertLater([body, isKinematic = body->isKinematic] { body->SetKinematic(isKinematic); });
        unit->rigidbody.Connect(*body);
    }
    SetCurrentMainScale(GetTransform().GetLocalScale());
    ApplyOverrides(unit->OverridesIndexes());
    for (Collider* collider : MainColliders()) collider->SetEnabled(true);
    // Parts come last, when pose, body, variant and colliders are in place for them.
    for (auto* part : Parts()) part->TryConnect(*unit, *this);
}

void UnitBehaviour::Disconnect() {
    if (!unit) return;
    for (auto* part : Parts()) part->TryDisconnect();
    unit->transform.DisconnectTransform();
    unit->rigidbody.Disconnect();
    unit = nullptr;
}

void UnitBehaviour::OnDespawn() {
    view->Reset();
    for (auto* part : Parts()) part->OnDespawn();
}

void UnitBehaviour::Occluded(bool isOccluded) {
    for (auto* part : Parts()) part->OnOcclusionChanged(isOccluded);
}

void UnitBehaviour::ApplyOverrides(const std::vector<int>& indexes) {
    // A change that returns an empty function has nothing to undo.
    for (const auto* change : GetOverrides(indexes))
        if (auto revert = change->Apply(*this)) RevertLater(std::move(revert));
}

std::vector<IViewOverrideBehaviour*> UnitBehaviour::GetOverrides(const std::vector<int>& indexes) const {
    std::vector<IViewOverrideBehaviour*> changes;
    const int count = int(availableOverrides.size());
    for (const int index : indexes) {
        // A bad index is logged and skipped while the others still count: with three variants, {0,
        // 5, 2} yields the changes of 0 and 2.
        if (index < 0 || index >= count) {
            Log::Error("Invalid override index " + std::to_string(index) +
                       ". Available overrides count: " + std::to_string(count));
            continue;
        }
        for (const auto& change : availableOverrides[std::size_t(index)]->behaviours)
            changes.push_back(change.get());
    }
    return changes;
}

void UnitBehaviour::SetCurrentMainScale(Vec3 scale) {
    // Tiny differences raise no event, and the old value is kept.
    if (AlmostEqual(scale, currentMainScale)) return;
    currentMainScale = scale;
    OnMainScaleChanged.Raise(scale);
}

SceneObject& UnitBehaviour::MainParent() const {
    return visualTransform ? *visualTransform->GetParent() : GetObject();
}

std::vector<MeshRenderer*> UnitBehaviour::DefaultRenderers() const { return Choose(renderers, GetObject()); }

const std::vector<Collider*>& UnitBehaviour::MainColliders() const {
    // On a view, Created makes the first call, so colliders added later are not in the list.
    if (!mainCollidersCache) mainCollidersCache = Choose(mainColliders, GetObject());
    return *mainCollidersCache;
}

const std::vector<IUnitViewComponent*>& UnitBehaviour::ViewComponents() const {
    if (!viewComponents) viewComponents = GetObject().GetAll<IUnitViewComponent>();
    return *viewComponents;
}

const NameContainer& UnitBehaviour::Name() const {
    if (!nameContainer) nameContainer.emplace(RemoveIgnoringCase(GetObject().name, "Behaviour"));
    return *nameContainer;
}

const std::vector<IUnitOverrides*>& UnitBehaviour::AvailableOverrides() const {
    // Keeps the order of availableOverrides, so an index means the same variant in both lists. The
    // pointers are borrowed from there.
    if (!overridesCache) {
        overridesCache.emplace();
        for (const auto& variant : availableOverrides) overridesCache->push_back(variant.get());
    }
    return *overridesCache;
}

} // namespace View::Units
