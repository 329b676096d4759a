/*
 * Asks for a new configuration and then loads the game anew, whichever comes first: its arrival,
 * the end of LONGEST_WAIT or a refusal. All three end in Reload, and isFetching lets only the
 * first of them through.
 */
#include "devtools/debug/ConfigReloader.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/shell/GameExtensions.h"
#include "app/shell/StaticInitializer.h"
#include "foundation/logging/Logging.h"
#include "foundation/service/ApiService.h"
#include "publisher-sdk/native/GameRecords.h"
#include "publisher-sdk/sdk/NuviKit.h"

namespace DebugElements {

void ConfigReloader::FetchAndReload() {
    if (auto* reloader = Game::Extensions::GameExtensions::Resolve<ConfigReloader>()) reloader->Fetch();
}

void ConfigReloader::FetchAndReload(bool isFromNuviKit) {
    ApiService::Instance()->SetFromNuviKit(isFromNuviKit);
    // The presets are replaced before the fetch starts, so that the reload finds the shipped ones.
    if (isFromNuviKit) ForgetPresets();
    FetchAndReload();
}

void ConfigReloader::ForgetPresets() {
    NuviKitAppConfig::NuviKitDefaultConfig::DefaultEditorConfig() = Game::LoadShippedGameConfig();
}

void ConfigReloader::Fetch() {
    NuviKit* kit = NuviKit::Instance();
    // A second call during a fetch does nothing. Without a kit the flag isn't touched, so a later
    // call can still start.
    if (!kit || std::exchange(isFetching, true)) return;
    // Listening starts before the request, so an answer that comes during it isn't missed.
    arrival = kit->config.remoteConfigUpdated.Subscribe([this] { Reload("a new configuration has come"); });
    GetWorld()
        .tweens.Call(LONGEST_WAIT, [this] { Reload("no new configuration has come"); })
        .SetUnscaled()
        .Link(GetObject());
    if (!kit->RequestRemoteConfigUpdate()) Reload("a new configuration is refused");
}

void ConfigReloader::Reload(const char* reason) {
    if (!std::exchange(isFetching, false)) return;
    arrival.End();
    CustomDebug::Log(std::string("The game is loaded anew: ") + reason);
    Game::StaticInitializer::ReloadGame();
}

} // namespace DebugElements
