#pragma once

#include "engine/scene/Pools.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "foundation/Vocabulary.h"

namespace View {

/// A component that can be put over a point of the world.
class IUiElement {
public:
    virtual ~IUiElement() = default;
    virtual RectTransform& GetRectTransform() const = 0;
    /// From 0 on: its place among its siblings.
    virtual int Priority() const { return -1; }
    virtual int SortingOrder() const { return 0; }
};

/// One that stays there while the point moves on the screen.
class IUiToInGameLinkedElement : public IUiElement {
public:
    virtual bool ShouldUpdate() const = 0;
    /// Stays on the screen when its point leaves it.
    virtual bool ShouldShowOnBordersIfOutside() const { return false; }
    /// How far from the border it then stays: from the left (lower) one, and from the right (upper) one.
    virtual Vec2 XBordersOffsets() const { return Vec2(0); }
    virtual Vec2 YBordersOffsets() const { return Vec2(0); }
    /// After each move: where it belongs, and where it is for the sake of the borders.
    virtual void Updated(Vec2 resultPosition, Vec2 targetPosition) {}
};

/// Puts pooled UI elements over things in the world, and moves the linked ones along once a frame, also while
/// the level stands still. They appear in their place with the next late update.
class UiElementsShower final : public Component {
public:
    Ref<RectTransform> canvasRectTransform; // left out: that of its object
    Ref<SceneObject> parent;                // where the elements go; left out: the canvas
    /// A column in the lower right corner, on any canvas. Elements on the border stay to its left.
    Ref<RectTransform> cornerColumn;

    // All give null when the template has no T.

    /// Stays where the point is now.
    template <class T> T* TryAddUiElement(Vec3 worldPosition, const Template& prefab, Vec2 offset = Vec2(0)) {
        T* element = Spawn<T>(prefab, " - Spawned on - " + ToText(worldPosition));
        if (element) Place(*element, GetCanvasPosition(worldPosition) + offset);
        return element;
    }
    template <class T>
    T* TryAddLinkedUiElement(SceneObject& target, const Template& prefab, Vec2 offset = Vec2(0)) {
        T* element = Spawn<T>(prefab, "- Linked to - " + target.name);
        if (element) Link({element, target, {}, offset, true});
        return element;
    }
    template <class T> T* TryAddLinkedUiElement(Vec3 position, const Template& prefab) {
        T* element = Spawn<T>(prefab, "- Linked to - " + ToText(position));
        if (element) Link({element, nullptr, position, Vec2(0), false});
        return element;
    }

    /// False when it is not linked to that object, or there is none.
    bool TryRemoveLinkedElement(const SceneObject* target, IUiToInGameLinkedElement* element);
    bool TryRemoveLinkedPositionElement(IUiToInGameLinkedElement* element);
    bool TryRemoveElement(IUiElement* element);
    /// Of an element that is linked to a point.
    void UpdateLinkedPosition(const IUiToInGameLinkedElement& element, Vec3 newPosition);

    /// In units of the canvas, from its left bottom corner. What is behind the camera is projected, too.
    Vec2 GetCanvasPosition(Vec3 worldPosition) const;

    void Created() override;
    void LateUpdate(float deltaTime) override;

private:
    struct LinkedElementInfo {
        Ref<IUiToInGameLinkedElement> element;
        Ref<SceneObject> target; // or, without one,
        Vec3 position{0};
        Vec2 offset{0};
        bool hasTarget = false;
    };

    template <class T> T* Spawn(const Template& prefab, const std::string& reason) {
        SceneObject& object = GetWorld().pools.Spawn(prefab, parent.Get());
        T* element = object.Get<T>();
        if (!element) {
            GetWorld().pools.Despawn(object);
            return nullptr;
        }
        object.name = prefab.GetRoot().name + reason;
        element->GetRectTransform().SetAnchors(Vec2(0), Vec2(0));
        return element;
    }
    static std::string ToText(Vec3 point);
    void Place(IUiElement& element, Vec2 position);
    void Link(LinkedElementInfo info);
    void Move(IUiToInGameLinkedElement& element, Vec2 wanted) const;
    Vec2 KeepOnScreen(const IUiToInGameLinkedElement& element, Vec2 wanted) const;
    /// Where an element on the border is to look for the point.
    Vec2 GetPinnedPosition(Vec3 worldPosition) const;
    void Sort(IUiElement& element);
    bool Remove(bool hasTarget, const SceneObject* target, IUiToInGameLinkedElement* element);

    std::vector<Ref<IUiElement>> createdElements;
    std::vector<LinkedElementInfo> linkedElements;
    BOOST_DESCRIBE_CLASS(UiElementsShower, (), (canvasRectTransform, parent), (), ())
};

} // namespace View
