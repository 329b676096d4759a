/*
 * Puts spawned UI elements over points of the world in one of two ways: Place positions them once,
 * while Link stores a record from which LateUpdate projects the point anew and lets Move apply it.
 * Sort enters both kinds in createdElements; only the linked ones are also in linkedElements.
 * Created has to run first when the canvas or the parent is left out, since it fills them in.
 */
#include "ui/world/UiElementsShower.h"

#include "engine/core/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"
#include "foundation/device/TabletCanvasScaler.h"

COMPONENT(View::UiElementsShower)

namespace View {

void UiElementsShower::Created() {
    if (!canvasRectTransform) canvasRectTransform = GetObject().Get<RectTransform>();
    if (!canvasRectTransform) return;
    // Has to follow the canvas fallback above, because the parent falls back to the object of that
    // canvas.
    if (!parent) parent = canvasRectTransform->GetObject();
    if (auto* canvas = canvasRectTransform->GetObject().Get<Canvas>()) TabletCanvasScaler::Process(*canvas);
}

std::string UiElementsShower::ToText(Vec3 point) {
    return '(' + NumberText(point.x) + ", " + NumberText(point.y) + ", " + NumberText(point.z) + ')';
}

Vec2 UiElementsShower::GetCanvasPosition(Vec3 worldPosition) const {
    const Camera* camera = Camera::Main(GetWorld());
    if (!camera || !canvasRectTransform) return Vec2(0);
    // A viewport point of (0.5, 0.25) on a canvas of 1920 by 1080 gives (960, 270). Spawn sets the
    // anchors to (0, 0), so the result serves directly as an anchored position.
    return Vec2(camera->WorldToViewport(worldPosition)) * canvasRectTransform->GetSize();
}

Vec2 UiElementsShower::GetPinnedPosition(Vec3 worldPosition) const {
    const Vec2 projected = GetCanvasPosition(worldPosition);
    const Camera* camera = Camera::Main(GetWorld());
    if (!camera || camera->WorldToViewport(worldPosition).z >= 0) return projected;
    // Behind the camera everything is mirrored; and it is never on the screen.
    const Vec2 size = canvasRectTransform->GetSize(), middle = size * 0.5f;
    // The sum of both sides is longer than half the diagonal, so the result lies outside the
    // canvas and KeepOnScreen pulls it to a border. With a canvas of 1000 by 500, a projected
    // (600, 250) becomes (-1000, 250).
    return middle + Normalized(middle - projected) * (size.x + size.y);
}

void UiElementsShower::Place(IUiElement& element, Vec2 position) {
    element.GetRectTransform().SetAnchoredPosition(position);
    // No link is stored, so LateUpdate doesn't move this element afterwards.
    Sort(element);
}

void UiElementsShower::Link(LinkedElementInfo info) {
    constexpr Vec2 outside{-1000, -1000};
    Move(*info.element, outside + info.offset);
    Sort(*info.element);
    linkedElements.push_back(std::move(info));
}

Vec2 UiElementsShower::KeepOnScreen(const IUiToInGameLinkedElement& element, Vec2 wanted) const {
    const Graphics& graphics = GetWorld().graphics;
    const Vec2 unitsPerPixel = canvasRectTransform->GetSize() / graphics.screenSize;
    const Rect safe{graphics.safeArea.min * unitsPerPixel, graphics.safeArea.max * unitsPerPixel};
    const Vec2 x = element.XBordersOffsets(), y = element.YBordersOffsets();
    const Vec2 lowest = safe.min + Vec2(x.x, y.x), highest = safe.max - Vec2(x.y, y.y);
    // The lower limit is applied last and wins when the margins leave no room between the two.
    Vec2 kept = glm::max(glm::min(wanted, highest), lowest);
    if (kept == wanted || !cornerColumn) return kept;
    const Vec2 corner = Vec2(cornerColumn->GetWorldCorners()[1]) * unitsPerPixel;
    // 1 at or below the top of the column, falling to 0 one lower margin above it. With the top at
    // 300 and a margin of 50, a height of 325 gives 0.5.
    const float besideIt =
        Clamp01((corner.y - kept.y) / std::max(1.0f, y.x) + 1); // less while it passes the top
    // The right limit moves in by the width the column takes from the safe area, scaled by that
    // share. If it takes 200, an element at half share has to stay 100 further left.
    kept.x = std::min(kept.x, highest.x - besideIt * std::max(0.0f, safe.max.x - corner.x));
    return kept;
}

void UiElementsShower::Move(IUiToInGameLinkedElement& element, Vec2 wanted) const {
    const bool isPinned = element.ShouldShowOnBordersIfOutside() && canvasRectTransform;
    const Vec2 applied = isPinned ? KeepOnScreen(element, wanted) : wanted;
    element.GetRectTransform().SetAnchoredPosition(applied);
    element.Updated(wanted, applied);
}

void UiElementsShower::Sort(IUiElement& element) {
    // Empty references have to go first, as the search below calls into each entry.
    std::erase_if(createdElements, [](const auto& created) { return !created; });
    SceneObject& object = element.GetRectTransform().GetObject();
    if (element.Priority() >= 0) object.SetSiblingIndex(element.Priority());
    const auto above = std::ranges::find_if(createdElements, [&](const auto& created) {
        return created->SortingOrder() > element.SortingOrder();
    });
    if (above == createdElements.end()) {
        createdElements.insert(createdElements.begin(), element);
        return;
    }
    object.SetSiblingIndex(int(above - createdElements.begin()));
    createdElements.insert(above, element);
}

void UiElementsShower::LateUpdate(float) {
    for (std::size_t i = 0; i < linkedElements.size(); ++i) {
        // A copy and an index, because Move calls Updated, and an element that adds or removes
        // links there may reallocate the vector.
        const LinkedElementInfo info = linkedElements[i];
        if (!info.element || (info.hasTarget && !info.target) || !info.element->ShouldUpdate()) continue;
        const Vec3 point = info.hasTarget ? info.target->transform.GetPosition() : info.position;
        const bool isPinned = info.element->ShouldShowOnBordersIfOutside();
        Move(*info.element, (isPinned ? GetPinnedPosition(point) : GetCanvasPosition(point)) + info.offset);
    }
    // Orphans are only collected while erase_if runs and despawned afterwards, so that nothing a
    // despawn sets off can change linkedElements in the middle of the erasing.
    std::vector<Ref<IUiToInGameLinkedElement>> orphans;
    std::erase_if(linkedElements, [&](const LinkedElementInfo& info) {
        const bool isOrphan = info.hasTarget && !info.target;
        if (isOrphan && info.element) orphans.push_back(info.element);
        return isOrphan || !info.element;
    });
    for (const auto& orphan : orphans) TryRemoveElement(orphan.Get());
}

bool UiElementsShower::Remove(bool hasTarget, const SceneObject* target, IUiToInGameLinkedElement* element) {
    const auto found = std::find_if(linkedElements.rbegin(), linkedElements.rend(), [&](const auto& info) {
        return info.element == element && info.hasTarget == hasTarget && info.target == target;
    });
    if (!element || found == linkedElements.rend()) return false;
    // A reverse iterator's base is one place further on, hence the step: for index 2 of 4 this
    // yields begin() + 2. The search runs from the back, so the newest of several equal links
    // goes.
    linkedElements.erase(std::next(found).base());
    return TryRemoveElement(element);
}

bool UiElementsShower::TryRemoveLinkedElement(const SceneObject* target, IUiToInGameLinkedElement* element) {
    // A null target is refused, as it would match a link whose target is gone; LateUpdate clears
    // those.
    return target && Remove(true, target, element);
}

bool UiElementsShower::TryRemoveLinkedPositionElement(IUiToInGameLinkedElement* element) {
    return Remove(false, nullptr, element);
}

bool UiElementsShower::TryRemoveElement(IUiElement* element) {
    if (!element) return false;
    // Only createdElements is cleaned here. Linked elements come through Remove or LateUpdate,
    // which have dropped the link before.
    std::erase_if(createdElements, [&](const auto& created) { return created == element; });
    GetWorld().pools.Despawn(element->GetRectTransform().GetObject());
    return true;
}

void UiElementsShower::UpdateLinkedPosition(const IUiToInGameLinkedElement& element, Vec3 newPosition) {
    for (LinkedElementInfo& info : linkedElements)
        if (!info.hasTarget && info.element == &element) {
            info.position = newPosition;
            return;
        }
}

} // namespace View
