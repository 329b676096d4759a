#include "engine/core/Object.h"

#include "engine/core/Log.h"

#include <boost/core/demangle.hpp>
#include <cstdlib>
#include <vector>

namespace Engine {

namespace {

// One entry for each living object; its generation changes when the object goes, which ends all its handles.
struct Slots {
    std::vector<std::uint32_t> generations{0};
    std::vector<std::uint32_t> free;
};

Slots& AllSlots() {
    static auto& slots = *new Slots; // outlives every static object that still holds a handle
    return slots;
}

} // namespace

std::uint32_t Detail::GenerationOf(std::uint32_t slot) { return AllSlots().generations[slot]; }

void Detail::EndForMissing(const std::type_info& type, const std::string& name) {
    Log::Error("There is no " + boost::core::demangle(type.name()) +
               (name.empty() ? "" : " \"" + name + '"') + ": it was never found, or has gone");
    std::_Exit(1); // nobody could go on without it, not even to the end
}

Object::Object() {
    Slots& slots = AllSlots();
    if (slots.free.empty()) {
        slot = std::uint32_t(slots.generations.size());
        slots.generations.push_back(1);
    } else {
        slot = slots.free.back();
        slots.free.pop_back();
    }
}

Object::~Object() { Forget(); }

void Object::Forget() {
    if (slot == 0) return;
    Slots& slots = AllSlots();
    ++slots.generations[slot];
    slots.free.push_back(slot);
    slot = 0;
}

} // namespace Engine
