/*
 * Keeps the registry through which templates find a component type by its name and live components
 * find theirs by the hash of their dynamic type. Add fills it from the static initialisers that
 * COMPONENT expands to; the Detail functions then fill fields from JSON and resolve references for
 * the types found.
 */
#include "engine/scene/ComponentType.h"

#include "engine/core/Log.h"
#include "engine/data/Json.h"

#include <map>

namespace Engine {

namespace {

struct Types {
    std::map<std::string, ComponentType, std::less<>> byName;
    // Points at the values in `byName`, which stay where they are because a std::map never moves
    // its nodes.
    std::unordered_map<std::size_t, const ComponentType*> byHash;
};

Types& AllTypes() {
    // Built on first use, since Add runs from static initialisers in other source files, whose
    // order isn't fixed.
    static Types types;
    return types;
}

} // namespace

void Detail::ReadComponent(const Json& json, const FieldsToRead& fields, RecordReading& reading) {
    for (const auto& [name, item] : json.items()) {
        if (name == "type" || name == "enabled") continue;
        bool isKnown = false;
        for (const FieldToRead& field : fields.list) {
            if (name != field.name) continue;
            isKnown = true;
            const RecordReading::Step step(reading, name);
            field.read(item, field.field, reading);
        }
        if (!isKnown) TellUnknown(name, fields.list, reading);
    }
}

bool ComponentType::Add(ComponentType type) {
    Types& types = AllTypes();
    const auto [place, isNew] = types.byName.try_emplace(type.name, type);
    if (!isNew) Log::Error("two component types are called " + type.name);
    types.byHash[type.typeHash] = &place->second;
    return isNew;
}

const ComponentType* ComponentType::Find(std::string_view name) {
    const auto found = AllTypes().byName.find(name);
    return found == AllTypes().byName.end() ? nullptr : &found->second;
}

const ComponentType* ComponentType::Find(const Component& component) {
    const auto found = AllTypes().byHash.find(typeid(component).hash_code());
    return found == AllTypes().byHash.end() ? nullptr : found->second;
}

SceneObject* Detail::FindReferred(const Json& json, RecordReading& reading) {
    if (json.is_null()) return nullptr;
    // Needs `reading.object` as the start of the path; an empty path gives that object itself.
    SceneObject* object =
        json.is_string() && reading.object ? reading.object->Find(json.get<std::string>()) : nullptr;
    if (!object) reading.Problem("no object at " + json.dump());
    return object;
}

} // namespace Engine
