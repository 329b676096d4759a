#pragma once

#include "level-content/presets/ImageColorsComponent.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/View.h"

#include <optional>

namespace View::Units {

/// Leaves the tip of every plant that is cut lying in the level, which draws them all. On fields it stands
/// behind the field's own component, since fields with tips may give their views back.
class TipOfPlantSpawnerComponentBehaviour final : public UnitComponentBehaviour {
public:
    Event<TipOfPlantSpawnerComponentBehaviour&, const Mat4& /*place*/, const std::optional<Color>&> OnAddNew;

    /// Without one nothing is left.
    Asset<Mesh> tipOfPlantMesh;
    Materials tipOfPlantMaterials;
    Vec3 offset{0};
    float scaleFactor = 1;
    bool shouldResetYRotation = false, shouldResetXRotation = false, shouldResetZRotation = false;

    const Materials& TipOfPlantMaterials() const {
        return overridenMaterials ? *overridenMaterials : tipOfPlantMaterials;
    }
    void OverrideMaterials(Materials materials) { overridenMaterials = std::move(materials); }
    void RevertOverrides() { overridenMaterials.reset(); }

private:
    void TryConnectUnitInternal() override;
    void AddTip(Mat4 place, int subUnitIndex);

    std::optional<Materials> overridenMaterials;
    const Level::Presets::ImageColorsComponent* imageColorsComponent = nullptr;
    BOOST_DESCRIBE_CLASS(TipOfPlantSpawnerComponentBehaviour, (),
                         (tipOfPlantMesh, tipOfPlantMaterials, offset, scaleFactor, shouldResetYRotation,
                          shouldResetXRotation, shouldResetZRotation),
                         (), ())
};

} // namespace View::Units
