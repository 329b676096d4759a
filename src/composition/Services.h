#pragma once

#include "app/shell/GameExtensions.h"

#include <functional>
#include <utility>
#include <vector>

namespace Game {

/// The services of one scope. Whoever looks them up finds them by their classes and contracts; when all are
/// made, those that have something to start with start in the order of their lines.
class Services final {
public:
    explicit Services(const Extensions::ServiceContainer* parent = nullptr) : container(parent) {}

    Extensions::ServiceContainer container;

    template <class T, class... Contracts> T& Bind(T& service) {
        container.Bind(service);
        (container.Bind<Contracts>(service), ...);
        if constexpr (requires { service.Initialize(); })
            starts.push_back([&service] { service.Initialize(); });
        return service;
    }
    void Initialize() {
        for (const auto& start : std::exchange(starts, {})) start();
    }

private:
    std::vector<std::function<void()>> starts;
};

/// The one T of a scope, found also under the contracts named. It ends with the scope.
template <class T, class... Contracts> class Single final {
public:
    template <class... Args>
    explicit Single(Services& services, Args&&... args) : service(std::forward<Args>(args)...) {
        services.Bind<T, Contracts...>(service);
    }
    T& operator*() { return service; }
    T* operator->() { return &service; }

private:
    T service;
};

} // namespace Game
