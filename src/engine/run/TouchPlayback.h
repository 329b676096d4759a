#pragma once

#include "engine/run/Input.h"

#include <string>
#include <variant>
#include <vector>

namespace Engine {

/// Recorded touches, one a line: `SECONDS down|move|up X Y`, X and Y from 0 to 1 from the screen's top left,
/// and behind them the number of the finger, unless it is the first one, 0.
/// Keys, too: `SECONDS key down|up F12` and `SECONDS text WHAT IS TYPED`.
class TouchPlayback final {
public:
    /// Says what is wrong in `fault`.
    bool Load(const std::string& file, std::string& fault);
    /// Puts in what is due by then.
    void Play(double seconds, Vec2 screenSize, Input& input);
    bool IsOver() const { return next == entries.size(); }

private:
    struct Entry {
        double seconds = 0;
        std::variant<Touch, Key> what; // a touch's place as it stands in the file
    };
    static bool Read(const std::string& line, Entry& entry);
    std::vector<Entry> entries;
    std::size_t next = 0;
};

} // namespace Engine
