#pragma once

#include "engine/render/EffectBatches.h"
#include "engine/render/MeshRenderer.h"
#include "foundation/Vocabulary.h"

namespace Game {

/// One cell of a picture sheet as a thing in the world, as large as the whole sheet would be.
class CellBehaviour final : public Component {
public:
    Ref<SpriteRenderer> cellSprite;

    Vec2 Size() const { return GetSpriteSize(*cellSprite); }
    void SetColor(const Color& pixelColor) { cellSprite->color = pixelColor; }
    /// Of a sheet with so many columns and rows, the cell in a column and row counted from the bottom left.
    void SetUVOffset(Vec2 offset, int countX, int countY);

private:
    BOOST_DESCRIBE_CLASS(CellBehaviour, (), (cellSprite), (), ())
};

} // namespace Game
