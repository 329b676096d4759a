#pragma once

#include "engine/core/Random.h"
#include "foundation/Vocabulary.h"

#include <string>

namespace View::Units {

/// What plays the clips of a model, one at a time on each layer.
class IModelAnimations {
public:
    virtual ~IModelAnimations() = default;
    /// Empty where none plays.
    virtual std::string CurrentClip(int layer) const = 0;
    /// From that share of the clip on.
    virtual void Play(int layer, const std::string& clip, float normalizedTime) = 0;
    virtual void SetSpeed(int layer, float speed) = 0;
};

/// What a model does on one of its layers for a while.
class BaseState {
public:
    BaseState(IModelAnimations& animations, int layer) : animations(animations), layer(layer) {}
    virtual ~BaseState() = default;

    virtual void Enter() = 0;
    virtual void Exit() = 0;
    virtual void UpdateState(float deltaTime) = 0;

protected:
    IModelAnimations& animations;
    const int layer;
};

/// Each model begins at its own moment, so that a crowd doesn't move as one.
class IdleState final : public BaseState {
public:
    using BaseState::BaseState;

    std::string idleAnimationClip;
    float speed = 1;

    void Enter() override {
        if (animations.CurrentClip(layer) != idleAnimationClip)
            animations.Play(layer, idleAnimationClip, Random::Shared().Float());
        animations.SetSpeed(layer, speed);
    }
    void Exit() override {}
    void UpdateState(float) override {}
};

} // namespace View::Units
