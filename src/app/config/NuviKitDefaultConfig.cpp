/*
 * Chooses between the kit's configuration and the shipped one. The choice is made anew at each
 * call, so a reference kept from before a delivery may be to the shipped one.
 */
#include "app/config/NuviKitDefaultConfig.h"

#include "publisher-sdk/native/GameRecords.h"
#include "publisher-sdk/sdk/NuviKit.h"

namespace NuviKitAppConfig {

NuviKitGameConfig& NuviKitDefaultConfig::Config() {
    NuviKit* kit = NuviKit::Instance();
    return kit && kit->HasRemoteConfig() ? kit->gameConfig() : DefaultEditorConfig();
}

NuviKitGameConfig& NuviKitDefaultConfig::DefaultEditorConfig() { return Game::GetShippedGameConfig(); }

} // namespace NuviKitAppConfig
