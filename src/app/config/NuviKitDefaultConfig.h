#pragma once

#include "publisher-sdk/sdk/NuviKitGameConfig.h"

namespace NuviKitAppConfig {

/// Through this everybody reaches the configuration of the game.
class NuviKitDefaultConfig final {
public:
    /// What was delivered, else what ships with the game. What is changed here holds for everybody who reads
    /// it from then on.
    static NuviKitGameConfig& Config();
    /// What ships with the game, and is delivered from here on. What is changed here counts with the next
    /// delivery.
    static NuviKitGameConfig& DefaultEditorConfig();
};

} // namespace NuviKitAppConfig
