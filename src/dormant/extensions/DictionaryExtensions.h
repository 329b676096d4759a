#pragma once

#include "engine/core/Random.h"
#include "foundation/Vocabulary.h"

#include <iterator>

namespace QorCommon {

/// `count` random entries of a map. With repeats an entry may be picked again, and counts again.
template <class Map>
requires requires { typename Map::mapped_type; }
Map RandomValues(Map map, int count, bool isRepeatAvailable = false) {
    Random random(Random::Shared().Next());
    Map picks;
    for (; count > 0 && !map.empty(); --count) {
        const auto picked = std::next(map.begin(), random.Int(0, int(map.size())));
        picks.insert(*picked);
        if (!isRepeatAvailable) map.erase(picked);
    }
    return picks;
}

} // namespace QorCommon
