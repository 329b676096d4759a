#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "presentation/units/BaseUiData.h"
#include "units/core/UnitType.h"

namespace View::Units {

class IViewOverrideBehaviour;
class UnitBehaviour;

/// A photographer's studio, content/icons/studio.json: a camera, a stand for the model, and light that is the
/// same in every level. It makes one picture.
class CameraIconCreatorBehaviour final : public Component {
public:
    Ref<Camera> camera;
    /// Only the camera sees what stands here.
    Ref<SceneObject> previewParent;
    int width = 256, height = 256;
    IconBorderInfo iconBorderInfo;
    Atmosphere atmosphere;

    /// Empty when nobody draws or there is nothing to see.
    Picture Create(const CameraIconUiData& uiData, const UnitType& type);

    void Created() override { camera->SetEnabled(false); }

private:
    using Changes = std::vector<IViewOverrideBehaviour*>;
    // They give the box in the world that it takes.
    Engine::Bounds AddPreview(const CameraIconUiData& uiData, const UnitType& type);
    Engine::Bounds AddModel(const UnitBehaviour& view, const Changes& changes);
    Engine::Bounds AddField(const Template& field, const Changes& changes);
    void Aim(const Engine::Bounds& bounds);

    BOOST_DESCRIBE_CLASS(CameraIconCreatorBehaviour, (), (),
                         (camera, previewParent, width, height, iconBorderInfo, atmosphere), ())
};

} // namespace View::Units
