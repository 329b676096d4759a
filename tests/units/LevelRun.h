/*
 * Gives tests a level that is stepped by hand: a world whose frames are passed on to the update
 * manager that the rules listen to, and a unit factory that keeps its units in plain lists. A test
 * makes a unit, adds components to it, may show it with a view, and then offers it, which raises
 * the event that tells listeners about the unit. Time moves only when the test runs the world.
 * Units made here stay in memory until the fixture goes, so references to them outlive even their
 * destruction in the game.
 */
#pragma once

#include "engine/scene/World.h"
#include "foundation/update/ManualUpdateManager.h"
#include "tests/RunWorld.h"
#include "units/core/IUnitFactory.h"
#include "units/core/IUnitViewTemplate.h"
#include "units/core/UnitConfig.h"

#include <gmock/gmock.h>

namespace Core::Units {

/// A variant that changes nothing but names.
struct TestVariant : IUnitOverrides {
    TestVariant(std::string name, OverrideCategory category) : name(name), category(category) {}
    NameContainer name;
    OverrideCategory category;
    ComponentOverrideList changes;

    const NameContainer& ShortName() const override { return name; }
    std::string FullName() const override { return name.Name(); }
    OverrideCategory Category() const override { return category; }
    const IUnitUiData* OverrideUiData() const override { return nullptr; }
    // Returns a reference, so the empty list is static and outlives the call.
    const std::vector<IOverrideBehaviour*>& OverrideBehaviours() const override {
        static const std::vector<IOverrideBehaviour*> none;
        return none;
    }
    // Hands out a copy of the list as it is at the time of the call, so a test can fill it after
    // the variant has been made.
    ComponentOverrideList CreateComponentsOverrides() const override { return changes; }
};

/// A view of spheres, with a body if it is told to have one.
struct TestView : Component, IUnitViewTemplate {
    NameContainer name{"Tree"};
    std::vector<IUnitOverrides*> variants;
    std::vector<IUnitViewComponent*> viewComponents;
    bool wakesNearPlayer = false;
    UnitPlacementData placement;

    Body* body = nullptr;
    std::vector<Collider*> colliders;
    Unit* unit = nullptr;

    SceneObject& Object() const override { return GetObject(); }
    Body* Rigidbody() const override { return body; }
    const std::vector<Collider*>& MainColliders() const override { return colliders; }
    Unit* ConnectedUnit() const override { return unit; }
    bool CanBeOccluded() const override { return false; }
    bool ShouldDespawnOnOcclusion() const override { return false; }
    bool ShouldDespawnOnOcclusionIfDynamic() const override { return false; }
    void Occluded(bool) override {}
    const std::vector<IUnitViewComponent*>& ViewComponents() const override { return viewComponents; }
    const NameContainer& Name() const override { return name; }
    const std::vector<IUnitOverrides*>& AvailableOverrides() const override { return variants; }
    const IUnitUiData* UnitUiData() const override { return nullptr; }
    OverridingType<float> GoalAmountViewCoefficient() const override { return {}; }
    bool ShouldEnableDynamicIfNear() const override { return wakesNearPlayer; }
    const UnitPlacementData& PlacementData() const override { return placement; }

    // A body has to be set before this call, because it is linked here and nowhere else. Without
    // one the unit's rigidbody stays unconnected.
    void Connect(Unit& connected) {
        unit = &connected;
        connected.ConnectView(*this);
        connected.transform.ConnectAndUpdateTransform(GetObject());
        if (body) connected.rigidbody.Connect(*body);
    }
    // Needs a connected unit, as the pointer is used before it is cleared. The object is switched
    // off and not destroyed, so a test may still read the old view.
    void Disconnect() {
        unit->DisconnectView();
        unit->transform.DisconnectTransform();
        unit->rigidbody.Disconnect();
        unit = nullptr;
        GetObject().SetActive(false);
    }

    BOOST_DESCRIBE_CLASS(TestView, (), (placement), (), ())
};

/// Runs the rules of a level with the frames of a world, and makes its units.
struct LevelRun : testing::Test, IUnitFactory {
    struct Dispatcher final : Component {
        ManualUpdateManager manager;
        void Update(float deltaTime) override { manager.Update(deltaTime, GetWorld().clock.Frame()); }
        void LateUpdate(float deltaTime) override { manager.LateUpdate(deltaTime); }
        void FixedUpdate(float step) override { manager.FixedUpdate(step); }
    };

    World world;
    // Stands after the world because members are initialised in the order of declaration, and this
    // line already creates an object in it.
    ManualUpdateManager& updates = world.Create("Level").Add<Dispatcher>().manager;
    // Owns the units through pointers, so growth of the list moves the pointers and leaves the
    // units at their addresses.
    std::vector<std::unique_ptr<Unit>> owned;
    // The units that were offered and not destroyed since; a unit that was just made is not among
    // them.
    std::vector<Unit*> units;

    void Run(float seconds) { RunWorld(world, seconds); }

    // The reference is taken before the component moves into the unit, since the local pointer is
    // empty afterwards. Initialize comes last, when the unit already holds the component.
    template <class T, class... Args> static T& Add(Unit& unit, Args&&... args) {
        auto component = std::make_unique<T>(std::forward<Args>(args)...);
        T& added = *component;
        unit.TryAddUnitComponent(std::move(component));
        added.Initialize(unit);
        return added;
    }
    /// Without components; offer it when it has them.
    Unit& Make(std::string id = "unit") {
        return *owned.emplace_back(std::make_unique<Unit>(UnitConfig(std::move(id), {}, {})));
    }
    Unit& Offer(Unit& unit) {
        units.push_back(&unit);
        // Raised after the unit is listed, so a listener that asks for the units finds the new one
        // among them.
        OnUnitCreated.Raise(unit);
        return unit;
    }
    /// A sphere of radius 0.5 for each collider, all in one place.
    TestView& Show(Unit& unit, int colliders = 1, bool hasBody = false) {
        auto& object = world.Create("View");
        auto& view = object.Add<TestView>();
        for (int i = 0; i < colliders; ++i) {
            view.colliders.push_back(&object.Add<SphereCollider>(0.5f));
            view.colliders.back()->isTrigger = true; // nothing gets pushed about
        }
        if (hasBody) {
            view.body = &object.Add<Body>();
            view.body->usesGravity = false;
        }
        view.Connect(unit);
        return view;
    }

    // The position is set before the offer, so listeners meet the unit where it belongs.
    Unit& CreateUnit(const UnitConfig& config, Vec3 position) override {
        auto& unit = *owned.emplace_back(std::make_unique<Unit>(config));
        unit.transform.SetPosition(position);
        return Offer(unit);
    }
    // Does nothing more if the unit refuses the mark. Listeners are told while the unit is still
    // listed and still has its view; both are taken away afterwards. The memory stays, as the
    // owning list is not touched.
    void DestroyUnit(Unit& unit) override {
        if (!unit.MarkDestroyed()) return;
        OnUnitPreDestroyed.Raise(unit);
        std::erase(units, &unit);
        DespawnUnit(unit.View());
    }
    void DespawnUnit(IUnitGameObject* view) override {
        // A unit without a view is left alone. The cast is unchecked, so each view given to a unit
        // of this fixture must be a TestView.
        if (view) static_cast<TestView*>(view)->Disconnect();
    }
    const std::vector<Unit*>& GetUnitsCashed() const override { return units; }
};

} // namespace Core::Units
