#pragma once

#include "screens/race/RaceServices.h"
#include "screens/race/RaceTimer.h"
#include "screens/race/SunflowerEventJoinSequenceController.h"
#include "ui/animations/BaseLoopAnimation.h"
#include "ui/buttons/CustomButton.h"

namespace View {

/// The main menu's way to the race. It shows one of four faces.
class MainMenuEventButton final : public Component {
public:
    /// How the lock of a race that isn't there yet shakes.
    struct Shake {
        float duration = 0.22f, strength = 15;
        int vibrato = 20;
        float randomness = 60;
        BOOST_DESCRIBE_CLASS(Shake, (), (duration, strength, vibrato, randomness), (), ())
    };

    Ref<CustomButton> button;
    Ref<BaseLoopAnimation> sunflowerAnimation; // while the player may join
    Ref<SceneObject> lockedView, waitingView, joinView, playingView;
    Ref<Label> openOnLevel;
    Ref<SceneObject> locker;
    Shake lockerShake;
    Ref<RaceTimer> timerJoin, timerToEnd;
    Ref<Image> progressImage;

    /// Where there will never be a race, there is no button.
    void Initialize(const RaceServices& raceServices);
    void ShowView(const SceneObject* view);
    /// The windows that it has opened.
    void HideWindows(bool isImmediate);

private:
    void ShowState();
    void Button_OnClick();

    std::optional<RaceServices> services;
    std::optional<SunflowerEventJoinSequenceController> joinSequenceController;
    OpenedWindow openedWindow;
    Ref<Tween> shakeTween;
    std::vector<Subscription> changes;
    BOOST_DESCRIBE_CLASS(MainMenuEventButton, (),
                         (button, sunflowerAnimation, lockedView, waitingView, joinView, playingView,
                          openOnLevel, locker, lockerShake, timerJoin, timerToEnd, progressImage),
                         (), ())
};

} // namespace View
