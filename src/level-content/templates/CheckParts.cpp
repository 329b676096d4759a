/*
 * Looks through a level for mistakes and tells them through a RecordReading, where nested steps
 * name the place of each. CheckParts first goes over the raw JSON for fields that have no effect,
 * then LevelChecker goes over the loaded level: presets, environment and, if there are some, tags.
 * The pass is not read-only, as a corner scale that is too large is replaced in the level.
 */
#include "engine/core/Numbers.h"
#include "engine/data/Json.h"
#include "engine/scene/RecordFile.h"
#include "level-content/figures/Fill.h"
#include "level-content/islands/LevelVisualPreset.h"
#include "level-content/templates/LevelReading.h"
#include "units/core/CreatorOverrides.h"

#include <sstream>

namespace View::Level {

using namespace Presets;
using namespace Core::Units;

namespace {

/// Fields that count only while a switch beside them is on.
constexpr struct {
    // The list in the level, the field in its items, and the switch that has to be true beside it.
    const char *list, *field, *isOn;
} SwitchedFields[] = {{"presets", "distance", "shouldOverrideDistance"},
                      {"presets", "distanceVector", "shouldOverrideDistance"},
                      {"presets", "randomDistance", "shouldOverrideRandomDistance"},
                      {"presets", "rotateType", "shouldOverrideYRotation"},
                      {"presets", "angles", "shouldOverrideYRotation"},
                      {"groups", "experiences", "shouldOverrideExperience"},
                      {"groups", "divideBy", "shouldOverrideExperience"}};

// Works on the JSON because only there can a field that was written be told from one left at its
// default.
void TellIdleFields(const Json& level, RecordReading& reading) {
    using Step = RecordReading::Step;
    for (const auto& [list, field, isOn] : SwitchedFields) {
        if (!level.contains(list) || !level[list].is_array()) continue;
        const Step step(reading, list);
        for (std::size_t i = 0; i < level[list].size(); ++i) {
            const Json& item = level[list][i];
            // A switch that is absent counts as off, like one that is false.
            if (!item.contains(field) || (item.contains(isOn) && item[isOn] == true)) continue;
            // Named, so that both last until the problem is told; with the step above they spell a
            // path such as presets, [2], distance.
            const Step place(reading, "[" + std::to_string(i) + "]"), name(reading, field);
            reading.Problem(std::string("has no effect without \"") + isOn + "\": true");
        }
    }
}

class LevelChecker final : LevelReading {
public:
    using LevelReading::LevelReading;

    void Check() {
        ForEach("presets", level.presets, [&](auto& item) { CheckPreset(item); });
        CheckEnvironment();
        // Without tags there is nothing to compare, and the list of known ones need not be loaded.
        if (!level.tags.levelTags.empty()) CheckTags();
    }

private:
    void CheckPreset(const GeneralUnitPreset& preset) {
        if (!preset.unitConfig) Problem("unitConfig", "there is no \"" + preset.unitConfig.GetName() + "\"");
        if (!preset.unitType.ViewTemplate())
            Problem("unitType", "there is no \"" + preset.unitType.view.GetName() + "\"");
        // A member of a union needs no spawn type, as it draws its positions from the union.
        if (!preset.weightablePresetUnion && preset.spawnType == SpawnType::None)
            Problem("spawnType", "missing");
        // Stopping here keeps one wrong name from being followed by errors that only stem from it.
        if (!preset.unitConfig || !preset.unitType.ViewTemplate()) return;
        std::string errors;
        // The errors come as one text; each line of it that is not empty is told as a problem of
        // its own.
        preset.HasErrors(errors);
        std::istringstream lines(errors);
        for (std::string line; std::getline(lines, line);)
            if (!line.empty()) reading.Problem(line);

        const bool isFilled =
            preset.spawnType == SpawnType::ByFigure || preset.spawnType == SpawnType::ByImage;
        const Vec3 distance = preset.GetDistanceBetweenUnits();
        // Negated as a whole, so that a distance that is not a number fails too.
        if ((isFilled || preset.weightablePresetUnion) &&
            !(distance.x > 0 && distance.y > 0 && distance.z > 0))
            Problem("distance", "it must be above 0");
        if (preset.shouldOverrideDistance && !preset.CanOverrideDistance())
            Problem("distance", "has no effect: the variant brings its own");
        CheckSize(preset, distance);
    }

    /// Nothing at all is placed over a figure that would hold too much.
    void CheckSize(const GeneralUnitPreset& preset, Vec3 distance) {
        if (preset.weightablePresetUnion || preset.spawnType != SpawnType::ByFigure ||
            preset.placeType == PlaceType::BorderUniform)
            return;
        // Grass that brings its own distance is measured by that one, the same on all axes.
        if (const auto own = preset.unitType.GetComponentOverride<GrassFieldDistanceOverride>())
            distance = Vec3(own->distance);
        const float area = FigureSpawner(preset.figureCreator).CalculateSquare();
        constexpr double Most = QorCommon::CustomTypes::Figures::Fill::MostPoints;
        // Multiplied out instead of dividing by the area of one point. At a distance of 0.5 each
        // point takes 0.25, so an area of 100 holds 400. Height plays no part, and a missing
        // figure has area 0 and passes.
        if (area > Most * distance.x * distance.z)
            Problem("figureCreator", "an area of " + NumberText(area) + " with one every " +
                                         NumberText(distance.x) + " holds too many: nothing is placed");
    }

    void CheckContent(const char* field, const std::string& name, const std::string& file) {
        if (!std::filesystem::exists(Content::File(file))) Problem(field, "there is no \"" + name + "\"");
    }

    void CheckLook(const std::string& name) {
        const Asset<Game::LevelVisualPresetsStorage> looks = "islands/looks";
        // If the storage itself is absent no name can be judged, so nothing is told.
        if (!looks || looks->presetsByKey.contains(name)) return;
        std::vector<std::string> names;
        for (const auto& [key, look] : looks->presetsByKey) names.push_back(key);
        const Step step(reading, "overrideMaterialsPresetKey");
        TellMissing(name, names);
    }

    void CheckEnvironment() {
        Game::LevelEnvironment& environment = level.environment;
        const Step step(reading, "environment");
        int walkableCount = 0;
        ForEach("generators", environment.generators, [&](Game::IslandGenerator& island) {
            CheckContent("config", island.config, "islands/" + island.config + ".json");
            if (island.GetPoints().size() < 3) Problem("pointOffsets", "an island needs 3 corners or more");
            // Values up to 2 pass. Anything larger is told and also replaced by 1 in the level
            // itself, which is why the environment is not const here.
            if (island.tangentScale > 2) {
                Problem("tangentScale", "a corner is round with 1");
                island.tangentScale = 1;
            }
            // The flag adds 0 or 1.
            walkableCount += island.GetConfig().shouldGenerateSurfaceCollider;
        });
        ForEach("obstacles", environment.obstacles, [&](const auto& obstacle) {
            // A prefab wins over a visual, which is looked for only when the prefab's name is
            // empty.
            if (const std::string& prefab = obstacle.prefab.GetName(); !prefab.empty())
                CheckContent("prefab", prefab, prefab + ".json");
            else
                CheckContent("visual", obstacle.visual, "models/" + obstacle.visual + ".glb");
        });
        if (walkableCount > 1)
            Problem("generators", "Level has " + std::to_string(walkableCount) +
                                      " islands with 'shouldGenerateSurfaceCollider' enabled. Only one "
                                      "island should have it — multiple islands with surface colliders can "
                                      "break GardenersBagItems spawn logic. The config of the others is "
                                      "\"islet\"");
        // An empty key and "none" are not looked up.
        if (const std::string& look = environment.overrideMaterialsPresetKey; !look.empty() && look != "none")
            CheckLook(look);
        // Comes after the loop over the generators, so the island is tested with its corner scale
        // already replaced. Without a walkable island the start is not checked.
        const Game::IslandGenerator* island = environment.FindWalkableIsland();
        if (island && !island->ContainsWorldPoint(level.playerPosition))
            reading.Problem("the player does not start on the island");
    }

    void CheckTags() {
        const auto known = LoadRecord<LevelTagsStorage>("level tags", "config/level_tags");
        // Without the list of known tags there is nothing to judge by, and each tag would look
        // wrong.
        if (!known) return;
        ForEach("tags", level.tags.levelTags, [&](const std::string& tag) {
            if (!std::ranges::count(known->levelTags, tag)) TellMissing(tag, known->levelTags);
        });
    }
};

} // namespace

void CheckParts(LevelBehaviourConfig& level, const Json& json, RecordReading& reading) {
    TellIdleFields(json, reading);
    LevelChecker(level, reading).Check();
}

} // namespace View::Level
