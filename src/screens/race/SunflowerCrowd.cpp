/*
 * Places the player's icon and those of the opponents, then plays one round in which some jump on
 * and the others fall into a cloud. Create has to run before Start, since it fills the icon lists
 * from which Start builds its schedule. The schedule calls JumpOn or Fall for one icon after the
 * other, and both move the icon through Move, whose tween they extend with what happens at the
 * end. A player who falls goes on to PeekOut.
 */
#include "screens/race/SunflowerCrowd.h"

#include "engine/scene/World.h"
#include "foundation/sound/SoundManager.h"

#include <glm/gtx/spline.hpp>

COMPONENT(View::SunflowerLevelView)
COMPONENT(View::SunflowerCrowd)

namespace View {

void SunflowerCrowd::Create(const RacePlayers& players, int remainingOpponents, Vec2 place) {
    const auto create = [&](const RacePlayer& player, Vec2 size, Vec2 offset) -> PlayerIcon& {
        PlayerIcon& icon = PlayerIcon::Create(players.playerIconPrefab, player, GetObject(), size);
        icon.rectTransform->SetAnchoredPosition(place + offset);
        return icon;
    };
    // Opponents beyond the list of offsets share its last place: with 4 offsets, the one with
    // index 6 stands at index 3.
    const std::size_t last = iconsRelativeMainPlayerOffsets.size() - 1;
    for (std::size_t i = players.opponents.size(); i-- > 0;) { // from behind, since the later one is on top
        PlayerIcon& icon = create(players.opponents[i], otherPlayerIconSize,
                                  iconsRelativeMainPlayerOffsets[std::min(i, last)]);
        // The list of opponents begins with the nearest, so an index below the count means that
        // this one goes on. With 5 opponents and 3 remaining, 0 to 2 jump while 3 and 4 fall.
        auto& icons = int(i) < remainingOpponents ? otherPlayerIcons : loserPlayerIcons;
        // The loop runs backwards, so inserting at the front restores the order from the nearest
        // on, in which Start lets them go.
        icons.insert(icons.begin(), icon);
    }
    mainPlayerIcon = create(players.mainPlayer, mainPlayerIconSize, Vec2(0));
}

void SunflowerCrowd::Start(const Jump& jump, float delay, std::function<void()> onLastJumped) {
    // The direction mirrors only the horizontal part of the offset: the cloud changes sides but
    // keeps its height.
    const Vec2 cloudPlace = mainPlayerIcon->rectTransform->GetAnchoredPosition() +
                            cloudOffset * Vec2(float(jump.fall.direction), 1);
    cloud->SetAnchoredPosition(cloudPlace);
    hideLosePlayersMask->SetAnchoredPosition(cloudPlace);
    // Cancels the shift of the mask above it, so that the same anchored position means the same
    // place here as in the crowd. Falling icons change their parent halfway through the arc and
    // rely on this.
    fallenPlayers->SetAnchoredPosition(-cloudPlace);
    cloudDrift->RewriteOffset(cloudDrift->offset * float(jump.fall.direction));
    cloudDrift->Show();
    // Later siblings are drawn on top, so the mask with the fallen has to come after the icons
    // that Create added.
    hideLosePlayersMask->GetObject().MoveToLastSibling();

    // Order of the round: a player who goes on leads, then come the remaining opponents, then
    // those who fall. A player who has lost waits for the remaining opponents and falls before the
    // other losers. The steps copy what they need from the jump, because they run after this call
    // has returned.
    Tween& schedule = GetWorld().tweens.Sequence().Link(GetObject()).Wait(delay);
    if (!jump.isPlayerLost)
        schedule.Call([this, way = jump.way] { JumpOn(*mainPlayerIcon, way); }).Wait(delayAfterMainPlayer);
    for (const auto& icon : otherPlayerIcons)
        schedule.Call([this, icon, way = jump.way] { JumpOn(*icon, way); }).Wait(delayBetweenOtherPlayers);
    if (jump.isPlayerLost)
        schedule.Call([this, fall = jump.fall] { Fall(*mainPlayerIcon, fall); }).Wait(delayAfterMainPlayer);
    for (const auto& icon : loserPlayerIcons)
        schedule.Call([this, icon, fall = jump.fall] { Fall(*icon, fall); }).Wait(delayBetweenOtherPlayers);
    // Comes one wait after the last icon has set off, whether or not it has landed. With a delay
    // of 0.5, 0.3 after the player and 0.1 between the others, a player, two jumpers and one loser
    // start at 0.5, 0.8, 0.9 and 1.0, and the callback follows at 1.1.
    schedule.OnComplete(std::move(onLastJumped));
}

void SunflowerCrowd::JumpOn(PlayerIcon& icon, Vec2 way) {
    PlaySound(jumpSound);
    Tween& jump = Move(icon, way, movePlayersToNextLevelAnimationInfo, middlePointOffset);
    // The opponents land without effect or event, so OnPlayerLanded is raised at most once per
    // round.
    if (&icon != mainPlayerIcon.Get()) return;
    // The tween from Move includes the recovery after landing, so the effect and the event come
    // when the icon has its normal shape again.
    jump.OnComplete([this] {
        playerPlaceEffectHandler.CreateAndPlayEffect(mainPlayerIcon->GetTransform().GetPosition(), {},
                                                     &GetObject());
        OnPlayerLanded.Raise();
    });
}

void SunflowerCrowd::Fall(PlayerIcon& icon, const LoseAnimationSettings& settings) {
    PlaySound(fallSound);
    // The player keeps the timing of the ordinary jump even when falling; the other losers have
    // their own.
    const TweenAnimationInfo& info =
        &icon == mainPlayerIcon.Get() ? movePlayersToNextLevelAnimationInfo : movePlayersToLoseAnimationInfo;
    Move(icon, Vec2(settings.loseXOffset * float(settings.direction), settings.loseEndYOffset), info,
         settings.loseArcMiddleYOffset)
        .OnComplete([this, &icon] {
            cloudGulp->Show(false, nullptr, 0, /*isForce*/ true);
            if (&icon == mainPlayerIcon.Get()) PeekOut();
        });
    icon.body->SetPivot(Vec2(0.5f)); // it turns about its middle
    // One full turn, so the icon ends upright; the direction decides which way it turns.
    Tween& tumble = GetWorld().tweens.To(
        0.0f, -360.0f * float(settings.direction), info.Duration(), [&icon](float angle) {
            icon.body->GetTransform().SetLocalRotation(FromEuler({0, 0, angle}));
        });
    // Move squashes the icon for this long before it leaves the ground, so the tumble and the
    // change of parent are put off as much. With a squash of 0.08, a duration of 0.6 and no delay,
    // the parent changes at 0.38.
    const float start = squashStretchAnimationInfo.squashDuration;
    info.Setup(tumble, icon.GetObject(), start);
    // From the top of the jump on it is behind the cloud.
    GetWorld()
        .tweens
        .Call(start + info.Delay() + info.Duration() / 2,
              [this, &icon] { icon.GetObject().SetParent(&fallenPlayers->GetObject()); })
        .Link(icon.GetObject());
}

void SunflowerCrowd::PeekOut() {
    RectTransform& player = *mainPlayerIcon->rectTransform;
    // The player's icon is below fallenPlayers by now, whose offset undoes that of the mask;
    // therefore the cloud's own position can serve as the target.
    Tween& rise = GetWorld().tweens.To(
        player.GetAnchoredPosition(), cloud->GetAnchoredPosition() + playerPeekOffset,
        playerPeekAnimationInfo.Duration(), [&player](Vec2 place) { player.SetAnchoredPosition(place); });
    playerPeekAnimationInfo.Setup(rise, player.GetObject());
}

/// The icon squashes, stretches on its way, and squashes again as it lands.
Tween& SunflowerCrowd::Move(PlayerIcon& icon, Vec2 way, const TweenAnimationInfo& info, float height) {
    Tweens& tweens = GetWorld().tweens;
    const SquashStretchAnimationInfo& shape = squashStretchAnimationInfo;
    const auto scale = [&](Vec3 from, Vec3 to, float duration) -> Tween& {
        return tweens.To(from, to, duration,
                         [&icon](Vec3 value) { icon.body->GetTransform().SetLocalScale(value); });
    };
    const Vec2 from = icon.rectTransform->GetAnchoredPosition(), to = from + way;
    // The top of the arc lies above the midpoint: from (0, 0) with a way of (200, 0) and a height
    // of 160 it is (100, 160).
    const Vec2 middle = (from + to) * 0.5f + Vec2(0, height);
    // The curve has two halves, start to top and top to end. Catmull-Rom needs a neighbour on
    // either side, so the missing outer points are mirrored from the top. In the example above, a
    // share of 0.25 is the middle of the first half and gives (50, 100). The points are captured
    // by value, as the tween outlives this call.
    Tween& path = tweens.Add(info.Duration(), [=, &icon](float share) {
        const float part = share * 2;
        icon.rectTransform->SetAnchoredPosition(
            part < 1 ? glm::catmullRom(from * 2.0f - middle, from, middle, to, part)
                     : glm::catmullRom(from, middle, to, to * 2.0f - middle, part - 1));
    });
    // Delayed below so that it ends together with the path. With the default shape, a duration of
    // 0.5 and no delay, the squash lasts until 0.08, the path runs from 0.08 to 0.58, this one
    // from 0.48 to 0.58, and the recovery ends at 0.68.
    Tween& landing = scale(shape.stretchScale, shape.landingSquashScale, shape.landingSquashDuration);
    return tweens.Sequence()
        .Link(icon.GetObject())
        .Append(scale(Vec3(1), shape.squashScale, shape.squashDuration))
        .Append(scale(shape.squashScale, shape.stretchScale, shape.stretchDuration))
        .Join(info.Setup(path))
        .Join(landing.SetDelay(info.Duration() + info.Delay() - shape.landingSquashDuration))
        .Append(scale(shape.landingSquashScale, Vec3(1), shape.recoveryDuration));
}

} // namespace View
