/*
 * Works out a rectangle from its parent's rectangle, its anchors, pivot and size delta, and keeps
 * the object's local position in step with it. Setters store a value and, once the object is
 * placed, lay it out at once; before that the values just wait for Place. The transform may also
 * be moved directly, so the last position written is remembered and a difference is turned back
 * into an anchored position before a new layout overwrites it.
 */
#include "engine/ui/RectTransform.h"

#include "engine/scene/ComponentType.h"

COMPONENT(Engine::RectTransform)

namespace Engine {

/// The parent's size, and the point in its space from which the anchored position counts.
RectTransform::Frame RectTransform::GetFrame() const {
    const SceneObject* parent = GetObject().GetParent();
    const RectTransform* above = parent ? parent->Get<RectTransform>() : nullptr;
    if (!above) return {};
    const Rect outer = above->GetRect();
    // The pivot picks the point between the anchors: with anchors 0 and 1, a pivot of 0.25 and a
    // parent 200 wide, the reference lies 50 from the parent's left edge.
    const Vec2 share = anchorMin + (anchorMax - anchorMin) * pivot;
    return {outer.Size(), outer.min + outer.Size() * share};
}

void RectTransform::KeepMoves() const {
    const Vec2 position = GetTransform().GetLocalPosition();
    // Before the first placement placedAt means nothing, so no difference may be read from it.
    if (!isPlaced || position == placedAt) return;
    anchoredPosition = position - reference;
    placedAt = position;
}

void RectTransform::Move(const Frame& frame) {
    reference = frame.reference;
    placedAt = reference + anchoredPosition;
    GetTransform().SetLocalPosition({placedAt, GetTransform().GetLocalPosition().z});
}

void RectTransform::Place() {
    KeepMoves();
    const Frame frame = GetFrame();
    Move(frame);
    const Vec2 size = sizeDelta + (anchorMax - anchorMin) * frame.size;
    const Rect placed{-pivot * size, size - pivot * size};
    // Children depend on this rectangle alone, and their positions are local, so an unchanged one
    // ends the descent here even if the object itself has moved.
    if (isPlaced && placed == rect) return;
    rect = placed;
    isPlaced = true;
    SceneObject& object = GetObject();
    for (int i = 0; i < object.GetChildCount(); ++i)
        if (auto* child = object.GetChild(i).Get<RectTransform>(); child && child->isPlaced) child->Place();
}

void RectTransform::Created() { Place(); }

void RectTransform::ParentChanged(bool keptWorldPose) {
    // The local position already fits the new parent. It has to be measured from the new reference
    // before Place, or KeepMoves would subtract the old parent's.
    if (keptWorldPose) {
        reference = GetFrame().reference;
        placedAt = GetTransform().GetLocalPosition();
        anchoredPosition = placedAt - reference;
    }
    Place();
}

Vec2 RectTransform::GetAnchoredPosition() const {
    KeepMoves();
    return anchoredPosition;
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    KeepMoves();
    anchorMin = min;
    anchorMax = max;
    if (isPlaced) Place();
}

void RectTransform::SetPivot(Vec2 newPivot) {
    KeepMoves();
    pivot = newPivot;
    if (isPlaced) Place();
}

void RectTransform::SetAnchoredPosition(Vec2 position) {
    anchoredPosition = position;
    // Anchors and pivot are unchanged, so the old reference still holds, and Move does not read
    // the size. Children need no new layout.
    if (isPlaced) Move({{}, reference});
}

void RectTransform::SetSizeDelta(Vec2 size) {
    if (size == sizeDelta) return;
    sizeDelta = size;
    if (isPlaced) Place();
}

void RectTransform::SetSize(Vec2 size) { SetSizeDelta(size - (anchorMax - anchorMin) * GetFrame().size); }

void RectTransform::Stretch(Vec2 leftBottom, Vec2 rightTop) {
    SetAnchors(Vec2(0), Vec2(1));
    SetSizeDelta(-leftBottom - rightTop);
    // Margins of 10 and 30 in a parent 200 wide, with the pivot at 0.5, give a size delta of -40
    // and a position of -10: the rectangle runs from 10 to 170.
    SetAnchoredPosition(leftBottom * (Vec2(1) - pivot) - rightTop * pivot);
}

Rect RectTransform::GetRect() const {
    if (isPlaced) return rect;
    const Vec2 size = sizeDelta + (anchorMax - anchorMin) * GetFrame().size;
    return {-pivot * size, size - pivot * size};
}

std::array<Vec3, 4> RectTransform::GetWorldCorners() const {
    const Rect r = GetRect();
    const Transform& t = GetTransform();
    return {t.ToWorld({r.min, 0}), t.ToWorld({r.min.x, r.max.y, 0}), t.ToWorld({r.max, 0}),
            t.ToWorld({r.max.x, r.min.y, 0})};
}

Vec2 RectTransform::ScreenToLocal(Vec2 screen) const {
    return GetTransform().ToLocal({screen, GetTransform().GetPosition().z});
}

bool RectTransform::ContainsScreenPoint(Vec2 screen) const {
    return GetRect().Contains(ScreenToLocal(screen));
}

} // namespace Engine
