#pragma once

#include "engine/scene/Template.h"
#include "foundation/effects/EffectHandler.h"

#include <optional>

namespace QorCommon {

/// Says which effect appears, where, and for how long; configs hold it.
struct EffectGenerationInfo {
    float delay = 0; // seconds, in unscaled time
    bool isLoop = false;
    bool loopAll = false; // a looping play makes all particle systems loop, or none of them
    bool canStop = true;
    bool isFromPool = false;
    bool shouldSetCollisionPlane = false;
    Ref<SceneObject> collisionPlane;
    TemplateAsset effect;
    Ref<SceneObject> parent;
    bool isNeedSetItsParent = true; // else the parent only tells the place

    /// Null without a template, or when it would appear off the screen and must not. What isn't given comes
    /// from the parent and the template.
    EffectHandler* CreateEffect(std::optional<Vec3> position = {}, std::optional<Quat> rotation = {},
                                SceneObject* parentOverride = nullptr) const;
    /// Plays it as described. What does not loop is gone a while after its start.
    EffectHandler* CreateAndPlayEffect(std::optional<Vec3> position = {}, std::optional<Quat> rotation = {},
                                       SceneObject* parentOverride = nullptr) const;
    EffectHandler* CreateAndPlayLoopingEffect(bool isAllLoop, std::optional<Vec3> position = {},
                                              std::optional<Quat> rotation = {},
                                              SceneObject* parentOverride = nullptr) const;
    EffectHandler* CreateAndPlayEffectNonLooping(std::optional<Vec3> position = {},
                                                 std::optional<Quat> rotation = {},
                                                 SceneObject* parentOverride = nullptr) const;

    BOOST_DESCRIBE_CLASS(EffectGenerationInfo, (),
                         (delay, isLoop, loopAll, canStop, isFromPool, shouldSetCollisionPlane,
                          collisionPlane, effect, parent, isNeedSetItsParent),
                         (), ())

private:
    EffectHandler* Start(EffectHandler* handler, std::function<void(EffectHandler&)> play) const;
};

} // namespace QorCommon
