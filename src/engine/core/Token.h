#pragma once

#include "engine/core/Event.h"

#include <functional>
#include <memory>
#include <utility>

namespace Engine {

/// Holds a block (input off, level stopped, sound paused) for as long as it lives.
class [[nodiscard]] Token final {
public:
    Token() = default;
    explicit Token(std::function<void()> lift) : lift(std::move(lift)) {}
    Token(Token&& other) noexcept : lift(std::exchange(other.lift, nullptr)) {}
    Token& operator=(Token&& other) noexcept {
        if (this != &other) {
            Lift();
            lift = std::exchange(other.lift, nullptr);
        }
        return *this;
    }
    ~Token() { Lift(); }

    void Lift() {
        if (auto lifting = std::exchange(lift, nullptr)) lifting();
    }
    explicit operator bool() const { return bool(lift); }

private:
    std::function<void()> lift;
};

/// Counts the tokens that are out: blocked while there is at least one. Tokens may outlive it.
class Blocks final {
public:
    Event<bool /*blocked now*/> OnChanged;

    Token Block() {
        if (++*count == 1) OnChanged.Raise(true);
        return Token([this, count = std::weak_ptr(count)] {
            const auto living = count.lock();
            if (living && --*living == 0) OnChanged.Raise(false);
        });
    }
    bool IsBlocked() const { return *count > 0; }
    /// Whoever still holds a token holds nothing any more.
    void LiftAll() {
        if (!IsBlocked()) return;
        count = std::make_shared<int>(0);
        OnChanged.Raise(false);
    }

private:
    std::shared_ptr<int> count = std::make_shared<int>(0);
};

} // namespace Engine
