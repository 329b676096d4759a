/*
 * Puts the island sample's start into the loader's first scene slot, then creates the splash
 * controller, so the slot is filled beforehand.
 */
#include "dormant/splash/SplashScreen.h"
#include "engine/run/Sample.h"

using QorCommon::SplashScreenLoading::LoadFirstSceneController;
using QorCommon::SplashScreenLoading::SplashScreenController;

SAMPLE(splash, "a loading screen that opens the island behind it") {
    LoadFirstSceneController::scenes[LoadFirstSceneController::firstSceneIndex] =
        Engine::Sample::Find("island")->start;
    world.Create("Splash").Add<SplashScreenController>();
}
