#pragma once

#include "dormant/stats/UpgradedStatViews.h"

namespace View::UpgradedStats {

/// A row that tells what an upgrade does: name, icon and description.
class StatUiView final : public Component {
public:
    using StatView = VortaConfigs::Stats::LevelUpgradedStatView;

    Ref<Label> statName;
    CaseType nameCaseType = CaseType::None;
    Ref<Label> description;
    /// The row grows by what the description needs beyond `maxDescriptionHeight`.
    bool shouldAutoSizeHeightByDescription = false;
    float maxDescriptionHeight = 0;
    Ref<RectTransform> autoSizeRectTransform; // of the row
    Ref<RectTransform> iconParent;

    void SetupName(const StatView& view) { statName->text = view.Name().GetName(nameCaseType); }
    void UpdateIconWithDescription(const StatView& view,
                                   const Core::Upgrades::IReadOnlyUpgradesManger& manager);

    void Created() override;

private:
    void FitHeight();

    float autoSizeHeight = 0; // as authored
    Ref<StatIcon> currentStatIcon;
    BOOST_DESCRIBE_CLASS(StatUiView, (),
                         (statName, nameCaseType, description, shouldAutoSizeHeightByDescription,
                          maxDescriptionHeight, autoSizeRectTransform, iconParent),
                         (), ())
};

} // namespace View::UpgradedStats
