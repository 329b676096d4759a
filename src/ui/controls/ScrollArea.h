#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/UiInput.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Shows a part of something higher than itself. A finger pulls that up and down, also one that went down on
/// a button in it, and may let it fly. Its object needs a `DragController`, and a picture that takes touches.
class ScrollArea final : public Component {
public:
    /// What is seen has changed.
    Event<> OnScrolled;

    /// Hangs at the upper edge of its parent, which shows it.
    Ref<RectTransform> content;
    /// Tells which part is seen; its parent is as high as the way that it has.
    Ref<RectTransform> handle;

    /// How far the content has gone up.
    float GetOffset() const;
    float GetVisibleHeight() const;
    /// As far as the content reaches.
    void ScrollTo(float offset);
    /// The least that is needed to show this part, which begins so far below the content's top.
    void Reveal(float top, float height);

    void Created() override;
    void Update(float deltaTime) override;

private:
    float GetLimit() const;
    void Drag(float movement);
    void MoveTo(float offset);
    void ShowHandle() const;

    bool isDragged = false;
    float speed = 0, dragged = 0; // units a second; units since the last frame
    std::vector<Subscription> drags;
    BOOST_DESCRIBE_CLASS(ScrollArea, (), (content, handle), (), ())
};

} // namespace QorCommon
