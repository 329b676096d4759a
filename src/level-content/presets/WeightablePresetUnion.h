#pragma once

#include "level-content/spawners/Spawners.h"

namespace View::Level::Presets {

class GeneralUnitPreset;

/// Several presets that share one set of positions by their weights, such as three flowers in a meadow. Its
/// members stand where it stands.
class WeightablePresetUnion final : public LevelPlace {
public:
    struct WeightInfo {
        Link<GeneralUnitPreset> preset;
        float weight = 1;

        BOOST_DESCRIBE_CLASS(WeightInfo, (), (preset, weight), (), ())
    };

    std::string id;
    std::vector<WeightInfo> weightInfos;
    /// Without a figure the positions are the points.
    std::shared_ptr<IFigureCreator> figureCreator;
    PlaceType placeType = PlaceType::InsideUniform;
    std::vector<SpawnPoint> spawnPoints;
    /// Of its positions. For grass they come from its first member, unless these are to replace its own.
    float distance = 1;
    Vec3 randomDistance{0};
    bool shouldOverrideDistance = false, shouldOverrideRandomDistance = false;

    std::unique_ptr<ISpawner> CreateSpawner() const;
    float SummaryWeight() const;
    /// Of a member; one that is listed twice has its first weight.
    float WeightOf(const GeneralUnitPreset& preset) const;
    bool IsValid(std::string& error) const;

    BOOST_DESCRIBE_CLASS(WeightablePresetUnion, (LevelPlace),
                         (id, weightInfos, figureCreator, placeType, spawnPoints, distance, randomDistance,
                          shouldOverrideDistance, shouldOverrideRandomDistance),
                         (), ())
};

} // namespace View::Level::Presets
