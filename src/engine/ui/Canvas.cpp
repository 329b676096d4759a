/*
 * Fits the topmost canvas to the screen: a scale follows from the reference size, the rectangle
 * becomes the screen's size divided by it, and the transform multiplies it back. Canvases below
 * another one pass both tasks up to it. While enabled, a canvas is listed in the world's graphics.
 */
#include "engine/ui/Canvas.h"

#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/UiTree.h"

#include <cmath>

COMPONENT(Engine::Canvas)
COMPONENT(Engine::CanvasGroup)

namespace Engine {

Canvas::Canvas() = default;
Canvas::~Canvas() = default;

static Canvas* CanvasAbove(const SceneObject& object) {
    return object.GetParent() ? object.GetParent()->GetAbove<Canvas>() : nullptr;
}

bool Canvas::IsRoot() const { return !CanvasAbove(GetObject()); }

float Canvas::GetScaleFactor() const {
    if (const Canvas* above = CanvasAbove(GetObject())) return above->GetScaleFactor();
    if (!GetObject().GetWorld() || referenceSize.x <= 0 || referenceSize.y <= 0) return 1;
    const Vec2 screen = GetWorld().graphics.screenSize, share = screen / referenceSize;
    if (referenceSize.x < referenceSize.y && screen.x > screen.y) return share.y;
    // A weighted geometric mean: shares of 1 and 4 with `match` 0.5 give 2.
    return std::pow(share.x, 1 - match) * std::pow(share.y, match);
}

void Canvas::Refresh() {
    if (Canvas* above = CanvasAbove(GetObject())) return above->Refresh();
    const Vec2 screen = GetWorld().graphics.screenSize;
    // Has to come before GetScaleFactor, which reads the new reference size.
    if (chooseReferenceSize) referenceSize = chooseReferenceSize(screen);
    const float scale = GetScaleFactor();
    if (scale <= 0) return;
    auto& rect = GetObject().GetOrAdd<RectTransform>();
    rect.SetSize(screen / scale);
    GetTransform().SetLocalScale(Vec3(scale));
    // The transform places the pivot, so that goes to its own share of the screen for the
    // rectangle to cover it.
    GetTransform().SetPosition({rect.GetPivot() * screen, 0});
}

void Canvas::Created() {
    GetObject().GetOrAdd<RectTransform>().Place(); // from a template, before its own turn
    Refresh();
}

void Canvas::Enabled() {
    GetWorld().graphics.canvases.push_back(this);
    if (IsRoot()) Refresh(); // the screen may have changed meanwhile
}

void Canvas::Disabled() {
    std::erase(GetWorld().graphics.canvases, this);
    tree.reset();
}

} // namespace Engine
