/*
 * Runs the life of scene objects: makes or copies them, starts their components, calls their hooks
 * each frame and frees them late. A component passes through Register twice: first it waits in
 * `unstarted`, then StartNew starts it and puts it into the hook lists that Step runs. What is
 * destroyed waits in two lists until EndFrame or CloseScene frees it, so a frame can finish with
 * the pointers it still holds. Roots carry the number of the scene that was open when they were
 * made, and CloseScene finds them by it.
 */
#include "engine/scene/World.h"

#include "engine/audio/Audio.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "engine/scene/Component.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Pools.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiInput.h"

#include <algorithm>

namespace Engine {

struct World::Services {
    // The world's clock and its other members are built after the services, so these constructors
    // may keep the references but not read through them.
    explicit Services(World& world) : physics(world), audio(world.clock), uiInput(world), pools(world) {}
    Graphics graphics;
    Input input;
    Physics physics;
    Audio audio;
    UiInput uiInput;
    Pools pools;
};

World::World()
    : services(std::make_unique<Services>(*this)), physics(services->physics), audio(services->audio),
      graphics(services->graphics), input(services->input), uiInput(services->uiInput),
      pools(services->pools) {}

// Relies on Destroy taking the object out of `roots`; otherwise the loop would not end.
World::~World() {
    while (!roots.empty()) roots.back()->Destroy();
    EndFrame();
}

SceneObject& World::Create(std::string name, SceneObject* parent) {
    if (parent) return parent->AddChild(std::move(name));
    auto& created = *roots.emplace_back(std::make_unique<SceneObject>(std::move(name), this));
    created.scene = scene;
    created.RefreshActive();
    return created;
}

namespace {

// Copies one object without its children. The copy has no world yet; `copies` maps the original
// and each copied component to its counterpart, for the redirecting afterwards.
std::unique_ptr<SceneObject> CopyTree(const SceneObject& original, Copies& copies) {
    auto copy = std::make_unique<SceneObject>(original.name);
    copies[&original] = copy.get();
    copy->layer = original.layer;
    copy->SetActive(original.IsActiveSelf());
    const Transform& t = original.transform;
    copy->transform.SetLocal(t.GetLocalPosition(), t.GetLocalRotation(), t.GetLocalScale());
    for (const auto& component : original.GetComponents()) {
        const ComponentType* type = ComponentType::Find(*component);
        if (!type) {
            Log::Error("\"" + original.name + "\": a component of unknown type can't be copied");
            continue;
        }
        Component& added = type->add(*copy);
        type->copy(*component, added);
        added.SetEnabled(component->IsEnabledSelf());
        copies[component.get()] = &added;
    }
    return copy;
}

} // namespace

SceneObject& World::Instantiate(const SceneObject& original, SceneObject* parent) {
    Copies copies;
    const auto copyAll = [&](const auto& self, const SceneObject& from) -> std::unique_ptr<SceneObject> {
        auto copy = CopyTree(from, copies);
        for (int i = 0; i < from.GetChildCount(); ++i) copy->Attach(self(self, from.GetChild(i)));
        return copy;
    };
    auto tree = copyAll(copyAll, original);
    SceneObject& copy = *tree;
    // Waits until `copies` holds the whole tree, since a component may point to an object that was
    // copied after it.
    for (Component* component : copy.GetAllBelow<Component>())
        ComponentType::Find(*component)->redirect(*component, copies);
    if (parent)
        parent->Attach(std::move(tree));
    else
        roots.push_back(std::move(tree));
    copy.scene = scene;
    copy.SetWorld(this);
    copy.CreateComponents();
    copy.RefreshActive();
    return copy;
}

SceneObject& World::Instantiate(const SceneObject& original, Vec3 position, const Quat& rotation) {
    SceneObject& copy = Instantiate(original);
    // The components were created by the call above, while the original's local pose was still in
    // place.
    copy.transform.SetPose(position, rotation);
    return copy;
}

void World::HookList::Add(Component& component) {
    // An insertion during a run would shift the places that Run counts through.
    if (isRunning) {
        added.push_back(&component);
        return;
    }
    // Goes behind those of equal order: a new 0 among the orders 0, 0, 5 lands at index 2, so
    // equals run in the order in which they were added.
    const auto place = std::upper_bound(components.begin(), components.end(), component.hooks.order,
                                        [](int order, const Component* c) { return order < c->hooks.order; });
    components.insert(place, &component);
}

// The component may still be waiting in `added`. In a running list its place becomes null instead
// of closing up, or Run would skip the one behind it.
void World::HookList::Remove(Component& component) {
    std::erase(added, &component);
    const auto place = std::find(components.begin(), components.end(), &component);
    if (place == components.end()) return;
    if (isRunning)
        *place = nullptr;
    else
        components.erase(place);
}

template <class Call> void World::HookList::Run(Call call) {
    isRunning = true;
    for (std::size_t i = 0; i < components.size(); ++i)
        if (components[i]) call(*components[i]);
    // Must be off before the waiting ones are added, or Add would put them back into `added`. The
    // holes go first, too, because Add reads the order of what is in the list.
    isRunning = false;
    std::erase(components, nullptr);
    for (Component* component : std::exchange(added, {})) Add(*component);
}

void World::Register(Component& component) {
    if (!component.isStarted) {
        unstarted.emplace_back(&component);
        return;
    }
    if (component.hooks.updates) updates.Add(component);
    if (component.hooks.lateUpdates) lateUpdates.Add(component);
    if (component.hooks.fixedUpdates) fixedUpdates.Add(component);
}

// One that hasn't started is in no hook list. Its entry in `unstarted` stays, and StartNew passes
// over it if it isn't running by then.
void World::Unregister(Component& component) {
    if (!component.isStarted) return;
    if (component.hooks.updates) updates.Remove(component);
    if (component.hooks.lateUpdates) lateUpdates.Remove(component);
    if (component.hooks.fixedUpdates) fixedUpdates.Remove(component);
}

void World::StartNew() {
    for (std::size_t i = 0; i < unstarted.size(); ++i) { // grows while objects make others
        // A copy, because Started may make the vector grow and move its entries.
        const Ref<Component> component = unstarted[i];
        // A component registered twice before its start has two entries; the second finds
        // isStarted set. One that isn't running is dropped and needs another Register.
        if (!component || component->isStarted || !component->isRunning) continue;
        // Set first, or Register would queue it again.
        component->isStarted = true;
        Register(*component);
        component->Started();
    }
    unstarted.clear();
}

void World::Step(float seconds) {
    const int steps = clock.Advance(seconds);
    input.BeginFrame();
    uiInput.Update();
    StartNew();
    if (steps) physics.Interpolate(1); // fixed updates see simulated poses, not drawn ones
    // Two steps due means fixed updates, physics, fixed updates, physics. A component made in here
    // is started after the updates, so it gets LateUpdate in this frame and its first Update in
    // the next.
    for (int i = 0; i < steps; ++i) {
        fixedUpdates.Run([](Component& c) { c.FixedUpdate(Clock::FixedStep); });
        physics.Step(Clock::FixedStep);
    }
    physics.Interpolate(clock.BetweenSteps());
    updates.Run([&](Component& c) { c.Update(clock.Delta()); });
    StartNew(); // what came into being is ready before it is seen
    tweens.Advance();
    lateUpdates.Run([&](Component& c) { c.LateUpdate(clock.Delta()); });
    StartNew();
    for (std::size_t i = 0; i < graphics.canvases.size(); ++i)
        if (graphics.canvases[i]->IsRoot()) graphics.canvases[i]->Refresh();
    audio.Update();
}

// Each list is swapped for an empty one before its contents die, so a destructor that adds to it
// doesn't touch the vector being cleared.
void World::FreeDestroyed() {
    // What goes may end others with it: they go a frame later.
    std::exchange(destroyedComponents, {}).clear();
    std::exchange(destroyedObjects, {}).clear();
}

void World::EndFrame() {
    FreeDestroyed();
    OnFrameOver.Raise();
}

// Frees at once what a running hook list could still call, hence the rule that it is for the time
// between frames.
void World::CloseScene(int closed) {
    if (closed == 0) return; // what outlives them all
    for (;;) { // the latest first; the end of one may make or end others
        // Searched anew each round, as Destroy changes `roots`.
        const auto last = std::find_if(roots.rbegin(), roots.rend(),
                                       [&](const auto& root) { return root->scene == closed; });
        if (last == roots.rend()) break;
        (*last)->Destroy();
    }
    while (!destroyedObjects.empty() || !destroyedComponents.empty()) FreeDestroyed();
    // Later roots then get 0, which CloseScene refuses to end. Closing scene 1 while 2 is current
    // leaves 2 in place.
    if (scene == closed) scene = 0;
}

} // namespace Engine
