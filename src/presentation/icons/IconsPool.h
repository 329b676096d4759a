#pragma once

#include "presentation/units/BaseUiData.h"
#include "units/core/UnitType.h"

namespace View::Units {

/// Makes the icons of unit types and keeps those that were asked for last. Who shows an icon shares it, and
/// keeps it for longer. Unit types ask the pool for as long as it lives.
class IconsPool final : public IIconsPool {
public:
    static constexpr std::size_t MAX_ICONS_COUNT = 15;

    /// Photographs are taken in the studio, a template with a CameraIconCreatorBehaviour.
    IconsPool(World& world, TemplateAsset studio) : world(world), studio(std::move(studio)) {
        current = this;
    }
    ~IconsPool() override { current = nullptr; }

    Asset<Texture> CreateSprite(const UnitType& type) override;

private:
    Picture CreatePicture(const UnitType& type) const;
    Picture Photograph(const CameraIconUiData& uiData, const UnitType& type) const;

    struct Icon {
        UnitType type;
        Asset<Texture> sprite;
    };
    World& world;
    const TemplateAsset studio;
    std::vector<Icon> icons; // asked for ever more lately
};

} // namespace View::Units
