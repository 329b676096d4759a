/*
 * Finds the materials that a skin puts on a saw's model, and gathers the model's mesh renderers in
 * the form that a unit's view takes.
 */
#include "presentation/units/saw/VisualBehaviour.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::Units::VisualBehaviour)

namespace View::Units {

const Materials* VisualBehaviour::GetMaterials(PlayerSkinType skinType) const {
    // If a skin is listed twice, its first entry counts.
    const auto found = std::ranges::find(skinsData, skinType, &SkinData::skinType);
    return found == skinsData.end() ? nullptr : &found->replacedMaterials;
}

std::vector<SimpleRendererObject*> VisualBehaviour::RendererObjects() const {
    std::vector<SimpleRendererObject*> objects;
    for (MeshRenderer* renderer : GetObject().GetAllBelow<MeshRenderer>())
        objects.push_back(&SimpleRendererObject::Of(*renderer));
    return objects;
}

} // namespace View::Units
