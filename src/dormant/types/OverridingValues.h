#pragma once

#include <algorithm>
#include <cstddef>
#include <optional>
#include <utility>
#include <vector>

namespace QorCommon {

/// A default that keyed overrides replace for a time; the override in the last place counts. A new key takes
/// the place that was left last, or a new one behind all others; a key that is set again keeps its place.
template <class TKey, class TValue> class OverridingValues final {
public:
    explicit OverridingValues(TValue defaultValue) : defaultValue(std::move(defaultValue)) {}

    void Add(const TKey& key, TValue value) {
        auto place = Find(key);
        if (place == places.end() && !vacated.empty()) {
            place = places.begin() + std::ptrdiff_t(vacated.back());
            vacated.pop_back();
        }
        if (place == places.end()) place = places.emplace(place);
        place->emplace(key, std::move(value));
    }

    void Remove(const TKey& key) {
        const auto place = Find(key);
        if (place == places.end()) return;
        place->reset();
        vacated.push_back(std::size_t(place - places.begin()));
    }

    const TValue& Current() const {
        const auto last =
            std::find_if(places.rbegin(), places.rend(), [](const auto& place) { return place.has_value(); });
        return last == places.rend() ? defaultValue : (*last)->second;
    }

private:
    auto Find(const TKey& key) {
        return std::find_if(places.begin(), places.end(),
                            [&](const auto& place) { return place && place->first == key; });
    }

    TValue defaultValue;
    std::vector<std::optional<std::pair<TKey, TValue>>> places;
    std::vector<std::size_t> vacated;
};

} // namespace QorCommon
