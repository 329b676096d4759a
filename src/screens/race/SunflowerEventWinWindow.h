/*
 * Declares the window that celebrates a won race and its controller. The sum won and the number of
 * other winners come from the caller, while the bank and the icons come from the race services.
 */
#pragma once

#include "foundation/effects/EffectHandler.h"
#include "screens/race/PlayerIcon.h"
#include "screens/race/RaceServices.h"
#include "ui/buttons/CustomButton.h"
#include "ui/layouts/CustomHorizontalLayout.h"
#include "ui/windows/WindowController.h"

namespace View {

/// The player has won the race: what he gets, and who shares the bank with him.
class SunflowerEventWinWindow final : public BaseWindow {
public:
    Ref<SceneObject> playerIconPlace;
    Vec2 playerIconSize{210}, otherPlayersIconSize{90};
    // Holds the icons of the other winners and, behind them, the text for those who found no room.
    Ref<CustomHorizontalLayout> otherPlayersIconPlace;
    // Limits the icons, not the winners: the texts still account for the others.
    int maxOtherPlayersCount = 5;
    Ref<Label> prizeAmountText, grandPrizeAmountText, youAndOtherWinText, additionalOpponentsText;
    Color otherPlayersCountColor;
    // Started by the controller once the texts are set.
    Ref<EffectHandler> paperRain;
    SoundKey showSoundKey;
    Ref<CustomButton> closeButton;

    bool ShouldStopLevel() const override { return true; }
    /// The opponents are those who win, too.
    void SetWinners(const RacePlayers& players);

private:
    // Reflection knows just the fields named here, so a new one has to be entered as well.
    BOOST_DESCRIBE_CLASS(SunflowerEventWinWindow, (BaseWindow),
                         (playerIconPlace, playerIconSize, otherPlayersIconSize, otherPlayersIconPlace,
                          maxOtherPlayersCount, prizeAmountText, grandPrizeAmountText, youAndOtherWinText,
                          additionalOpponentsText, otherPlayersCountColor, paperRain, showSoundKey,
                          closeButton),
                         (), ())
};

class SunflowerEventWinWindowController final : public WindowController<SunflowerEventWinWindow> {
public:
    // The count leaves out the player, who is shown separately; zero gives an empty row without
    // the additional text.
    SunflowerEventWinWindowController(const RaceServices& services, int winAmount, int otherPlayersCount);

private:
    Subscription closeClicks;
};

} // namespace View
