/*
 * Sets the globals for saved values, services and world, then adds to one object the components
 * that rely on them, and undoes it all in reverse order.
 */
#include "app/shell/SharedServices.h"

#include "foundation/device/HapticsManager.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "ui/texts/FontManager.h"

namespace Game {

namespace {

/// Before anything below it is made, since it already asks for these.
SceneObject& SetUp(World& world, SavedValues& savedValues, ApiService& apiService) {
    CustomPlayerPrefs::SetStore(&savedValues);
    ApiService::Initialize(&apiService);
    singletonWorld = &world;
    SceneObject& object = world.Create("SharedServices");
    object.OutliveScenes();
    return object;
}

} // namespace

// Members are made in the order of their declaration, so the object must stay declared ahead of
// touches and sounds.
SharedServices::SharedServices(World& world, SavedValues& savedValues, ApiService& apiService)
    : world(world), object(SetUp(world, savedValues, apiService)), touches(object.Add<TouchManager>()),
      sounds(object.Add<SoundManager>()) {
    object.Add<HapticsManager>();
    FontManager::InitializeOnLoad(world);
}

SharedServices::~SharedServices() {
    // Goes first, while the globals cleared below are still set.
    object.Destroy();
    singletonWorld = nullptr;
    ApiService::Initialize(nullptr);
    CustomPlayerPrefs::SetStore(nullptr);
}

} // namespace Game
