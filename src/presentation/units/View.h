#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/render/MeshRenderer.h"
#include "foundation/Vocabulary.h"

#include <optional>

namespace View::Units {

using Materials = std::vector<Asset<Material>>;
/// What to draw instead, by the name of the material.
using MaterialMap = OrderedMap<std::string, Asset<Material>>;

/// Stands beside a mesh renderer and remembers its own materials, whoever uses the view.
class SimpleRendererObject final : public Component {
public:
    /// The one beside a renderer, added when it is first asked for.
    static SimpleRendererObject& Of(MeshRenderer& renderer) {
        return renderer.GetObject().GetOrAdd<SimpleRendererObject>();
    }

    MeshRenderer& Renderer() const { return *renderer; }
    void ReplaceMaterials(const MaterialMap& map);
    void ReplaceMaterials(const Materials& materials) { renderer->materials = materials; }
    /// Back to its own materials, and to its plain look.
    void Reset();

    void Created() override;

private:
    MeshRenderer* renderer = nullptr;
    Materials defaultMaterials;
};

/// Everything that shows a unit: the renderers of its template, and what was added since it was connected.
class View final {
public:
    explicit View(const std::vector<MeshRenderer*>& renderers);

    void Reset();
    template <class Action> void ForByAllRenderers(Action action) const {
        for (const auto* list : {&renderers, &additionalRenderers})
            for (const auto& renderer : *list)
                if (renderer) action(*renderer);
    }
    /// Holds for renderers that are added later, too.
    void ReplaceMaterials(const MaterialMap& map);
    void AddAdditionalRenderer(SimpleRendererObject& renderer);
    void RemoveAdditionalRenderer(SimpleRendererObject& renderer);

private:
    std::vector<Ref<SimpleRendererObject>> renderers, additionalRenderers;
    std::optional<MaterialMap> replacedMaterials;
};

} // namespace View::Units
