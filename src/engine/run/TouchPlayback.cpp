#include "engine/run/TouchPlayback.h"

#include <fstream>
#include <locale>
#include <sstream>

namespace Engine {

bool TouchPlayback::Load(const std::string& file, std::string& fault) {
    std::ifstream in(file);
    if (!in) {
        fault = file + ": can't be read";
        return false;
    }
    std::string line;
    for (int number = 1; std::getline(in, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        std::istringstream words(line);
        words.imbue(std::locale::classic());
        Entry entry{};
        std::string phase;
        words >> entry.seconds >> phase >> entry.position.x >> entry.position.y;
        if (!words || (phase != "down" && phase != "move" && phase != "up")) {
            fault = file + ":" + std::to_string(number) + ": expected SECONDS down|move|up X Y";
            return false;
        }
        entry.phase = phase == "down" ? Touch::Phase::Down
                      : phase == "up" ? Touch::Phase::Up
                                      : Touch::Phase::Move;
        entries.push_back(entry);
    }
    return true;
}

void TouchPlayback::Play(double seconds, Vec2 screenSize, Input& input) {
    for (; next < entries.size() && entries[next].seconds <= seconds; ++next) {
        const Vec2 p = entries[next].position;
        input.Add({0, entries[next].phase, Vec2(p.x, 1 - p.y) * screenSize});
    }
}

} // namespace Engine
