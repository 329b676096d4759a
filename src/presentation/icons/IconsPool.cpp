/*
 * Makes icons on demand and caches the finished textures by unit type. CreateSprite looks a type
 * up and otherwise lets CreatePicture choose the way by the kind of its UI data: a recoloured
 * mask, a ready drawing or a photograph. An empty picture stands for failure all the way up and is
 * not cached. The map of icons and the list of recent types hold the same types and must change
 * together.
 */
#include "presentation/icons/IconsPool.h"

#include "engine/core/Log.h"
#include "presentation/icons/CameraIconCreatorBehaviour.h"
#include "presentation/icons/GrassLook.h"
#include "presentation/icons/IconPictures.h"
#include "presentation/units/UnitBehaviour.h"

namespace View::Units {

namespace {

Picture CreateFromMask(const GrassMaskIconUiData& uiData, const UnitType& type) {
    const auto* view = dynamic_cast<const UnitBehaviour*>(type.UnitViewPrefab());
    const auto* field = view ? view->GetViewComponent<GrassFieldViewComponent>() : nullptr;
    // Also taken when the prefab is no UnitBehaviour, as view is then null.
    if (!field) {
        Log::Error("Unit prefab does not have GrassFieldViewComponent: " + type.CreateKey());
        return {};
    }
    // Takes the variant's changes into account, so that the icon has the colours of this type and
    // not of the bare prefab.
    const GrassLook look(*field, view->GetOverrides(type.OverridesIndexes()));
    if (look.materials.empty() || !look.materials.front()) {
        Log::Error("Unit prefab does not have materials : " + type.CreateKey());
        return {};
    }
    if (!uiData.grassMaskSprite) return {};
    const auto brighten = [](Color color, float factor) {
        // ColorByMask needs parts of at most 1: 0.8 brightened by 1.5 would be 1.2 and stops at 1.
        // The colour is a copy, so the material keeps its own.
        for (float* part : {&color.r, &color.g, &color.b}) *part = Clamp01(*part * factor);
        return color;
    };
    const Material& blades = *look.materials.front();
    return ColorByMask(uiData.grassMaskSprite->GetPicture(),
                       brighten(blades.rootColor, uiData.bottomColorBrightnessMultiplier),
                       brighten(blades.color, uiData.topColorBrightnessMultiplier));
}

} // namespace

Asset<Texture> IconsPool::CreateSprite(const UnitType& type) {
    if (recentTypes.Count() == MAX_ICONS_COUNT) {
        // The oldest type stands first. Its icon goes before its entry in the list, which provides
        // the key.
        icons.Remove(*recentTypes[0]);
        recentTypes.RemoveAt(0);
    }
    Asset<Texture> icon;
    if (const auto* known = icons.TryGetValue(type)) icon = *known;
    const auto key = std::make_shared<UnitType>(type);
    if (!icon) {
        Picture picture = CreatePicture(type);
        if (picture.pixels.empty()) return {}; // and nobody remembers that it was asked for
        icon = icons[key] = std::make_shared<Texture>(std::move(picture));
    }
    // Moves the type to the end: after A, B, C a request for A gives B, C, A, and B is the next to
    // go.
    recentTypes.Remove(type);
    recentTypes.Add(key);
    return icon;
}

Picture IconsPool::CreatePicture(const UnitType& type) const {
    // Null data fails every cast below and ends in an empty picture.
    const IUnitUiData* uiData = type.UnitUiData();
    if (const auto* mask = dynamic_cast<const GrassMaskIconUiData*>(uiData))
        return CreateFromMask(*mask, type);
    if (const auto* drawn = dynamic_cast<const DrawingIconUiData*>(uiData))
        return drawn->drawing ? drawn->drawing->GetPicture() : Picture();
    if (const auto* photograph = dynamic_cast<const CameraIconUiData*>(uiData))
        return Photograph(*photograph, type);
    return {};
}

Picture IconsPool::Photograph(const CameraIconUiData& uiData, const UnitType& type) const {
    if (!world.graphics.renderer || !studio) return {};
    // A new studio for each photograph, since Create leaves its model and rotations behind. The
    // studio's root must carry the behaviour, which is used without a check.
    SceneObject& object = world.Instantiate(studio->GetRoot());
    Picture picture = object.Get<CameraIconCreatorBehaviour>()->Create(uiData, type);
    object.Destroy();
    return picture;
}

} // namespace View::Units
