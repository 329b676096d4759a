#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

/// What the program was started with.
struct Options {
    struct Shot {
        double seconds;
        std::string file;
    };

    bool isOffscreen = false;
    int width = 540, height = 960;
    std::filesystem::path profile; // empty: the user's data folder
    std::optional<std::uint64_t> seed;
    std::optional<int> level;
    std::string variant;                   // of that level; empty: as the game brings it
    std::string date = "2026-06-01T12:00"; // on which the calendar starts offscreen
    std::string touchFile, eventsFile, recordingFile;
    std::vector<Shot> shots;
    std::optional<double> quitAfter;
    std::optional<std::string> sample; // empty: a list to choose from
    bool wantsHelp = false;

    /// Says what is wrong with the switches in `fault`.
    static Options Parse(int argc, char** argv, std::string& fault);
    static const char* Help();
};

} // namespace Engine
