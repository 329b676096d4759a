#pragma once

#include <algorithm>
#include <cstddef>
#include <deque>
#include <unordered_map>
#include <utility>

namespace QorCommon {

/// A map that holds at most `capacity` entries: the one that was added first makes room. Reading doesn't
/// renew one.
template <class TKey, class TValue> class LimitedCache final {
public:
    explicit LimitedCache(int capacity = 100) : capacity(std::max(capacity, 1)) {}

    int Capacity() const { return capacity; }
    /// Below 1 counts as 1.
    void Resize(int newCapacity) {
        capacity = std::max(newCapacity, 1);
        EvictDownTo(capacity);
    }

    /// A key that is there keeps its age and gets the new value.
    void Add(const TKey& key, TValue value) {
        if (const auto found = values.find(key); found != values.end()) {
            found->second = std::move(value);
            return;
        }
        EvictDownTo(capacity - 1);
        values.emplace(key, std::move(value));
        keys.push_back(key);
    }
    void Remove(const TKey& key) {
        if (values.erase(key)) keys.erase(std::ranges::find(keys, key));
    }
    void Clear() {
        values.clear();
        keys.clear();
    }

    /// Null when it isn't there.
    const TValue* Get(const TKey& key) const {
        const auto found = values.find(key);
        return found == values.end() ? nullptr : &found->second;
    }
    bool HasKey(const TKey& key) const { return values.contains(key); }

private:
    void EvictDownTo(int count) {
        while (int(keys.size()) > count) {
            values.erase(keys.front());
            keys.pop_front();
        }
    }

    std::unordered_map<TKey, TValue> values;
    std::deque<TKey> keys; // oldest first
    int capacity;
};

} // namespace QorCommon
