/*
 * Turns a layout of lines into an obstacle template with colliders, or prints the places as spawn
 * points. The layout is read once, and a single problem in it ends the command before anything is
 * written or printed to standard output.
 */
#include "devtools/authoring/ObjectsByLinesGenerator.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/scene/Content.h"

#include <cstdio>
#include <cstring>

using QorCommon::ObjectsByLinesGenerator;

namespace {

constexpr char Help[] =
    R"(Lays objects along lines, as art/lines/garden.json tells it, and writes them with their colliders
to content/obstacles/NAME.json, which an obstacle of a level names as its "prefab".
  place-lines LAYOUT.json
  --points    instead, prints the places for a preset of things that can be cut
)";

// The name serves both as the file name under obstacles and as the name inside the template.
bool WriteTemplate(const ObjectsByLinesGenerator& layout, const std::string& name) {
    const auto file = Engine::Content::File("obstacles/" + name + ".json");
    if (const std::error_code error = Engine::WriteFile(file, layout.CreateTemplate(name))) {
        std::fprintf(stderr, "%s can't be written: %s\n", file.c_str(), error.message().c_str());
        return false;
    }
    std::printf("obstacles/%s\nColliders count: %d\n", name.c_str(), layout.CountColliders());
    return true;
}

} // namespace

int main(int argc, char** argv) {
    const bool isForPoints = argc == 3 && !std::strcmp(argv[2], "--points");
    if ((argc != 2 && !isForPoints) || argv[1][0] == '-') {
        std::fputs(Help, stderr);
        return 2;
    }
    // One level above Error, so the log stays silent and a problem isn't told twice.
    Engine::Log::ShowFrom(Engine::LogLevel(int(Engine::LogLevel::Error) + 1)); // everything is told here
    const std::filesystem::path file = argv[1];
    std::vector<std::string> problems;
    const auto layout = ObjectsByLinesGenerator::Read(file, problems);
    for (const std::string& problem : problems) std::fprintf(stderr, "%s\n", problem.c_str());
    if (!problems.empty()) return 1;
    // The obstacle is named after the layout: art/lines/garden.json becomes obstacles/garden.json.
    if (!isForPoints) return WriteTemplate(layout, file.stem().string()) ? 0 : 1;
    std::fputs(layout.CreateSpawnPoints().c_str(), stdout);
    return 0;
}
