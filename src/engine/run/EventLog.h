#pragma once

#include "engine/data/RecordCodec.h"
#include "engine/scene/Clock.h"

#include <fstream>
#include <string>

namespace Engine {

/// Tells people and tests what happens in the game: one JSON object a line, `{"t":12.35,"event":"level_won",
/// …}`.
class EventLog final {
public:
    explicit EventLog(const Clock& clock) : clock(clock) {}

    bool Open(const std::string& file);
    void Write(std::string_view event, const Json& fields);
    /// False once something didn't get into the file.
    bool IsFine() const { return bool(out); }

private:
    const Clock& clock;
    std::ofstream out;
};

} // namespace Engine
