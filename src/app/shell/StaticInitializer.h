#pragma once

#include "app/shell/SharedServices.h"
#include "foundation/types/Version.h"

#include <functional>
#include <memory>
#include <optional>

namespace Game {

/// Makes the process ready before its first scene: the services that everybody reaches, then, as soon as the
/// publisher's are there, the universal texts and the history of versions.
class StaticInitializer final {
public:
    /// Whoever waits for the publisher's services goes on without them after so many seconds.
    static constexpr float LONGEST_WAIT = 10;

    /// What lies above the shared services: the way to end all of it, and to open the loading screen.
    struct Composition {
        std::function<std::unique_ptr<ApiService>()> createApiService;
        std::function<void()> end, start;
    };

    /// The running build; 0.0.0.0 until the history is read.
    static inline Version currentVersion;
    /// Builds that ran on this device before, without the running one.
    static inline std::vector<Version> previousVersions;
    /// All of this is done.
    static inline bool AreServicesInitialized = false;

    /// All must outlive it.
    StaticInitializer(World& world, SavedValues& savedValues, Composition composition);
    ~StaticInitializer();

    void InitializeServices();
    SharedServices& GetServices() { return *services; }
    /// Ends the game between two frames, and starts it anew with the loading screen. What is saved stays.
    static void ReloadGame();

private:
    void WaitForInitAndInitialize();
    static void ParseVersions();
    void EndServices();

    inline static StaticInitializer* instance = nullptr;
    World& world;
    SavedValues& savedValues;
    Composition composition;
    std::unique_ptr<ApiService> apiService;
    std::optional<SharedServices> services;
    Subscription waiting, reloading;
};

} // namespace Game
