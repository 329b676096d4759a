#pragma once

#include "presentation/units/BaseUiData.h"
#include "units/core/UnitType.h"
#include "units/core/UnitTypeCollections.h"

namespace View::Units {

/// Makes the icons of unit types and keeps those that were asked for last. Who shows an icon shares it, and
/// keeps it for longer. Unit types ask the pool for as long as it lives.
class IconsPool final : public IIconsPool {
public:
    static constexpr int MAX_ICONS_COUNT = 15;

    /// Photographs are taken in the studio, a template with a CameraIconCreatorBehaviour.
    IconsPool(World& world, TemplateAsset studio) : world(world), studio(std::move(studio)) {
        current = this;
    }
    ~IconsPool() override { current = nullptr; }

    Asset<Texture> CreateSprite(const UnitType& type) override;

private:
    Picture CreatePicture(const UnitType& type) const;
    Picture Photograph(const CameraIconUiData& uiData, const UnitType& type) const;

    World& world;
    const TemplateAsset studio;
    UnitTypeDictionary<Asset<Texture>> icons;
    UnitTypeNonRepeatList recentTypes; // the last one was asked for last
};

} // namespace View::Units
