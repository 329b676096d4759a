/*
 * Picks the spawner that lays out a union's shared positions, and answers for the weights by which
 * they are split and for whether the members are there.
 */
#include "level-content/presets/WeightablePresetUnion.h"

#include "level-content/presets/GeneralUnitPreset.h"

namespace View::Level::Presets {

std::unique_ptr<ISpawner> WeightablePresetUnion::CreateSpawner() const {
    // A figure wins over points; with neither, the union's own place is the only position.
    if (figureCreator) return std::make_unique<FigureSpawner>(figureCreator, placeType);
    if (spawnPoints.empty()) return std::make_unique<SingleSpawner>();
    return std::make_unique<ByPointsSpawner>(spawnPoints);
}

float WeightablePresetUnion::SummaryWeight() const {
    float sum = 0;
    for (const WeightInfo& info : weightInfos) sum += info.weight;
    return sum;
}

float WeightablePresetUnion::WeightOf(const GeneralUnitPreset& preset) const {
    // Members are matched by address, so an equal copy of a preset weighs 0.
    const auto info = std::find_if(weightInfos.begin(), weightInfos.end(),
                                   [&](const WeightInfo& info) { return info.preset == &preset; });
    return info == weightInfos.end() ? 0 : info->weight;
}

bool WeightablePresetUnion::IsValid(std::string& error) const {
    // The text may already hold errors from elsewhere, so only its growth counts as a failure.
    const auto length = error.size();
    if (weightInfos.empty()) error += "WeightablePresetUnion should contain at least 1 preset";
    for (std::size_t i = 0; i < weightInfos.size(); ++i)
        if (!weightInfos[i].preset)
            error += "Preset in WeightablePresetUnion is null at index " + std::to_string(i);
    return error.size() == length;
}

} // namespace View::Level::Presets
