#pragma once

#include <cstdint>
#include <string>
#include <type_traits>
#include <typeinfo>

namespace Engine {

/// Something that others may name through a Ref and find gone. It reads as missing from the moment in which
/// it is destroyed, even while its memory still waits for the end of the frame.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /// Every Ref to this object reads as missing from now on.
    void Forget();
    bool IsForgotten() const { return slot == 0; }

private:
    template <class T> friend class Ref;
    std::uint32_t slot;
};

namespace Detail {
std::uint32_t GenerationOf(std::uint32_t slot);
/// Names what is missing in the log, and ends the program with exit code 1.
[[noreturn]] void EndForMissing(const std::type_info& type, const std::string& name = "");
} // namespace Detail

/// A weak handle to an engine object, or to a contract that one answers to. It never owns. Using one that
/// reads as missing names what is missing in the log, and ends the program.
template <class T> class Ref final {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (!target) return;
        const Object* object;
        if constexpr (std::is_base_of_v<Object, T>)
            object = target;
        else
            object = dynamic_cast<const Object*>(target);
        if (!object || object->slot == 0) return;
        pointer = target;
        slot = object->slot;
        generation = Detail::GenerationOf(slot);
    }
    Ref(T& target) : Ref(&target) {}
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : Ref(static_cast<T*>(other.Get())) {}

    /// Null once the object is destroyed.
    T* Get() const { return pointer && Detail::GenerationOf(slot) == generation ? pointer : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const {
        T* target = Get();
        if (!target) [[unlikely]]
            Detail::EndForMissing(typeid(T));
        return target;
    }
    T& operator*() const { return *operator->(); }
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    T* pointer = nullptr;
    std::uint32_t slot = 0, generation = 0;
};

} // namespace Engine
