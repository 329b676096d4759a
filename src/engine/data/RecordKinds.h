#pragma once

#include "engine/data/Records.h"

#include <functional>
#include <memory>
#include <string>

namespace Engine {

/// Records of several types behind one base, authored as {"type": "NAME", …}.
template <class Base> class RecordKinds final {
public:
    template <class T> RecordKinds& Add(const char* name) {
        kinds.push_back({name, [](const Json& json, RecordReading& reading) {
                             auto record = std::make_shared<T>();
                             FromJson(json, *record, reading);
                             return std::shared_ptr<Base>(std::move(record));
                         }});
        return *this;
    }
    /// Null, with a problem, for a type that is none of them.
    std::shared_ptr<Base> Read(const Json& json, RecordReading& reading) const {
        const auto type = json.is_object() ? json.find("type") : json.end();
        for (const Kind& kind : kinds) {
            if (type == json.end() || *type != kind.name) continue;
            Json fields = json;
            fields.erase("type");
            return kind.read(fields, reading);
        }
        reading.Problem("unknown type in " + json.dump());
        return nullptr;
    }

private:
    struct Kind {
        std::string name;
        std::function<std::shared_ptr<Base>(const Json&, RecordReading&)> read;
    };
    std::vector<Kind> kinds;
};

} // namespace Engine
