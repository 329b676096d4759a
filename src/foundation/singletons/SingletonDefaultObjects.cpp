#include "foundation/singletons/SingletonDefaultObjects.h"

#include "foundation/singletons/SettingsAssetSingleton.h"

namespace QorCommon {

const SceneObject* SingletonDefaultObjects::GetObject(const std::function<bool(const SceneObject&)>& fits) {
    const auto* defaults = SettingsAssetSingleton<SingletonDefaultObjects>::Instance();
    if (!defaults) return nullptr;
    for (const TemplateAsset& original : defaults->objects)
        if (original && fits(original->GetRoot())) return &original->GetRoot();
    return nullptr;
}

} // namespace QorCommon
