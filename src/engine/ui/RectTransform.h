#pragma once

#include "engine/scene/Component.h"

#include <array>

namespace Engine {

/// Places its object's rectangle within its parent's. World units below a canvas are screen pixels, so
/// positions, tweens and hits need no other space; the local scale of the canvas is its scale factor.
///
/// Everything is in its place as soon as a setter returns. Moving the object through its transform is the
/// same as changing the anchored position.
class RectTransform final : public Component {
public:
    Vec2 GetAnchorMin() const { return anchorMin; }
    Vec2 GetAnchorMax() const { return anchorMax; }
    Vec2 GetPivot() const { return pivot; }
    /// The pivot's place, from the point that the anchors give it.
    Vec2 GetAnchoredPosition() const;
    /// The size where both anchors meet; else how much larger it is than the span between them.
    Vec2 GetSizeDelta() const { return sizeDelta; }
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 newPivot);
    void SetAnchoredPosition(Vec2 position);
    void SetSizeDelta(Vec2 size);
    /// Changes the size delta so that the rectangle gets this size.
    void SetSize(Vec2 size);
    /// Fills its parent, up to these margins.
    void Stretch(Vec2 leftBottom = Vec2(0), Vec2 rightTop = Vec2(0));

    /// Around the pivot, in its own units; always up to date.
    Rect GetRect() const;
    Vec2 GetSize() const { return GetRect().Size(); }
    /// Bottom left, top left, top right, bottom right; in pixels.
    std::array<Vec3, 4> GetWorldCorners() const;
    Vec2 ScreenToLocal(Vec2 screen) const;
    bool ContainsScreenPoint(Vec2 screen) const;

    /// Moves its object to where the rectangle belongs, and everything below it.
    void Place();

    void Created() override;
    void ParentChanged(bool keptWorldPose) override;

private:
    struct Frame { // what the parent gives
        Vec2 size{0}, reference{0};
    };
    Frame GetFrame() const;
    void Move(const Frame& frame);
    void KeepMoves() const;

    Vec2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, sizeDelta{100};
    mutable Vec2 anchoredPosition{0};
    mutable Vec2 placedAt{0}; // to notice moves through the transform
    Vec2 reference{0};
    Rect rect;
    bool isPlaced = false; // never in the tree of a template
    BOOST_DESCRIBE_CLASS(RectTransform, (), (), (),
                         (anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta))
};

} // namespace Engine
