#pragma once

#include "foundation/types/MinMax.h"

namespace View::Level::Presets {

/// Turns each thing as it is placed. A getter that draws gives another rotation each time.
class IRotationGetter {
public:
    virtual ~IRotationGetter() = default;
    virtual Quat GetRotation(const Quat& parentRotation) const = 0;
};

class ZeroRotationGetter final : public IRotationGetter {
public:
    Quat GetRotation(const Quat&) const override { return NoRotation; }
};

/// Upright, and turned like the parent.
class ParentRotationGetter final : public IRotationGetter {
public:
    Quat GetRotation(const Quat& parentRotation) const override {
        return FromEuler({0, ToEuler(parentRotation).y, 0});
    }
};

/// By chance, whatever the parent's rotation; in degrees.
class RandomYRotationGetter final : public IRotationGetter {
public:
    RandomYRotationGetter(MinMaxValue yRange, MinMaxValue xRange, MinMaxValue zRange)
        : ranges{xRange, yRange, zRange} {}

    Quat GetRotation(const Quat&) const override {
        Vec3 angles;
        for (int axis = 0; axis < 3; ++axis) angles[axis] = ranges[axis].RandomValue();
        return FromEuler(angles);
    }
    const MinMaxValue& YRotationRange() const { return ranges[1]; }

private:
    const MinMaxValue ranges[3]; // about x, y and z
};

} // namespace View::Level::Presets
