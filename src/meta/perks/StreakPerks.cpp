/*
 * Builds what a level gets from the player's streaks: groups of present units, and the controllers
 * that apply them and speed up the saw. The two Create...Items methods name the units and remember
 * which kind each id stands for. CreateLevelControllers copies those ids, so it must run after
 * them, and SetBoosters reaches the controller made there, so it comes last.
 */
#include "meta/perks/StreakPerks.h"

#include "app/shell/GlobalRemoteData.h"
#include "foundation/extensions/StringExtensions.h"
#include "units/components/MoveComponent.h"

#include <algorithm>

namespace Game {

using General::GlobalRemoteData;

namespace {

/// While the turbo saw is active the player drives faster, to the end of the level.
class ApplyTurboSawLevelController final : public ILevelController {
public:
    explicit ApplyTurboSawLevelController(const TurboSawManager& turboSawManager)
        : turboSawManager(turboSawManager) {}

    // IsActive() looks only at the wins that were saved, hence the separate question whether the
    // perk is available.
    void Initialize(Level& level) override {
        if (!turboSawManager.AvailableCondition().IsPassed() || !turboSawManager.IsActive()) return;
        if (auto* move = level.GetPlayerUnit()->GetUnitComponent<MoveComponent>())
            move->AddSpeed(GlobalRemoteData::TurboSawAddedSpeed);
    }

private:
    const TurboSawManager& turboSawManager;
};

/// A present without a value would be a disappointment.
bool IsWorthCutting(GardenersItemType type) {
    // A missing record leaves -1 in these values, which counts as worthless just like 0.
    switch (type) {
    case GardenersItemType::ExtraTime: return GlobalRemoteData::GardenerBagExtraTime > 0;
    case GardenersItemType::InstanceXp: return GlobalRemoteData::GardenerBagInstanceXp > 0;
    case GardenersItemType::XpBoost: return GlobalRemoteData::GardenerBagXpBoostBoosterTime > 0;
    default: return false;
    }
}

} // namespace

std::vector<UnitsGroupConfig>
GardenersItemsLevelData::CreateUnits(const Remote::GardenersItemTypes& items,
                                     const View::GardenersBagViewConfig& viewConfig) {
    std::vector<UnitsGroupConfig> groups;
    // The ids are those of the latest call only.
    types.clear();
    for (const GardenersItemType type : items) {
        const std::string groupId = idPrefix + ToSnakeCase(type);
        auto group = std::ranges::find(groups, groupId, &UnitsGroupConfig::id);
        // Numbers run within one kind: for time, experience, time the ids end in _0, _0 and _1, in
        // two groups. Skipped items use up no number.
        const std::size_t number = group == groups.end() ? 0 : group->unitSpawns.size();
        const std::string unitId = groupId + "_" + std::to_string(number);
        auto unitConfig = IsWorthCutting(type) ? viewConfig.CreateUnitConfigFor(type, unitId) : nullptr;
        // Skipping before the group is inserted keeps empty groups out of the level.
        if (!unitConfig) continue;
        if (group == groups.end()) group = groups.insert(group, {groupId, {}, {}});
        group->unitSpawns.push_back({groupId, std::move(unitConfig)});
        types[unitId] = type;
    }
    return groups;
}

// Inside the initializer the name means the parameter. A missing view config counts as no
// presents, so the methods below may dereference it once they have checked hasPresents.
StreakPerks::StreakPerks(const Services& services, bool hasPresents)
    : services(services), hasPresents(hasPresents && services.viewConfig),
      bagLevel(services.gardenersBagManager.CurrentLevel()) {}

LevelPerks::Items StreakPerks::CreateGardenersBagItems() {
    if (!hasPresents) return {};
    return {bag.CreateUnits(services.gardenersBagManager.CurrentItems(), *services.viewConfig),
            services.viewConfig->bagItemsSpawnInfo};
}

LevelPerks::Items StreakPerks::CreateLoseStreakItems() {
    if (!hasPresents || !services.loseStreakConfig.availableCondition->IsPassed()) return {};
    const int streak = services.streakManager.CurrentLoseStreak();
    return {
        loseStreak.CreateUnits(services.loseStreakConfig.GetItemsForLoseStreak(streak), *services.viewConfig),
        services.viewConfig->loseStreakItemsSpawnInfo};
}

std::vector<std::unique_ptr<ILevelController>>
StreakPerks::CreateLevelControllers(IUnitFactory& unitFactory) {
    std::vector<std::unique_ptr<ILevelController>> controllers;
    controllers.push_back(std::make_unique<ApplyTurboSawLevelController>(services.turboSawManager));
    if (!hasPresents) return controllers;
    // A copy, since the bag keeps its own map. The two prefixes differ, so no id of one perk hides
    // one of the other.
    auto types = bag.UnitsIdToGardenersItemType();
    types.insert(loseStreak.UnitsIdToGardenersItemType().begin(),
                 loseStreak.UnitsIdToGardenersItemType().end());
    auto applying = std::make_unique<ApplyGardenersItemsController>(unitFactory, std::move(types));
    // Taken before the move, which empties the local pointer. The level owns the controller; this
    // only points to it and must not be used after the level has let it go.
    presents = applying.get();
    controllers.push_back(std::move(applying));
    return controllers;
}

void StreakPerks::SetBoosters(IBoostersLevelApplierManager& boosters) {
    // Null without presents, or before CreateLevelControllers was called.
    if (presents) presents->InitializeBoosters(boosters);
}

} // namespace Game
