/*
 * Refills a cloth's list of sprites from its object; clearing first keeps repeated calls from
 * listing one twice.
 */
#include "dormant/utilities/ClothBehaviour.h"

COMPONENT(View::Clothes::ClothBehaviour)

namespace View::Clothes {

void ClothBehaviour::FindSprites() {
    spriteRenderers.clear();
    for (SpriteRenderer* sprite : GetObject().GetAllBelow<SpriteRenderer>())
        spriteRenderers.emplace_back(sprite);
}

} // namespace View::Clothes
