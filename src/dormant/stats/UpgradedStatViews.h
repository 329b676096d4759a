#pragma once

#include "dormant/stats/IUpgradesManger.h"
#include "dormant/stats/StatIcons.h"
#include "foundation/types/NameContainer.h"

namespace VortaConfigs::Stats {

using Core::Upgrades::IReadOnlyUpgradesManger;
using View::Grid::GridCellBackgroundConfig;
using View::UpgradedStats::StatIcon;

/// How an upgradeable stat is called and drawn.
class LevelUpgradedStatView {
public:
    virtual ~LevelUpgradedStatView() = default;

    std::string levelStatKey;
    std::string statNamePascalCase;
    TemplateAsset statIconPrefab;
    std::string descriptionPattern; // {0} stands for the number that the stat tells

    NameContainer Name() const { return NameContainer(statNamePascalCase); }
    virtual std::string GetDescription(const IReadOnlyUpgradesManger& manager) const = 0;
    virtual StatIcon& CreateStatIcon(SceneObject& parent, const IReadOnlyUpgradesManger& manager) const = 0;

private:
    BOOST_DESCRIBE_CLASS(LevelUpgradedStatView, (),
                         (levelStatKey, statNamePascalCase, statIconPrefab, descriptionPattern), (), ())
};

class GridSizeUpgradedStatView final : public LevelUpgradedStatView {
public:
    Asset<Texture> sprite;

    std::string GetDescription(const IReadOnlyUpgradesManger&) const override { return descriptionPattern; }
    StatIcon& CreateStatIcon(SceneObject& parent, const IReadOnlyUpgradesManger&) const override;

private:
    BOOST_DESCRIBE_CLASS(GridSizeUpgradedStatView, (LevelUpgradedStatView), (sprite), (), ())
};

/// Tells the highest number, and shows the next one beside it.
class MaxNumberUpgradedStatView final : public LevelUpgradedStatView {
public:
    Asset<GridCellBackgroundConfig> backgrounds;

    std::string GetDescription(const IReadOnlyUpgradesManger& manager) const override;
    StatIcon& CreateStatIcon(SceneObject& parent, const IReadOnlyUpgradesManger& manager) const override;

private:
    BOOST_DESCRIBE_CLASS(MaxNumberUpgradedStatView, (LevelUpgradedStatView), (backgrounds), (), ())
};

/// Shows the lowest number, which goes with the next level, and tells which one is the lowest then.
class MinNumberUpgradedStatView final : public LevelUpgradedStatView {
public:
    Asset<GridCellBackgroundConfig> backgrounds;

    std::string GetDescription(const IReadOnlyUpgradesManger& manager) const override;
    StatIcon& CreateStatIcon(SceneObject& parent, const IReadOnlyUpgradesManger& manager) const override;

private:
    BOOST_DESCRIBE_CLASS(MinNumberUpgradedStatView, (LevelUpgradedStatView), (backgrounds), (), ())
};

class MergeRewardAmountUpgradedStatView final : public LevelUpgradedStatView {
public:
    std::string GetDescription(const IReadOnlyUpgradesManger& manager) const override;
    StatIcon& CreateStatIcon(SceneObject& parent, const IReadOnlyUpgradesManger& manager) const override;

private:
    BOOST_DESCRIBE_CLASS(MergeRewardAmountUpgradedStatView, (LevelUpgradedStatView), (), (), ())
};

/// The views of all stats of the board.
struct LevelUpgradedStatsViewConfig {
    std::vector<std::shared_ptr<const LevelUpgradedStatView>> unitStatViews;

    /// Null, with a log line, when there is none.
    const LevelUpgradedStatView* GetStatView(const Core::Stats::StatKey& statKey) const;

    BOOST_DESCRIBE_CLASS(LevelUpgradedStatsViewConfig, (), (unitStatViews), (), ())
};

} // namespace VortaConfigs::Stats

template <> struct Engine::ContentLoader<VortaConfigs::Stats::LevelUpgradedStatsViewConfig> {
    static std::shared_ptr<VortaConfigs::Stats::LevelUpgradedStatsViewConfig> Load(const std::string& name);
};
