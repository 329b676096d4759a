#pragma once

#include "foundation/effects/EffectGenerationInfo.h"
#include "foundation/sound/SoundKey.h"
#include "screens/race/PlayerIcon.h"
#include "screens/race/SunflowerLevelView.h"
#include "ui/animations/LocalMoveAnimation.h"

namespace View {

/// The player among the nearest opponents: they jump from one sunflower to the next, and a few miss it.
class SunflowerCrowd final : public Component {
public:
    struct SquashStretchAnimationInfo {
        Vec3 squashScale{1.3f, 0.7f, 1};
        float squashDuration = 0.08f;
        Vec3 stretchScale{0.8f, 1.3f, 1};
        float stretchDuration = 0.12f;
        Vec3 landingSquashScale{1.3f, 0.7f, 1};
        float landingSquashDuration = 0.1f, recoveryDuration = 0.1f;
        BOOST_DESCRIBE_CLASS(SquashStretchAnimationInfo, (),
                             (squashScale, squashDuration, stretchScale, stretchDuration, landingSquashScale,
                              landingSquashDuration, recoveryDuration),
                             (), ())
    };
    struct Jump {
        Vec2 way{0}; // to the next sunflower
        LoseAnimationSettings fall;
        bool isPlayerLost = false;
    };

    Event<> OnPlayerLanded;

    Vec2 mainPlayerIconSize{113, 114}, otherPlayerIconSize{96, 96};
    /// Of the opponents, from the nearest on; the rest stands with the last one.
    std::vector<Vec2> iconsRelativeMainPlayerOffsets;
    TweenAnimationInfo movePlayersToNextLevelAnimationInfo, movePlayersToLoseAnimationInfo;
    float middlePointOffset = 160; // how high they jump
    float delayAfterMainPlayer = 0, delayBetweenOtherPlayers = 0;
    SquashStretchAnimationInfo squashStretchAnimationInfo;
    EffectGenerationInfo playerPlaceEffectHandler; // where the player lands
    SoundKey jumpSound, fallSound;
    /// The cloud that swallows those who fall, and beside it the mask in its shape: below that they vanish.
    Ref<RectTransform> cloud, hideLosePlayersMask;
    Ref<RectTransform> fallenPlayers;   // below the mask, but where the others are
    Vec2 cloudOffset{0};                // from the crowd, towards the fall
    Ref<LocalMoveAnimation> cloudDrift; // it comes from the side to which they fall
    Ref<BaseAnimation> cloudGulp;
    /// A player who has fallen looks out of the cloud again; this far above its middle.
    Vec2 playerPeekOffset{0};
    TweenAnimationInfo playerPeekAnimationInfo;

    /// So many of the opponents go on; the others, who stand behind them, will fall.
    void Create(const RacePlayers& players, int remainingOpponents, Vec2 place);
    /// One after the other. It calls back when the last one jumps.
    void Start(const Jump& jump, float delay, std::function<void()> onLastJumped);

private:
    void JumpOn(PlayerIcon& icon, Vec2 way);
    void Fall(PlayerIcon& icon, const LoseAnimationSettings& settings);
    void PeekOut();
    Tween& Move(PlayerIcon& icon, Vec2 way, const TweenAnimationInfo& info, float height);

    Ref<PlayerIcon> mainPlayerIcon;
    std::vector<Ref<PlayerIcon>> otherPlayerIcons, loserPlayerIcons; // the nearest one first
    BOOST_DESCRIBE_CLASS(SunflowerCrowd, (),
                         (mainPlayerIconSize, otherPlayerIconSize, iconsRelativeMainPlayerOffsets,
                          movePlayersToNextLevelAnimationInfo, movePlayersToLoseAnimationInfo,
                          middlePointOffset, delayAfterMainPlayer, delayBetweenOtherPlayers,
                          squashStretchAnimationInfo, playerPlaceEffectHandler, jumpSound, fallSound, cloud,
                          hideLosePlayersMask, fallenPlayers, cloudOffset, cloudDrift, cloudGulp,
                          playerPeekOffset, playerPeekAnimationInfo),
                         (), ())
};

} // namespace View
