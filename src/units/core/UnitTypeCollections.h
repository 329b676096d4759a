#pragma once

#include "units/core/IUnitType.h"

#include <algorithm>
#include <utility>

namespace Core::Units {

/// A small map whose keys are the same when their types are; it keeps the order in which they came.
template <class TValue> class UnitTypeDictionary final {
public:
    /// Null when there is no such type.
    TValue* TryGetValue(const IUnitType& type) {
        const auto found = Find(type);
        return found == infoList.end() ? nullptr : &found->second;
    }
    /// Adds a value of its own for a new type.
    TValue& operator[](const UnitTypePtr& type) {
        if (TValue* known = TryGetValue(*type)) return *known;
        return infoList.emplace_back(type, TValue{}).second;
    }
    bool Remove(const IUnitType& type) {
        const auto found = Find(type);
        if (found == infoList.end()) return false;
        infoList.erase(found);
        return true;
    }
    void Clear() { infoList.clear(); }

    int Count() const { return int(infoList.size()); }
    auto begin() const { return infoList.begin(); }
    auto end() const { return infoList.end(); }

private:
    auto Find(const IUnitType& type) {
        return std::ranges::find_if(infoList, [&](const auto& info) { return info.first->IsSame(type); });
    }

    std::vector<std::pair<UnitTypePtr, TValue>> infoList;
};

/// Types in order, none of them twice.
class UnitTypeNonRepeatList final {
public:
    int Count() const { return int(list.size()); }
    const UnitTypePtr& operator[](int index) const { return list.at(std::size_t(index)); }
    bool Contains(const IUnitType& type) const {
        return std::ranges::any_of(list, [&](const auto& item) { return item->IsSame(type); });
    }
    void Add(UnitTypePtr type) {
        if (!Contains(*type)) list.push_back(std::move(type));
    }
    void Remove(const IUnitType& type) {
        std::erase_if(list, [&](const auto& item) { return item->IsSame(type); });
    }
    void RemoveAt(int index) { list.erase(list.begin() + index); }

private:
    std::vector<UnitTypePtr> list;
};

} // namespace Core::Units
