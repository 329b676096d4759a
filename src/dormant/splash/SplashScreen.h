#pragma once

#include "engine/core/Event.h"
#include "ui/elements/LoadingScreen.h"

#include <map>
#include <optional>

namespace QorCommon::SplashScreenLoading {

/// Which scene the splash screen opens.
struct LoadFirstSceneController {
    static inline int firstSceneIndex = 1;
    static inline std::map<int, std::function<void(World&)>> scenes;
};

/// A loading screen for games that are composed in their first scene: loads that scene while the bar runs,
/// and fades when both, and the publisher's services, are ready.
class SplashScreen final : public Component {
public:
    inline static Event<> OnGameSceneLoad, OnSplashEndLoading, OnSplashStartHide, OnNuviKitFetched;
    /// Unset before the first one; true once the screen is gone.
    inline static std::optional<bool> IsLoaded;

    bool isNeedLoadSceneAfterNuviKit = false;

    explicit SplashScreen(View::LoadingScreen& screen) : screen(screen) {}

    void Started() override;
    void Update(float) override;

private:
    void StartLoading();
    void LoadScenes();
    void HideCanvas();

    View::LoadingScreen& screen;
    bool isFirstLoading = false, isStarted = false, isFetched = false, scenesLoaded = false, isEnded = false,
         isHiding = false;
};

/// Shows the splash screen below itself.
class SplashScreenController final : public Component {
public:
    void Created() override;
};

} // namespace QorCommon::SplashScreenLoading
