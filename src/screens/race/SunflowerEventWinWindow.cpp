/*
 * Fills the window of a won race: the player's icon, a row of fellow winners and the sums. The
 * controller does all of it in its constructor, then starts the paper rain and the sound.
 */
#include "screens/race/SunflowerEventWinWindow.h"

#include "foundation/sound/SoundManager.h"
#include "screens/race/RaceTexts.h"
#include "ui/texts/RichTextKeys.h"

COMPONENT(View::SunflowerEventWinWindow)

namespace View {

// Meant for one call per window, as it adds icons and does not remove earlier ones.
void SunflowerEventWinWindow::SetWinners(const RacePlayers& players) {
    PlayerIcon::Create(players.playerIconPrefab, players.mainPlayer, *playerIconPlace, playerIconSize);
    const int otherPlayersCount = int(players.opponents.size());
    // With 8 other winners and room for 5, five get an icon and the text stands for the remaining
    // 3; with 4, all are shown and the text is switched off.
    const int shown = std::min(otherPlayersCount, maxOtherPlayersCount), more = otherPlayersCount - shown;
    for (int i = 0; i < shown; ++i) {
        PlayerIcon& icon = PlayerIcon::Create(players.playerIconPrefab, players.opponents[std::size_t(i)],
                                              otherPlayersIconPlace->GetObject(), otherPlayersIconSize);
        icon.rectTransform->SetPivot(Vec2(0.5f));
        otherPlayersIconPlace->AddItemToLayout(*icon.rectTransform, false);
    }
    additionalOpponentsText->GetObject().SetActive(more > 0);
    // Added after the icons, so it takes the last place in the row.
    otherPlayersIconPlace->AddItemToLayout(additionalOpponentsText->GetRectTransform(), false);
    otherPlayersIconPlace->UpdateCurrentLayout();

    additionalOpponentsText->text =
        GetRaceText("daduvivoruvavazevent_additionaopponents", {std::to_string(more)});
    // Names the full number of other winners, including those without an icon.
    youAndOtherWinText->text = GetRaceText(
        "daduvivoruvavazevent_youandplayerswin",
        {RichTextKeys::GetColoredText(std::to_string(otherPlayersCount), otherPlayersCountColor)});
}

SunflowerEventWinWindowController::SunflowerEventWinWindowController(const RaceServices& services,
                                                                     int winAmount, int otherPlayersCount)
    : WindowController(services.windowManager),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    // Asks for as many opponents as there are other winners, since SetWinners takes its counts
    // from the list it is given.
    window->SetWinners(services.uiManager.GetPlayers(otherPlayersCount));
    window->prizeAmountText->text = GetGroupedText(winAmount);
    // The whole bank, next to the player's own share, which the caller has worked out.
    window->grandPrizeAmountText->text = GetGroupedText(services.GetModel().bankAmount);
    window->paperRain->PlayEffect(false);
    PlaySound(window->showSoundKey);
}

} // namespace View
