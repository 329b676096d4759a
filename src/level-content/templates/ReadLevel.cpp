#include "engine/core/Numbers.h"
#include "engine/core/Random.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "engine/scene/RecordFile.h"
#include "foundation/extensions/StringExtensions.h"
#include "level-content/figures/FigureCreatorJson.h"
#include "level-content/figures/Fill.h"
#include "level-content/figures/LineFigure.h"
#include "level-content/islands/LevelVisualPreset.h"
#include "level-content/presets/PresetUnitsCreator.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/core/CreatorOverrides.h"

#include <set>
#include <sstream>

namespace View::Level {

using namespace Presets;
using QorCommon::CustomTypes::Figures::FigureCreator2D;
using QorCommon::CustomTypes::Figures::LineFigureCreator;

namespace {

using Step = RecordReading::Step;

/// Of a group; more is a mistake.
constexpr int MostExperience = 1'000'000;
/// Of all places, sizes and angles: levels are some forty units wide.
constexpr double GreatestNumber = 1000;

std::string ThereIsNo(const std::string& name, const std::vector<std::string>& names) {
    return "there is no \"" + name + "\", but " + (names.empty() ? "nothing else" : Join(names, ", "));
}

/// Fields that count only while a switch beside them is on.
constexpr struct {
    const char *list, *field, *isOn;
} SwitchedFields[] = {{"presets", "distance", "shouldOverrideDistance"},
                      {"presets", "distanceVector", "shouldOverrideDistance"},
                      {"presets", "randomDistance", "shouldOverrideRandomDistance"},
                      {"presets", "rotateType", "shouldOverrideYRotation"},
                      {"presets", "angles", "shouldOverrideYRotation"},
                      {"groups", "experiences", "shouldOverrideExperience"},
                      {"groups", "divideBy", "shouldOverrideExperience"}};

void TellIdleFields(const Json& level, RecordReading& reading) {
    for (const auto& [list, field, isOn] : SwitchedFields) {
        if (!level.contains(list) || !level[list].is_array()) continue;
        const Step step(reading, list);
        for (std::size_t i = 0; i < level[list].size(); ++i) {
            const Json& item = level[list][i];
            if (!item.contains(field) || (item.contains(isOn) && item[isOn] == true)) continue;
            const Step place(reading, "[" + std::to_string(i) + "]"), name(reading, field);
            reading.Problem(std::string("has no effect without \"") + isOn + "\": true");
        }
    }
}

/// Ties the parts of a level together, tells what is wrong and leaves it out.
class LevelLinker final {
public:
    LevelLinker(LevelBehaviourConfig& level, RecordReading& reading) : level(level), reading(reading) {}

    void Link() {
        ForEach("presets", level.presets, [&](auto& item) { CheckId(item.id); });
        ForEach("voids", level.voids, [&](auto& item) { CheckId(item.id); });
        ForEach("weightablePresets", level.weightablePresets, [&](auto& item) { CheckId(item.id); });
        ForEach("byImagePositionsCreators", level.byImagePositionsCreators,
                [&](auto& item) { CheckId(item.id); });

        ForEach("voids", level.voids, [&](auto& item) { LayOnGround(item.figureCreator); });
        ForEach("weightablePresets", level.weightablePresets, [&](auto& item) { LinkUnion(item); });
        ForEach("presets", level.presets, [&](auto& item) { LinkPreset(item); });
        ForEach("presets", level.presets, [&](auto& item) { BreakCircles(item); });
        for (GeneralUnitPreset& preset : level.presets) preset.createPriority = FindPriority(preset);
        ForEach("presets", level.presets, [&](auto& item) { CheckPreset(item); });
        ForEach("groups", level.groups, [&](auto& item) { LinkGroup(item); });
        FindGroups();
        ForEach("groups", level.groups, [&](auto& item) { CompleteGroup(item); });
        CheckEnvironment();
        if (!level.tags.levelTags.empty()) CheckTags();
    }

private:
    void Problem(const char* field, const std::string& text) {
        const Step step(reading, field);
        reading.Problem(text);
    }

    template <class T, class Test> void KeepIf(const char* field, std::vector<T>& items, Test test) {
        const Step list(reading, field);
        std::size_t index = 0;
        std::vector<T> kept;
        for (T& item : items) {
            const Step step(reading, "[" + std::to_string(index++) + "]");
            if (test(item)) kept.push_back(item);
        }
        items = std::move(kept);
    }

    template <class T, class Use> void ForEach(const char* field, std::vector<T>& items, Use use) {
        const Step list(reading, field);
        for (std::size_t i = 0; i < items.size(); ++i) {
            const Step step(reading, "[" + std::to_string(i) + "]");
            use(items[i]);
        }
    }

    template <class T> static T* Find(std::vector<T>& items, const std::string& id) {
        const auto found =
            std::find_if(items.begin(), items.end(), [&](const T& item) { return item.id == id; });
        return found == items.end() ? nullptr : &*found;
    }

    /// False, and a problem, where nothing has that id.
    template <class T> bool Point(Level::Link<T>& link, const T* target) {
        link.Point(target);
        if (!target) reading.Problem("there is no \"" + link.id + "\"");
        return target;
    }

    void CheckId(const std::string& id) {
        if (id.empty())
            Problem("id", "missing");
        else if (!ids.insert(id).second)
            Problem("id", "there is another \"" + id + "\"");
    }

    /// Flat figures are authored upright; a line lies on the ground already.
    static void LayOnGround(const std::shared_ptr<IFigureCreator>& creator) {
        auto* flat = dynamic_cast<FigureCreator2D*>(creator.get());
        if (flat && !dynamic_cast<LineFigureCreator*>(flat)) flat->SetModifierXyToXZ();
    }

    void LinkUnion(WeightablePresetUnion& shared) {
        LayOnGround(shared.figureCreator);
        KeepIf("weightInfos", shared.weightInfos, [&](auto& info) {
            GeneralUnitPreset* member = Find(level.presets, info.preset.id);
            if (!Point(info.preset, member)) return false;
            if (member->weightablePresetUnion && member->weightablePresetUnion != &shared) {
                reading.Problem("\"" + member->id + "\" belongs to another union");
                return false;
            }
            if (member->position != Vec3(0) || member->rotation != Vec3(0))
                reading.Problem("\"" + member->id +
                                "\" stands where its union stands, not at a place of its own");
            if (info.weight < 0) Problem("weight", "it is below 0");
            static_cast<LevelPlace&>(*member) = shared;
            member->weightablePresetUnion = &shared;
            return true;
        });
        std::string error;
        if (!shared.IsValid(error)) reading.Problem(error);
    }

    void LinkPreset(GeneralUnitPreset& preset) {
        LayOnGround(preset.figureCreator);
        LinkVariants(preset.unitType);
        if (auto& host = preset.insideOtherUnitPlacementConfig.inUnitPreset; !host.id.empty()) {
            const Step config(reading, "insideOtherUnitPlacementConfig"), field(reading, "inUnitPreset");
            Point<GeneralUnitPreset>(host, Find(level.presets, host.id));
        }
        if (auto& creator = preset.imagePlacement.creator; !creator.id.empty()) {
            const Step config(reading, "imagePlacement"), field(reading, "creator");
            Point<ByImagePositionsCreator>(creator, Find(level.byImagePositionsCreators, creator.id));
        }
        KeepIf("cutPositionsFromUnits", preset.cutPositionsFromUnits, [&](auto& unit) {
            if (unit.id != preset.id) return Point<GeneralUnitPreset>(unit, Find(level.presets, unit.id));
            reading.Problem("Cut positions from unit can't be the same unit.");
            return false;
        });
        KeepIf("cutPositionsFromVoid", preset.cutPositionsFromVoid, [&](auto& area) {
            const ICutFigureCreator* found = Find(level.voids, area.id);
            return Point(area, found ? found : Find(level.presets, area.id));
        });
    }

    void LinkVariants(UnitTypeSerialized& type) {
        const IUnitViewTemplate* view = type.ViewTemplate();
        if (!view) return;
        std::vector<std::string> names;
        for (const IUnitOverrides* variant : view->AvailableOverrides())
            names.push_back(variant->ShortName().Name());
        const Step step(reading, "unitType");
        KeepIf("unitOverrides", type.unitOverrides, [&](const std::string& name) {
            if (std::ranges::count(names, name)) return true;
            reading.Problem(ThereIsNo(name, names));
            return false;
        });
    }

    /// Those that a field spares when it spares this preset.
    static std::vector<const GeneralUnitPreset*> SparedWith(const GeneralUnitPreset& preset) {
        if (!preset.weightablePresetUnion) return {&preset};
        std::vector<const GeneralUnitPreset*> members;
        for (const auto& info : preset.weightablePresetUnion->weightInfos) members.push_back(info.preset);
        return members;
    }

    static bool DependsOn(const GeneralUnitPreset& spared, const GeneralUnitPreset& preset,
                          std::set<const GeneralUnitPreset*>& seen) {
        for (const GeneralUnitPreset* member : SparedWith(spared)) {
            if (member == &preset) return true;
            if (!seen.insert(member).second) continue;
            for (const GeneralUnitPreset* next : member->cutPositionsFromUnits)
                if (DependsOn(*next, preset, seen)) return true;
        }
        return false;
    }

    /// Nothing can be laid out after itself.
    void BreakCircles(GeneralUnitPreset& preset) {
        KeepIf("cutPositionsFromUnits", preset.cutPositionsFromUnits, [&](auto& unit) {
            std::set<const GeneralUnitPreset*> seen;
            if (!DependsOn(*unit, preset, seen)) return true;
            reading.Problem("\"" + unit.id + "\" depends on \"" + preset.id + "\" itself");
            return false;
        });
        auto& host = preset.insideOtherUnitPlacementConfig.inUnitPreset;
        const GeneralUnitPreset* next = host;
        for (std::size_t i = 0; next && next != &preset && i < level.presets.size(); ++i)
            next = next->insideOtherUnitPlacementConfig.inUnitPreset;
        if (next != &preset) return;
        Problem("insideOtherUnitPlacementConfig", "\"" + preset.id + "\" stands inside itself");
        host.Point(nullptr);
    }

    std::int64_t FindPriority(const GeneralUnitPreset& preset) {
        if (preset.spawnType == SpawnType::InOtherUnit) return 9999;
        if (const auto known = priorities.find(&preset); known != priorities.end()) return known->second;
        std::int64_t last = std::numeric_limits<int>::min();
        for (const GeneralUnitPreset* unit : preset.cutPositionsFromUnits)
            for (const GeneralUnitPreset* member : SparedWith(*unit))
                last = std::max(last, FindPriority(*member));
        return priorities[&preset] = last + 1;
    }

    void CheckPreset(const GeneralUnitPreset& preset) {
        if (!preset.unitConfig) Problem("unitConfig", "there is no \"" + preset.unitConfig.GetName() + "\"");
        if (!preset.unitType.ViewTemplate())
            Problem("unitType", "there is no \"" + preset.unitType.view.GetName() + "\"");
        if (!preset.weightablePresetUnion && preset.spawnType == SpawnType::None)
            Problem("spawnType", "missing");
        if (!preset.unitConfig || !preset.unitType.ViewTemplate()) return;
        std::string errors;
        preset.HasErrors(errors);
        std::istringstream lines(errors);
        for (std::string line; std::getline(lines, line);)
            if (!line.empty()) reading.Problem(line);

        const bool isFilled =
            preset.spawnType == SpawnType::ByFigure || preset.spawnType == SpawnType::ByImage;
        const Vec3 distance = preset.GetDistanceBetweenUnits();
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
        if (const auto own = preset.unitType.GetComponentOverride<GrassFieldDistanceOverride>())
            distance = Vec3(own->distance);
        const float area = FigureSpawner(preset.figureCreator).CalculateSquare();
        constexpr double Most = QorCommon::CustomTypes::Figures::Fill::MostPoints;
        if (area > Most * distance.x * distance.z)
            Problem("figureCreator", "an area of " + NumberText(area) + " with one every " +
                                         NumberText(distance.x) + " holds too many: nothing is placed");
    }

    void LinkGroup(LevelGroupInfo& group) {
        KeepIf("presets", group.presets, [&](auto& preset) {
            if (!Point<GeneralUnitPreset>(preset, Find(level.presets, preset.id))) return false;
            if (grouped.insert(preset).second) return true;
            reading.Problem("\"" + preset.id + "\" belongs to a group already");
            return false;
        });
        if (group.presets.empty()) reading.Problem("has no presets");
    }

    /// Presets that no group names join the group of their type. Those left form groups of their own, behind
    /// the others.
    void FindGroups() {
        for (auto preset = level.presets.rbegin(); preset != level.presets.rend(); ++preset) {
            if (grouped.count(&*preset)) continue;
            auto group = std::ranges::find_if(level.groups, [&](const LevelGroupInfo& info) {
                return !info.presets.empty() &&
                       info.presets.front()->CreateUnitType()->IsSame(*preset->CreateUnitType());
            });
            if (group == level.groups.end()) group = level.groups.emplace(group);
            group->presets.emplace_back(&*preset).id = preset->id;
        }
    }

    void CompleteGroup(LevelGroupInfo& group) {
        if (group.presets.empty()) return;
        const GeneralUnitPreset& first = *group.presets.front();
        if (first.unitType.ViewTemplate()) group.key = first.GetContentName();
        if (group.shouldOverrideExperience) {
            if (group.divideBy < 1)
                Problem("divideBy", "it must be 1 or more");
            else if (group.experiences % group.divideBy)
                Problem("experiences", "the rest of the division is lost");
        } else
            CalculateExperience(group);
        group.divideBy = std::max(group.divideBy, 1);
        if (group.experiences <= MostExperience) return;
        Problem("experiences", "nobody can gather that much");
        group.experiences = group.divideBy = MostExperience;
    }

    static void CalculateExperience(LevelGroupInfo& group) {
        std::int64_t experiences = 0, divideBy = 0;
        for (const GeneralUnitPreset* preset : group.presets) {
            const auto worth = PresetUnitsCreator::CalculateDefaultExperiences(*preset);
            experiences += worth.experiences;
            divideBy += worth.divideBy;
        }
        group.experiences = RoundToInt(double(experiences));
        group.divideBy = RoundToInt(double(divideBy));
    }

    void CheckContent(const char* field, const std::string& name, const std::string& file) {
        if (!std::filesystem::exists(Content::File(file))) Problem(field, "there is no \"" + name + "\"");
    }

    void CheckLook(const std::string& name) {
        const Asset<Game::LevelVisualPresetsStorage> looks = "islands/looks";
        if (!looks || looks->presetsByKey.contains(name)) return;
        std::vector<std::string> names;
        for (const auto& [key, look] : looks->presetsByKey) names.push_back(key);
        Problem("overrideMaterialsPresetKey", ThereIsNo(name, names));
    }

    void CheckEnvironment() {
        Game::LevelEnvironment& environment = level.environment;
        const Step step(reading, "environment");
        int walkableCount = 0;
        ForEach("generators", environment.generators, [&](Game::IslandGenerator& island) {
            CheckContent("config", island.config, "islands/" + island.config + ".json");
            if (island.GetPoints().size() < 3) Problem("pointOffsets", "an island needs 3 corners or more");
            if (island.tangentScale > 2) {
                Problem("tangentScale", "a corner is round with 1");
                island.tangentScale = 1;
            }
            walkableCount += island.GetConfig().shouldGenerateSurfaceCollider;
        });
        ForEach("obstacles", environment.obstacles, [&](const auto& obstacle) {
            if (obstacle.prefab.GetName().empty())
                CheckContent("visual", obstacle.visual, "models/" + obstacle.visual + ".glb");
        });
        if (walkableCount > 1)
            Problem("generators", "Level has " + std::to_string(walkableCount) +
                                      " islands with 'shouldGenerateSurfaceCollider' enabled. Only one "
                                      "island should have it — multiple islands with surface colliders can "
                                      "break GardenersBagItems spawn logic. The config of the others is "
                                      "\"islet\"");
        if (const std::string& look = environment.overrideMaterialsPresetKey; !look.empty() && look != "none")
            CheckLook(look);
        const Game::IslandGenerator* island = environment.FindWalkableIsland();
        if (island && !island->ContainsWorldPoint(level.playerPosition))
            reading.Problem("the player does not start on the island");
    }

    void CheckTags() {
        const auto known = LoadRecord<LevelTagsStorage>("level tags", "config/level_tags");
        if (!known) return;
        ForEach("tags", level.tags.levelTags, [&](const std::string& tag) {
            if (!std::ranges::count(known->levelTags, tag)) reading.Problem(ThereIsNo(tag, known->levelTags));
        });
    }

    LevelBehaviourConfig& level;
    RecordReading& reading;
    std::set<std::string> ids;
    std::set<const GeneralUnitPreset*> grouped;
    std::unordered_map<const GeneralUnitPreset*, std::int64_t> priorities;
};

} // namespace

std::shared_ptr<LevelBehaviourConfig> ReadLevel(const Json& json, const std::string& name,
                                                std::vector<std::string>& problems) {
    const OwnDraws ownDraws;
    const auto level = std::make_shared<LevelBehaviourConfig>();
    RecordReading reading;
    reading.reportsUnknownFields = true;
    reading.greatest = GreatestNumber;
    FromJson(json, *level, reading);
    TellIdleFields(json, reading);
    if (!level->key.empty() && level->key != name) reading.Problem("key: the file is named \"" + name + "\"");
    level->key = name;
    LevelLinker(*level, reading).Link();
    problems = std::move(reading.problems);
    return level;
}

std::shared_ptr<LevelBehaviourConfig> ReadLevelFile(const std::filesystem::path& file,
                                                    std::vector<std::string>& problems) {
    const auto text = ReadFile(file);
    std::string error = "the file can't be read";
    const Json json = text ? ParseJson(*text, error) : Json(Json::value_t::discarded);
    if (!json.is_discarded()) return ReadLevel(json, file.stem(), problems);
    problems = {error};
    return nullptr;
}

} // namespace View::Level

namespace Engine {

using View::Level::LevelBehaviourConfig;

std::shared_ptr<LevelBehaviourConfig> ContentLoader<LevelBehaviourConfig>::Load(const std::string& name) {
    const auto file = Content::File(name + ".json");
    std::vector<std::string> problems;
    auto level = View::Level::ReadLevelFile(file, problems);
    if (!level) Content::ReportMissing("level", name);
    for (const std::string& problem : problems) Log::Error(name + ".json: " + problem);
    return level;
}

} // namespace Engine
