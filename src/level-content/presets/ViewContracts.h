#pragma once

#include "units/core/IUnitViewTemplate.h"

#include <functional>

/// What levels ask the parts of view templates.
namespace View::Level::Presets {

/// A view component of whatever others can stand in, like the fruits of a tree.
class IInsidePoints {
public:
    virtual ~IInsidePoints() = default;
    /// The action gets each point's number and its place in the template: all of them for -1, else so many at
    /// random, each once.
    virtual void GoByAllPointsInPrefab(const std::function<void(int index, const Mat4& place)>& action,
                                       int pointsCount = -1) const = 0;
};

/// The view component that draws a field of grass.
class IGrassFieldView {
public:
    virtual ~IGrassFieldView() = default;
};

/// A change of a field of grass, among the overrides of its look.
class IGrassFieldVariant {
public:
    virtual ~IGrassFieldVariant() = default;
    /// Blades laid out by a painted picture take its colours.
    virtual bool CanApplyColorFromImagePreset() const = 0;
};

} // namespace View::Level::Presets
