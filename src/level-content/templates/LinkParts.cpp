/*
 * Turns the ids by which the parts of a level name each other into pointers, and drops what can't
 * be resolved. The passes build on one another: unions and presets are linked first, then circles
 * are broken, then priorities follow from the links that are left. Groups come last; they take in
 * the presets that nobody grouped and get their experience. Faults are told through RecordReading,
 * with the step at which they were found.
 */
#include "level-content/figures/LineFigure.h"
#include "level-content/presets/PresetUnitsCreator.h"
#include "level-content/templates/LevelReading.h"

#include <set>

namespace View::Level {

using namespace Presets;
using namespace Core::Units;
using QorCommon::CustomTypes::Figures::FigureCreator2D;
using QorCommon::CustomTypes::Figures::LineFigureCreator;

namespace {

/// Of a group; more is a mistake.
constexpr int MostExperience = 1'000'000;

// The links point at elements of the level's own vectors. Presets, voids, unions and image
// creators must therefore not be added, removed or moved once linking has begun; only the list of
// groups grows here, and no link points at a group.
class LevelLinker final : LevelReading {
public:
    using LevelReading::LevelReading;

    // The order matters. Unions come before circles, because sparing one member means sparing all
    // of them. Circles are broken before priorities are sought, as FindPriority would otherwise
    // call itself without end. Lone presets find their groups before experience is added up, so
    // that they are counted in.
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
        ForEach("groups", level.groups, [&](auto& item) { LinkGroup(item); });
        FindGroups();
        ForEach("groups", level.groups, [&](auto& item) { CompleteGroup(item); });
    }

private:
    // The first match wins, so with a repeated id the later part can't be reached by it.
    template <class T> static T* Find(std::vector<T>& items, const std::string& id) {
        const auto found =
            std::find_if(items.begin(), items.end(), [&](const T& item) { return item.id == id; });
        return found == items.end() ? nullptr : &*found;
    }

    /// False, and a problem, where nothing has that id.
    template <class T> bool Point(Level::Link<T>& link, const T* target) {
        // Set even when nothing was found, which leaves the link null. The result tells KeepIf
        // whether to keep the entry.
        link.Point(target);
        if (!target) reading.Problem("there is no \"" + link.id + "\"");
        return target;
    }

    // One set serves all four lists, so a void and a preset can't share an id unnoticed;
    // cutPositionsFromVoid looks an id up in both lists. The part itself stays, whatever is told.
    void CheckId(const std::string& id) {
        if (id.empty())
            Problem("id", "missing");
        else if (!ids.insert(id).second)
            Problem("id", "there is another \"" + id + "\"");
    }

    /// Flat figures are authored upright; a line lies on the ground already.
    static void LayOnGround(const std::shared_ptr<IFigureCreator>& creator) {
        // A part without a figure passes through here: the cast of a null pointer gives null.
        auto* flat = dynamic_cast<FigureCreator2D*>(creator.get());
        if (flat && !dynamic_cast<LineFigureCreator*>(flat)) flat->SetModifierXyToXZ();
    }

    void LinkUnion(WeightablePresetUnion& shared) {
        LayOnGround(shared.figureCreator);
        KeepIf("weightInfos", shared.weightInfos, [&](auto& info) {
            GeneralUnitPreset* member = Find(level.presets, info.preset.id);
            if (!Point(info.preset, member)) return false;
            // A preset has room for one union only, so the first that names it keeps it.
            if (member->weightablePresetUnion && member->weightablePresetUnion != &shared) {
                reading.Problem("\"" + member->id + "\" belongs to another union");
                return false;
            }
            // Must be asked before the union's place is copied over the member's own, which
            // happens below whether this was told or not.
            if (member->position != Vec3(0) || member->rotation != Vec3(0))
                reading.Problem("\"" + member->id +
                                "\" stands where its union stands, not at a place of its own");
            if (info.weight < 0) Problem("weight", "it is below 0");
            static_cast<LevelPlace&>(*member) = shared;
            member->weightablePresetUnion = &shared;
            return true;
        });
        std::string error;
        // Checked last, so that it judges the members that are left and not those that the file
        // named.
        if (!shared.IsValid(error)) reading.Problem(error);
    }

    void LinkPreset(GeneralUnitPreset& preset) {
        LayOnGround(preset.figureCreator);
        LinkVariants(preset.unitType);
        // An empty id means that no host is wanted, which is no fault.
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
            // Voids are searched first, then presets, since the figure of either can be spared.
            const ICutFigureCreator* found = Find(level.voids, area.id);
            return Point(area, found ? found : Find(level.presets, area.id));
        });
    }

    void LinkVariants(UnitTypeSerialized& type) {
        const IUnitViewTemplate* view = type.ViewTemplate();
        // Without a view there is nothing to compare with, so the names stay as they were read.
        if (!view) return;
        std::vector<std::string> names;
        for (const IUnitOverrides* variant : view->AvailableOverrides())
            names.push_back(variant->ShortName().Name());
        const Step step(reading, "unitType");
        KeepIf("unitOverrides", type.unitOverrides, [&](const std::string& name) {
            if (std::ranges::count(names, name)) return true;
            TellMissing(name, names);
            return false;
        });
    }

    /// Those that a field spares when it spares this preset.
    static std::vector<const GeneralUnitPreset*> SparedWith(const GeneralUnitPreset& preset) {
        // A preset outside any union is spared alone. In a union of "a", "b" and "c", naming "a"
        // gives all three. No member is null here, as LinkUnion has dropped those it couldn't
        // find.
        if (!preset.weightablePresetUnion) return {&preset};
        std::vector<const GeneralUnitPreset*> members;
        for (const auto& info : preset.weightablePresetUnion->weightInfos) members.push_back(info.preset);
        return members;
    }

    // Follows cutPositionsFromUnits from the spared preset, through whole unions, until it meets
    // the given preset or runs out of new ones.
    static bool DependsOn(const GeneralUnitPreset& spared, const GeneralUnitPreset& preset,
                          std::set<const GeneralUnitPreset*>& seen) {
        for (const GeneralUnitPreset* member : SparedWith(spared)) {
            if (member == &preset) return true;
            // Ends the search in circles that don't contain the preset. If "a" spares "b" while
            // "b" and "c" spare each other, the search for "a" visits "b" and "c" once and finds
            // no way back.
            if (!seen.insert(member).second) continue;
            for (const GeneralUnitPreset* next : member->cutPositionsFromUnits)
                if (DependsOn(*next, preset, seen)) return true;
        }
        return false;
    }

    /// Nothing can be laid out after itself.
    void BreakCircles(GeneralUnitPreset& preset) {
        // Earlier presets have lost their links by now, so a circle is cut once: if "b" and "c"
        // spare each other and "b" comes first, "b" loses its link and "c" keeps its own.
        KeepIf("cutPositionsFromUnits", preset.cutPositionsFromUnits, [&](auto& unit) {
            std::set<const GeneralUnitPreset*> seen;
            if (!DependsOn(*unit, preset, seen)) return true;
            reading.Problem("\"" + unit.id + "\" depends on \"" + preset.id + "\" itself");
            return false;
        });
        auto& host = preset.insideOtherUnitPlacementConfig.inUnitPreset;
        const GeneralUnitPreset* next = host;
        // The count bounds the walk, because the chain of hosts may run into a circle that this
        // preset isn't part of. A circle through it has at most as many steps as there are
        // presets.
        for (std::size_t i = 0; next && next != &preset && i < level.presets.size(); ++i)
            next = next->insideOtherUnitPlacementConfig.inUnitPreset;
        if (next != &preset) return;
        Problem("insideOtherUnitPlacementConfig", "\"" + preset.id + "\" stands inside itself");
        host.Point(nullptr);
    }

    // One more than the highest priority among all that it spares, so it is laid out behind them.
    // Presets inside other units get a fixed 9999, far behind ordinary chains.
    std::int64_t FindPriority(const GeneralUnitPreset& preset) {
        if (preset.spawnType == SpawnType::InOtherUnit) return 9999;
        if (const auto known = priorities.find(&preset); known != priorities.end()) return known->second;
        // With a 32-bit int, a preset that spares nothing gets -2147483647, and one that spares
        // only such presets gets -2147483646.
        std::int64_t last = std::numeric_limits<int>::min();
        for (const GeneralUnitPreset* unit : preset.cutPositionsFromUnits)
            for (const GeneralUnitPreset* member : SparedWith(*unit))
                last = std::max(last, FindPriority(*member));
        return priorities[&preset] = last + 1;
    }

    void LinkGroup(LevelGroupInfo& group) {
        KeepIf("presets", group.presets, [&](auto& preset) {
            if (!Point<GeneralUnitPreset>(preset, Find(level.presets, preset.id))) return false;
            // The link must point at its preset before this, as the set holds addresses. The first
            // group to name a preset keeps it.
            if (grouped.insert(preset).second) return true;
            reading.Problem("\"" + preset.id + "\" belongs to a group already");
            return false;
        });
        // The empty group stays in the list, so the groups behind it keep their index.
        if (group.presets.empty()) reading.Problem("has no presets");
    }

    /// Presets that no group names join the group of their type. Those left form groups of their own, behind
    /// the others.
    void FindGroups() {
        for (auto preset = level.presets.rbegin(); preset != level.presets.rend(); ++preset) {
            if (grouped.count(&*preset)) continue;
            // Only the first preset of a group is compared, and groups made in this loop are
            // searched as well. A preset that joins a goal becomes part of that goal.
            auto group = std::ranges::find_if(level.groups, [&](const LevelGroupInfo& info) {
                return !info.presets.empty() &&
                       info.presets.front()->CreateUnitType()->IsSame(*preset->CreateUnitType());
            });
            if (group == level.groups.end()) group = level.groups.emplace(group);
            // A link made from a pointer has no id, so it is set as well; Summarize names a group
            // by the id of its first preset.
            group->presets.emplace_back(&*preset).id = preset->id;
        }
    }

    void CompleteGroup(LevelGroupInfo& group) {
        if (group.presets.empty()) return;
        const GeneralUnitPreset& first = *group.presets.front();
        if (first.unitType.ViewTemplate()) group.key = first.GetContentName();
        if (!group.shouldOverrideExperience)
            CalculateExperience(group);
        else if (group.divideBy < 1)
            Problem("divideBy", "it must be 1 or more");
        // Also keeps the remainder below from dividing by 0, which the sum over the presets could
        // be.
        group.divideBy = std::max(group.divideBy, 1);
        if (group.experiences % group.divideBy)
            Problem("experiences", std::to_string(group.experiences) + " in " +
                                       std::to_string(group.divideBy) + " equal shares: the rest is lost" +
                                       (group.shouldOverrideExperience
                                            ? ""
                                            : "; shouldOverrideExperience lets you name both numbers"));
        if (group.experiences <= MostExperience) return;
        Problem("experiences", "nobody can gather that much");
        // Both numbers are capped together, so each share is then worth 1.
        group.experiences = group.divideBy = MostExperience;
    }

    // Adds up totals and shares separately: presets worth 10 in 5 shares and 30 in 10 make a group
    // of 40 in 15. The sums are 64 bits wide and become int only at the end.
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

    std::set<std::string> ids;
    std::set<const GeneralUnitPreset*> grouped;
    std::unordered_map<const GeneralUnitPreset*, std::int64_t> priorities;
};

} // namespace

void LinkParts(LevelBehaviourConfig& level, RecordReading& reading) { LevelLinker(level, reading).Link(); }

} // namespace View::Level
