/*
 * Creates the services, waits for them and can start the whole game anew. WaitForInitAndInitialize
 * goes on as soon as the API service is ready or the longest wait is over; then texts and versions
 * are read and AreServicesInitialized becomes true. ReloadGame reaches the running instance
 * through a static pointer, ends the old services and goes through the same start again.
 */
#include "app/shell/StaticInitializer.h"

#include "app/shell/GlobalRemoteData.h"
#include "foundation/app/QorApp.h"
#include "foundation/app/QorCommonProjectSettings.h"
#include "foundation/items/GlobalSavings.h"
#include "foundation/logging/Logging.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "ui/buttons/ButtonAnalyticPlacement.h"
#include "ui/texts/UniversalTexts.h"

namespace Game {

StaticInitializer::StaticInitializer(World& world, SavedValues& savedValues, Composition composition)
    : world(world), savedValues(savedValues), composition(std::move(composition)) {
    instance = this;
}

StaticInitializer::~StaticInitializer() {
    EndServices();
    instance = nullptr;
}

void StaticInitializer::InitializeServices() {
    AreServicesInitialized = false;
    previousVersions.clear();
    currentVersion = {};
    ButtonAnalyticPlacement::ClearStaticEvent();
    CustomPlayerPrefs::SetStore(&savedValues); // the services read what was chosen
    CustomPlayerPrefs::IsSavingEnabled = true;
    QorApp::ReadLogSwitches();
    apiService = composition.createApiService();
    services.emplace(world, savedValues, *apiService);
    WaitForInitAndInitialize();
}

void StaticInitializer::WaitForInitAndInitialize() {
    const auto goOn = [this, until = world.clock.UnscaledTime() + LONGEST_WAIT] {
        // `until` is fixed when the lambda is made, so every later call measures against the same
        // end.
        if (!apiService->IsInitialized() && world.clock.UnscaledTime() < until) return false;
        View::UniversalTexts::Initialize(*apiService);
        ParseVersions();
        return AreServicesInitialized = true;
    };
    if (!goOn())
        waiting = world.OnFrameOver.Subscribe([this, goOn] {
            if (goOn()) waiting.End();
        });
}

void StaticInitializer::ParseVersions() {
    const auto history =
        VersionParser::Parse(Savings::GlobalSavings::Versions(), QorCommonProjectSettings::BuildVersion());
    currentVersion = history.currentVersion;
    previousVersions = history.previousVersions;
    // Nothing is written when the parser gives no updated save.
    if (history.updatedSave) Savings::GlobalSavings::SetVersions(*history.updatedSave);
    CustomDebug::Log("Current version: " + currentVersion.ToString());
    std::string previous;
    for (const Version& version : previousVersions)
        previous += (previous.empty() ? "" : "; ") + version.ToString();
    CustomDebug::Log("Previous versions: " + previous);
}

void StaticInitializer::EndServices() {
    waiting.End();
    // The shared services were given the API service by reference, so they have to end before it
    // does.
    services.reset();
    apiService.reset();
}

void StaticInitializer::ReloadGame() {
    if (!instance) return;
    // Put off until the frame is over, since the caller may belong to what is ended here.
    instance->reloading = instance->world.OnFrameOver.Subscribe([self = instance] {
        const Subscription done = std::move(self->reloading);
        self->composition.end();
        self->EndServices();
        General::GlobalRemoteData::Clear();
        self->InitializeServices();
        // The API service may not be ready yet: InitializeServices returns without waiting for it,
        // and AreServicesInitialized tells when it is done.
        self->composition.start();
    });
}

} // namespace Game
