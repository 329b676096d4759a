#pragma once

#include "engine/data/SavedValues.h"
#include "engine/scene/World.h"
#include "foundation/device/TouchManager.h"
#include "foundation/service/ApiService.h"
#include "foundation/sound/SoundManager.h"

namespace Game {

/// What everybody reaches without being handed it: the world, saved values, the publisher's services with
/// their texts, the letters of the language, sounds, touches. There is one at a time; when it ends, it takes
/// all of them back.
class SharedServices final {
public:
    /// All must outlive it.
    SharedServices(World& world, SavedValues& savedValues, ApiService& apiService);
    ~SharedServices();
    SharedServices(const SharedServices&) = delete;

    World& world;

private:
    SceneObject& object; // outlives the scenes

public:
    TouchManager& touches;
    SoundManager& sounds;
};

} // namespace Game
