/*
 * Gives a canvas the tablet reference size where height divided by width is below
 * NORMAL_RESOLUTION - ACCURACY; on other screens the canvas stays as it is.
 */
#include "ui/windows/TabletCanvasScaler.h"

#include "engine/render/Graphics.h"
#include "engine/scene/World.h"

namespace QorCommon {

bool TabletCanvasScaler::IsTabletDevice(World& world) {
    const Vec2 screen = world.graphics.screenSize;
    return screen.y / screen.x < NORMAL_RESOLUTION - ACCURACY;
}

bool TabletCanvasScaler::Process(Canvas& canvas) {
    if (!IsTabletDevice(canvas.GetWorld())) return false;
    canvas.referenceSize = tabletResolution;
    canvas.Refresh();
    return true;
}

} // namespace QorCommon
