#pragma once

#include "engine/scene/Template.h"
#include "foundation/types/MinMax.h"
#include "units/core/IUnitViewTemplate.h"

namespace View::Level::Presets {

/// Notes on an object how units are to stand there, for tools that write levels.
class PresetDataBehaviour final : public Component {
public:
    RotateType rotateType = RotateType::None;
    MinMaxValue randomAngle; // degrees
    float distanceBetween = 0;
    Vec3 randomDistance{0};

private:
    BOOST_DESCRIBE_CLASS(PresetDataBehaviour, (), (rotateType, randomAngle, distanceBetween, randomDistance),
                         (), ())
};

/// Notes on an object which grass is to grow there, and how far.
class GrassBehaviourConfig final : public Component {
public:
    Vec3 size{0};
    TemplateAsset grassView;

private:
    BOOST_DESCRIBE_CLASS(GrassBehaviourConfig, (), (size, grassView), (), ())
};

} // namespace View::Level::Presets
