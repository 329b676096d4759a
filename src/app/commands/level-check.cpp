/*
 * Checks level files and the general level sequence, printing each problem on a line of its own.
 * The arguments become a list of files that go through Check one by one; then CheckSequence holds
 * the configured sequence against the level catalogue, whatever files were named. The joined
 * results give the exit code: 0 when all is sound, 1 for a problem, 2 for wrong usage.
 */
#include "app/config/AllLevelsConfig.h"
#include "app/config/LevelSequenceRemoteConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "engine/core/Log.h"
#include "level-content/templates/LevelSummary.h"

#include <algorithm>
#include <cstdio>

using namespace Engine;

namespace {

constexpr char Help[] = R"(Tells what is wrong with levels and their sequence, and what is in them.
  level-check FILE|FOLDER…
)";

std::vector<std::filesystem::path> FindLevels(int argc, char** argv) {
    std::vector<std::filesystem::path> files;
    for (int i = 1; i < argc; ++i) {
        std::error_code error;
        const auto before = files.size();
        // For a plain file or a missing path the iterator sets the error instead of throwing, and
        // the loop has no turns. The path itself is then taken as a file, so that Check can report
        // on it.
        for (const auto& entry : std::filesystem::directory_iterator(argv[i], error))
            if (entry.path().extension() == ".json") files.push_back(entry.path());
        if (error) files.push_back(argv[i]);
        // Sorts only what this argument has added: a folder is listed in no fixed order, but the
        // arguments keep theirs.
        std::sort(files.begin() + std::ptrdiff_t(before), files.end());
    }
    return files;
}

/// False when something is wrong.
bool Check(const std::filesystem::path& file) {
    std::vector<std::string> problems;
    if (const auto level = View::Level::CheckLevel(file, problems))
        std::printf("%s: %d blades, %d units, %d goals, %d experience, player level %d%s%s\n",
                    file.stem().c_str(), level->blades, level->units, level->goals, level->experience,
                    level->playerLevel, level->tags.empty() ? "" : "; ", level->tags.c_str());
    for (const std::string& problem : problems)
        std::printf("%s: %s\n", file.string().c_str(), problem.c_str());
    return problems.empty();
}

/// Empty when the level can be played as the sequence asks for it.
std::string FindFault(const Game::GeneratorLevelData& entry, const VortaConfigs::AllLevelsConfig& levels) {
    const auto level = levels.GetLevelByKey(entry.levelKey);
    if (!level) return "there is no such level";
    std::vector<std::string> told; // with its file
    const bool isBonusLevel = entry.difficulty == Game::DifficultyType::Bonus;
    // A bonus level is judged by its time alone: 30 seconds without goals pass, 0 seconds don't.
    if (isBonusLevel && entry.time <= 0) return "a bonus level without a time never ends";
    return isBonusLevel || View::Level::Summarize(*level, told).goals ? "" : "nothing to win it by";
}

bool CheckSequence() {
    std::vector<Game::RewardCoinsByDifficulty> coins;
    // Not read through AllLevelsConfig::CreateGeneratorConfig, which would drop the entries
    // without a level before FindFault could name them.
    const Game::GeneratorConfig sequence = Game::LevelRemoteUtilities::CreateGeneratorConfig(
        NuviKitAppConfig::NuviKitDefaultConfig::Config().levels_general_sequence, coins);
    const VortaConfigs::AllLevelsConfig levels;
    bool isSound = true;
    for (const auto* entries : {&sequence.levelSequence, &sequence.insertionRandomLevels.levelDatas})
        for (const Game::GeneratorLevelData& entry : *entries)
            if (const std::string fault = FindFault(entry, levels); !fault.empty()) {
                std::printf("levels_general_sequence: %s: %s\n", entry.levelKey.key.c_str(), fault.c_str());
                isSound = false;
            }
    return isSound;
}

} // namespace

int main(int argc, char** argv) {
    const auto files = FindLevels(argc, argv);
    // Without arguments the list is empty, so argv[1] is there whenever it is looked at.
    if (files.empty() || argv[1][0] == '-') {
        std::fputs(Help, stderr);
        return 2;
    }
    Log::ShowFrom(LogLevel(int(LogLevel::Error) + 1)); // everything is told here
    bool isSound = true;
    // Unlike &&, this doesn't stop at the first bad file, so the later ones are checked, too.
    for (const auto& file : files) isSound &= Check(file);
    isSound &= CheckSequence();
    return isSound ? 0 : 1;
}
