#pragma once

#include "engine/core/Random.h"
#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <type_traits>

namespace QorCommon {

/// A range "from … to". Nothing keeps its ends in order.
template <class T> struct MinMaxType {
    T minValue{}, maxValue{};

    MinMaxType() = default;
    MinMaxType(T minValue, T maxValue) : minValue(minValue), maxValue(maxValue) {}

    T Delta() const { return maxValue - minValue; }
    /// The lower end is tested first, which decides where the ends are reversed.
    T Clamp(T value) const requires std::is_arithmetic_v<T> {
        return value < minValue ? minValue : value > maxValue ? maxValue : value;
    }
    /// Both ends belong to it.
    bool IsContain(T value) const requires std::is_arithmetic_v<T> {
        return minValue <= value && value <= maxValue;
    }
    /// Shifts the range.
    void Add(T value) {
        minValue += value;
        maxValue += value;
    }

    bool operator==(const MinMaxType&) const = default;
    BOOST_DESCRIBE_CLASS(MinMaxType, (), (minValue, maxValue), (), ())
};

struct MinMaxInt : MinMaxType<int> {
    using MinMaxType::MinMaxType;

    /// Never the maximum, unless both ends are equal.
    int RandomValue() const { return Random::Shared().Int(minValue, maxValue); }
    int RandomValueInclusive() const { return Random::Shared().Int(minValue, maxValue + 1); }

    BOOST_DESCRIBE_CLASS(MinMaxInt, (MinMaxType<int>), (), (), ())
};

struct MinMaxValue : MinMaxType<float> {
    using MinMaxType::MinMaxType;

    /// Both ends are possible. With `isInt` a whole number, drawn between the ends without their fractions,
    /// never the upper one.
    float RandomValue(bool isInt = false) const;
    /// Where a value lies between the ends, from 0 to 1; 0 when they are equal.
    float GetFactor(float value) const;
    float ValueBetween(float factor) const { return ValueBetweenUnclamped(Clamp01(factor)); }
    float ValueBetweenUnclamped(float factor) const { return minValue + Delta() * factor; }

    BOOST_DESCRIBE_CLASS(MinMaxValue, (MinMaxType<float>), (), (), ())
};

struct MinMaxVector2 : MinMaxType<Vec2> {
    using MinMaxType::MinMaxType;

    float Distance() const { return glm::distance(minValue, maxValue); }
    Vec2 ValueBetween(float factor) const { return minValue + Delta() * Clamp01(factor); }
    /// Each component by itself.
    Vec2 RandomValue() const;

    BOOST_DESCRIBE_CLASS(MinMaxVector2, (MinMaxType<Vec2>), (), (), ())
};

struct MinMaxVector3 : MinMaxType<Vec3> {
    using MinMaxType::MinMaxType;

    float Distance() const { return glm::distance(minValue, maxValue); }
    Vec3 ValueBetween(float factor) const { return minValue + Delta() * Clamp01(factor); }
    /// Each component by itself.
    Vec3 RandomValue() const;
    Vec3 Clamp(Vec3 value) const;

    BOOST_DESCRIBE_CLASS(MinMaxVector3, (MinMaxType<Vec3>), (), (), ())
};

} // namespace QorCommon
