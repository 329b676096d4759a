#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

namespace QorCommon::LayoutUtilities {

/// Lays things out as one row around 0: `getSize(item)` gives a size, `setPosition(item, point)` takes the
/// middle.
template <class Items, class GetSize, class SetPosition>
void UpdatePositions(Items& items, float spacing, GetSize getSize, SetPosition setPosition) {
    float width = -spacing;
    for (auto& item : items) width += getSize(item).x + spacing;
    float x = -width / 2;
    for (auto& item : items) {
        const float itemWidth = getSize(item).x;
        setPosition(item, Vec3(x + itemWidth / 2, 0, 0));
        x += itemWidth + spacing;
    }
}

} // namespace QorCommon::LayoutUtilities
