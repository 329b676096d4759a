/*
 * Turns the state of an upgrade into an icon and a description for several kinds of stat, and
 * loads these views from records. A view instantiates its icon template below the given parent
 * and, where the icon has something to fill in, sets a sprite or numbers from the manager's result
 * values. GetStatView picks a view by stat key, and RecordCodec picks the concrete class by its
 * kind name.
 */
#include "dormant/stats/UpgradedStatViews.h"

#include "engine/data/Json.h"
#include "engine/data/RecordKinds.h"
#include "engine/scene/RecordFile.h"
#include "foundation/types/LongNumber.h"
#include "ui/texts/FormatText.h"

COMPONENT(View::UpgradedStats::StatIcon)
COMPONENT(View::UpgradedStats::StatIconWithSprite)
COMPONENT(View::UpgradedStats::StatIconWithNumber)
COMPONENT(View::UpgradedStats::StatIconWithChangeNumber)

namespace VortaConfigs::Stats {

using namespace View::UpgradedStats;

// The template's root must carry a T, since the result of Get is dereferenced at once. The icon
// lives in the scene below the parent, so callers hold only a reference.
template <class T> static T& CreateIcon(const TemplateAsset& prefab, SceneObject& parent) {
    return *parent.GetWorld()->Instantiate(prefab->GetRoot(), &parent).template Get<T>();
}

static int CurrentNumber(const IReadOnlyUpgradesManger& manager) {
    return ToInt(manager.GetCurrentUpgradeResultValue());
}
static int NextNumber(const IReadOnlyUpgradesManger& manager) {
    return ToInt(manager.GetNextUpgradeResultValue());
}

// The sprite is the same at every level, so the manager is not asked.
StatIcon& GridSizeUpgradedStatView::CreateStatIcon(SceneObject& parent,
                                                   const IReadOnlyUpgradesManger&) const {
    auto& icon = CreateIcon<StatIconWithSprite>(statIconPrefab, parent);
    icon.SetIcon(sprite);
    return icon;
}

std::string MaxNumberUpgradedStatView::GetDescription(const IReadOnlyUpgradesManger& manager) const {
    // The text tells the value of now, while the icon shows the next one too: with 8 now and 9
    // after the upgrade, the text gets 8 and the cells 8 and 9.
    return FormatText(descriptionPattern, {std::to_string(CurrentNumber(manager))});
}
StatIcon& MaxNumberUpgradedStatView::CreateStatIcon(SceneObject& parent,
                                                    const IReadOnlyUpgradesManger& manager) const {
    auto& icon = CreateIcon<StatIconWithChangeNumber>(statIconPrefab, parent);
    // Without backgrounds the cells stay as the template has them.
    if (backgrounds) icon.Setup(CurrentNumber(manager), NextNumber(manager), *backgrounds);
    return icon;
}

std::string MinNumberUpgradedStatView::GetDescription(const IReadOnlyUpgradesManger& manager) const {
    return FormatText(descriptionPattern, {std::to_string(NextNumber(manager))});
}
StatIcon& MinNumberUpgradedStatView::CreateStatIcon(SceneObject& parent,
                                                    const IReadOnlyUpgradesManger& manager) const {
    auto& icon = CreateIcon<StatIconWithNumber>(statIconPrefab, parent);
    // The cell shows the number just below the next minimum: when the next value is 3, the
    // description says 3 and the cell 2.
    if (backgrounds) icon.Setup(NextNumber(manager) - 1, *backgrounds);
    return icon;
}

std::string MergeRewardAmountUpgradedStatView::GetDescription(const IReadOnlyUpgradesManger& manager) const {
    const float reward = manager.GetCurrentUpgradeResultValue();
    // The reward stays a float and gets the formatting for long numbers instead of going through
    // ToInt.
    return FormatText(descriptionPattern, {LongNumberUtilities::ToPrettyString(reward)});
}
StatIcon& MergeRewardAmountUpgradedStatView::CreateStatIcon(SceneObject& parent,
                                                            const IReadOnlyUpgradesManger&) const {
    return CreateIcon<StatIcon>(statIconPrefab, parent);
}

const LevelUpgradedStatView*
LevelUpgradedStatsViewConfig::GetStatView(const Core::Stats::StatKey& statKey) const {
    // Empty entries are skipped and the first match wins, so of two views with the same key the
    // later one is never returned.
    for (const auto& view : unitStatViews)
        if (view && view->levelStatKey == statKey.key) return view.get();
    Log::Error("Stat view not found for key: " + statKey.key);
    // Callers must be ready for null when a stat has no view.
    return nullptr;
}

} // namespace VortaConfigs::Stats

namespace Engine {

using namespace VortaConfigs::Stats;

template <> struct RecordCodec<std::shared_ptr<const LevelUpgradedStatView>> {
    using View = std::shared_ptr<const LevelUpgradedStatView>;
    static const RecordKinds<const LevelUpgradedStatView>& Kinds() {
        // Built once, on first use. A new view class needs its own entry here to be read or
        // written, and changing a name would cut off records that use the old one.
        static const auto kinds =
            RecordKinds<const LevelUpgradedStatView>()
                .Add<const GridSizeUpgradedStatView>("GridSizeUpgradedStatView")
                .Add<const MaxNumberUpgradedStatView>("MaxNumberUpgradedStatView")
                .Add<const MinNumberUpgradedStatView>("MinNumberUpgradedStatView")
                .Add<const MergeRewardAmountUpgradedStatView>("MergeRewardAmountUpgradedStatView");
        return kinds;
    }
    static Json Write(const View& view) { return Kinds().Write(view.get()); }
    static void Read(const Json& json, View& view, RecordReading& reading) {
        Kinds().Read(json, view, reading);
    }
};

std::shared_ptr<LevelUpgradedStatsViewConfig>
ContentLoader<LevelUpgradedStatsViewConfig>::Load(const std::string& name) {
    return LoadRecord<LevelUpgradedStatsViewConfig>("stat views", name);
}

} // namespace Engine
