#pragma once

#include "engine/scene/RecordFile.h"
#include "foundation/Vocabulary.h"
#include "foundation/singletons/SingletonDefaultObjects.h"

#include <boost/core/demangle.hpp>
#include <memory>
#include <string>

namespace QorCommon {

/// Gives a record of authored settings its one instance, read from `content/settings/` and the type's name
/// unless `SingletonDefaultObjects` has another file for it.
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
    static std::shared_ptr<T> Load() {
        std::string name = boost::core::demangle(typeid(T).name());
        name.erase(0, name.rfind(':') + 1);
        if constexpr (!std::is_same_v<T, SingletonDefaultObjects>) {
            const std::string preferred = SingletonDefaultObjects::GetSettingsAsset(name);
            if (!preferred.empty())
                if (auto settings = LoadRecord<T>("settings", preferred)) return settings;
        }
        name.insert(0, "settings/");
        return std::filesystem::exists(Content::File(name + ".json")) ? LoadRecord<T>("settings", name)
                                                                      : nullptr;
    }

    inline static std::shared_ptr<T> instance;
};

} // namespace QorCommon
