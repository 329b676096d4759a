/*
 * Moves content up and down behind a window, by finger, by its own momentum or on request. Drag
 * callbacks move the content at once and add up the movement, from which Update takes the speed
 * once a frame. After the finger is lifted, Update either springs content back that lies beyond an
 * end or lets it glide on until friction stops it. Every change of offset passes through MoveTo,
 * which raises OnScrolled.
 */
#include "ui/controls/ScrollArea.h"

#include "engine/render/Graphics.h"
#include "ui/elements/DragController.h"

#include <algorithm>
#include <cmath>

COMPONENT(QorCommon::ScrollArea)

namespace QorCommon {

void ScrollArea::Created() {
    auto& fingers = GetObject().GetOrAdd<View::DragController>();
    drags.push_back(fingers.OnDragBegin.Subscribe([this](const PointerEvent&) { isDragged = true; }));
    drags.push_back(fingers.OnDragEnd.Subscribe([this] { isDragged = false; }));
    drags.push_back(fingers.OnProcessDrag.Subscribe([this](Vec2, Vec2 movement) {
        // The movement is a share of the screen's height. On a screen 1000 high, 0.1 makes 100
        // pixels, and under a scale of 2 that is 50 units of content.
        const float pixels = movement.y * GetWorld().graphics.screenSize.y;
        Drag(pixels / glm::length(Vec3(GetTransform().GetMatrix()[1])));
    }));
}

float ScrollArea::GetOffset() const { return content->GetAnchoredPosition().y; }

float ScrollArea::GetVisibleHeight() const {
    return content->GetObject().GetParent()->Get<RectTransform>()->GetSize().y;
}

// Content that is lower than the window has a limit of 0 and so cannot be scrolled.
float ScrollArea::GetLimit() const { return std::max(content->GetSize().y - GetVisibleHeight(), 0.0f); }

void ScrollArea::ScrollTo(float offset) {
    speed = 0;
    MoveTo(std::clamp(offset, 0.0f, GetLimit()));
}

void ScrollArea::Reveal(float top, float height) {
    // With 100 visible, a part at 150 that is 30 high is seen whole at offsets from 80 to 150; the
    // nearest of these is taken. A part higher than the window is shown from its top.
    ScrollTo(std::clamp(GetOffset(), std::min(top + height - GetVisibleHeight(), top), top));
}

/// Beyond its ends the content follows only half as fast.
void ScrollArea::Drag(float movement) {
    const float wanted = GetOffset() + movement;
    const bool isBeyond = wanted < 0 || wanted > GetLimit();
    dragged += movement;
    MoveTo(GetOffset() + (isBeyond ? movement / 2 : movement));
}

void ScrollArea::MoveTo(float offset) {
    if (offset == GetOffset()) return;
    content->SetAnchoredPosition({content->GetAnchoredPosition().x, offset});
    OnScrolled.Raise();
}

void ScrollArea::Update(float) {
    // The lower bound keeps the division by it below from meeting zero.
    const float deltaTime = std::max(GetWorld().clock.UnscaledDelta(), 0.001f);
    constexpr float Friction = 4, Spring = 14; // a second
    constexpr float Slowest = 10;              // units a second
    if (isDragged) {
        // Approaches the finger's speed, by a third in a frame of 1/60 second, so that one jerky
        // frame does not decide the throw. A finger that rests before it lifts brings the speed
        // down.
        speed = Lerp(speed, std::exchange(dragged, 0.0f) / deltaTime, std::min(20 * deltaTime, 1.0f));
    } else {
        const float end = std::clamp(GetOffset(), 0.0f, GetLimit());
        if (end != GetOffset()) {
            speed = 0;
            // At 1/60 second about 79 of 100 units beyond the end are left. Under half a unit it
            // snaps, since the decay alone would never arrive.
            const float left = (GetOffset() - end) * std::exp(-Spring * deltaTime);
            MoveTo(std::abs(left) < 0.5f ? end : end + left);
        } else if (speed != 0) {
            MoveTo(GetOffset() + speed * deltaTime);
            speed *= std::exp(-Friction * deltaTime);
            if (std::abs(speed) < Slowest) speed = 0;
        }
    }
    ShowHandle();
}

void ScrollArea::ShowHandle() const {
    if (!handle) return;
    // At least 1, because empty content would make the shares below divide by zero.
    const float height = std::max(content->GetSize().y, 1.0f), visible = GetVisibleHeight();
    handle->GetObject().SetActive(GetLimit() > 0);
    const float from = std::clamp(GetOffset() / height, 0.0f, 1.0f);
    const float to = std::clamp((GetOffset() + visible) / height, from, 1.0f);
    // Anchors count from the bottom, offsets from the top. Content of 400 with 100 visible at
    // offset 100 gives shares 0.25 to 0.5, thus anchors 0.5 to 0.75.
    handle->SetAnchors({0, 1 - to}, {1, 1 - from});
}

} // namespace QorCommon
