#include "level-content/presets/WeightablePresetUnion.h"

#include "level-content/presets/GeneralUnitPreset.h"

namespace View::Level::Presets {

std::unique_ptr<ISpawner> WeightablePresetUnion::CreateSpawner() const {
    if (figureCreator) return std::make_unique<FigureSpawner>(figureCreator, placeType);
    if (spawnPoints.empty()) return std::make_unique<SingleSpawner>();
    return std::make_unique<ByPointsSpawner>(spawnPoints);
}

bool WeightablePresetUnion::Contains(const GeneralUnitPreset& preset) const {
    return std::any_of(weightInfos.begin(), weightInfos.end(),
                       [&](const WeightInfo& info) { return info.preset == &preset; });
}

bool WeightablePresetUnion::IsValid(std::string& error) const {
    const auto length = error.size();
    if (weightInfos.empty()) error += "WeightablePresetUnion should contain at least 1 preset";
    for (std::size_t i = 0; i < weightInfos.size(); ++i)
        if (!weightInfos[i].preset)
            error += "Preset in WeightablePresetUnion is null at index " + std::to_string(i);
    return error.size() == length;
}

} // namespace View::Level::Presets
