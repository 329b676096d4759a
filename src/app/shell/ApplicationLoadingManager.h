#pragma once

#include "app/flow/GameManager.h"
#include "ui/elements/LoadingScreen.h"

#include <deque>
#include <optional>

namespace Game {

/// Leads from the program's start to its first scene: waits for the services, runs the bar, has the
/// application composed and its first scene opened behind the loading screen, and lets that fade.
class ApplicationLoadingManager final : public Component {
public:
    static constexpr char HIDE_CANVAS_TWEEN_ID[] = "hide_canvas"; // the run of the bar
    static constexpr char TUTORIAL_NAME[] = "tutorial_name";
    static constexpr char START_LOADING[] = "start_loading";
    static constexpr char FINISH_LOADING[] = "finish_loading";
    static constexpr char IS_FIRST_LOADING[] = "is_first_loading";

    Event<> OnNuviKitFetched;   // the publisher's services are there
    Event<> OnSplashEndLoading; // the first scene is open behind the screen
    Event<> OnSplashStartHide;
    Event<> OnGameSceneLoad; // nothing of the screen is left to see

    float fadeTime = 0.5f; // seconds

    /// `compose` is called once, with the bar at its end; `end` when nothing of the screen is left to see.
    ApplicationLoadingManager(View::LoadingScreen& screen, std::function<GameManager&()> compose,
                              std::function<void()> end);

    /// Unset before its first frame; true once the screen is gone.
    std::optional<bool> IsLoaded() const { return isLoaded; }

    void Started() override;
    void Update(float) override;

private:
    void AddSteps();
    void RunProgress();
    void OpenScene(GameManager& gameManager);
    void FadeOut();
    void TrackFirstLoading(const char* step) const;

    View::LoadingScreen& screen;
    std::function<GameManager&()> compose;
    std::function<void()> end;
    /// Each is asked in every frame until it says that it is over.
    std::deque<std::function<bool()>> steps;
    bool isFirstLoading = false, isEnded = false, isSceneOpen = false;
    std::optional<bool> isLoaded;
};

} // namespace Game
