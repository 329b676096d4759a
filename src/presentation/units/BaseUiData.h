#pragma once

#include "engine/data/RecordCodec.h"
#include "engine/render/Texture.h"
#include "engine/scene/Template.h"
#include "foundation/Vocabulary.h"
#include "units/core/IUnitViewTemplate.h"

#include <boost/describe/class.hpp>
#include <memory>
#include <optional>

namespace View::Units {

/// How the icon of a view, or of one of its variants, is made: {"type": "UnitUiData", …}.
struct BaseUiData : IUnitUiData {
    float goalIconScaleFactor = 1;
    float GoalIconScaleFactor() const final { return goalIconScaleFactor; }
    BOOST_DESCRIBE_CLASS(BaseUiData, (), (goalIconScaleFactor), (), ())
};

/// What is cut off around a picture, in pixels.
struct IconBorderInfo {
    bool isAutoCutEmptyBorders = false;
    int leftPixelsOffset = 0, rightPixelsOffset = 0, topPixelsOffset = 0, bottomPixelsOffset = 0;
    BOOST_DESCRIBE_CLASS(IconBorderInfo, (),
                         (isAutoCutEmptyBorders, leftPixelsOffset, rightPixelsOffset, topPixelsOffset,
                          bottomPixelsOffset),
                         (), ())
};

/// A photograph. What isn't overridden is as the photographer has it; the camera then goes as near as the
/// model allows.
struct CameraIconUiData : BaseUiData {
    std::optional<Vec3> overridenCameraPosition, overridenCameraRotation, overridenPreviewRotation;
    std::optional<float> overridenCameraSize;
    std::optional<IconBorderInfo> overridenIconBorderInfo;
    BOOST_DESCRIBE_CLASS(CameraIconUiData, (BaseUiData),
                         (overridenCameraPosition, overridenCameraRotation, overridenPreviewRotation,
                          overridenCameraSize, overridenIconBorderInfo),
                         (), ())
};

/// Of the model.
struct UnitUiData final : CameraIconUiData {
    BOOST_DESCRIBE_CLASS(UnitUiData, (CameraIconUiData), (), (), ())
};

/// Of a small field that plants itself; of the model without one.
struct OverridenFieldUnitUiData final : CameraIconUiData {
    TemplateAsset overridenField;
    BOOST_DESCRIBE_CLASS(OverridenFieldUnitUiData, (CameraIconUiData), (overridenField), (), ())
};

/// A drawing that takes the colours of the grass.
struct GrassMaskIconUiData final : BaseUiData {
    Asset<Texture> grassMaskSprite;
    float topColorBrightnessMultiplier = 1, bottomColorBrightnessMultiplier = 1;
    BOOST_DESCRIBE_CLASS(GrassMaskIconUiData, (BaseUiData),
                         (grassMaskSprite, topColorBrightnessMultiplier, bottomColorBrightnessMultiplier), (),
                         ())
};

/// A drawing as it is: what a painted field shows.
struct DrawingIconUiData final : BaseUiData {
    Asset<Texture> drawing;
    BOOST_DESCRIBE_CLASS(DrawingIconUiData, (BaseUiData), (drawing), (), ())
};

} // namespace View::Units

template <> struct Engine::RecordCodec<std::shared_ptr<const View::Units::BaseUiData>> {
    using UiData = std::shared_ptr<const View::Units::BaseUiData>;
    static Json Write(const UiData&);
    static void Read(const Json& json, UiData& uiData, RecordReading& reading);
};
