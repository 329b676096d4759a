#pragma once

#include <cstddef>
#include <cstdint>
#include <unordered_map>
#include <vector>

namespace Core::Updater {

/// Items in the order in which they registered; they may come and go while they run.
template <class T> class Registrations final {
public:
    void Add(T& item) {
        if (places.emplace(&item, items.size()).second) items.push_back(&item);
    }

    void Remove(T& item) {
        const auto found = places.find(&item);
        if (found == places.end()) return;
        // A step under way goes by index: the gap is closed before the next one.
        items[found->second] = nullptr;
        places.erase(found);
        hasGaps = true;
    }

    /// Calls each item once. One added meanwhile still has its turn, one removed before its turn is skipped.
    template <class Call> void Run(Call&& call) {
        CloseGaps();
        const std::uint64_t step = ++steps;
        for (std::size_t i = 0; i < items.size(); ++i) {
            T* item = items[i];
            if (!item || item->lastStep == step) continue;
            item->lastStep = step;
            call(*item);
        }
    }

private:
    void CloseGaps() {
        if (!hasGaps) return;
        hasGaps = false;
        std::erase(items, nullptr);
        for (std::size_t i = 0; i < items.size(); ++i) places[items[i]] = i;
    }

    static inline std::uint64_t steps = 0; // shared, since an item may be registered in several places
    std::vector<T*> items;
    std::unordered_map<T*, std::size_t> places;
    bool hasGaps = false;
};

} // namespace Core::Updater
