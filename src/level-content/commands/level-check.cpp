/*
 * Reads each level named on the command line, prints one line of counts for it and one line for
 * each problem. Check gathers problems from three sources in one list: the reader, the rules in
 * Summarize, and whatever is logged while Summarize runs. The exit code is 0 when no file has a
 * problem, 1 when one has, and 2 when there is nothing to check.
 */
#include "engine/scene/RecordFile.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/components/ICuttableUnitComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/core/CreatorOverrides.h"

#include <algorithm>
#include <cstdio>

using namespace Engine;
using namespace Core::Units;
using View::Level::LevelBehaviourConfig;

namespace {

constexpr char Help[] = R"(Tells what is wrong with levels, and what is in them.
  level-check FILE|FOLDER…
)";

std::vector<std::filesystem::path> FindLevels(int argc, char** argv) {
    std::vector<std::filesystem::path> files;
    for (int i = 1; i < argc; ++i) {
        std::error_code error;
        const auto before = files.size();
        // Folders are searched one level deep. An argument that can't be listed as a folder sets
        // the error and is taken as a file itself, whatever its extension.
        for (const auto& entry : std::filesystem::directory_iterator(argv[i], error))
            if (entry.path().extension() == ".json") files.push_back(entry.path());
        if (error) files.push_back(argv[i]);
        // Folders list their files in no fixed order. Sorting from `before` on keeps the arguments
        // themselves in the order given.
        std::sort(files.begin() + std::ptrdiff_t(before), files.end());
    }
    return files;
}

/// The player's level once all experience is gathered.
int FindPlayerLevel(const LevelBehaviourConfig& level, int experience) {
    // Loaded on the first call and shared by all levels after it.
    static const auto usual =
        LoadRecord<PlayerUpgradeConfig>("table of levels", "config/game_settings/player_upgrades_config");
    // The level's own table wins over the usual one. With neither, the list is empty and the
    // player stays at level 1.
    const auto own = level.TryCreatePlayerExperiencesOverrides();
    const auto totals = own     ? own->experiencesForLevels
                        : usual ? usual->ExperienceCountsForLevels()
                                : std::vector<int>();
    // Totals of 10, 30 and 60 with 30 experience give 1 + 2 = level 3: reaching a total exactly is
    // enough.
    return 1 +
           int(std::count_if(totals.begin(), totals.end(), [&](int total) { return total <= experience; }));
}

struct Summary {
    int blades = 0, units = 0, goals = 0, experience = 0, playerLevel = 1;
};

Summary Summarize(const LevelBehaviourConfig& level, std::vector<std::string>& problems) {
    Summary summary;
    for (const auto& group : level.groups) summary.experience += group.experiences;
    // Needs the experience of all groups, and must be known before goals are compared with it
    // below.
    summary.playerLevel = FindPlayerLevel(level, summary.experience);
    for (const auto& group : level.CreateUnitsGroupAndGoalIds(true).unitsGroups) {
        for (const auto& spawn : group.unitSpawns) {
            // A field is one spawn that holds many blades, so its positions are counted; any other
            // spawn counts as one unit.
            const auto* field =
                spawn.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
            (field ? summary.blades : summary.units) += field ? int(field->positions.size()) : 1;
        }
        if (!group.goal) continue;
        ++summary.goals;
        const std::string place = "groups[" + group.id + "]: ";
        if (group.unitSpawns.empty()) {
            problems.push_back(place + "a goal without units");
            continue;
        }
        // The first unit stands for its whole group; the check above makes sure there is one.
        const Unit unit(*group.unitSpawns.front().unitConfig);
        const auto* cuttable = unit.GetUnitComponent<ICuttableUnitComponent>();
        if (!cuttable)
            problems.push_back(place + "a goal that can't be cut");
        else if (cuttable->MinLevelToCut() > summary.playerLevel)
            problems.push_back(place + "a goal for players of level " +
                               std::to_string(cuttable->MinLevelToCut()) + ", which nobody reaches here");
    }
    return summary;
}

/// False when something is wrong.
bool Check(const std::filesystem::path& file) {
    std::vector<std::string> problems;
    const auto level = View::Level::ReadLevelFile(file, problems);
    if (level) {
        // What goes wrong later on is news only where the file itself is in order.
        const bool isSound = problems.empty();
        // Has to be in place before Summarize, whose log messages would otherwise be lost, as main
        // hides them.
        const auto listening = Log::OnWritten().Subscribe([&](LogLevel, const std::string& text) {
            if (isSound) problems.push_back(text);
        });
        const Summary summary = Summarize(*level, problems);
        std::printf("%s: %d blades, %d units, %d goals, %d experience, player level %d\n", level->key.c_str(),
                    summary.blades, summary.units, summary.goals, summary.experience, summary.playerLevel);
    }
    for (const std::string& problem : problems)
        std::printf("%s: %s\n", file.string().c_str(), problem.c_str());
    return problems.empty();
}

} // namespace

int main(int argc, char** argv) {
    const auto files = FindLevels(argc, argv);
    if (files.empty()) {
        std::fputs(Help, stderr);
        return 2;
    }
    Log::ShowFrom(LogLevel(int(LogLevel::Error) + 1)); // everything is told here
    bool isSound = true;
    // `&=` doesn't stop at the first failure, so every file gets its report.
    for (const auto& file : files) isSound &= Check(file);
    return isSound ? 0 : 1;
}
