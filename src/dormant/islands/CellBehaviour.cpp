/*
 * Cuts one cell out of a sheet by giving the sprite a new quad: cell (1, 0) of 4 by 2 spans (0.25,
 * 0) to (0.5, 0.5).
 */
#include "dormant/islands/CellBehaviour.h"

#include "engine/render/Shapes.h"
#include "engine/scene/ComponentType.h"

COMPONENT(Game::CellBehaviour)

namespace Game {

void CellBehaviour::SetUVOffset(Vec2 offset, int countX, int countY) {
    const Vec2 size = 1.0f / Vec2(countX, countY);
    cellSprite->quad = std::make_shared<Mesh>(MakeQuad({offset * size, (offset + 1.0f) * size}));
}

} // namespace Game
