#pragma once

#include "engine/core/Object.h"
#include "engine/scene/Transform.h"

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Engine {

class Component;
class World;

/// A thing in the scene: a name, a place, children and components, both in authored order. It belongs to its
/// parent, a root to its world; the tree of a template belongs to no world, and nothing in it ever runs.
class SceneObject final : public Object {
public:
    explicit SceneObject(std::string name = "", World* world = nullptr);
    ~SceneObject() override;

    std::string name;
    /// 0 to 31: what it collides with, and which cameras see it.
    int layer = 0;
    Transform transform{*this};

    World* GetWorld() const { return world; }

    SceneObject* GetParent() const { return parent; }
    SceneObject& GetRoot();
    /// Keeps its place in the world, or its pose against the new parent; below a parent of scale 0, where all
    /// places are one, always its pose. Null makes it a root.
    void SetParent(SceneObject* newParent, bool keepsWorldPose = true);
    bool IsBelow(const SceneObject& ancestor) const;

    int GetChildCount() const { return int(children.size()); }
    SceneObject& GetChild(int index) const { return *children[std::size_t(index)]; }
    SceneObject& AddChild(std::string childName);
    int GetSiblingIndex() const;
    /// Also decides which of two UI elements is drawn on top (the later one).
    void SetSiblingIndex(int index);
    void MoveToLastSibling() { SetSiblingIndex(1 << 30); }
    /// The object at "Scaler/Model" below this one; ".." leads up, "" is this object itself. Null when
    /// missing.
    SceneObject* Find(std::string_view path);

    bool IsActiveSelf() const { return isActiveSelf; }
    /// Itself and all its ancestors are active: only then do its components run, draw, collide and get
    /// touched.
    bool IsActive() const { return isActive; }
    void SetActive(bool active);

    /// A topmost object that no longer ends with the scene in which it was made.
    void OutliveScenes() { scene = 0; }
    /// Missing for everybody at once; its memory goes at the end of the frame.
    void Destroy();
    bool IsDestroyed() const { return IsForgotten(); }

    template <class T, class... Args> T& Add(Args&&... args) {
        auto component = std::make_unique<T>(std::forward<Args>(args)...);
        T& added = *component;
        Adopt(std::move(component), HooksOf<T>());
        return added;
    }
    void Remove(Component& component);

    /// The first component that is a T, a class or a contract. Null when there is none.
    template <class T> T* Get() const {
        for (const auto& component : components)
            if (auto* found = Cast<T>(*component)) return found;
        return nullptr;
    }
    template <class T> T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    template <class T> std::vector<T*> GetAll() const {
        std::vector<T*> found;
        Collect(found);
        return found;
    }
    /// The first one on this object or below it, also on inactive objects.
    template <class T> T* GetBelow() const {
        if (T* found = Get<T>()) return found;
        for (const auto& child : children)
            if (T* found = child->GetBelow<T>()) return found;
        return nullptr;
    }
    template <class T> std::vector<T*> GetAllBelow() const {
        std::vector<T*> found;
        CollectBelow(found);
        return found;
    }
    /// The nearest one on this object or an ancestor.
    template <class T> T* GetAbove() const {
        for (auto* object = this; object; object = object->parent)
            if (T* found = object->Get<T>()) return found;
        return nullptr;
    }

    const std::vector<std::unique_ptr<Component>>& GetComponents() const { return components; }
    /// Another number whenever an object or component here or below came, went, was switched on or off, or
    /// changed its place among its siblings.
    std::uint32_t GetTreeVersion() const { return treeVersion; }

    /// Which hooks a component type fills in: the others are never called.
    struct Hooks {
        bool updates = false, lateUpdates = false, fixedUpdates = false;
        int order = 0;
    };
    void Adopt(std::unique_ptr<Component> component, Hooks hooks);

    template <class T> static constexpr Hooks HooksOf();

private:
    friend class World;
    friend class Pools;
    friend class Transform;
    friend class Component;

    template <class T> static T* Cast(Component& component);
    template <class T> void Collect(std::vector<T*>& found) const {
        for (const auto& component : components)
            if (auto* match = Cast<T>(*component)) found.push_back(match);
    }
    template <class T> void CollectBelow(std::vector<T*>& found) const {
        Collect(found);
        for (const auto& child : children) child->CollectBelow(found);
    }
    std::vector<std::unique_ptr<SceneObject>>* Siblings() const;
    std::unique_ptr<SceneObject> Release();
    void Attach(std::unique_ptr<SceneObject> object);
    void SetWorld(World* newWorld);
    void CreateComponents();
    /// At its end all below is looked at again: a hook may destroy what is only half hidden.
    void RefreshActive(bool isEnd = false);
    void ForgetAll();
    void MarkTree();

    World* world;
    int scene = 0; // of a topmost object
    SceneObject* parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> children;
    std::vector<std::unique_ptr<Component>> components;
    bool isActiveSelf = true, isActive = false, isDying = false;
    std::uint32_t treeVersion = 1;
};

} // namespace Engine

#include "engine/scene/Component.h"
