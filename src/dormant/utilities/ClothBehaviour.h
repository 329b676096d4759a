#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ComponentType.h"
#include "foundation/Vocabulary.h"

namespace View::Clothes {

enum class ClothCategory { None = 0, Head = 1, Fin = 2, InFin = 3 };
BOOST_DESCRIBE_ENUM(ClothCategory, None, Head, Fin, InFin)

/// A piece of clothing, with the pictures that it consists of.
class ClothBehaviour final : public Component {
public:
    ClothCategory clothCategory = ClothCategory::None;
    std::vector<Ref<SpriteRenderer>> spriteRenderers;

    /// Takes all on its object and below, also on inactive ones.
    void FindSprites();

private:
    BOOST_DESCRIBE_CLASS(ClothBehaviour, (), (clothCategory, spriteRenderers), (), ())
};

} // namespace View::Clothes
