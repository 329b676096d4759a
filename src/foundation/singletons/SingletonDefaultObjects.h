#pragma once

#include "engine/scene/Template.h"
#include "foundation/Vocabulary.h"

#include <functional>
#include <vector>

namespace QorCommon {

/// The templates from which the project wants singletons to be made.
struct SingletonDefaultObjects {
    std::vector<TemplateAsset> objects;

    /// The topmost object of the first template that fits; null when there is none.
    static const SceneObject* GetObject(const std::function<bool(const SceneObject&)>& fits);

    BOOST_DESCRIBE_CLASS(SingletonDefaultObjects, (), (objects), (), ())
};

} // namespace QorCommon
