#pragma once

#include "engine/core/Random.h"
#include "foundation/Vocabulary.h"

#include <algorithm>
#include <concepts>
#include <cstddef>
#include <string_view>
#include <utility>
#include <vector>

/// Random picks and other things that lists don't offer by themselves.
namespace QorCommon {

/// The default value from an empty list.
template <class T> T RandomValue(const std::vector<T>& list) {
    return list.empty() ? T{} : list[std::size_t(Random::Shared().Int(0, int(list.size())))];
}

/// A pick among the elements that match; the default value when none does.
template <class T, std::predicate<const T&> Predicate>
T RandomValue(const std::vector<T>& list, Predicate predicate) {
    std::vector<const T*> matches;
    for (const T& element : list)
        if (predicate(element)) matches.push_back(&element);
    return matches.empty() ? T{} : *RandomValue(matches);
}

/// With `isNeedRemoveValue` the picked element leaves the list.
template <class T, std::predicate<const T&> Predicate>
T RandomValue(std::vector<T>& list, Predicate predicate, bool isNeedRemoveValue) {
    std::vector<std::size_t> matches;
    for (std::size_t i = 0; i < list.size(); ++i)
        if (predicate(list[i])) matches.push_back(i);
    if (matches.empty()) return {};
    const auto picked = list.begin() + std::ptrdiff_t(RandomValue(matches));
    T value = *picked;
    if (isNeedRemoveValue) list.erase(picked);
    return value;
}
template <class T> T RandomValue(std::vector<T>& list, bool isNeedRemoveValue) {
    return RandomValue(
        list, [](const T&) { return true; }, isNeedRemoveValue);
}

/// `count` picks. Without repeats no element is picked twice, so there may be fewer.
template <class T>
std::vector<T> RandomValues(std::vector<T> list, int count, bool isRepeatAvailable = false) {
    std::vector<T> picks;
    for (; count > 0 && !list.empty(); --count) picks.push_back(RandomValue(list, !isRepeatAvailable));
    return picks;
}

/// All elements in random order, in a new list.
template <class T> std::vector<T> MixValues(const std::vector<T>& list) {
    return RandomValues(list, int(list.size()));
}

/// The same order for the same seed and count, on every machine.
template <class T> void ShuffleWithSeed(std::vector<T>& list, std::uint64_t seed) {
    Random random(seed);
    for (std::size_t n = list.size(); n > 1; --n) {
        const auto k = std::size_t(random.Int(0, int(n)));
        std::swap(list[k], list[n - 1]);
    }
}
template <class T> void Shuffle(std::vector<T>& list) { ShuffleWithSeed(list, Random::Shared().Next()); }

/// Removes one occurrence of each excluded element; gives those that were there.
template <class T> std::vector<T> RemoveSequence(std::vector<T>& list, const std::vector<T>& excluded) {
    std::vector<T> removed;
    for (const T& element : excluded) {
        const auto found = std::ranges::find(list, element);
        if (found == list.end()) continue;
        list.erase(found);
        removed.push_back(element);
    }
    return removed;
}

/// The whole numbers of a text like "1;2;3". What is no number is left out, and `isAllSuccess` is false.
std::vector<int> TryGetNumbersByString(std::string_view text, char separator, bool& isAllSuccess);

} // namespace QorCommon
