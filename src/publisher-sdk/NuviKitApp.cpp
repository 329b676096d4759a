/*
 * Starts the publisher's kit and drives it from the program's frames: after each one the native
 * side is updated, then the kit, whose frame rate becomes the one the program aims for.
 */
#include "publisher-sdk/NuviKitApp.h"

/// Issued by the publisher for each application.
static constexpr char ApplicationKey[] = "islands";

// Members are built in the header's order, so the screens exist before the native side that takes
// them.
NuviKitApp::NuviKitApp(Engine::Program& program)
    : program(program), nativeSide(program.profile, program.savedValues, program.clock, screens) {}

void NuviKitApp::init() {
    frames = program.OnFrameEnded.Subscribe([this](float seconds) {
        nativeSide.Update();
        kit.Update(seconds);
        program.wantedFrameRate = float(kit.GetFrameRate());
    });
    NuviKitConfig config;
    config.disableAutoBanner = true; // the game asks for it
    config.appKey = ApplicationKey;
    config.world = &program.world;
    config.dataFolder = program.profile;
    config.overrideSystemLanguage = NuviKitInternal::NuviKitLanguageConverter::ConvertToNuviKitLanguage(
        program.savedValues.GetString(NuviKitInternal::NKLocalizationService::OVERRIDE_LANGUAGE));
    kit.init(std::move(config));
}
