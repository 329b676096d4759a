#pragma once

#include "level-content/presets/CutVoidFigure.h"
#include "units/core/UnitConfig.h"

#include <cstdint>

namespace View::Level::Presets {

class GeneralUnitPreset;
class WeightablePresetUnion;

/// For units that stand in others, such as fruits in a tree.
struct InsideOtherUnitPlacementConfig {
    Link<GeneralUnitPreset> inUnitPreset;
    /// How many of each one's inside points are taken, at random; -1 for all.
    int usePointsCount = -1;

    BOOST_DESCRIBE_CLASS(InsideOtherUnitPlacementConfig, (), (inUnitPreset, usePointsCount), (), ())
};

/// Which units to place, where, and what they leave free. The settings of a field of grass are those of its
/// blades.
class GeneralUnitPreset final : public LevelPlace, public ICutFigureCreator {
public:
    std::string id;
    Core::Units::UnitConfigAsset unitConfig;
    Core::Units::UnitTypeSerialized unitType;

    /// Each override replaces what the unit's look says about it.
    bool shouldOverrideYRotation = false;
    Core::Units::RotateType rotateType = Core::Units::RotateType::LikeParent;
    MinMaxValue angles{-90, 90}; // degrees, for random turns

    SpawnType spawnType = SpawnType::None;
    InsideOtherUnitPlacementConfig insideOtherUnitPlacementConfig;
    std::shared_ptr<IFigureCreator> figureCreator;
    PlaceType placeType = PlaceType::InsideUniform;
    std::vector<SpawnPoint> spawnPoints;
    ImagePlacementConfig imagePlacement;

    /// A field has no blades where these units stand, nor in these areas.
    std::vector<Link<GeneralUnitPreset>> cutPositionsFromUnits;
    std::vector<Link<ICutFigureCreator>> cutPositionsFromVoid;

    bool shouldOverrideDistance = false, isDistanceVector = false;
    float distance = 0;
    Vec3 distanceVector{0};
    bool shouldOverrideRandomDistance = false;
    Vec3 randomDistance{0};

    /// Shares its positions with other presets; the level fills it in. Null for most.
    const WeightablePresetUnion* weightablePresetUnion = nullptr;
    /// Presets are laid out in this order, so that each comes after those that it cuts from; the level fills
    /// it in.
    std::int64_t createPriority = 0;

    bool IsField() const;
    /// Bombs.
    bool IsKillOnCutComponent() const;
    /// Such as "Tree_Big".
    std::string GetContentName() const { return CreateUnitType()->CreateKey(); }
    std::shared_ptr<const Core::Units::UnitType> CreateUnitType() const {
        return unitType.ToUnitType(unitConfig.Share());
    }

    /// Not where the variant of a field brings its own distance.
    bool CanOverrideDistance() const;

    std::unique_ptr<ISpawner> CreateSpawner() const;
    /// The blades of a field turn as their look says, whatever the preset does.
    std::unique_ptr<IRotationGetter> CreateRotationGetter(bool isForGrassChild) const;
    std::unique_ptr<IScaleGetter> CreateScaleGetter() const;
    Vec3 GetDistanceBetweenUnits() const;
    Vec3 GetRandomDistance() const;
    std::unique_ptr<Figure> CreateResultFigure(const LevelVariant& variant) const override;

    /// What keeps it from placing its units, a line each.
    bool HasErrors(std::string& errorMessage) const;

    BOOST_DESCRIBE_CLASS(GeneralUnitPreset, (LevelPlace),
                         (id, unitConfig, unitType, shouldOverrideYRotation, rotateType, angles, spawnType,
                          insideOtherUnitPlacementConfig, figureCreator, placeType, spawnPoints,
                          imagePlacement, cutPositionsFromUnits, cutPositionsFromVoid, shouldOverrideDistance,
                          isDistanceVector, distance, distanceVector, shouldOverrideRandomDistance,
                          randomDistance),
                         (), ())

private:
    /// What the look says; the defaults, where it is missing.
    const Core::Units::UnitPlacementData& Placement() const;
};

/// Spawns nothing by itself: the places come from the units that are there already.
class InSideOtherFigureSpawner final : public ISpawner {
public:
    explicit InSideOtherFigureSpawner(const InsideOtherUnitPlacementConfig& placementConfig)
        : placementConfig(placementConfig) {}

    SpawnResult CalculatePositions(const LevelPlace&, Vec3, Vec3, const IRotationGetter&, const IScaleGetter&,
                                   const LevelVariant&) const override {
        return {};
    }
    SpawnType GetSpawnType() const override { return SpawnType::InOtherUnit; }
    std::string GetInfo() const override;
    bool IsValid(std::string& error) const override;

private:
    const InsideOtherUnitPlacementConfig& placementConfig;
};

} // namespace View::Level::Presets
