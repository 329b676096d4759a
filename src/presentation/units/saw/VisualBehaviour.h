#pragma once

#include "presentation/units/View.h"

#include <boost/describe/enum.hpp>

namespace View::Units {

enum class PlayerSkinType { None, PowerUp, TurboSaw };
BOOST_DESCRIBE_ENUM(PlayerSkinType, None, PowerUp, TurboSaw)

/// One of the models that a saw has in its levels, and how skins change it.
class VisualBehaviour final : public Component {
public:
    struct SkinData {
        PlayerSkinType skinType = PlayerSkinType::None;
        Materials replacedMaterials;
        BOOST_DESCRIBE_CLASS(SkinData, (), (skinType, replacedMaterials), (), ())
    };
    std::vector<SkinData> skinsData;

    /// Null for a skin that leaves it as it is.
    const Materials* GetMaterials(PlayerSkinType skinType) const;
    /// The first is the one that skins change.
    std::vector<SimpleRendererObject*> RendererObjects() const;

private:
    BOOST_DESCRIBE_CLASS(VisualBehaviour, (), (skinsData), (), ())
};

} // namespace View::Units
