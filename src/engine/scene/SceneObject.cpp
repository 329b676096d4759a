/*
 * Keeps the tree of scene objects and the life of the components on them. A parent owns its
 * children and the world owns its roots; moving or destroying an object first takes it out of its
 * owner's list through Release. RefreshActive carries activity down the tree, and
 * Component::Refresh turns it into hooks and registration with the world. Hooks may change the
 * tree while it is being walked, so the code walks snapshots and looks again at the state after
 * calling them.
 */
#include "engine/scene/SceneObject.h"

#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Hooks may add, move and destroy objects: walk over handles.
std::vector<Ref<SceneObject>> Snapshot(const std::vector<std::unique_ptr<SceneObject>>& objects) {
    std::vector<Ref<SceneObject>> refs;
    refs.reserve(objects.size());
    for (const auto& object : objects) refs.emplace_back(object.get());
    return refs;
}

std::vector<Ref<Component>> Snapshot(const std::vector<std::unique_ptr<Component>>& components) {
    std::vector<Ref<Component>> refs;
    refs.reserve(components.size());
    for (const auto& component : components) refs.emplace_back(component.get());
    return refs;
}

} // namespace

SceneObject::SceneObject(std::string name, World* world) : name(std::move(name)), world(world) {}

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::GetRoot() {
    SceneObject* root = this;
    while (root->parent) root = root->parent;
    return *root;
}

bool SceneObject::IsBelow(const SceneObject& ancestor) const {
    for (auto* object = parent; object; object = object->parent)
        if (object == &ancestor) return true;
    return false;
}

std::vector<std::unique_ptr<SceneObject>>* SceneObject::Siblings() const {
    // Null for the root of a template, which has neither parent nor world; callers must allow for
    // that.
    return parent ? &parent->children : world ? &world->roots : nullptr;
}

std::unique_ptr<SceneObject> SceneObject::Release() {
    auto* siblings = Siblings();
    if (!siblings) return nullptr;
    const auto place =
        std::find_if(siblings->begin(), siblings->end(), [&](auto& s) { return s.get() == this; });
    if (place == siblings->end()) return nullptr;
    // Marks the old ancestors, so it has to run while `parent` still leads to them.
    MarkTree();
    auto released = std::move(*place);
    siblings->erase(place);
    return released;
}

void SceneObject::MarkTree() {
    // Raises the version on the way up to the root, so that a change anywhere below can be noticed
    // at each ancestor.
    for (auto* object = this; object; object = object->parent) ++object->treeVersion;
}

void SceneObject::Attach(std::unique_ptr<SceneObject> object) {
    MarkTree();
    object->parent = this;
    object->transform.Touch();
    children.push_back(std::move(object));
}

void SceneObject::SetParent(SceneObject* newParent, bool keepsWorldPose) {
    // Refusing itself and anything below it keeps the tree free of cycles, on which the walks up
    // and down would never end.
    if (newParent == parent || newParent == this || (newParent && newParent->IsBelow(*this))) return;
    if (!newParent && !world) return; // the root of a template has nobody else to belong to
    if (IsForgotten() || (newParent && newParent->IsForgotten())) return; // neither goes back to life
    // The world pose and the scene are read before the move, since both depend on the old
    // ancestors.
    const Mat4 matrix = transform.GetMatrix();
    scene = GetRoot().scene;
    auto self = Release();
    if (!self) return;
    parent = newParent;
    if (newParent)
        newParent->children.push_back(std::move(self));
    else
        world->roots.push_back(std::move(self));
    if (keepsWorldPose) {
        const Mat4 local = newParent ? glm::inverse(newParent->transform.GetMatrix()) * matrix : matrix;
        Vec3 position, scale;
        Quat rotation;
        Decompose(local, position, rotation, scale);
        keepsWorldPose = std::isfinite(position.x); // below a parent of scale 0 it can't
        if (keepsWorldPose) transform.SetLocal(position, rotation, scale);
    }
    transform.isStale = false; // so that Touch reaches what is below
    transform.Touch();
    MarkTree();
    for (const auto& component : Snapshot(components))
        if (component && component->isCreated) component->ParentChanged(keepsWorldPose);
    // Differs when something built without a world, as in a template, is put below an object in
    // one. The whole subtree gets its world first, so that Created hooks can already use it, and
    // then the components still waiting are created.
    if (newParent && newParent->world != world) {
        SetWorld(newParent->world);
        if (world) CreateComponents();
    }
    RefreshActive();
}

SceneObject& SceneObject::AddChild(std::string childName) {
    auto child = std::make_unique<SceneObject>(std::move(childName), world);
    SceneObject& added = *child;
    added.layer = layer;
    Attach(std::move(child));
    added.RefreshActive();
    return added;
}

int SceneObject::GetSiblingIndex() const {
    const auto* siblings = Siblings();
    if (!siblings) return 0;
    const auto place =
        std::find_if(siblings->begin(), siblings->end(), [&](auto& s) { return s.get() == this; });
    return int(place - siblings->begin());
}

void SceneObject::SetSiblingIndex(int index) {
    auto* siblings = Siblings();
    if (!siblings || IsForgotten()) return;
    // An index out of range goes to the nearest end. In A B C D, moving A from 0 to 2 gives B C A
    // D, and moving D from 3 to 1 gives A D B C; the others keep their order.
    const int from = GetSiblingIndex(), to = std::clamp(index, 0, int(siblings->size()) - 1);
    if (from == to) return;
    MarkTree();
    const auto begin = siblings->begin();
    if (from < to)
        std::rotate(begin + from, begin + from + 1, begin + to + 1);
    else
        std::rotate(begin + to, begin + from, begin + from + 1);
}

SceneObject* SceneObject::Find(std::string_view path) {
    SceneObject* object = this;
    while (object && !path.empty()) {
        // For "Scaler/Model" the first step is "Scaler" and "Model" remains; without a slash the
        // step is the whole rest. Among children of the same name the first one wins, and ".."
        // above a root gives null.
        const auto end = std::min(path.find('/'), path.size());
        const std::string_view step = path.substr(0, end);
        path.remove_prefix(std::min(end + 1, path.size()));
        if (step == "..") {
            object = object->parent;
            continue;
        }
        const auto child = std::find_if(object->children.begin(), object->children.end(),
                                        [&](const auto& c) { return c->name == step; });
        object = child == object->children.end() ? nullptr : child->get();
    }
    return object;
}

void SceneObject::SetActive(bool active) {
    if (active == isActiveSelf) return;
    isActiveSelf = active;
    RefreshActive();
}

void SceneObject::RefreshActive(bool isEnd) {
    // An object is active only if its parent is, which is why a change has to be carried down.
    const bool active = isActiveSelf && world && !isDying && (!parent || parent->isActive);
    // Stops where nothing changes, as what is below then can't change either. Destroy passes
    // `isEnd` to walk the whole subtree regardless, since hooks may have altered it in between.
    if (active == isActive && !isEnd) return;
    isActive = active;
    for (const auto& component : Snapshot(components))
        if (component) component->Refresh();
    for (const auto& child : Snapshot(children))
        if (child) child->RefreshActive(isEnd);
}

void SceneObject::SetWorld(World* newWorld) {
    world = newWorld;
    for (const auto& child : children) child->SetWorld(newWorld);
}

void SceneObject::CreateComponents() {
    for (const auto& component : Snapshot(components))
        if (component && !component->isCreated) component->Create();
    for (const auto& child : Snapshot(children))
        if (child) child->CreateComponents();
}

void SceneObject::Adopt(std::unique_ptr<Component> component, Hooks hooks) {
    Component& added = *component;
    added.object = this;
    added.hooks = hooks;
    components.push_back(std::move(component));
    // Without a world it only waits; CreateComponents makes up for this once the object gets into
    // one.
    if (world) added.Create();
}

void SceneObject::Remove(Component& component) {
    if (component.object != this || component.IsForgotten()) return;
    // With `isCreated` off, the Refresh below can only switch it off, which calls Disabled if it
    // was running.
    const bool wasCreated = std::exchange(component.isCreated, false); // nothing wakes it any more
    component.Refresh();
    const auto place =
        std::find_if(components.begin(), components.end(), [&](auto& c) { return c.get() == &component; });
    std::unique_ptr<Component> removed;
    if (place != components.end()) { // or its hook has removed it already
        removed = std::move(*place);
        components.erase(place);
    }
    component.Forget();
    if (wasCreated) component.Destroyed();
    // Handed to the world instead of deleted here, because the component may be removing itself
    // from one of its own hooks.
    if (world && removed) world->destroyedComponents.push_back(std::move(removed));
}

void SceneObject::ForgetAll() {
    for (const auto& component : components) component->Forget();
    for (const auto& child : children) child->ForgetAll();
    Forget();
}

void SceneObject::Destroy() {
    if (IsForgotten() || isDying) return;
    // Keeps RefreshActive from making it active again, and a Destroy from within a hook from
    // starting over.
    isDying = true;
    std::vector<Component*> below;
    do { // everything below stops running while it is still whole, also what a hook brings meanwhile
        RefreshActive(true);
        if (IsForgotten()) return; // somebody destroyed an ancestor meanwhile, and this with it
        // Collected anew in each round, because a Disabled hook may have added or removed objects;
        // the loop ends when none of them runs.
        below = GetAllBelow<Component>();
    } while (std::ranges::any_of(below, &Component::isRunning));
    // Read before the object is released and its hooks run.
    World* const home = world;
    auto self = Release();
    // Handles are emptied before the Destroyed hooks, so these no longer find anything of the tree
    // through them. The plain pointers in `below` stay valid because `self` still owns the tree.
    ForgetAll();
    for (Component* component : below)
        if (component->isCreated) component->Destroyed();
    if (self && home) home->destroyedObjects.push_back(std::move(self));
}

void Component::Create() {
    // Set before the hook, so that a CreateComponents that the hook brings about doesn't create it
    // twice.
    isCreated = true;
    Created();
    Refresh(); // its object may be active already
}

void Component::SetEnabled(bool enabled) {
    isEnabled = enabled;
    Refresh();
}

void Component::Refresh() {
    const bool runs = isEnabled && isCreated && object->IsActive();
    if (runs == isRunning) return;
    // Changed before the hooks, so that a Refresh from inside them compares with the new state
    // instead of calling the same hook again.
    isRunning = runs;
    object->MarkTree();
    World& world = GetWorld();
    if (!runs) {
        if (std::exchange(isRegistered, false)) world.Unregister(*this);
        Disabled();
        return;
    }
    Enabled(); // may switch it off, and on again
    // If Enabled switched it off, it isn't registered. If it went off and on again, the inner
    // Refresh has registered it already, and the flag prevents a second time.
    if (isRunning && !std::exchange(isRegistered, true)) world.Register(*this);
}

} // namespace Engine
