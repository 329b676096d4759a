#pragma once

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/Records.h"
#include "engine/scene/Content.h"
#include "foundation/Vocabulary.h"

#include <boost/core/demangle.hpp>
#include <memory>
#include <string>

namespace QorCommon {

/// Gives a record of authored settings its one instance, read from `content/settings/` and the type's name.
template <class T> class SettingsAssetSingleton {
public:
    /// Null when there is no such file.
    static T* Instance() {
        if (!instance) instance = Load();
        return instance.get();
    }
    /// The next one who asks gets it read anew.
    static void ResetInstance() { instance.reset(); }

private:
    static std::unique_ptr<T> Load() {
        std::string name = boost::core::demangle(typeid(T).name());
        name.erase(0, name.rfind(':') + 1);
        const auto text = ReadFile(Content::File("settings/" + name + ".json"));
        if (!text) return nullptr;
        auto settings = std::make_unique<T>();
        RecordReading reading;
        reading.reportsUnknownFields = true;
        std::string error;
        const Json json = ParseJson(*text, error);
        if (json.is_discarded())
            reading.Problem(error);
        else
            FromJson(json, *settings, reading);
        for (const std::string& problem : reading.problems) Log::Error("settings " + name + ": " + problem);
        return settings;
    }

    inline static std::unique_ptr<T> instance;
};

} // namespace QorCommon
