/*
 * Turns calls to the service into lines of text, so a test can compare a whole history of reports
 * at once. Each override picks the values of interest and passes them to Note, which adds one line
 * to the list.
 */
#pragma once

#include "tests/TextService.h"

#include <sstream>

/// Notes what it is to report, and which advertisements it is asked for.
struct ReportsService final : TextService {
    std::vector<std::string> reports;
    // Hands out the lines and leaves an empty list, so a second call returns only what was added
    // since.
    std::vector<std::string> Reports() { return std::exchange(reports, {}); }

    void ShowInterstitial(Text place) override { Note("interstitial", place); }
    void TrackLevelStarted(int levelNumber, bool, Text tag, int, Text extra1, int, Text extra2,
                           Text) override {
        Note("started", levelNumber, tag, extra1, extra2);
    }
    void TrackLevelCompleted(int levelNumber, Text tag, int, Text extra1, int, Text extra2, Text) override {
        Note("completed", levelNumber, tag, extra1, extra2);
    }
    void TrackLevelFailed(int levelNumber, Text tag, Text extra1, int, Text extra2, Text) override {
        Note("failed", levelNumber, tag, extra1, extra2);
    }
    void SoftInCome(int amount, int total, Text place) override { Note("income", amount, total, place); }
    void SoftOutCome(int amount, int total, Text place) override { Note("outcome", amount, total, place); }
    void TrackEvent(Text eventName, int, int, int, Text param1Str, Text param2Str) override {
        Note(eventName, param1Str, param2Str);
    }
    void TrackTagEvent(Text eventName, Text tag, int param1Int, int param2Int, int, Text param1Str,
                       Text) override {
        Note(eventName, tag, param1Int, param2Int, param1Str);
    }

private:
    // Puts one space between values and none before the first, because the separator is empty
    // until its first use. An empty value still gets its space: "screen", "pause" and "" give
    // "screen pause " with a space at the end.
    template <class... Values> void Note(const Values&... values) {
        std::ostringstream line;
        const char* separator = "";
        ((line << std::exchange(separator, " ") << values), ...);
        reports.push_back(line.str());
    }
};
