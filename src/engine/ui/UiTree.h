#pragma once

#include "engine/ui/UiLayer.h"

namespace Engine {

class Canvas;
class CanvasGroup;
class Graphic;
class Mask;
class RectTransform;
class SceneObject;

/// All that runs below a root canvas, in drawing order, and the layers that are made from it.
class UiTree final {
public:
    explicit UiTree(SceneObject& root) : root(root) {}

    struct Item {
        Graphic* graphic = nullptr; // with its rectangle, or
        RectTransform* rect = nullptr;
        ParticleSystem* particles = nullptr;
        int fade = -1, mask = -1;
    };
    struct Part { // of a canvas with an order of its own
        const Canvas* canvas;
        std::vector<Item> items;
        UiLayer layer;
    };

    static std::vector<UiTree*> GetAll(World& world);
    /// Those of all trees, lowest first.
    static std::vector<Part*> GetParts(World& world);

    /// Makes anew what changed since the last time.
    void Refresh();

private:
    /// A mask, within the next outer one.
    struct HidingMask {
        Mask* mask;
        int outer;
    };
    /// What fades all that is below it, within the next outer one: a group, or a canvas that isn't drawn.
    struct Fade {
        const CanvasGroup* group;
        const Canvas* canvas;
        int outer;
        float GetAlpha() const;
    };
    bool IsArranged() const;
    void Arrange();
    void Walk(SceneObject& object, std::size_t part, int fade, int mask);
    void RefreshScopes();
    void Assemble(Part& part) const;
    void Add(UiLayer& layer, const Item& item) const;
    UiLayer::Batch& Continue(UiLayer& layer, const std::shared_ptr<Texture>& texture, const Item& item) const;

    SceneObject& root;
    std::uint32_t treeVersion = 0;
    std::vector<std::unique_ptr<Part>> parts;
    std::vector<std::pair<const Canvas*, bool>> orders; // whether each had its own
    std::vector<Fade> fades;
    std::vector<HidingMask> masks;
    std::vector<float> alphas;                     // of each fade, with those around it
    std::vector<std::vector<UiLayer::Clip>> clips; // of each mask, with those around it
    bool isStale = true;
};

} // namespace Engine
