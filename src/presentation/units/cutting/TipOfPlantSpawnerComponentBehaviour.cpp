/*
 * Turns each cut of the view into a place and an optional colour for a tip, and raises OnAddNew
 * with them. It connects only if the view has a cuttable part and a tip mesh is set.
 */
#include "presentation/units/cutting/TipOfPlantSpawnerComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/ICuttableViewComponentBehaviour.h"

COMPONENT(View::Units::TipOfPlantSpawnerComponentBehaviour)

namespace View::Units {

void TipOfPlantSpawnerComponentBehaviour::TryConnectUnitInternal() {
    auto* cuttable = UnitBehaviour().GetViewComponent<ICuttableViewComponentBehaviour>();
    if (!cuttable || !tipOfPlantMesh) return;
    imageColorsComponent = ConnectedUnit()->GetUnitComponent<Level::Presets::ImageColorsComponent>();
    UnitBehaviour().canDespawn = true;
    Listen(cuttable->OnCut.Subscribe(
        [this](const Mat4& pose, int subUnitIndex, Vec3, float) { AddTip(pose, subUnitIndex); }));
}

void TipOfPlantSpawnerComponentBehaviour::AddTip(Mat4 place, int subUnitIndex) {
    // Added straight to the translation, so the plant's rotation and scale don't affect the
    // offset. The scaling below leaves the translation as it is.
    place[3] += Vec4(offset, 0);
    place = glm::scale(place, Vec3(scaleFactor));
    if (shouldResetXRotation || shouldResetYRotation || shouldResetZRotation) {
        Vec3 position, scale;
        Quat rotation;
        Decompose(place, position, rotation, scale);
        Vec3 angles = ToEuler(rotation);
        if (shouldResetXRotation) angles.x = 0;
        if (shouldResetYRotation) angles.y = 0;
        if (shouldResetZRotation) angles.z = 0;
        place = Compose(position, FromEuler(angles), scale);
    }
    std::optional<Color> color;
    // The cast turns a negative index into a huge one, so this check covers both ends; the colour
    // then stays empty.
    if (imageColorsComponent && std::size_t(subUnitIndex) < imageColorsComponent->colors->size())
        color = (*imageColorsComponent->colors)[std::size_t(subUnitIndex)];
    OnAddNew.Raise(*this, place, color);
}

} // namespace View::Units
