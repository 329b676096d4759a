#pragma once

#include "foundation/update/IUpdateManager.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/View.h"
#include "presentation/units/overrides/UnitOverridesBehaviour.h"
#include "units/core/IUnitViewTemplate.h"

namespace View::Units {

/// The view of a unit, on the root of every template in content/views. The components beside it are its
/// parts; they hear of a unit in their order.
class UnitBehaviour final : public Component, public IUnitViewTemplate {
public:
    /// The model. Its parent is what is scaled, tilted and moved for the eye.
    Ref<SceneObject> visualTransform;
    /// Left empty, all that are found in the template.
    std::vector<Ref<MeshRenderer>> renderers;
    /// The same; they are enabled with each connection.
    std::vector<Ref<Collider>> mainColliders;
    bool shouldEnableDynamicIfNear = false;
    bool canBeOccluded = true;
    /// Whether it gives its view back while nobody sees it, and also while its body moves freely.
    bool shouldDespawnOnOcclusion = true, shouldDespawnIfDynamic = false;
    /// Of the box that stands on the unit's place.
    Vec3 occlusionHalfExtents{1};
    UnitPlacementData placement;
    std::vector<std::shared_ptr<UnitOverridesBehaviour>> availableOverrides;
    OverridingType<float> goalAmountViewCoefficient;
    std::shared_ptr<const BaseUiData> unitUiData;

    /// What shows a unit; null for none, and while nothing shows it.
    static UnitBehaviour* Of(const Unit* unit);

    /// Binds a unit: pose, body, variant, colliders, then its parts.
    void Connect(Unit& unit, IUpdateManager& updateManager);
    void Disconnect();
    /// Before it goes back to the pool.
    void OnDespawn();

    /// What draws it; only on a view, not on a template.
    Units::View& View() const { return *view; }
    /// Drawn anew with each connection, from 0 to 1: what parts vary their looks by.
    float RandomSeed() const { return randomSeed; }
    /// The level's, while a unit is connected.
    IUpdateManager& UnitUpdateManager() const { return *unitUpdateManager; }
    /// The parent of the model; the view's own object without one.
    SceneObject& MainParent() const;
    /// As authored.
    Vec3 VisualParentDefaultScale() const { return restPose.scale; }
    /// How large the model is meant to be, whatever it is animated to.
    Vec3 CurrentMainScale() const { return currentMainScale; }
    void SetCurrentMainScale(Vec3 scale);
    /// Undoes a change when the view gets its next unit, the last change first.
    void RevertLater(std::function<void()> revert) { reverts.push_back(std::move(revert)); }
    /// All changes of these variants, in their order.
    std::vector<IViewOverrideBehaviour*> GetOverrides(const std::vector<int>& indexes) const;
    std::vector<MeshRenderer*> DefaultRenderers() const;
    /// For a view that was just made.
    template <class T> void RemoveComponent() {
        if (auto* component = GetObject().Get<T>()) GetObject().Remove(*component);
        viewComponents.reset();
    }

    SceneObject& Object() const override { return GetObject(); }
    Body* Rigidbody() const override { return GetObject().Get<Body>(); }
    const std::vector<Collider*>& MainColliders() const override;
    Unit* ConnectedUnit() const override { return unit; }
    bool CanBeOccluded() const override { return canBeOccluded; }
    bool ShouldDespawnOnOcclusion() const override { return shouldDespawnOnOcclusion; }
    bool ShouldDespawnOnOcclusionIfDynamic() const override { return shouldDespawnIfDynamic; }
    void Occluded(bool isOccluded) override;
    const std::vector<IUnitViewComponent*>& ViewComponents() const override;

    const NameContainer& Name() const override;
    const std::vector<IUnitOverrides*>& AvailableOverrides() const override;
    const IUnitUiData* UnitUiData() const override { return unitUiData.get(); }
    OverridingType<float> GoalAmountViewCoefficient() const override { return goalAmountViewCoefficient; }
    bool ShouldEnableDynamicIfNear() const override { return shouldEnableDynamicIfNear; }
    const UnitPlacementData& PlacementData() const override { return placement; }

    void Created() override;
    void Destroyed() override;

private:
    struct Pose {
        Vec3 position{0}, scale{1};
        Quat rotation = NoRotation;
    };
    std::vector<UnitComponentBehaviour*> Parts() const {
        return GetObject().GetAll<UnitComponentBehaviour>();
    }
    void ApplyOverrides(const std::vector<int>& indexes);

    Unit* unit = nullptr;
    IUpdateManager* unitUpdateManager = nullptr;
    float randomSeed = 0;
    Vec3 currentMainScale{1};
    Pose restPose;
    std::unique_ptr<Units::View> view;
    std::vector<std::function<void()>> reverts; // of what its unit changed

    // Made when they are first asked for, on templates too.
    mutable std::optional<NameContainer> nameContainer;
    mutable std::optional<std::vector<Collider*>> mainCollidersCache;
    mutable std::optional<std::vector<IUnitViewComponent*>> viewComponents;
    mutable std::optional<std::vector<IUnitOverrides*>> overridesCache;

    BOOST_DESCRIBE_CLASS(UnitBehaviour, (),
                         (visualTransform, renderers, mainColliders, shouldEnableDynamicIfNear, canBeOccluded,
                          shouldDespawnOnOcclusion, shouldDespawnIfDynamic, occlusionHalfExtents, placement,
                          availableOverrides, goalAmountViewCoefficient, unitUiData),
                         (), ())
};

} // namespace View::Units
