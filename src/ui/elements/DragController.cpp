/*
 * Turns pointer moves into a drag that begins with the first move, not with the press. Letting go
 * without having moved raises nothing.
 */
#include "ui/elements/DragController.h"

#include "engine/render/Graphics.h"

COMPONENT(View::DragController)

namespace View {

void DragController::PointerMove(const PointerEvent& event) {
    if (!std::exchange(isDragging, true)) OnDragBegin.Raise(event);
    OnProcessDrag.Raise(event.position, event.delta / GetWorld().graphics.screenSize);
}

void DragController::PointerUp(const PointerEvent&) {
    if (std::exchange(isDragging, false)) OnDragEnd.Raise();
}

} // namespace View
