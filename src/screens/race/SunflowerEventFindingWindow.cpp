/*
 * Plays the search for opponents: a counter climbs from 1 to the full number of players while
 * icons appear around the player's own. The controller fills the window with CreatePlayers and
 * then calls StartFinding, in this order, because the counter drives ShowFound, which walks
 * through the icons made before. When the count is complete, the number bounces and the close
 * button appears.
 */
#include "screens/race/SunflowerEventFindingWindow.h"

#include "engine/scene/World.h"
#include "foundation/sound/SoundManager.h"
#include "screens/race/RaceTexts.h"

COMPONENT(View::SunflowerEventFindingWindow)

namespace View {

void SunflowerEventFindingWindow::CreatePlayers(const RacePlayers& players) {
    const auto create = [&](const RacePlayer& player, Vec2 size, Vec2 offset) {
        PlayerIcon& icon =
            PlayerIcon::Create(players.playerIconPrefab, player, mainPlayerIconPlace->GetObject(), size);
        icon.rectTransform->SetAnchoredPosition(offset);
        playerIcons.push_back(icon);
    };
    // Every opponent here needs an offset of its own; that is why the controller asks for as many
    // players as there are offsets.
    for (std::size_t i = players.opponents.size(); i-- > 0;) // from behind, since the later one is on top
        create(players.opponents[i], otherPlayersIconSize, iconsRelativeMainPlayerOffsets[i]);
    create(players.mainPlayer, mainPlayerIconSize, Vec2(0));
    // They were created from the farthest to the player, but are to be revealed the other way
    // round: index 0 becomes the player, then the nearest opponent.
    std::ranges::reverse(playerIcons);
    for (const auto& icon : playerIcons) icon->findingAnimation->SetInBegin();
    // Reveals the player's own icon at once; the icons have to be set to the beginning of their
    // animation before this.
    ShowFound(1);
}

void SunflowerEventFindingWindow::StartFinding() {
    Tween& finding =
        GetWorld().tweens.To(1.0f, float(Race::Model::PLAYERS_COUNT), findingAnimationInfo.Duration(),
                             [this](float count) { ShowFound(int(std::lround(count))); });
    // The button is shown from here, after the count has ended, so a click on it can't cut the
    // search short.
    findingAnimationInfo.Setup(finding, GetObject()).OnComplete([this] {
        Tween& bounce = GetWorld().tweens.To(
            1.0f, foundPlayersBounceScale, foundPlayersBounceTweenAnimationInfo.Duration(),
            [this](float scale) { foundPlayersCountText->GetTransform().SetLocalScale(Vec3(scale)); });
        foundPlayersBounceTweenAnimationInfo.Setup(bounce, GetObject());
        closeButton->Show();
    });
}

void SunflowerEventFindingWindow::ShowFound(int count) {
    foundPlayersCountText->text = std::to_string(count) + "/" + std::to_string(Race::Model::PLAYERS_COUNT);
    // Runs from 0 at a count of 1 to 1 at the full number, as the player himself is already
    // counted.
    const float share = float(count - 1) / float(Race::Model::PLAYERS_COUNT - 1);
    // Spreads the icons over the whole count, since there may be fewer of them than players. With
    // six icons a share of 0.5 gives 2.5, which the default rounding takes to the even 2, so three
    // icons are due; a share of 1 makes all six due.
    const auto due = std::size_t(std::nearbyint(share * float(playerIcons.size() - 1))) + 1;
    // The number shown never goes back, so a repeated count reveals nothing twice, and a jump in
    // the count catches up on several icons.
    for (; shownIcons < due; ++shownIcons) {
        playerIcons[shownIcons]->findingAnimation->Show();
        // The pitch rises with the share: with a final pitch of 1.6 it is 1.3 halfway. No handle
        // means there is nothing to tune.
        if (const SoundHandle sound = PlaySound(foundSound))
            sound->SetPitch(1 + share * (foundSoundPitch - 1));
    }
}

SunflowerEventFindingWindowController::SunflowerEventFindingWindowController(const RaceServices& services,
                                                                             int sortingOrder)
    : WindowController(services.windowManager), services(services),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    window->SetSortingOrder(sortingOrder);
    window->prizeAmountText->text = GetGroupedText(services.GetModel().bankAmount);
}

void SunflowerEventFindingWindowController::OnStart() {
    window->CreatePlayers(services.uiManager.GetPlayers(int(window->iconsRelativeMainPlayerOffsets.size())));
    window->StartFinding();
}

} // namespace View
