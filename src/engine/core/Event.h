#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

namespace Detail {

/// A handler in its place; its id is 0 once it was removed.
struct EventSlot {
    std::uint32_t id = 0;
    virtual ~EventSlot() = default;
};

/// What an event and its subscriptions share; it lives as long as any of them, or a raise, needs it. It knows
/// nothing of the handlers' arguments, so that it is compiled once, not for each kind of event.
///
/// A handler that is removed while a raise is under way stays in its place until the outermost raise ends,
/// since it may be the one that is running.
class EventState final {
public:
    EventState() = default;
    EventState(const EventState&) = delete;
    EventState& operator=(const EventState&) = delete;

    std::uint32_t Add(EventSlot* slot); // takes it over
    void Remove(std::uint32_t id);
    void Clear();
    void Keep() { ++users; }
    void Release() {
        if (--users == 0 && raising == 0) delete this;
    }

    /// A raise under way; also leaves things in order when a handler throws.
    class Raising final {
    public:
        explicit Raising(EventState& state) : state(state) { ++state.raising; }
        Raising(const Raising&) = delete;
        ~Raising() {
            if (--state.raising == 0 && (state.hasRemoved || state.users == 0)) state.EndRaise();
        }

    private:
        EventState& state;
    };

    const std::vector<std::unique_ptr<EventSlot>>& GetSlots() const { return slots; }
    int Count() const { return living; }

private:
    ~EventState() = default;
    void Sweep();
    void EndRaise();

    std::vector<std::unique_ptr<EventSlot>> slots;
    std::uint32_t lastId = 0;
    int users = 1, raising = 0, living = 0;
    bool hasRemoved = false;
};

} // namespace Detail

/// Keeps a handler subscribed; ends with its owner.
class [[nodiscard]] Subscription final {
public:
    Subscription() = default;
    Subscription(Detail::EventState& state, std::uint32_t id) : state(&state), id(id) { state.Keep(); }
    Subscription(Subscription&& other) noexcept : state(std::exchange(other.state, nullptr)), id(other.id) {}
    Subscription& operator=(Subscription&& other) noexcept {
        if (this != &other) {
            End();
            state = std::exchange(other.state, nullptr);
            id = other.id;
        }
        return *this;
    }
    ~Subscription() { End(); }

    void End() {
        if (auto* ending = std::exchange(state, nullptr)) {
            ending->Remove(id);
            ending->Release();
        }
    }
    /// The handler then stays for as long as the event does.
    void Detach() {
        if (auto* kept = std::exchange(state, nullptr)) kept->Release();
    }
    explicit operator bool() const { return state != nullptr; }

private:
    Detail::EventState* state = nullptr;
    std::uint32_t id = 0;
};

/// Handlers run in the order in which they subscribed, over a snapshot: one added meanwhile waits for the
/// next raise, one removed meanwhile is skipped. The sender may die while it raises. Main thread only.
template <class... Args> class Event final {
public:
    using Handler = std::function<void(Args...)>;

    Event() = default;
    Event(Event&& other) noexcept : state(std::exchange(other.state, nullptr)) {}
    Event& operator=(Event&& other) noexcept {
        std::swap(state, other.state);
        return *this;
    }
    ~Event() {
        if (state) {
            state->Clear();
            state->Release();
        }
    }

    Subscription Subscribe(Handler handler) {
        if (!state) state = new Detail::EventState;
        return {*state, state->Add(new Slot(std::move(handler)))};
    }
    /// Subscribes a member function: `OnWin.Subscribe(this, &Hud::GameManager_OnWin)`.
    template <class T, class Result, class Class, class... Taken>
    Subscription Subscribe(T* object, Result (Class::*method)(Taken...)) {
        return Subscribe([object, method](Args... args) { (object->*method)(std::forward<Args>(args)...); });
    }

    void Raise(Args... args) const {
        if (!state || state->GetSlots().empty()) return;
        const auto& slots = state->GetSlots();
        const Detail::EventState::Raising raising(*state);
        const std::size_t count = slots.size();
        for (std::size_t i = 0; i < count; ++i) {
            if (slots[i]->id) static_cast<const Slot&>(*slots[i]).handler(args...);
        }
    }
    void operator()(Args... args) const { Raise(std::forward<Args>(args)...); }

    /// How many handlers are subscribed now.
    int Count() const { return state ? state->Count() : 0; }

private:
    struct Slot final : Detail::EventSlot {
        Handler handler;
        explicit Slot(Handler&& handler) : handler(std::move(handler)) {}
    };

    Detail::EventState* state = nullptr;
};

} // namespace Engine
