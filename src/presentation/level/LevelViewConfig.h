#pragma once

#include "foundation/types/OverridingType.h"
#include "level-content/islands/LevelVisualPreset.h"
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
    Asset<GardenersBagViewConfig> gardenersBagViewConfig;
    SoundKey musicSoundKey;
    float musicSoundFade = 0;
    LevelSoundKeys sounds;
    LevelEndConfig levelEnd;

    static LevelViewConfig Load();
    BOOST_DESCRIBE_CLASS(LevelViewConfig, (),
                         (windConfig, startCameraOffset, startCameraRotation, changeCameraStartOffset,
                          islandMaterialsPresetsStorage, hideOnCutAnimationInfo, hideOnCutDistance,
                          gardenersBagViewConfig, musicSoundKey, musicSoundFade, sounds, levelEnd),
                         (), ())
};

} // namespace View::Level
