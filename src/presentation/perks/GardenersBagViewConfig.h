#pragma once

#include "app/level/LevelPerks.h"
#include "engine/render/Texture.h"
#include "engine/scene/Template.h"
#include "foundation/effects/EffectGenerationInfo.h"
#include "foundation/sound/SoundKey.h"
#include "units/core/UnitConfig.h"

#include <boost/describe/enum.hpp>

namespace Game {

/// The presents that lie around the saw at the start of a level, by the numbers that remote records know.
enum class GardenersItemType { None = 0, ExtraTime = 1, InstanceXp = 2, XpBoost = 3 };
BOOST_DESCRIBE_ENUM(GardenersItemType, None, ExtraTime, InstanceXp, XpBoost)

} // namespace Game

namespace View {

using Game::GardenersBagItemsSpawnInfo, Game::GardenersItemType;

/// How a seed flies from the bag to the place of its present.
struct SeedFlightConfig {
    TemplateAsset seedPrefab;
    float flightDuration = 0.55f; // seconds
    Curve flightCurve = Curve::Smooth({{0, 0}, {1, 1}});
    /// The way bends towards a point that lies so far from its middle.
    Vec3 controlPointOffset{0, 3.5f, 0};
    float disappearDelay = 0.08f; // seconds in the ground, until the present comes up
    EffectGenerationInfo disappearEffect;
    BOOST_DESCRIBE_CLASS(SeedFlightConfig, (),
                         (seedPrefab, flightDuration, flightCurve, controlPointOffset, disappearDelay,
                          disappearEffect),
                         (), ())
};

/// How the bag comes, opens and goes. Its places are seen from the camera.
struct ShowGardenersBagAnimationConfig {
    float delayForShow = 0.3f; // seconds
    float distanceFromCamera = 6, yHeightFromCamera = 1.5f;
    float moveToCenterSpeed = 9.7f;
    float startPlayAnimationBeforeMovetoCenterSeconds = 0.1f;
    Curve moveToCenterCurve = Curve::Smooth({{0, 0}, {1, 1}});
    float moveAwayDuration = 0.4f;
    Curve moveAwayCurve = Curve::Smooth({{0, 0}, {1, 1}});
    SeedFlightConfig seedFlightConfig;
    SoundKey showBagSound, openBagSound, showItemsSound;
    BOOST_DESCRIBE_CLASS(ShowGardenersBagAnimationConfig, (),
                         (delayForShow, distanceFromCamera, yHeightFromCamera, moveToCenterSpeed,
                          startPlayAnimationBeforeMovetoCenterSeconds, moveToCenterCurve, moveAwayDuration,
                          moveAwayCurve, seedFlightConfig, showBagSound, openBagSound, showItemsSound),
                         (), ())
};

/// What a kind of present is in a level.
struct SpawnUnitInfoByBagItemType {
    GardenersItemType bagItemType = GardenersItemType::None;
    UnitConfigAsset unitConfig;
    UnitTypeSerialized unitTypeSerialized;
    Asset<Texture> icon; // that of the booster that does the same
    BOOST_DESCRIBE_CLASS(SpawnUnitInfoByBagItemType, (), (bagItemType, unitConfig, unitTypeSerialized, icon),
                         (), ())
};

/// What is authored about the gardener's bag and its presents: content/config/gardeners_bag.json.
struct GardenersBagViewConfig {
    std::string bagNameKey;
    /// Where the presents lie; the second holds as soon as there are any for levels lost in a row.
    GardenersBagItemsSpawnInfo bagItemsSpawnInfo, loseStreakItemsSpawnInfo;
    Vec3 bagRotation{0}; // in the world, in degrees
    TemplateAsset bagBehaviourPrefab;
    TemplateAsset bagLevel1Prefab, bagLevel2Prefab, bagLevel3Prefab, bagLevel4Prefab, bagLevel5Prefab;
    Asset<Texture> iconLevel0, iconLevel1, iconLevel2, iconLevel3, iconLevel4, iconLevel5;
    ShowGardenersBagAnimationConfig showGardenersBagAnimationConfig;
    std::vector<SpawnUnitInfoByBagItemType> spawnUnitInfoByBagItemType;

    /// Null for a kind that isn't listed.
    std::shared_ptr<const UnitConfig> CreateUnitConfigFor(GardenersItemType itemType,
                                                          const std::string& unitId) const;
    /// An empty one for a kind that isn't listed.
    Asset<Texture> GetIconFor(GardenersItemType itemType) const;
    const TemplateAsset& GetBagViewPrefabForLevel(int level) const;
    const Asset<Texture>& GetIconForLevel(int level) const;

private:
    /// Null for a kind that isn't listed.
    const SpawnUnitInfoByBagItemType* Find(GardenersItemType itemType) const;

    BOOST_DESCRIBE_CLASS(GardenersBagViewConfig, (),
                         (bagNameKey, bagItemsSpawnInfo, loseStreakItemsSpawnInfo, bagRotation,
                          bagBehaviourPrefab, bagLevel1Prefab, bagLevel2Prefab, bagLevel3Prefab,
                          bagLevel4Prefab, bagLevel5Prefab, iconLevel0, iconLevel1, iconLevel2, iconLevel3,
                          iconLevel4, iconLevel5, showGardenersBagAnimationConfig,
                          spawnUnitInfoByBagItemType),
                         (), ())
};

} // namespace View

template <> struct Engine::ContentLoader<View::GardenersBagViewConfig> {
    static std::shared_ptr<View::GardenersBagViewConfig> Load(const std::string& name);
};
