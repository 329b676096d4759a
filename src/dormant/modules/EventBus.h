#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <concepts>
#include <functional>
#include <typeindex>
#include <unordered_map>

namespace Core {

/// Where to subscribe to events by their type, without being able to raise one.
template <class TBaseType> class ISubUnsubOnlyEventBus {
public:
    template <std::derived_from<TBaseType> T> Subscription Subscribe(std::function<void(const T&)> handler) {
        return events[typeid(T)].Subscribe(
            [handler](const TBaseType& event) { handler(static_cast<const T&>(event)); });
    }

protected:
    std::unordered_map<std::type_index, Event<const TBaseType&>> events;
};

/// Passes events on to those who subscribed to exactly their type, never to a base of it.
template <class TBaseType> class EventBus final : public ISubUnsubOnlyEventBus<TBaseType> {
public:
    /// Nobody hears an event that is given as one of its bases.
    template <std::derived_from<TBaseType> T> void Invoke(const T& eventInfo) {
        const auto found = this->events.find(typeid(T));
        if (typeid(eventInfo) == typeid(T) && found != this->events.end()) found->second.Raise(eventInfo);
    }
};

} // namespace Core
