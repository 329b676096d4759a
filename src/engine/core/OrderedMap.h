/*
 * Keeps pairs in one vector and finds them by comparing keys in turn, so a lookup takes longer as
 * the map grows. New keys go to the end and known ones are changed in place, which is what
 * preserves the order.
 */
#pragma once

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

namespace Engine {

/// A small map that keeps the order in which its keys were first set. It is searched from the start.
template <class Key, class Value> class OrderedMap final {
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> items) {
        // A repeated key keeps its first place but takes the last value: {a, 1}, {b, 2}, {a, 3}
        // gives a 3, b 2.
        for (const auto& [key, value] : items) (*this)[key] = value;
    }

    // The reference lasts until a key is added or erased, as either may move the items.
    Value& operator[](const Key& key) {
        if (Value* found = Find(key)) return *found;
        return items.emplace_back(key, Value{}).second;
    }
    /// Null when the key is unknown.
    Value* Find(const Key& key) {
        const auto found = std::ranges::find(items, key, &value_type::first);
        return found == items.end() ? nullptr : &found->second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool contains(const Key& key) const { return Find(key) != nullptr; }
    // A key that is erased and set again goes to the end.
    bool erase(const Key& key) {
        return std::erase_if(items, [&](const value_type& item) { return item.first == key; }) > 0;
    }
    void clear() { items.clear(); }

    std::size_t size() const { return items.size(); }
    bool empty() const { return items.empty(); }
    auto begin() { return items.begin(); }
    auto end() { return items.end(); }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }
    // Order counts: the same pairs set in another order are not equal.
    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<value_type> items;
};

} // namespace Engine
