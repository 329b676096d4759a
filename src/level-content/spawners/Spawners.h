#pragma once

#include "level-content/figures/ByFigurePlacer.h"
#include "level-content/figures/FigureCreator.h"
#include "level-content/placement/ByImagePositionsCreator.h"
#include "level-content/spawners/ISpawner.h"

/// Spawners read what a level holds, and must not outlive it.
namespace View::Level::Presets {

using QorCommon::CustomTypes::Figures::Figure;
using QorCommon::CustomTypes::Figures::IFigureCreator;
using QorCommon::CustomTypes::Figures::Helpers::PlaceType;

/// At the parent's own place.
class SingleSpawner final : public ISpawner {
public:
    SpawnResult CalculatePositions(const LevelPlace& parent, Vec3, Vec3, const IRotationGetter&,
                                   const IScaleGetter&, const LevelVariant& variant) const override;
    SpawnType GetSpawnType() const override { return SpawnType::Single; }
    std::string GetInfo() const override { return "Single spawn"; }
    bool IsValid(std::string&) const override { return true; }
};

/// At points that are given against the parent. In a level that is turned and mirrored, they are only turned.
class ByPointsSpawner final : public ISpawner {
public:
    explicit ByPointsSpawner(const std::vector<SpawnPoint>& spawnPoints) : spawnPoints(spawnPoints) {}

    SpawnResult CalculatePositions(const LevelPlace& parent, Vec3 distance, Vec3 randomDistance,
                                   const IRotationGetter&, const IScaleGetter&,
                                   const LevelVariant& variant) const override;
    SpawnType GetSpawnType() const override { return SpawnType::ByPoints; }
    std::string GetInfo() const override { return "Spawn by points"; }
    bool IsValid(std::string& error) const override;

private:
    const std::vector<SpawnPoint>& spawnPoints;
};

/// Over a figure. Whatever the level's variant, things are turned like the parent.
class FigureSpawner final : public ISpawner {
public:
    explicit FigureSpawner(const std::shared_ptr<IFigureCreator>& figureCreator,
                           PlaceType placeType = PlaceType::InsideUniform)
        : figureCreator(figureCreator), placeType(placeType) {}

    SpawnResult CalculatePositions(const LevelPlace& parent, Vec3 distance, Vec3 randomDistance,
                                   const IRotationGetter&, const IScaleGetter&,
                                   const LevelVariant& variant) const override;
    SpawnType GetSpawnType() const override { return SpawnType::ByFigure; }
    std::string GetInfo() const override { return "Spawn by figure"; }
    bool IsValid(std::string& error) const override;
    /// The figure's area.
    float CalculateSquare() const;

private:
    const std::shared_ptr<IFigureCreator> figureCreator;
    const PlaceType placeType;
};

/// Where a picture is painted. Things are turned as over a figure.
class ByImageSpawner final : public ISpawner {
public:
    explicit ByImageSpawner(const ImagePlacementConfig& placement) : placement(placement) {}

    SpawnResult CalculatePositions(const LevelPlace& parent, Vec3 distance, Vec3 randomDistance,
                                   const IRotationGetter&, const IScaleGetter&,
                                   const LevelVariant& variant) const override;
    SpawnType GetSpawnType() const override { return SpawnType::ByImage; }
    std::string GetInfo() const override { return "Spawn by image"; }
    bool IsValid(std::string& error) const override;

private:
    const ImagePlacementConfig& placement;
};

/// The figure where it lies in the world, once the level is turned and mirrored.
std::unique_ptr<Figure> PlaceInVariant(std::unique_ptr<Figure> figure, const LevelPlace& parent,
                                       const LevelVariant& variant);

} // namespace View::Level::Presets
