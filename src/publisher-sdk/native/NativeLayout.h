#pragma once

#include "engine/ui/Canvas.h"

namespace NuviKitInternal {

/// Lays a canvas out as the game's windows are: smaller on a tablet than on a phone.
inline void LayOutLikeWindow(Engine::Canvas& canvas) {
    canvas.chooseReferenceSize = [](Engine::Vec2 screen) {
        const bool isTablet = screen.y < screen.x * 1.48f;
        return isTablet ? Engine::Vec2(1440, 1660) : Engine::Vec2(1080, 1920);
    };
    canvas.Refresh();
}

} // namespace NuviKitInternal
