#pragma once

#include "level-content/templates/LevelBehaviourConfig.h"

#include <filesystem>
#include <optional>

namespace View::Level {

/// What is in a level.
struct LevelSummary {
    int blades = 0, units = 0, goals = 0;
    int experience = 0;
    /// The player's level once all experience is gathered.
    int playerLevel = 1;
    std::string tags;
};

/// Lays the level out, and adds to the problems what keeps it from being won, its goals from being
/// understood, or what hangs in the air beside the land.
LevelSummary Summarize(const LevelBehaviourConfig& level, std::vector<std::string>& problems);

/// Reads a level with all that it names, and tells everything that is wrong with it. Nothing where the file
/// itself can't be read.
std::optional<LevelSummary> CheckLevel(const std::filesystem::path& file, std::vector<std::string>& problems);

} // namespace View::Level
