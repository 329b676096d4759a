#pragma once

#include "publisher-sdk/sdk/RemoteConfig.h"

#include <array>
#include <cstdint>
#include <list>
#include <map>

class NuviKit;

namespace NuviKitInternal {

/// Reports how smoothly the game runs: on the whole, on each screen, and while a tag is open. All times are
/// real ones, in seconds.
class PerfomanceManager final {
public:
    explicit PerfomanceManager(NuviKit& kit) : kit(kit) {}

    /// Begins to report; with the switch in `runtime` it also looks for spikes.
    void Start(const RCRuntimeDTO& runtime);
    void Update(float frameTime);
    /// Of the device, in MB, as the native side told it with the last report.
    std::int64_t FreeMemory() const { return freeMemory; }

    /// Closes an open tag of that name first.
    void StartTag(const std::string& name, const std::string& extra);
    void EndTag(const std::string& name);
    /// Ends by itself.
    void StartTimeTag(const std::string& name, int seconds, const std::string& extra);
    void SetScreen(const std::string& name);

private:
    struct TagItem {
        std::string Name, Extra;
        double Timestamp = 0; // when it was opened
        int Spikes = 0, Seconds = 0;
        bool IsTimeTag = false;
    };

    void StartSampling(const RCRuntimeDTO& runtime);
    void Report();
    void Sample();
    void Track(const char* event, const TagItem& tag) const;

    NuviKit& kit;
    bool isReporting = false, isSampling = false;
    int minRate = 20, minSpikes = 4;
    int frames = 0, reports = 0;
    std::int64_t freeMemory = 0;
    double time = 0, sinceReport = 0, sinceSample = 0, smoothedFrameTime = 1.0 / 60;
    std::string samples; // since the last report
    std::list<TagItem> tags;
    TagItem screen;
};

/// Counts, for a stretch of the game, how many frames had which rate.
class NKPerformanceTrackerService final {
public:
    explicit NKPerformanceTrackerService(NuviKit& kit) : kit(kit) {}

    void Open(const std::string& segment, const std::string& tag);
    void Close(const std::string& segment, const std::string& tag);
    void Update(float frameTime);

private:
    struct Segment {
        std::string tag;
        std::array<int, 12> Fps{}; // by tens of frames a second
    };

    NuviKit& kit;
    std::map<std::string, Segment> segments;
};

} // namespace NuviKitInternal
