#pragma once

#include "level-content/islands/LevelEnvironment.h"
#include "level-content/presets/GeneralUnitPreset.h"
#include "level-content/presets/WeightablePresetUnion.h"
#include "level-content/templates/LevelGroupInfo.h"
#include "level-content/templates/LevelTags.h"
#include "level-content/templates/UnitsGroupConfig.h"

namespace Core::Units {
struct UpgradeLevelExperienceOverrides;
}

namespace View::Level {

/// A level as it is authored: `content/levels/NAME.json`. It stands at the origin, and never changes once it
/// is read; playing it makes its units anew.
///
///     {"playerPosition": [0, 0, -8],
///      "environment": {"generators": [{"config": "main", "isRect": true, "size": [18, 24]}]},
///      "presets": [{"id": "bushes", "unitConfig": "units/plant", "unitType": {"view": "views/bush"},
///                   "spawnType": "ByPoints", "spawnPoints": [[-5, 0, 6], [4, 0, -4]]}],
///      "groups": [{"presets": ["bushes"], "isGoal": true}]}
class LevelBehaviourConfig final {
public:
    /// The name of its file.
    std::string key;
    LevelTagsList tags;
    Vec3 playerPosition{0};
    /// The totals that reach the player's levels, if they are not the usual ones.
    std::vector<int> playerLevelsExperienceOverride;
    Game::LevelEnvironment environment;
    std::vector<Presets::CutVoidFigure> voids;
    std::vector<Presets::GeneralUnitPreset> presets;
    std::vector<Presets::WeightablePresetUnion> weightablePresets;
    std::vector<ByImagePositionsCreator> byImagePositionsCreators;
    std::vector<LevelGroupInfo> groups;

    LevelBehaviourConfig() = default;
    LevelBehaviourConfig(const LevelBehaviourConfig&) = delete; // its parts name each other

    struct UnitsGroups {
        /// Group by group; the ids are "0", "1" and so on.
        std::vector<Game::UnitsGroupConfig> unitsGroups;
        std::vector<std::string> goalGroupIds;
    };
    /// The units that the level starts with. Random offsets can be left out, to see the plain layout.
    UnitsGroups CreateUnitsGroupAndGoalIds(bool isBombsEnabled, const Game::LevelVariant& variant = {},
                                           bool isWithRandomDistance = true) const;
    /// Null where the player's levels are the usual ones.
    std::shared_ptr<const Core::Units::UpgradeLevelExperienceOverrides>
    TryCreatePlayerExperiencesOverrides() const;

    BOOST_DESCRIBE_CLASS(LevelBehaviourConfig, (),
                         (key, tags, playerPosition, playerLevelsExperienceOverride, environment, voids,
                          presets, weightablePresets, byImagePositionsCreators, groups),
                         (), ())
};

/// Reads a level. What is wrong with it is told, one line each with its place, and left out.
std::shared_ptr<LevelBehaviourConfig> ReadLevel(const Json& json, const std::string& name,
                                                std::vector<std::string>& problems);
/// Null, with the reason, where the file itself can't be read.
std::shared_ptr<LevelBehaviourConfig> ReadLevelFile(const std::filesystem::path& file,
                                                    std::vector<std::string>& problems);

} // namespace View::Level

/// "levels/Meadow1"
template <> struct Engine::ContentLoader<View::Level::LevelBehaviourConfig> {
    static std::shared_ptr<View::Level::LevelBehaviourConfig> Load(const std::string& name);
};
