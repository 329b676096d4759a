#pragma once

#include "engine/ui/RectTransform.h"

#include <functional>
#include <memory>

namespace Engine {

class UiTree;

/// A layer of UI over the whole screen, or, below another canvas, a group with its own sorting order.
/// A higher order lies on top and gets the touch first; of equal ones the later.
///
/// Switched off, it hides everything below it. Below another canvas it keeps its own rectangle.
class Canvas final : public Component {
public:
    Canvas();
    ~Canvas() override;

    int sortingOrder = 0;
    /// Off, below another canvas: it is drawn in its place among its siblings.
    bool hasOwnOrder = true;
    /// Switches off touches for everything on it.
    bool receivesTouches = true;
    /// Off: nothing on it is seen, and all of it still takes touches.
    bool isDrawn = true;
    /// The size it is laid out for; the screen's width decides the scale (`match` 0), its height (1), or
    /// both. On a screen that lies, a layout for upright ones always fits the height.
    Vec2 referenceSize{1080, 1920};
    /// Set: gives the reference size for a screen, whenever that may have changed.
    std::function<Vec2(Vec2 screen)> chooseReferenceSize;
    float match = 0;

    bool IsRoot() const;
    /// Pixels for one unit of its layout.
    float GetScaleFactor() const;
    /// Fits it to the screen and places everything below, now.
    void Refresh();

    void Created() override;
    void Enabled() override;
    void Disabled() override;

private:
    friend class UiTree;
    std::unique_ptr<UiTree> tree; // of a root that was drawn or touched
    BOOST_DESCRIBE_CLASS(Canvas, (), (sortingOrder, hasOwnOrder, receivesTouches, referenceSize, match), (),
                         ())
};

/// Fades everything on it and below it, and may keep touches away from that.
class CanvasGroup final : public Component {
public:
    float alpha = 1;
    bool receivesTouches = true;

private:
    BOOST_DESCRIBE_CLASS(CanvasGroup, (), (alpha, receivesTouches), (), ())
};

} // namespace Engine
