/*
 * Keeps the known samples sorted by name. Add moves them about, so pointers from Find hold only
 * until the next one.
 */
#include "engine/run/Sample.h"

#include <algorithm>

namespace Engine {

// Built at the first call, because samples add themselves before main, in no fixed order between
// files.
static std::vector<Sample>& Samples() {
    static std::vector<Sample> samples;
    return samples;
}

const std::vector<Sample>& Sample::All() { return Samples(); }

const Sample* Sample::Find(const std::string& name) {
    for (const Sample& sample : Samples())
        if (sample.name == name) return &sample;
    return nullptr;
}

bool Sample::Add(Sample sample) {
    auto& samples = Samples();
    const auto place =
        std::find_if(samples.begin(), samples.end(), [&](auto& s) { return s.name > sample.name; });
    samples.insert(place, std::move(sample));
    return true;
}

} // namespace Engine
