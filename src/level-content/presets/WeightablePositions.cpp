/*
 * Lays out one shared set of positions for a preset union and deals them to its members by weight.
 * Initialize fills the pile and the set of members still to draw; each CalculatePositions call
 * strikes one member off and hands it random positions out of the pile.
 */
#include "level-content/presets/WeightablePositions.h"

#include "engine/core/Random.h"
#include "level-content/presets/PresetsUtilities.h"

namespace View::Level::Presets {

WeightablePositions::WeightablePositions(const WeightablePresetUnion& presetUnion,
                                         const CreatorsData& creatorsData)
    : presetUnion(presetUnion) {
    Initialize(creatorsData);
}

void WeightablePositions::Initialize(const CreatorsData& creatorsData) {
    leftPresets.clear();
    // A set, so a preset that is listed twice is waited for once.
    for (const auto& info : presetUnion.weightInfos) leftPresets.insert(info.preset);

    const auto spawner = presetUnion.CreateSpawner();
    // Needs a union with at least one member and no null in first place, which IsValid reports.
    const GeneralUnitPreset& first = *presetUnion.weightInfos.front().preset;
    const SpawnResult result =
        first.IsField()
            ? PresetsUtilities::GetFieldSpawnInfo({"", first.unitConfig, first.unitType}, *spawner, first,
                                                  creatorsData)
            : spawner->CalculatePositions(presetUnion, Vec3(presetUnion.distance),
                                          creatorsData.randomDistance.value_or(presetUnion.randomDistance),
                                          ParentRotationGetter(), RandomScaleGetter({1, 1}),
                                          creatorsData.variant);
    std::vector<Vec3> positions;
    positions.reserve(result.places.size());
    for (const SpawnInfo& place : result.places) positions.push_back(place.position);
    bounds = result.bounds;
    allPositionsCount = int(positions.size());
    parentPositions = DrawPile(std::move(positions));
}

std::vector<Vec3> WeightablePositions::CalculatePositions(const GeneralUnitPreset& preset,
                                                          const CreatorsData& creatorsData) {
    if (parentPositions.Count() == 0) Initialize(creatorsData);
    // Asked before the erase, while the drawing member still counts as left.
    const bool isLast = leftPresets.size() == 1;
    leftPresets.erase(&preset);
    return GetNext(presetUnion.WeightOf(preset), isLast);
}

std::vector<Vec3> WeightablePositions::GetNext(float weight, bool isLast) {
    if (isLast) return parentPositions.TakeAll();
    const float summaryWeight = presetUnion.SummaryWeight();
    // Taken from the whole count, not from what is left, so the order of drawing does not change
    // it. With 10 positions and weights 1 and 2, the first member gets 3.33 rounded to 3 and the
    // last one the other 7.
    const float share = summaryWeight > 0 ? float(allPositionsCount) * weight / summaryWeight : 0;
    std::vector<Vec3> drawn;
    // Shares that were rounded up can ask for more than the pile still holds, hence the cap.
    for (int count = std::min(RoundToInt(share), parentPositions.Count()); count > 0; --count)
        drawn.push_back(parentPositions.Take(Random::Shared().Int(0, parentPositions.Count())));
    return drawn;
}

} // namespace View::Level::Presets
