/*
 * Searches the project's lists of default objects and settings files, both kept in one record that
 * SettingsAssetSingleton loads when first asked. Without that record, both searches find nothing.
 */
#include "foundation/singletons/SingletonDefaultObjects.h"

#include "foundation/singletons/SettingsAssetSingleton.h"

namespace QorCommon {

// The result points into the loaded record, so don't keep it beyond a ResetInstance.
const SingletonDefaultObjects::DefaultObjectInfo*
SingletonDefaultObjects::GetObject(const std::function<bool(const SceneObject&)>& fits) {
    const auto* defaults = SettingsAssetSingleton<SingletonDefaultObjects>::Instance();
    if (!defaults) return nullptr;
    for (const DefaultObjectInfo& info : defaults->objects)
        if (info.componentScript && fits(info.componentScript->GetRoot())) return &info;
    return nullptr;
}

std::string SingletonDefaultObjects::GetSettingsAsset(const std::string& typeName) {
    const auto* defaults = SettingsAssetSingleton<SingletonDefaultObjects>::Instance();
    if (!defaults) return "";
    // A name without a slash is compared whole, since npos + 1 is 0.
    for (const std::string& name : defaults->settingsAssets)
        if (name.substr(name.rfind('/') + 1) == typeName) return name;
    return "";
}

} // namespace QorCommon
