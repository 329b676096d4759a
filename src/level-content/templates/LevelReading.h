#pragma once

#include "engine/data/Records.h"
#include "foundation/extensions/StringExtensions.h"
#include "level-content/templates/LevelBehaviourConfig.h"

namespace View::Level {

/// Goes over the parts of a level that is being read, so that each problem is told with its place.
class LevelReading {
public:
    LevelReading(LevelBehaviourConfig& level, RecordReading& reading) : level(level), reading(reading) {}

protected:
    using Step = RecordReading::Step;

    void Problem(const char* field, const std::string& text) {
        const Step step(reading, field);
        reading.Problem(text);
    }

    void TellMissing(const std::string& name, const std::vector<std::string>& known) {
        reading.Problem("there is no \"" + name + "\", but " +
                        (known.empty() ? "nothing else" : Join(known, ", ")));
    }

    template <class T, class Test> void KeepIf(const char* field, std::vector<T>& items, Test test) {
        const Step list(reading, field);
        std::size_t index = 0;
        std::vector<T> kept;
        for (T& item : items) {
            const Step step(reading, "[" + std::to_string(index++) + "]");
            if (test(item)) kept.push_back(item);
        }
        items = std::move(kept);
    }

    template <class T, class Use> void ForEach(const char* field, std::vector<T>& items, Use use) {
        const Step list(reading, field);
        for (std::size_t i = 0; i < items.size(); ++i) {
            const Step step(reading, "[" + std::to_string(i) + "]");
            use(items[i]);
        }
    }

    LevelBehaviourConfig& level;
    RecordReading& reading;
};

/// Ties the parts together. What can't be tied is left out.
void LinkParts(LevelBehaviourConfig& level, RecordReading& reading);
/// Tells what else is wrong with the parts of a level that is tied together.
void CheckParts(LevelBehaviourConfig& level, const Json& json, RecordReading& reading);

} // namespace View::Level
