#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

template <class... T> class IAction;

/// Something that happens from time to time, perhaps with a value. Listeners hear which one it was.
template <class... T> class IReadOnlyAction {
public:
    Event<IAction<T...>&, T...> OnAction;
};

template <class... T> class IAction : public IReadOnlyAction<T...> {
public:
    virtual ~IAction() = default;
    virtual void Dispose() = 0;
};

/// Happens when it is told to.
class InvokedAction final : public IAction<> {
public:
    void Invoke() { OnAction.Raise(*this); }
    void Dispose() override {}
};

} // namespace QorCommon
