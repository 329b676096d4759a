#pragma once

#include "engine/scene/Template.h"
#include "foundation/Vocabulary.h"

#include <functional>
#include <string>
#include <vector>

namespace QorCommon {

/// What the project wants singletons to be made from: `content/settings/SingletonDefaultObjects.json`.
struct SingletonDefaultObjects {
    struct DefaultObjectInfo {
        TemplateAsset componentScript;       // with the component on its topmost object
        bool isNeedAddOnDontDestroy = false; // the copy outlives scenes
        BOOST_DESCRIBE_CLASS(DefaultObjectInfo, (), (componentScript, isNeedAddOnDontDestroy), (), ())
    };

    std::vector<DefaultObjectInfo> objects;
    /// Files that are taken before `settings/TypeName`. They are named after their type, too:
    /// "winter/TypeName".
    std::vector<std::string> settingsAssets;

    /// The first one whose object fits; null when there is none.
    static const DefaultObjectInfo* GetObject(const std::function<bool(const SceneObject&)>& fits);
    /// Empty when there is none.
    static std::string GetSettingsAsset(const std::string& typeName);

    BOOST_DESCRIBE_CLASS(SingletonDefaultObjects, (), (objects, settingsAssets), (), ())
};

} // namespace QorCommon
