/*
 * Draws when a rare event fires as a count moves through intervals of maxCountForExecute. AddCount
 * moves the count, asks IsExecuted at each position it stops at, and hands the result to Save. The
 * flag wasExecuted blocks a second firing until the next interval clears it. Progress can also
 * travel as text, written by GetSaveStringData and read back by FromText.
 */
#include "dormant/types/IntervalRandom.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"

#include <charconv>

namespace QorCommon {

static std::string Name(bool value) { return value ? "True" : "False"; }

// The number must fill the whole rest: "True:3" gives count 3, while "True:", "True:3x" and
// "true:3" give nullopt.
std::optional<IntervalRandomSaveData> IntervalRandomSaveData::FromText(std::string_view text) {
    if (text.empty()) return IntervalRandomSaveData{};
    for (const bool wasExecuted : {false, true}) {
        const std::string begin = Name(wasExecuted) + ":";
        if (!text.starts_with(begin)) continue;
        IntervalRandomSaveData data{0, wasExecuted};
        const auto [rest, error] =
            std::from_chars(text.begin() + begin.size(), text.end(), data.currentCount);
        if (error == std::errc() && rest == text.end()) return data;
    }
    return std::nullopt;
}

std::string IntervalRandomSaveData::GetSaveStringData() const {
    return Name(wasExecuted) + ":" + std::to_string(currentCount);
}

// With shouldLoad, getSaveData must be set, since calling an empty std::function throws.
void IntervalRandom::ConnectSaving(IntervalRandomSaving newSaving, bool shouldLoad) {
    saving = std::move(newSaving);
    if (shouldLoad) progress = saving.getSaveData();
}

// Draws nothing and leaves wasExecuted as it is.
void IntervalRandom::SetCurrentCount(int count) {
    progress.currentCount = count;
    Save();
}

int IntervalRandom::AddCount(int count) {
    const int interval = config.maxCountForExecute;
    if (interval < 1) {
        Log::Error("An interval of " + std::to_string(interval) + " never ends");
        return 0;
    }
    int executions = 0;
    const auto decide = [&] {
        if (!IsExecuted(progress.currentCount)) return;
        progress.wasExecuted = true;
        ++executions;
    };
    // With interval 10, adding 15 at count 8 gives 23. If the event hasn't fired yet, it fires for
    // 23 and again for 13, as both reach the end; then 3 gets an ordinary draw and remains as the
    // count.
    progress.currentCount += count;
    decide();
    if (progress.currentCount == interval) progress = {};
    // A rest that ends exactly at the interval's end stays there until the next count.
    while (progress.currentCount > interval) {
        progress.currentCount -= interval;
        progress.wasExecuted = false;
        decide();
    }
    Save();
    return executions;
}

// Reaching the interval's end always fires, which makes up for earlier draws that failed.
// Overlapping ranges each get a draw of their own; a count outside all ranges has an even chance.
bool IntervalRandom::IsExecuted(int count) const {
    if (progress.wasExecuted) return false;
    if (count >= config.maxCountForExecute) return true;
    bool hasChance = false;
    for (const CountWithPercent& chance : config.countWithPercents) {
        if (count < chance.from || count > chance.to) continue;
        hasChance = true;
        if (Random::Shared().Float() <= chance.factor) return true;
    }
    return !hasChance && Random::Shared().Float() < 0.5f;
}

std::string IntervalRandom::ToLog() const {
    return "currentCount: " + std::to_string(progress.currentCount) +
           ", wasExecuted: " + Name(progress.wasExecuted) +
           ", maxCountForExecute: " + std::to_string(config.maxCountForExecute);
}

void IntervalRandom::Save() const {
    if (saving.save) saving.save(progress);
}

} // namespace QorCommon
