/*
 * Writes the current values of the upgradable stats into the record that a board is built from.
 * CreateLevelStats makes the stats from a base record, and LevelStatsManager lets each write its
 * own part. Numbers and reward overwrite their fields, while the grid size changes the shape it
 * finds, so it has to start from the original shape.
 */
#include "dormant/grid/LevelStats.h"

#include "engine/scene/RecordFile.h"
#include "foundation/extensions/FloatExtensions.h"

namespace Core::Grid {

/// Adds one more line of `length` cells in which only the last `count` belong to the board; gives how many
/// are left for others.
template <class Place> static int AddLine(GridConfig& config, int length, int count, Place place) {
    // With length 4 and count 1, places 0 to 2 become holes and 0 cells are left. With length 3
    // and count 4 there are no holes, and 1 is left.
    for (int i = 0; i < length - count; ++i) config.notIncluded.push_back(place(i));
    return std::max(count - length, 0);
}

void AdditionalGridSizeStat::ApplyToLevelConfig(AppliedStatsContainer& container) const {
    GridConfig& config = container.gridConfig;
    int count = std::max(ToInt(ResultValue()), 0);
    const auto filled = std::min(std::size_t(count), config.notIncluded.size());
    // Holes go from the front, as their order is the order of filling.
    config.notIncluded.erase(config.notIncluded.begin(), config.notIncluded.begin() + std::ptrdiff_t(filled));
    count -= int(filled);
    // A 3x3 board with one hole and a value of 5 fills the hole, gains a full column of 3, then a
    // row of 4 in which only (3, 3) belongs to the board. An empty board works too: its first
    // column has length 0 and takes nothing, so the row after it takes the first cell.
    for (bool isColumn = true; count > 0; isColumn = !isColumn) {
        if (isColumn) {
            const int x = config.width++;
            count = AddLine(config, config.height, count, [x](int i) { return glm::ivec2(x, i); });
        } else {
            const int y = config.height++;
            count = AddLine(config, config.width, count, [y](int i) { return glm::ivec2(i, y); });
        }
    }
}

void MinNumberStat::ApplyToLevelConfig(AppliedStatsContainer& container) const {
    container.minNumber = ToInt(ResultValue());
}
void MaxNumberStat::ApplyToLevelConfig(AppliedStatsContainer& container) const {
    container.maxNumber = ToInt(ResultValue());
}
void MergeRewardsStat::ApplyToLevelConfig(AppliedStatsContainer& container) const {
    container.mergeRewardAmount = ResultValue();
}

std::vector<std::unique_ptr<LevelStat>> CreateLevelStats(const AppliedStatsContainer& base) {
    std::vector<std::unique_ptr<LevelStat>> stats;
    // Counts added cells, so it starts at 0 and not at a value of the record.
    stats.push_back(std::make_unique<AdditionalGridSizeStat>(0.0f));
    stats.push_back(std::make_unique<MinNumberStat>(float(base.minNumber)));
    stats.push_back(std::make_unique<MaxNumberStat>(float(base.maxNumber)));
    stats.push_back(std::make_unique<MergeRewardsStat>(base.mergeRewardAmount));
    return stats;
}

void LevelStatsManager::ApplyToConfig(AppliedStatsContainer& container) const {
    for (const auto& stat : stats) stat->ApplyToLevelConfig(container);
}

} // namespace Core::Grid

std::shared_ptr<Core::Grid::AppliedStatsContainer>
Engine::ContentLoader<Core::Grid::AppliedStatsContainer>::Load(const std::string& name) {
    return LoadRecord<Core::Grid::AppliedStatsContainer>("stats", name);
}
