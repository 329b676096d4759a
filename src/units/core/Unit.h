#pragma once

#include "units/core/IUnitComponentCreator.h"
#include "units/core/IUnitGameObject.h"
#include "units/core/RigidbodyComponent.h"
#include "units/core/TransformComponent.h"

#include <string>
#include <type_traits>
#include <typeinfo>

namespace Core::Units {

class IUnitType;
class IUnitViewTemplate;
class UnitConfig;

enum class UnitCategory { None, Player, Enemy };

/// Whatever takes part in play: the saw, what it cuts, a field of grass. It lives without a view; what it is
/// and does is in its components, at most one of each class.
///
/// A level owns its units until it is torn down; a destroyed one is only marked, since others still name it.
class Unit {
public:
    /// Its transform and body still keep their own state when the view comes, and still follow the view when
    /// it goes.
    Event<IUnitGameObject&> OnUnitViewConnected;
    Event<IUnitGameObject* /*null when there was none*/> OnUnitViewDisconnected;

    TransformComponent transform;
    RigidbodyComponent rigidbody;

    explicit Unit(const UnitConfig& config);
    Unit(const Unit&) = delete;

    /// Shared by all units of one config.
    const std::string& UniqueId() const { return uniqueId; }
    Units::UnitCategory UnitCategory() const { return category; }
    const IUnitType& UnitType() const { return *type; }
    const std::vector<int>& OverridesIndexes() const;
    /// Null when nothing ever shows this unit.
    IUnitViewTemplate* ViewPrefab() const { return viewPrefab; }
    const Units::UnitContainer& UnitContainer() const { return container; }

    /// Null while it has none.
    IUnitGameObject* View() const { return view; }
    void ConnectView(IUnitGameObject& newView);
    void DisconnectView();

    bool IsDestroyed() const { return isDestroyed; }
    /// The unit factory's to call. False when it was destroyed before.
    bool MarkDestroyed() { return !std::exchange(isDestroyed, true); }

    const UnitComponentList& Components() const { return components; }
    /// The component of exactly this class, none of a derived one; or the first that answers to this
    /// contract. Null without one.
    template <class T> T* GetUnitComponent() const;
    /// The first that is a T, derived classes included.
    template <class T> T* GetUnitComponentAs() const {
        for (const auto& component : components)
            if (auto* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    template <class T> std::vector<T*> GetUnitComponentsAs() const {
        std::vector<T*> all;
        for (const auto& component : components)
            if (auto* found = dynamic_cast<T*>(component.get())) all.push_back(found);
        return all;
    }
    /// False, and the component is gone, when there is one of its class already. Does not initialise it.
    bool TryAddUnitComponent(std::unique_ptr<IUnitComponent> component);

private:
    /// Answers by class, and by the contracts that were asked for; each points to the very type of its key.
    struct Answer {
        const std::type_info* kind;
        void* component;
    };
    void* Find(const std::type_info& kind) const;

    std::string uniqueId;
    Units::UnitCategory category;
    std::shared_ptr<const IUnitType> type;
    IUnitViewTemplate* viewPrefab;
    Units::UnitContainer container;
    IUnitGameObject* view = nullptr;
    bool isDestroyed = false;
    UnitComponentList components;
    mutable std::vector<Answer> answers;
};

template <class T> T* Unit::GetUnitComponent() const {
    if (void* known = Find(typeid(T))) return static_cast<T*>(known);
    if constexpr (std::is_base_of_v<UnitComponent, T>)
        return nullptr;
    else {
        T* found = GetUnitComponentAs<T>();
        if (found) answers.push_back({&typeid(T), found});
        return found;
    }
}

} // namespace Core::Units
