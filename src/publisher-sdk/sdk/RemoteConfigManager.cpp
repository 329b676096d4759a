/*
 * Turns a delivered JSON text into the current configuration, or reports why it can't.
 */
#include "publisher-sdk/sdk/RemoteConfigManager.h"

#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "publisher-sdk/sdk/NuviKit.h"
#include "publisher-sdk/sdk/NuviKitDebug.h"

namespace NuviKitInternal {

void RemoteConfigManager::ConfigInitialized(const std::string& data) {
    if (!data.starts_with('{')) return kit.HandleError("[RemoteConfigManager] No data: " + data);
    std::string fault;
    const Json document = Engine::ParseJson(data, fault);
    if (document.is_discarded()) return kit.HandleError("[RemoteConfigManager] " + fault);
    // Reset only after the text has parsed, so a broken one keeps the old settings and a good one
    // inherits nothing from its predecessor.
    Config = {};
    Engine::RecordReading reading;
    FromJson(document, Config, reading);
    for (const std::string& problem : reading.problems) kit.HandleError("[RemoteConfigManager] " + problem);
    if (Config.runtime.debug >= 1) NuviKitDebug::IsEnabled = true;
    // The exchange returns the old flag, so the first document raises no event.
    if (std::exchange(Initialized, true)) kit.config.remoteConfigUpdated.Raise();
}

} // namespace NuviKitInternal
