#pragma once

#include "foundation/types/MinMax.h"

#include <memory>

namespace View::Level::Presets {

/// Scales each thing as it is placed. A getter that draws gives another scale each time.
class IScaleGetter {
public:
    virtual ~IScaleGetter() = default;
    virtual Vec3 GetScale() const = 0;
    virtual Vec3 GetMaxScale() const = 0;
};

class CustomScaleGetter final : public IScaleGetter {
public:
    explicit CustomScaleGetter(Vec3 scale) : scale(scale) {}
    Vec3 GetScale() const override { return scale; }
    Vec3 GetMaxScale() const override { return scale; }

private:
    const Vec3 scale;
};

/// By chance, the same on all axes.
class RandomScaleGetter final : public IScaleGetter {
public:
    explicit RandomScaleGetter(MinMaxValue scaleRange) : scaleRange(scaleRange) {}
    Vec3 GetScale() const override { return Vec3(scaleRange.RandomValue()); }
    Vec3 GetMaxScale() const override { return Vec3(scaleRange.maxValue); }

private:
    const MinMaxValue scaleRange;
};

/// Draws a thing out or flattens it, after another getter has scaled it.
class YScaleCoefficientGetter final : public IScaleGetter {
public:
    YScaleCoefficientGetter(MinMaxValue yScaleCoefficient, std::unique_ptr<IScaleGetter> baseScaleGetter)
        : yScaleCoefficient(yScaleCoefficient), baseScaleGetter(std::move(baseScaleGetter)) {}

    Vec3 GetScale() const override {
        const Vec3 scale = baseScaleGetter->GetScale();
        return scale * Vec3(1, yScaleCoefficient.RandomValue(), 1);
    }
    Vec3 GetMaxScale() const override {
        return baseScaleGetter->GetMaxScale() * Vec3(1, yScaleCoefficient.maxValue, 1);
    }

private:
    const MinMaxValue yScaleCoefficient;
    const std::unique_ptr<IScaleGetter> baseScaleGetter;
};

} // namespace View::Level::Presets
