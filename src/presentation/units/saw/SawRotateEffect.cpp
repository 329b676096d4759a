/*
 * Gives each effect a material of its own, so that fading one leaves others with the same material
 * alone.
 */
#include "presentation/units/saw/SawRotateEffect.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::Units::SawRotateEffect)

namespace View::Units {

void SawRotateEffect::Created() {
    material = std::make_shared<Material>(particles->material ? *particles->material : Material());
    particles->material = material;
    SetColor(color);
}

} // namespace View::Units
