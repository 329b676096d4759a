/*
 * Keeps a table that links a name in JSON to a C++ type and to two functions, one that makes and
 * fills a record and one that writes it. Writing searches the table by the record's dynamic type,
 * reading by the text under "type", and in both the first match wins.
 */
#pragma once

#include "engine/data/RecordWriting.h"

#include <memory>
#include <typeinfo>

namespace Engine {

/// Records of several kinds behind one contract, told apart in JSON by their type: {"type": "Circle",
/// "radius": 2}.
template <class Base> class RecordKinds final {
public:
    template <class T> RecordKinds& Add(const char* name) {
        // The lambdas capture nothing, so they fit the plain function pointers in Kind. The name
        // is kept as a pointer and has to outlive the table, as a literal does.
        kinds.push_back({name, &typeid(T),
                         [](const Json& json, RecordReading& reading) -> std::shared_ptr<Base> {
                             auto record = std::make_shared<std::remove_const_t<T>>();
                             FromJson(json, *record, reading);
                             return record;
                         },
                         [](const Base& record) { return ToJson(static_cast<const T&>(record)); }});
        return *this;
    }

    /// Null for none, and for a kind that isn't known.
    Json Write(const Base* record) const {
        for (const Kind& kind : kinds) {
            // Null is ruled out first because typeid of a null record throws. The match is exact:
            // a class derived from an added one isn't found through its base.
            if (!record || *kind.type != typeid(*record)) continue;
            Json json{{"type", kind.name}};
            json.update(kind.write(*record));
            return json;
        }
        return nullptr;
    }
    void Read(const Json& json, std::shared_ptr<Base>& record, RecordReading& reading) const {
        if (json.is_null()) return record.reset();
        const Json type = json.is_object() ? json.value("type", Json()) : Json();
        for (const Kind& kind : kinds) {
            if (type != kind.name) continue;
            // The copy loses "type" so that the record's own reading doesn't meet a field it
            // doesn't know.
            Json fields = json;
            fields.erase("type");
            record = kind.read(fields, reading);
            return;
        }
        // No kind matched, so the record stays as it was.
        std::string known;
        for (const Kind& kind : kinds) known += (known.empty() ? "" : ", ") + std::string(kind.name);
        reading.Problem("the type is " + type.dump() + ", not one of " + known);
    }

private:
    struct Kind {
        const char* name;
        const std::type_info* type;
        std::shared_ptr<Base> (*read)(const Json&, RecordReading&);
        Json (*write)(const Base&);
    };
    std::vector<Kind> kinds;
};

} // namespace Engine
