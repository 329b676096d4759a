#pragma once

#include "engine/ui/Canvas.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Lays a canvas out for a tablet while the screen is wide for a phone.
class TabletCanvasScaler final {
public:
    static constexpr float NORMAL_RESOLUTION = 1.7777778f; // height by width
    static constexpr float ACCURACY = 0.3f;
    static constexpr Vec2 tabletResolution{1440, 1660};

    static bool IsTabletDevice(Vec2 screen) { return screen.y / screen.x < NORMAL_RESOLUTION - ACCURACY; }
    static void Process(Canvas& canvas);
};

} // namespace QorCommon
