#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {

/// What a scene object does. Override the hooks that matter; the others cost nothing.
///
/// A type with `static constexpr int UpdateOrder = N` runs before types with a higher number, 0 being usual.
class Component : public Object {
public:
    SceneObject& GetObject() const { return *object; }
    Transform& GetTransform() const { return object->transform; }
    World& GetWorld() const { return *object->GetWorld(); }

    bool IsEnabledSelf() const { return isEnabled; }
    /// Enabled, on an active object, in a world.
    bool IsRunning() const { return isRunning; }
    void SetEnabled(bool enabled);

    /// Once, before anything uses it; its object and the fields of its template are in place.
    virtual void Created() {}
    /// Each time it begins to run.
    virtual void Enabled() {}
    /// Once, before its first update, after the code that made it has returned.
    virtual void Started() {}
    virtual void Update(float deltaTime) {}
    virtual void LateUpdate(float deltaTime) {}
    virtual void FixedUpdate(float step) {}
    virtual void Disabled() {}
    /// Its object got another parent, and kept its place in the world or its pose against the parent.
    virtual void ParentChanged(bool keptWorldPose) {}
    /// Its object still exists, though others no longer see it.
    virtual void Destroyed() {}

    static constexpr int UpdateOrder = 0;

private:
    friend class SceneObject;
    friend class World;
    void Create();
    void Refresh();

    SceneObject* object = nullptr;
    SceneObject::Hooks hooks;
    bool isEnabled = true, isRunning = false, isCreated = false, isStarted = false;
    bool isRegistered = false; // with its world
};

template <class T> T* SceneObject::Cast(Component& component) {
    if constexpr (std::is_same_v<T, Component>)
        return &component;
    else
        return dynamic_cast<T*>(&component);
}

template <class T> constexpr SceneObject::Hooks SceneObject::HooksOf() {
    // The type of &T::Update names the class that last declared it.
    using Hook = void (Component::*)(float);
    return {!std::is_same_v<decltype(&T::Update), Hook>, !std::is_same_v<decltype(&T::LateUpdate), Hook>,
            !std::is_same_v<decltype(&T::FixedUpdate), Hook>, T::UpdateOrder};
}

} // namespace Engine
