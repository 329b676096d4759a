/*
 * Turns a level into the groups of units that a game starts with. One pass lays out the presets of
 * all groups by their createPriority, since a preset may need what others have placed, and keeps
 * the results in CreatorsData. A second pass goes through the groups in their own order and
 * collects those results. Both passes follow the links to presets without checking them, so the
 * level must have been linked first.
 */
#include "level-content/templates/LevelBehaviourConfig.h"

#include "level-content/islands/GrassGround.h"
#include "level-content/presets/PresetUnitsCreator.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/core/ComponentCreators.h"
#include "units/core/CreatorOverrides.h"

namespace View::Level {

using namespace Core::Units;
using namespace Presets;

namespace {

/// Marks the units of goals; one serves a whole level.
class GoalComponentCreator final : public IUnitComponentCreator {
    // Neither the unit nor its overrides matter here, and the creator holds no state, so one
    // object can be shared by the units of all goals.
    void CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                          UnitComponentList& components) const override {
        components.push_back(std::make_unique<GoalUnitComponent>());
    }
};

// Names a preset by its places in the lists: group 2, preset 0 gives "2g_0p". Laying out and
// collecting both use it, so the ids of the spawns match the postfix that the preset was laid out
// with.
std::string SubGroupId(std::size_t group, std::size_t preset) {
    return std::to_string(group) + "g_" + std::to_string(preset) + "p";
}

/// Lays out all presets of a level, each after those that it depends on.
void CreateUnits(const LevelBehaviourConfig& level, CreatorsData& creatorsData) {
    // Creators of unions are keyed by the address of the union. One without members gets none.
    for (const WeightablePresetUnion& shared : level.weightablePresets)
        if (!shared.weightInfos.empty()) creatorsData.unions.try_emplace(&shared, shared, creatorsData);

    std::vector<std::pair<const GeneralUnitPreset*, std::string>> order;
    for (std::size_t i = 0; i < level.groups.size(); ++i) {
        const LevelGroupInfo& group = level.groups[i];
        // One override for the whole group, shared by its presets, because the total and the
        // number of shares belong to the group and not to a single preset.
        const auto experience = std::make_shared<const ExperienceOverride>(
            std::make_shared<ExperienceZoneConfig>(ExperienceZoneConfig{group.experiences, group.divideBy}));
        for (std::size_t j = 0; j < group.presets.size(); ++j) {
            const GeneralUnitPreset* preset = group.presets[j];
            creatorsData.allCreators.try_emplace(preset, *preset, ComponentOverrideList{experience});
            order.emplace_back(preset, SubGroupId(i, j));
        }
    }
    // Stable, so that presets of equal priority keep the order of the groups: priorities 9999, 5,
    // 5 become 5, 5, 9999 with the two fives as they were.
    std::stable_sort(order.begin(), order.end(), [](const auto& a, const auto& b) {
        return a.first->createPriority < b.first->createPriority;
    });
    for (const auto& [preset, postfix] : order)
        creatorsData.allCreators.at(preset).CreateAndLocalSave(postfix, creatorsData);
}

} // namespace

LevelBehaviourConfig::UnitsGroups
LevelBehaviourConfig::CreateUnitsGroupAndGoalIds(bool isBombsEnabled, const Game::LevelVariant& variant,
                                                 bool isWithRandomDistance) const {
    CreatorsData creatorsData;
    creatorsData.variant = variant;
    const Game::GrassGround ground(environment);
    // Only the address is handed over, so the ground has to live until the last use of
    // creatorsData, which is the end of this method.
    creatorsData.ground = &ground;
    if (!isWithRandomDistance) creatorsData.randomDistance = Vec3(0);
    CreateUnits(*this, creatorsData);

    UnitsGroups result;
    const auto goalCreator = std::make_shared<GoalComponentCreator>();
    for (std::size_t i = 0; i < groups.size(); ++i) {
        const LevelGroupInfo& info = groups[i];
        // Groups without units are added too, so that unitsGroups[i] belongs to groups[i];
        // Summarize relies on that.
        Game::UnitsGroupConfig group{std::to_string(i), {}, {}};
        if (info.isGoal) {
            group.goal = Game::GoalUnitsGroupConfig{info.isProgressBarGoal};
            result.goalGroupIds.push_back(group.id);
        }
        for (std::size_t j = 0; j < info.presets.size(); ++j) {
            const GeneralUnitPreset* preset = info.presets[j];
            // Bombs are left out only here. They were laid out with the rest, so the other presets
            // are laid out in the same way with bombs on or off.
            if (!isBombsEnabled && preset->IsKillOnCutComponent()) continue;
            for (const auto& [unitConfig, place] : creatorsData.allCreators.at(preset).Result()) {
                if (info.isGoal) unitConfig->AddComponentCreator(goalCreator);
                group.unitSpawns.push_back(
                    {SubGroupId(i, j), unitConfig, place.position, place.rotation, place.scale});
            }
        }
        result.unitsGroups.push_back(std::move(group));
    }
    return result;
}

std::shared_ptr<const UpgradeLevelExperienceOverrides>
LevelBehaviourConfig::TryCreatePlayerExperiencesOverrides() const {
    // An empty list means that the level names no totals; FindPlayerLevel then takes those of the
    // common table.
    if (playerLevelsExperienceOverride.empty()) return nullptr;
    return std::make_shared<UpgradeLevelExperienceOverrides>(playerLevelsExperienceOverride);
}

} // namespace View::Level
