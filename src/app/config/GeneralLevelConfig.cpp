/*
 * Loads the settings that all levels share and makes the player's unit configuration from them.
 * Both public ways to a player lead to CreateConfig and differ only in the overrides that they
 * pass.
 */
#include "app/config/GeneralLevelConfig.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "engine/scene/RecordFile.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "publisher-sdk/native/GameRecords.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/core/CreatorOverrides.h"

GAME_RECORD(player_upgrades_config, Core::Units::PlayerUpgradeConfig)

namespace VortaConfigs {

using namespace Core::Units;

GeneralLevelConfig GeneralLevelConfig::Load() {
    const auto config = LoadRecord<GeneralLevelConfig>("level settings", "config/general_level_config");
    // Without a record the defaults in the struct apply, such as 0.95 for
    // autoCutGrassAfterPercent.
    return config ? *config : GeneralLevelConfig();
}

GeneralLevelConfig::PlayerConfig GeneralLevelConfig::CreateBasePlayerConfig(bool isNewVisual) const {
    return CreateConfig(isNewVisual, {});
}

GeneralLevelConfig::PlayerConfig
GeneralLevelConfig::CreatePlayerConfig(const View::Level::LevelBehaviourConfig& level,
                                       bool isNewVisual) const {
    return CreateConfig(isNewVisual, {level.TryCreatePlayerExperiencesOverrides()});
}

GeneralLevelConfig::PlayerConfig
GeneralLevelConfig::CreateConfig(bool isNewVisual, const ComponentOverrideList& overrides) const {
    constexpr char key[] = "player_upgrades_config";
    // Read again for each player configuration, with the built-in record handed along beside the
    // delivered one.
    const auto upgrades =
        PlayerUpgradeConfig::Load(NuviKitAppConfig::NuviKitDefaultConfig::Config().player_upgrades_config,
                                  Game::GetBuiltInRecords().at(key));
    const UnitTypeSerialized type{isNewVisual ? newPlayerView : playerView, {}};
    auto config = std::make_shared<UnitConfig>("player", playerConfig, type, overrides);
    // The function shares ownership of the upgrades, so they live as long as the configuration,
    // and its units all point to the same ones.
    config->AddDiContainerCreateAction([upgrades](UnitContainer& unit) { unit.playerUpgrades = upgrades; });
    return config;
}

} // namespace VortaConfigs
