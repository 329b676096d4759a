#pragma once

#include "dormant/grid/GridConfig.h"
#include "dormant/stats/Stat.h"
#include "engine/scene/Content.h"

#include <array>

namespace Core::Grid {

/// What can be upgraded on the board.
namespace LevelStatKeys {
inline const Stats::StatKey gridSize{"grid_size"}, minNumber{"min_number"}, maxNumber{"max_number"},
    mergeRewardAmount{"merge_reward_amount"};
inline const std::array allStatKeys{gridSize, minNumber, maxNumber, mergeRewardAmount};
} // namespace LevelStatKeys

/// What a board is drawn from; the stats write into it.
struct AppliedStatsContainer {
    GridConfig gridConfig; // with the shape that the stats start from
    int minNumber = 0, maxNumber = 0;
    float mergeRewardAmount = 0;

    BOOST_DESCRIBE_CLASS(AppliedStatsContainer, (), (gridConfig, minNumber, maxNumber, mergeRewardAmount), (),
                         ())
};

class LevelStat : public Stats::Stat {
public:
    using Stat::Stat;
    virtual void ApplyToLevelConfig(AppliedStatsContainer& container) const = 0;
};

/// How many cells the board gains. Its holes are filled first, then it grows by a column and a row in turn,
/// of which the last may be a part.
class AdditionalGridSizeStat final : public LevelStat {
public:
    explicit AdditionalGridSizeStat(float additionalCellsCount)
        : LevelStat(additionalCellsCount, LevelStatKeys::gridSize) {}
    void ApplyToLevelConfig(AppliedStatsContainer& container) const override;
};

class MinNumberStat final : public LevelStat {
public:
    explicit MinNumberStat(float baseValue) : LevelStat(baseValue, LevelStatKeys::minNumber) {}
    void ApplyToLevelConfig(AppliedStatsContainer& container) const override;
};

class MaxNumberStat final : public LevelStat {
public:
    explicit MaxNumberStat(float baseValue) : LevelStat(baseValue, LevelStatKeys::maxNumber) {}
    void ApplyToLevelConfig(AppliedStatsContainer& container) const override;
};

class MergeRewardsStat final : public LevelStat {
public:
    explicit MergeRewardsStat(float baseValue) : LevelStat(baseValue, LevelStatKeys::mergeRewardAmount) {}
    void ApplyToLevelConfig(AppliedStatsContainer& container) const override;
};

/// One of each, beginning with what the record holds.
std::vector<std::unique_ptr<LevelStat>> CreateLevelStats(const AppliedStatsContainer& base);

class LevelStatsManager final {
public:
    explicit LevelStatsManager(std::vector<std::unique_ptr<LevelStat>> stats) : stats(std::move(stats)) {}

    /// In their order. Whoever applies them twice needs a container that wasn't used before.
    void ApplyToConfig(AppliedStatsContainer& container) const;
    /// The first of its kind; null when there is none.
    template <class T> T* GetStat() const {
        for (const auto& stat : stats)
            if (auto* found = dynamic_cast<T*>(stat.get())) return found;
        return nullptr;
    }

private:
    std::vector<std::unique_ptr<LevelStat>> stats;
};

} // namespace Core::Grid

template <> struct Engine::ContentLoader<Core::Grid::AppliedStatsContainer> {
    static std::shared_ptr<Core::Grid::AppliedStatsContainer> Load(const std::string& name);
};
