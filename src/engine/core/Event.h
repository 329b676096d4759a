#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

namespace Detail {

/// What an event and its subscriptions share; it lives as long as any of them, or a raise, needs it.
class EventState {
public:
    EventState() = default;
    EventState(const EventState&) = delete;
    EventState& operator=(const EventState&) = delete;
    virtual void Remove(std::uint32_t id) = 0;
    void Keep() { ++users; }
    void Release() {
        if (--users == 0 && raising == 0) delete this;
    }

protected:
    virtual ~EventState() = default;
    int users = 1, raising = 0;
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
        if (!state) state = new State;
        return {*state, state->Add(std::move(handler))};
    }
    /// Subscribes a member function: `OnWin.Subscribe(this, &Hud::GameManager_OnWin)`.
    template <class T, class Result, class Class, class... Taken>
    Subscription Subscribe(T* object, Result (Class::*method)(Taken...)) {
        return Subscribe([object, method](Args... args) { (object->*method)(std::forward<Args>(args)...); });
    }

    void Raise(Args... args) const {
        if (state && !state->slots.empty()) state->Raise(args...);
    }
    void operator()(Args... args) const { Raise(std::forward<Args>(args)...); }

    /// How many handlers are subscribed now.
    int Count() const { return state ? state->living : 0; }

private:
    struct Slot {
        std::uint32_t id; // 0 once removed
        Handler handler;
    };
    // A handler that is removed while a raise is under way stays in its place until the outermost raise ends,
    // since it may be the one that is running.
    struct State final : Detail::EventState {
        std::vector<std::unique_ptr<Slot>> slots;
        std::uint32_t lastId = 0;
        int living = 0;
        bool hasRemoved = false;

        std::uint32_t Add(Handler handler) {
            slots.push_back(std::make_unique<Slot>(Slot{++lastId, std::move(handler)}));
            ++living;
            return lastId;
        }
        void Remove(std::uint32_t id) override {
            for (auto& slot : slots) {
                if (slot->id != id) continue;
                slot->id = 0;
                --living;
                hasRemoved = true;
                break;
            }
            Sweep();
        }
        void Clear() {
            for (auto& slot : slots) slot->id = 0;
            living = 0;
            hasRemoved = !slots.empty();
            Sweep();
        }
        void Sweep() {
            if (raising || !hasRemoved) return;
            hasRemoved = false;
            // Handlers may own subscriptions to this very event: let them go after the list is whole again.
            std::vector<std::unique_ptr<Slot>> removed;
            std::size_t kept = 0;
            for (auto& slot : slots) {
                if (slot->id) std::swap(slots[kept++], slot);
            }
            removed.assign(std::make_move_iterator(slots.begin() + std::ptrdiff_t(kept)),
                           std::make_move_iterator(slots.end()));
            slots.resize(kept);
        }
        void Raise(Args&... args) {
            struct Running { // also leaves things in order when a handler throws
                State& state;
                explicit Running(State& s) : state(s) { ++state.raising; }
                ~Running() {
                    if (--state.raising > 0) return;
                    if (state.hasRemoved) state.Sweep();
                    if (state.users == 0) delete &state;
                }
            } running(*this);
            const std::size_t count = slots.size();
            for (std::size_t i = 0; i < count; ++i) {
                Slot& slot = *slots[i];
                if (slot.id) slot.handler(args...);
            }
        }
    };

    State* state = nullptr;
};

} // namespace Engine
