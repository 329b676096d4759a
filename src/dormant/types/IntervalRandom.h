#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace QorCommon {

/// The chance, 0 to 1, at the counts `from` to `to` of an interval.
struct CountWithPercent {
    int from = 0, to = 0;
    float factor = 0;
    BOOST_DESCRIBE_CLASS(CountWithPercent, (), (from, to, factor), (), ())
};

struct IntervalRandomConfig {
    int maxCountForExecute = 1;
    std::vector<CountWithPercent> countWithPercents;
    BOOST_DESCRIBE_CLASS(IntervalRandomConfig, (), (maxCountForExecute, countWithPercents), (), ())
};

struct IntervalRandomSaveData {
    int currentCount = 0;
    bool wasExecuted = false;

    /// Like "True:3"; an empty text is a fresh start.
    static std::optional<IntervalRandomSaveData> FromText(std::string_view text);
    std::string GetSaveStringData() const;
    bool operator==(const IntervalRandomSaveData&) const = default;
    BOOST_DESCRIBE_CLASS(IntervalRandomSaveData, (), (currentCount, wasExecuted), (), ())
};

/// Where progress is kept.
struct IntervalRandomSaving {
    std::function<void(IntervalRandomSaveData)> save;
    std::function<IntervalRandomSaveData()> getSaveData;
};

/// Decides, while a count grows, when a rare event fires: exactly once in every interval.
class IntervalRandom final {
public:
    explicit IntervalRandom(IntervalRandomConfig config) : config(std::move(config)) {}
    IntervalRandom(IntervalRandomConfig config, IntervalRandomSaving saving)
        : IntervalRandom(std::move(config)) {
        ConnectSaving(std::move(saving), true);
    }

    void ConnectSaving(IntervalRandomSaving newSaving, bool shouldLoad);
    const IntervalRandomConfig& Config() const { return config; }
    /// The progress stays.
    void ChangeConfig(IntervalRandomConfig newConfig) { config = std::move(newConfig); }

    int CurrentCount() const { return progress.currentCount; }
    void SetCurrentCount(int count);
    /// Gives how often the event fires.
    int AddCount(int count);
    /// A draw for one position of the interval; it changes nothing.
    bool IsExecuted(int count) const;

    std::string ToLog() const;

private:
    void Save() const;

    IntervalRandomConfig config;
    IntervalRandomSaving saving;
    IntervalRandomSaveData progress;
};

} // namespace QorCommon
