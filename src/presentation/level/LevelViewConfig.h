#pragma once

#include "foundation/types/OverridingType.h"
#include "level-content/islands/LevelVisualPreset.h"
#include "presentation/announcers/NotEnoughPlayerLevelAnnouncerController.h"
#include "presentation/level/LevelEndViewController.h"
#include "presentation/level/LevelSounds.h"
#include "presentation/perks/GardenersBagViewConfig.h"
#include "ui/animations/TweenAnimationInfo.h"

namespace View::Level {

/// How the air of a level moves its plants.
struct WindConfig {
    float windSpeed = 1, windStrength = 0.3f;
    Vec2 windDirection{1, 0.4f};
    float windNoiseScale = 0.1f, gustFrequency = 0.2f, gustStrengthScale = 0.5f;
    BOOST_DESCRIBE_CLASS(WindConfig, (),
                         (windSpeed, windStrength, windDirection, windNoiseScale, gustFrequency,
                          gustStrengthScale),
                         (), ())
};

/// What is authored about the look and sound of all levels: content/config/level_view.json.
struct LevelViewConfig {
    WindConfig windConfig;
    /// The camera begins so far from its place, and turned by so much.
    OverridingType<Vec3> startCameraOffset, startCameraRotation;
    TweenAnimationInfo changeCameraStartOffset;
    Asset<Game::LevelVisualPresetsStorage> islandMaterialsPresetsStorage;
    /// What was cut vanishes in this time; the curve is the share that is gone.
    TweenAnimationInfo hideOnCutAnimationInfo;
    float hideOnCutDistance = 0;

    // Texts beside the saw; one whose template is left out isn't shown. Offsets are on the screen.
    TemplateAsset damageAnnouncerPrefab;
    MinMaxVector3 damageAnnouncerBaseOffset;
    TemplateAsset powerUpAnnouncerPrefab, powerUpEffectHandlerPrefab, newPowerUpEffectHandlerPrefab;
    MinMaxVector3 powerUpAnnouncerBaseOffset;
    TemplateAsset experienceAnnouncerPrefab, experienceAnnouncerWithXpBoostBoosterPrefab,
        experienceAnnouncerForInstanceXpBoosterPrefab, bonusXpAnnouncerPrefab;
    Vec3 worldExperienceOffsetFromPlayer{0};
    MinMaxVector3 experienceAnnouncerScreenOffset;
    float maxNonUniqueAnnouncersDelayBetween = 0.1f; // seconds
    TemplateAsset levelChangedAnnouncerPrefab;
    MinMaxVector3 levelChangedAnnouncerBaseOffset;
    NotEnoughPlayerLevelAnnouncerControllerConfig notEnoughPlayerLevelAnnouncerControllerConfig;
    /// Around the saw while it learns faster.
    TemplateAsset xpBoostBoosterPlayerLoopEffectPrefab;

    Asset<GardenersBagViewConfig> gardenersBagViewConfig;
    SoundKey musicSoundKey;
    float musicSoundFade = 0;
    LevelSoundKeys sounds;
    LevelEndConfig levelEnd;

    static LevelViewConfig Load();
    BOOST_DESCRIBE_CLASS(
        LevelViewConfig, (),
        (windConfig, startCameraOffset, startCameraRotation, changeCameraStartOffset,
         islandMaterialsPresetsStorage, hideOnCutAnimationInfo, hideOnCutDistance, damageAnnouncerPrefab,
         damageAnnouncerBaseOffset, powerUpAnnouncerPrefab, powerUpEffectHandlerPrefab,
         newPowerUpEffectHandlerPrefab, powerUpAnnouncerBaseOffset, experienceAnnouncerPrefab,
         experienceAnnouncerWithXpBoostBoosterPrefab, experienceAnnouncerForInstanceXpBoosterPrefab,
         bonusXpAnnouncerPrefab, worldExperienceOffsetFromPlayer, experienceAnnouncerScreenOffset,
         maxNonUniqueAnnouncersDelayBetween, levelChangedAnnouncerPrefab, levelChangedAnnouncerBaseOffset,
         notEnoughPlayerLevelAnnouncerControllerConfig, xpBoostBoosterPlayerLoopEffectPrefab,
         gardenersBagViewConfig, musicSoundKey, musicSoundFade, sounds, levelEnd),
        (), ())
};

} // namespace View::Level
