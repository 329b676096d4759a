/*
 * Gives a canvas a rule that picks its reference size by the shape of the screen.
 */
#include "foundation/device/TabletCanvasScaler.h"

namespace QorCommon {

void TabletCanvasScaler::Process(Canvas& canvas) {
    // A canvas that already has a rule keeps it, so a second call changes nothing.
    if (canvas.chooseReferenceSize) return;
    // The phone's size is copied now. The limit is about 1.478: a screen of 1536 by 2048 has 1.33
    // and counts as a tablet, one of 1080 by 1920 has 1.78 and doesn't.
    canvas.chooseReferenceSize = [phoneResolution = canvas.referenceSize](Vec2 screen) {
        return IsTabletDevice(screen) ? tabletResolution : phoneResolution;
    };
    canvas.Refresh();
}

} // namespace QorCommon
