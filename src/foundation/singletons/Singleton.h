#pragma once

#include "engine/scene/World.h"
#include "foundation/singletons/SingletonDefaultObjects.h"

#include <boost/core/demangle.hpp>

namespace QorCommon {

/// Where singletons are looked for and made; the program sets it when it starts.
inline World* singletonWorld = nullptr;

/// A base for components of which there is one, within reach of everybody: `class Sounds : public
/// Singleton<Sounds>`. The first one that is enabled is it; once it is destroyed, another may follow.
template <class T> class Singleton : public Component {
public:
    /// Makes one where there is none. Null only before the program has a world.
    static T* Instance() {
        if (!instance && singletonWorld) instance = Make(*singletonWorld);
        return instance.Get();
    }
    static bool IsInstanceExist() { return bool(instance); }
    /// Forgets it, but leaves it where it is.
    static void ResetInstance() { instance = nullptr; }

    /// Overriding types call this one too.
    void Enabled() override {
        if (!instance) instance = static_cast<T*>(this);
    }

private:
    static T* Make(World& world) {
        const auto fits = [](const SceneObject& object) { return object.Get<T>() != nullptr; };
        if (const auto* info = SingletonDefaultObjects::GetObject(fits)) {
            SceneObject& copy = world.Instantiate(info->componentScript->GetRoot());
            copy.name += "(Create from default list)";
            if (info->isNeedAddOnDontDestroy) copy.OutliveScenes();
            return copy.Get<T>();
        }
        if (T* found = world.FindFirst<T>()) return found;
        return &world.Create(boost::core::demangle(typeid(T).name()) + "(create automatics)")
                    .template Add<T>();
    }

    inline static Ref<T> instance;
};

} // namespace QorCommon
