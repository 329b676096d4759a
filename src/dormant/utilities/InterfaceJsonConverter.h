#pragma once

#include "engine/data/RecordWriting.h"
#include "foundation/Vocabulary.h"

#include <memory>
#include <typeinfo>

namespace QorCommon {

/// Stores a value behind a contract together with its type, and makes it anew from that:
/// {"$type": "NAMESPACE:MODULE:NAME", "value": {…}}. It makes registered types only.
template <class T> class InterfaceJsonConverter final {
public:
    template <class Made> void Register(const std::string& typeName) {
        kinds.push_back({typeName, &typeid(Made),
                         [](const Json& json, RecordReading& reading) -> std::unique_ptr<T> {
                             auto value = std::make_unique<Made>();
                             FromJson(json, *value, reading);
                             return value;
                         },
                         [](const T& value) { return ToJson(static_cast<const Made&>(value)); }});
    }

    /// Null for no value, and for one of an unknown type.
    Json Write(const T* value) const {
        for (const Kind& kind : kinds)
            if (value && *kind.type == typeid(*value))
                return {{"$type", kind.name}, {"value", kind.write(*value)}};
        return nullptr;
    }
    /// Null for null, and where it fails, which `reading` then tells.
    std::unique_ptr<T> Read(const Json& json, RecordReading& reading) const {
        if (json.is_null()) return nullptr;
        const Json type = json.is_object() ? json.value("$type", Json()) : Json();
        for (const Kind& kind : kinds)
            if (type == kind.name) return kind.read(json.value("value", Json::object()), reading);
        reading.Problem("Can't find type " + (type.is_string() ? type.template get<std::string>() : ""));
        return nullptr;
    }

private:
    struct Kind {
        std::string name;
        const std::type_info* type;
        std::unique_ptr<T> (*read)(const Json&, RecordReading&);
        Json (*write)(const T&);
    };
    std::vector<Kind> kinds;
};

} // namespace QorCommon
