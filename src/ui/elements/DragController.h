#pragma once

#include "engine/core/Event.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/UiInput.h"
#include "foundation/Vocabulary.h"

namespace View {

/// Tells how a finger is dragged over its object, also when it went down on a button there.
class DragController final : public Component, public PointerHandler {
public:
    Event<const PointerEvent&> OnDragBegin;
    Event<> OnDragEnd;
    Event<Vec2 /*pixels*/, Vec2 /*movement, as shares of the screen*/> OnProcessDrag;

    Grip GetGrip() const override { return Grip::Drag; }
    void PointerMove(const PointerEvent& event) override;
    void PointerUp(const PointerEvent& event) override;

private:
    bool isDragging = false;
    BOOST_DESCRIBE_CLASS(DragController, (), (), (), ())
};

} // namespace View
