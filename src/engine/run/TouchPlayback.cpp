/*
 * Reads a script of touches and keys and feeds it to the input as time passes. Load checks every
 * line at the start; Play then hands over the entries that are due, in the order of the file.
 */
#include "engine/run/TouchPlayback.h"

#include <fstream>
#include <locale>
#include <sstream>

namespace Engine {

bool TouchPlayback::Read(const std::string& line, Entry& entry) {
    std::istringstream words(line);
    // The point stays the decimal sign whatever the user's language is.
    words.imbue(std::locale::classic());
    std::string kind;
    // If the seconds are no number, the kind stays empty and is refused below.
    words >> entry.seconds >> kind;
    if (kind == "text" || kind == "key") {
        Key key{Key::Phase::Text};
        if (kind == "key") {
            std::string phase;
            words >> phase;
            if (phase != "down" && phase != "up") return false;
            key.phase = phase == "down" ? Key::Phase::Down : Key::Phase::Up;
        }
        // Only one space goes; further ones belong to the text.
        words.get(); // the space
        entry.what = key;
        // Fails when nothing follows, so empty names and texts are refused.
        return bool(std::getline(words, std::get<Key>(entry.what).name));
    }
    if (kind != "down" && kind != "move" && kind != "up") return false;
    Touch touch;
    touch.phase = kind == "down" ? Touch::Phase::Down : kind == "up" ? Touch::Phase::Up : Touch::Phase::Move;
    if (!(words >> touch.position.x >> touch.position.y)) return false;
    const bool isOnScreen = touch.position == glm::clamp(touch.position, 0.0f, 1.0f);
    // Moves and ups may leave the screen.
    if (kind == "down" && !isOnScreen) return false; // pixels, mostly

    if (!(words >> touch.id) && !words.eof()) return false; // 0 when it is left out
    entry.what = touch;
    return true;
}

bool TouchPlayback::Load(const std::string& file, std::string& fault) {
    std::ifstream in(file);
    if (!in) {
        fault = file + ": can't be read";
        return false;
    }
    std::string line;
    for (int number = 1; std::getline(in, line); ++number) {
        if (line.empty() || line[0] == '#') continue;
        Entry entry;
        if (!Read(line, entry)) {
            fault = file + ":" + std::to_string(number) +
                    ": expected SECONDS down|move|up X Y [FINGER] with X and Y from 0 to 1, "
                    "SECONDS key down|up NAME or SECONDS text TEXT";
            return false;
        }
        entries.push_back(std::move(entry));
    }
    return true;
}

// An entry with a later time holds back those behind it, so the lines should be in order of time.
void TouchPlayback::Play(double seconds, Vec2 screenSize, Input& input) {
    for (; next < entries.size() && entries[next].seconds <= seconds; ++next) {
        const auto& what = entries[next].what;
        if (const auto* key = std::get_if<Key>(&what)) {
            input.Add(*key);
            continue;
        }
        const Touch& touch = std::get<Touch>(what);
        // The file counts from the top, the input from the bottom: 0.25 on a height of 960 becomes
        // 720.
        input.Add(Touch{touch.id, touch.phase, Vec2(touch.position.x, 1 - touch.position.y) * screenSize});
    }
}

} // namespace Engine
