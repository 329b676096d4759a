#pragma once

#include "publisher-sdk/sdk/RemoteConfig.h"

class NuviKit;

namespace NuviKitInternal {

/// Keeps the document that was delivered last.
class RemoteConfigManager final {
public:
    explicit RemoteConfigManager(NuviKit& kit) : kit(kit) {}

    bool Initialized = false;
    /// The defaults, until a document was delivered. It stays in its place when the next one comes.
    RemoteConfig Config;

    /// Takes a document; what is none leaves the one that there is.
    void ConfigInitialized(const std::string& data);

private:
    NuviKit& kit;
};

} // namespace NuviKitInternal
