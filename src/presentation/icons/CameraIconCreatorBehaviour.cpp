/*
 * Photographs a unit type for its icon: it sets a likeness of the unit on the stand, fits the
 * camera to its box, draws with the studio's own light and cuts the borders. The likeness is
 * either a copy of the prefab's renderers or a small field that is really planted, both with the
 * changes of the type's variant. Each builder returns the box in the world that Aim needs. Create
 * leaves the likeness and the rotations in place, so every picture needs a fresh studio.
 */
#include "presentation/icons/CameraIconCreatorBehaviour.h"

#include "engine/core/Random.h"
#include "engine/scene/ComponentType.h"
#include "level-content/grass/GrassSelfPlacement.h"
#include "presentation/icons/GrassLook.h"
#include "presentation/icons/IconPictures.h"
#include "presentation/units/UnitBehaviour.h"

#include <algorithm>

COMPONENT(View::Units::CameraIconCreatorBehaviour)

namespace View::Units {

Picture CameraIconCreatorBehaviour::Create(const CameraIconUiData& uiData, const UnitType& type) {
    Graphics& graphics = GetWorld().graphics;
    if (!graphics.renderer) return {};
    Transform& stand = camera->GetTransform();
    // Both rotations come before the likeness and Aim, because the box depends on the one and the
    // direction of view on the other.
    if (uiData.overridenPreviewRotation)
        previewParent->transform.SetLocalRotation(FromEuler(*uiData.overridenPreviewRotation));
    if (uiData.overridenCameraRotation) stand.SetLocalRotation(FromEuler(*uiData.overridenCameraRotation));
    // Layer 3 gives the mask 8, so only objects on the stand's layer are drawn.
    camera->layers = 1u << previewParent->layer;
    camera->aspect = float(width) / float(height);
    Aim(AddPreview(uiData, type));
    // Position and size come after Aim, which would overwrite them.
    if (uiData.overridenCameraPosition) stand.SetLocalPosition(*uiData.overridenCameraPosition);
    if (uiData.overridenCameraSize)
        camera->orthographicSize = camera->fieldOfView = *uiData.overridenCameraSize;

    // Lends the studio's light to the world for this one picture; the second swap gives both back.
    std::swap(graphics.atmosphere, atmosphere);
    const Picture taken = graphics.renderer->Photograph(GetWorld(), *camera, width, height);
    std::swap(graphics.atmosphere, atmosphere);
    return CutBorders(taken, uiData.overridenIconBorderInfo.value_or(iconBorderInfo));
}

Engine::Bounds CameraIconCreatorBehaviour::AddPreview(const CameraIconUiData& uiData, const UnitType& type) {
    // The prefab's view must be a UnitBehaviour, as a failed cast to a reference throws.
    const auto& view = dynamic_cast<const UnitBehaviour&>(*type.UnitViewPrefab());
    const auto changes = view.GetOverrides(type.OverridesIndexes());
    const auto* withField = dynamic_cast<const OverridenFieldUnitUiData*>(&uiData);
    return withField && withField->overridenField ? AddField(*withField->overridenField, changes)
                                                  : AddModel(view, changes);
}

// Copies only meshes, materials and placement, so the unit itself is never brought to life in the
// world.
Engine::Bounds CameraIconCreatorBehaviour::AddModel(const UnitBehaviour& view, const Changes& changes) {
    std::vector<MeshRenderer*> parts;
    const auto add = [&](const Asset<Mesh>& mesh, const Units::Materials& materials) -> Transform& {
        SceneObject& part = previewParent->AddChild("Part");
        // The camera's mask would leave out a part on another layer.
        part.layer = previewParent->layer;
        parts.push_back(&part.Add<MeshRenderer>(mesh, materials));
        parts.back()->look.wind = 0;
        return part.transform;
    };
    // A field without a template of its own is shown by a single mesh of its blades.
    if (const auto* field = view.GetViewComponent<GrassFieldViewComponent>()) {
        const GrassLook look(*field, changes);
        add(look.mesh, look.materials);
    } else
        for (const MeshRenderer* renderer : view.DefaultRenderers()) {
            const Transform& original = renderer->GetTransform();
            add(renderer->mesh, renderer->materials)
                .SetLocal(original.GetPosition(), original.GetRotation(), original.GetLocalScale());
        }

    // Wraps the copies, so that replaced materials do not reach the prefab.
    Units::View model(parts);
    for (const auto* change : changes)
        if (const auto* dress = dynamic_cast<const SingleUnitMaterialOverridesBehaviour*>(change))
            model.ReplaceMaterials(dress->replacedMaterials);
    if (parts.empty()) return {};
    // Begins with the first part's box, so that nothing but the parts counts.
    Engine::Bounds bounds = parts.front()->GetBounds();
    for (const MeshRenderer* part : parts) bounds.Include(part->GetBounds());
    return bounds;
}

Engine::Bounds CameraIconCreatorBehaviour::AddField(const Template& field, const Changes& changes) {
    const Random before = Random::Shared(); // an icon changes nothing in the game
    SceneObject& object = GetWorld().Instantiate(field.GetRoot(), previewParent.Get());
    object.layer = previewParent->layer;
    auto* grass = object.Get<TalvexGrass::QorGrassGPUInstancing>();
    auto* placement = object.Get<TalvexGrass::GrassSelfPlacement>();
    if (!grass || !placement) return {};
    // A later change wins over an earlier one, value by value; what it does not set stays.
    for (const auto* change : changes) {
        const auto* blades = dynamic_cast<const GrassFieldOverridesBehaviour*>(change);
        if (!blades) continue;
        grass->grassMesh = blades->overrideMesh.value_or(grass->grassMesh);
        grass->grassMaterials = blades->overrideMaterials.value_or(grass->grassMaterials);
        placement->distanceBetweenEditor = blades->distance.value_or(placement->distanceBetweenEditor);
        if (!blades->minMaxScale) continue;
        placement->minScale = blades->minMaxScale->minValue;
        placement->maxScale = blades->minMaxScale->maxValue;
    }
    // Still blades, as the parts in AddModel have them too.
    grass->windMultiplier = 0;
    // Comes after all changes, so that the field is planted with the variant's mesh, distance and
    // scale.
    placement->InitializeBySelf();
    Random::Shared() = before;
    Engine::Bounds bounds = grass->Bounds();
    // Makes room for the tallest blades: a mesh that reaches up to 0.5 at a maxScale of 2 adds a
    // point 1 above the centre.
    if (grass->grassMesh)
        bounds.Include(bounds.center + Up * grass->grassMesh->GetBounds().Max().y * placement->maxScale);
    return bounds;
}

/// From where it stands turned to, so that the box fills the picture.
void CameraIconCreatorBehaviour::Aim(const Engine::Bounds& bounds) {
    constexpr float Away = 30;
    Transform& stand = camera->GetTransform();
    stand.SetPosition(bounds.center - stand.GetForward() * Away);
    const Engine::Bounds seen = bounds.Transformed(camera->GetView());
    // Half the height of the picture. Half extents of 3 across and 1 up need 3 at an aspect of 1,
    // but 1.5 at an aspect of 2. The aspect must therefore be set before.
    camera->orthographicSize = std::max(seen.extents.y, seen.extents.x / camera->aspect);
}

} // namespace View::Units
