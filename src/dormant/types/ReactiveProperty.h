#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <utility>

namespace QorCommon {

/// A value that reports every assignment, also one that changes nothing.
template <class T> class ReactiveProperty final {
public:
    Event<T /*newValue*/, T /*oldValue*/> OnValueChanged;

    explicit ReactiveProperty(T value = {}) : value(std::move(value)) {}

    const T& Value() const { return value; }
    void SetValue(T newValue) {
        const T oldValue = std::exchange(value, newValue);
        OnValueChanged.Raise(std::move(newValue), oldValue);
    }

private:
    T value;
};

} // namespace QorCommon
