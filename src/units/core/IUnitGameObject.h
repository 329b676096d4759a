#pragma once

#include "engine/core/Event.h"
#include "engine/physics/Physics.h"
#include "foundation/Vocabulary.h"

#include <functional>
#include <string>
#include <vector>

namespace Core::Units {

class Unit;

/// A part of a view: its sound, its effects, its skin …
class IUnitViewComponent {
public:
    virtual ~IUnitViewComponent() = default;
};

/// The view of a unit, taken from a pool while there is something to see. Also what a view template is.
class IUnitGameObject {
public:
    virtual ~IUnitGameObject() = default;

    /// After the scale of what is visible has changed.
    Event<Vec3> OnMainScaleChanged;

    /// Its root.
    virtual SceneObject& Object() const = 0;
    /// Null when it has no body.
    virtual Body* Rigidbody() const = 0;
    /// The ones that stand for the unit when something touches it.
    virtual const std::vector<Collider*>& MainColliders() const = 0;
    /// Null while it waits in the pool.
    virtual Unit* ConnectedUnit() const = 0;

    virtual bool CanBeOccluded() const = 0;
    virtual bool ShouldDespawnOnOcclusion() const = 0;
    virtual bool ShouldDespawnOnOcclusionIfDynamic() const = 0;
    /// Tells every view component that the view went out of sight or came back.
    virtual void Occluded(bool isOccluded) = 0;

    /// While false, the view may not go back to its pool; the factory leaves what it wanted to do in the
    /// action.
    bool canDespawn = true;
    std::function<void()> despawnActionIfNeeded;

    /// In the order in which they were authored.
    virtual const std::vector<IUnitViewComponent*>& ViewComponents() const = 0;
    /// The first one that is a T, a class or a contract; null when there is none.
    template <class T> T* GetViewComponent() const {
        for (auto* component : ViewComponents())
            if (auto* found = dynamic_cast<T*>(component)) return found;
        return nullptr;
    }
    template <class T> std::vector<T*> GetViewComponentsAs() const {
        std::vector<T*> all;
        for (auto* component : ViewComponents())
            if (auto* found = dynamic_cast<T*>(component)) all.push_back(found);
        return all;
    }
};

} // namespace Core::Units
