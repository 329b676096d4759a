#include "engine/run/EventLog.h"

#include "engine/data/Json.h"

#include <cmath>

namespace Engine {

bool EventLog::Open(const std::string& file) {
    out.open(file, std::ios::trunc);
    return out.is_open();
}

void EventLog::Write(std::string_view event, const Json& fields) {
    if (!out.is_open()) return;
    Json line = {{"t", std::round(clock.UnscaledTime() * 100) / 100}, {"event", event}};
    line.update(fields);
    out << WriteJson(line) << std::endl; // a killed program has told all that happened
}

} // namespace Engine
