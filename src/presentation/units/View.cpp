/*
 * Swaps the materials of a unit's renderers by name and puts them back later. The wrapper beside a
 * renderer takes its snapshot of the materials once, when it is created, so a reset leads back to
 * those. The view keeps its own copy of the map, from which renderers added later are served.
 */
#include "presentation/units/View.h"

namespace View::Units {

void SimpleRendererObject::Created() {
    renderer = GetObject().Get<MeshRenderer>();
    defaultMaterials = renderer->materials;
}

void SimpleRendererObject::ReplaceMaterials(const MaterialMap& map) {
    for (auto& material : renderer->materials)
        if (const auto* replacement = map.Find(material.GetName())) material = *replacement;
}

void SimpleRendererObject::Reset() {
    renderer->materials = defaultMaterials;
    renderer->look = {};
}

View::View(const std::vector<MeshRenderer*>& meshRenderers) {
    for (auto* renderer : meshRenderers) renderers.emplace_back(SimpleRendererObject::Of(*renderer));
}

void View::Reset() {
    // Comes before the clearing, as the view can't reach the added renderers afterwards.
    ForByAllRenderers([](SimpleRendererObject& renderer) { renderer.Reset(); });
    additionalRenderers.clear();
    replacedMaterials.reset();
}

void View::ReplaceMaterials(const MaterialMap& map) {
    replacedMaterials = map;
    ForByAllRenderers([&](SimpleRendererObject& renderer) { renderer.ReplaceMaterials(map); });
}

void View::AddAdditionalRenderer(SimpleRendererObject& renderer) {
    additionalRenderers.emplace_back(renderer);
    if (replacedMaterials) renderer.ReplaceMaterials(*replacedMaterials);
}

void View::RemoveAdditionalRenderer(SimpleRendererObject& renderer) {
    // Takes out one entry at most, and leaves the renderer's materials and look as they are.
    const auto found = std::ranges::find(additionalRenderers, Ref<SimpleRendererObject>(renderer));
    if (found != additionalRenderers.end()) additionalRenderers.erase(found);
}

} // namespace View::Units
