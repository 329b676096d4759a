#pragma once

#include "level-content/presets/DrawPile.h"
#include "level-content/presets/WeightablePresetUnion.h"

#include <set>

namespace View::Level::Presets {

class CreatorsData;

/// The positions of a union while a level is laid out: each member draws its share, the last one gets the
/// rest.
class WeightablePositions final {
public:
    WeightablePositions(const WeightablePresetUnion& presetUnion, const CreatorsData& creatorsData);

    /// The member's share. When nothing is left, the positions are laid out anew and everybody draws again.
    std::vector<Vec3> CalculatePositions(const GeneralUnitPreset& preset, const CreatorsData& creatorsData);
    const Bounds& GetBounds() const { return bounds; }

private:
    void Initialize(const CreatorsData& creatorsData);
    std::vector<Vec3> GetNext(float weight, bool isLast);

    const WeightablePresetUnion& presetUnion;
    Bounds bounds;
    int allPositionsCount = 0;
    DrawPile parentPositions;
    std::set<const GeneralUnitPreset*> leftPresets;
};

} // namespace View::Level::Presets
