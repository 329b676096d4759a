#pragma once

#include "engine/scene/Pools.h"
#include "engine/scene/World.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Makes copies of templates, new ones or used ones.
class ICreator {
public:
    virtual ~ICreator() = default;
    virtual SceneObject& Create(const Template& original, SceneObject& parent) const = 0;
    /// The component of the copy; the template must have one.
    template <class T> T& Create(const Template& original, SceneObject& parent) const {
        return *Create(original, parent).template Get<T>();
    }
};

class FromPoolCreator final : public ICreator {
public:
    using ICreator::Create;
    SceneObject& Create(const Template& original, SceneObject& parent) const override {
        return parent.GetWorld()->pools.Spawn(original, &parent);
    }
};

class InstantiateCreator final : public ICreator {
public:
    using ICreator::Create;
    SceneObject& Create(const Template& original, SceneObject& parent) const override {
        return parent.GetWorld()->Instantiate(original.GetRoot(), &parent);
    }
};

} // namespace QorCommon
