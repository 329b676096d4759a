#include "app/config/NuviKitDefaultConfig.h"

#include "app/config/GameRecords.h"

namespace NuviKitAppConfig {

NuviKitGameConfig& NuviKitDefaultConfig::Config() {
    static NuviKitGameConfig config = Game::LoadShippedGameConfig();
    return config;
}

} // namespace NuviKitAppConfig
