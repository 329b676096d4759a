/*
 * Measures frame rates and sends them as events. PerfomanceManager is idle until Start; then
 * Update counts frames and Report sends their average about every 20 seconds. With sampling on,
 * Sample takes a smoothed rate about once a second, and a low one adds a spike to the current
 * screen and the open tags, which are reported at their end if they have enough.
 * NKPerformanceTrackerService works apart from this and sorts frames by rate into its open
 * segments.
 */
#include "publisher-sdk/sdk/PerfomanceManager.h"

#include "engine/data/Json.h"
#include "publisher-sdk/sdk/NuviKit.h"
#include "publisher-sdk/sdk/NuviKitDebug.h"

#include <algorithm>
#include <cmath>

namespace NuviKitInternal {

namespace {
constexpr double ReportEvery = 20;
constexpr int MemoryEvery = 3; // reports
constexpr std::size_t LongestSamples = 1000;
} // namespace

void PerfomanceManager::Start(const RCRuntimeDTO& runtime) {
    isReporting = true;
    if (runtime.fps_tag_enabled == 1) StartSampling(runtime);
}

// Values below 1 leave the defaults. Sampling stays off unless the kit's frame rate is above
// minRate, since otherwise even a steady game would collect spikes.
void PerfomanceManager::StartSampling(const RCRuntimeDTO& runtime) {
    if (runtime.fps_tag_min_rate >= 1) minRate = runtime.fps_tag_min_rate;
    if (runtime.fps_tag_min_spikes >= 1) minSpikes = runtime.fps_tag_min_spikes;
    const int frameRate = kit.GetFrameRate();
    isSampling = minRate < frameRate;
    if (isSampling)
        kit.TrackEvent("fps_routine", {.param1 = frameRate, .param2 = minRate, .param3 = minSpikes});
    else
        kit.TrackEvent("fps_error", {.param1 = frameRate, .param2 = minRate});
}

void PerfomanceManager::Update(float frameTime) {
    if (!isReporting) return;
    time += frameTime;
    ++frames;
    if ((sinceReport += frameTime) >= ReportEvery) Report();
    if (!isSampling) return;
    // Each frame moves the mean by a tenth, so one hitch isn't a spike yet: from 16.7 ms, a frame
    // of 100 ms gives 25 ms, read as 40 frames a second.
    smoothedFrameTime += (frameTime - smoothedFrameTime) * 0.1;
    if ((sinceSample += frameTime) >= 1) Sample();
}

void PerfomanceManager::Report() {
    const int rate = int(frames / sinceReport + 0.001); // sixty frames may take a hair more than a second
    // Below one frame a second nothing is sent, and the samples wait for the next report.
    if (rate > 0) {
        kit.TrackEvent("fps", {.param1 = rate, .extra1 = samples});
        samples.clear();
    }
    if (++reports % MemoryEvery == 0) kit.Call("trackAvailableMemory");
    freeMemory = kit.Ask<std::int64_t>("getFreeMemory");
    frames = 0;
    sinceReport = 0;
}

void PerfomanceManager::Sample() {
    sinceSample = 0;
    const int sample = int(std::nearbyint(1 / smoothedFrameTime));
    samples += (samples.empty() ? "" : ",") + std::to_string(sample);
    if (samples.size() > LongestSamples) samples.clear();
    if (sample <= minRate) {
        ++screen.Spikes;
        for (TagItem& tag : tags) ++tag.Spikes;
    }
    for (auto tag = tags.begin(); tag != tags.end();) {
        // Only time tags count down, one per sample: a tag of 3 seconds ends at the third. One
        // spike is enough for it, while EndTag asks for more than minSpikes.
        const bool isOver = tag->IsTimeTag && --tag->Seconds <= 0;
        if (isOver && tag->Spikes >= 1) Track("fps_tag", *tag);
        tag = isOver ? tags.erase(tag) : std::next(tag);
    }
}

void PerfomanceManager::StartTag(const std::string& name, const std::string& extra) {
    if (!isSampling) return;
    EndTag(name);
    tags.push_back({name, extra, time});
}

void PerfomanceManager::StartTimeTag(const std::string& name, int seconds, const std::string& extra) {
    // Unlike StartTag this closes nothing, so time tags of one name can overlap.
    if (isSampling) tags.push_back({name, extra, time, 0, seconds, true});
}

void PerfomanceManager::EndTag(const std::string& name) {
    const auto tag = std::ranges::find(tags, name, &TagItem::Name);
    if (tag == tags.end()) return;
    if (tag->Spikes > minSpikes) Track("fps_tag", *tag);
    tags.erase(tag);
}

void PerfomanceManager::SetScreen(const std::string& name) {
    if (!isSampling) return;
    // The first screen has no predecessor to report. With minSpikes at 4, five spikes are needed.
    if (!screen.Name.empty() && screen.Spikes > minSpikes) Track("fps_screen", screen);
    screen = {name, "", time};
}

void PerfomanceManager::Track(const char* event, const TagItem& tag) const {
    kit.TrackEvent(event, {.param1 = tag.Spikes, .param2 = int(time - tag.Timestamp), .extra1 = tag.Name});
}

void NKPerformanceTrackerService::Open(const std::string& segment, const std::string& tag) {
    if (kit.remoteConfig().runtime.nk_performance_service_enabled == 0) return;
    // A second Open keeps the running segment with its first tag and counts.
    if (!segments.try_emplace(segment, Segment{tag}).second)
        NuviKitDebug::Log("[FPSTracker]: Segment '" + segment + "' with tag '" + tag + "' isn't closed");
}

void NKPerformanceTrackerService::Close(const std::string& segment, const std::string& tag) {
    if (kit.remoteConfig().runtime.nk_performance_service_enabled == 0) return;
    const auto found = segments.find(segment);
    if (found == segments.end())
        return NuviKitDebug::Log("[FPSTracker]: Segment '" + segment + " - " + tag + "' isn't started");
    const Segment closed = found->second;
    segments.erase(found);
    kit.TrackEvent("nk_fps_performance", {.param1 = kit.GetFrameRate(),
                                          .extra1 = WriteJson({{"Fps", closed.Fps}}),
                                          .extra2 = '[' + closed.tag + " - " + tag + ']'});
}

void NKPerformanceTrackerService::Update(float frameTime) {
    if (frameTime <= 0) return;
    // The cap keeps the column within the twelve: 16 ms is 62.5 a second, column 6; 2 ms is capped
    // to 119.9, column 11.
    const auto column = std::size_t(std::min(1 / frameTime, 119.9f) / 10);
    for (auto& [name, segment] : segments) ++segment.Fps[column];
}

} // namespace NuviKitInternal
