/*
 * Carries the game's default configuration to a CSV sheet and back. Both directions report through
 * Tell, whose answer becomes the exit code: 0 for success, 1 for a problem, 2 for wrong arguments.
 */
#include "app/config/NuviKitDefaultConfig.h"
#include "devtools/authoring/DefaultConfigFiles.h"
#include "devtools/authoring/NuviKitDefaultConfigImporter.h"
#include "engine/core/Log.h"

#include <cstdio>
#include <cstring>

using namespace QorCommon::NuviKitTools;
using Importer = NuviKitDefaultConfigImporter;

namespace {

constexpr char Help[] = R"(Exchanges the configuration that ships with the game with a spreadsheet.
  config-sheet export FILE.csv [OLD.csv]  ranges and comments are those of the old sheet
  config-sheet import FILE.csv            a sheet with a fault changes nothing
)";

// An empty list means success, so callers can print and decide in one step.
bool Tell(const Importer::Problems& problems, const char* file) {
    for (const std::string& problem : problems) std::fprintf(stderr, "%s: %s\n", file, problem.c_str());
    return problems.empty();
}

// The configuration files are written after the sheet has gone through without a problem. A file
// that can't be written makes the command fail, though others may have been changed by then.
bool Import(const char* file) {
    if (!Tell(Importer::ImportCsvFromFile(file), file)) return false;
    const auto files = WriteDefaultConfig(NuviKitAppConfig::NuviKitDefaultConfig::DefaultEditorConfig());
    for (const auto& path : files.written) std::printf("%s is changed\n", path.filename().c_str());
    for (const auto& path : files.failed) std::fprintf(stderr, "%s can't be written\n", path.c_str());
    if (files.written.empty() && files.failed.empty()) std::puts("nothing has changed");
    return files.failed.empty();
}

} // namespace

int main(int argc, char** argv) {
    Engine::Log::ShowFrom(Engine::LogLevel::Warning);
    if (argc == 3 && !std::strcmp(argv[1], "import")) return Import(argv[2]) ? 0 : 1;
    // With four arguments the problems are told under the name of the old sheet, else under that
    // of the new one.
    if ((argc == 3 || argc == 4) && !std::strcmp(argv[1], "export"))
        return Tell(Importer::ExportCsv(argc == 4 ? argv[3] : "", argv[2]), argv[argc - 1]) ? 0 : 1;
    std::fputs(Help, stderr);
    return 2;
}
