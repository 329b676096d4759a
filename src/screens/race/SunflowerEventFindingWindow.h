#pragma once

#include "screens/race/PlayerIcon.h"
#include "screens/race/RaceServices.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Opponents gather around the player, until all have been found.
class SunflowerEventFindingWindow final : public BaseWindow {
public:
    Ref<RectTransform> mainPlayerIconPlace;
    Vec2 mainPlayerIconSize{150}, otherPlayersIconSize{118};
    /// Of the opponents who are seen, the first one found first.
    std::vector<Vec2> iconsRelativeMainPlayerOffsets;
    Ref<Label> foundPlayersCountText, prizeAmountText;
    TweenAnimationInfo findingAnimationInfo;
    TweenAnimationInfo foundPlayersBounceTweenAnimationInfo; // its curve leads to 1 and back
    float foundPlayersBounceScale = 1.5f;
    SoundKey foundSound;
    float foundSoundPitch = 1.6f;  // of the last one
    Ref<CustomButton> closeButton; // comes when all are there

    bool ShouldStopLevel() const override { return true; }
    void CreatePlayers(const RacePlayers& players);
    void StartFinding();

private:
    void ShowFound(int count);

    std::vector<Ref<PlayerIcon>> playerIcons; // the player comes first
    std::size_t shownIcons = 0;
    BOOST_DESCRIBE_CLASS(SunflowerEventFindingWindow, (BaseWindow),
                         (mainPlayerIconPlace, mainPlayerIconSize, otherPlayersIconSize,
                          iconsRelativeMainPlayerOffsets, foundPlayersCountText, prizeAmountText,
                          findingAnimationInfo, foundPlayersBounceTweenAnimationInfo, foundPlayersBounceScale,
                          foundSound, foundSoundPitch, closeButton),
                         (), ())
};

class SunflowerEventFindingWindowController final : public WindowController<SunflowerEventFindingWindow> {
public:
    SunflowerEventFindingWindowController(const RaceServices& services, int sortingOrder);

private:
    void OnStart() override;

    const RaceServices services;
    Subscription closeClicks;
};

} // namespace View
