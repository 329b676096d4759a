#pragma once

#include "engine/core/Token.h"
#include "foundation/Vocabulary.h"

#include <typeindex>
#include <unordered_map>

namespace Game::Extensions {

/// Services by their type. What a container lacks, its parent may have. It owns nothing.
class ServiceContainer final {
public:
    explicit ServiceContainer(const ServiceContainer* parent = nullptr) : parent(parent) {}

    template <class T> void Bind(T& service) { services[typeid(T)] = &service; }
    /// Null when nobody bound one; ask for the very type that it was bound as.
    template <class T> T* Resolve() const {
        const auto found = services.find(typeid(T));
        if (found != services.end()) return static_cast<T*>(found->second);
        return parent ? parent->Resolve<T>() : nullptr;
    }
    const ServiceContainer* GetParent() const { return parent; }

private:
    const ServiceContainer* parent;
    std::unordered_map<std::type_index, void*> services;
};

/// The way to the services for views, which nobody constructs by hand.
class GameExtensions final {
public:
    /// Null before the application is composed.
    static const ServiceContainer* Container() { return container; }
    /// Until the token goes; then its parent takes over, unless a newer scene already has.
    static Token Install(const ServiceContainer& installed) {
        container = &installed;
        return Token([&installed] {
            if (container == &installed) container = installed.GetParent();
        });
    }
    template <class T> static T* Resolve() { return container ? container->Resolve<T>() : nullptr; }

private:
    inline static const ServiceContainer* container = nullptr;
};

} // namespace Game::Extensions
