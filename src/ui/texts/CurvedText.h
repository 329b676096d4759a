#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

#include <boost/describe/enum.hpp>

namespace QorCommon {

enum class CurveMode { Circle = 0, Curve = 1 };
BOOST_DESCRIBE_ENUM(CurveMode, Circle, Curve)
/// Within the plane of the text, or into its depth.
enum class CurveAxis { Y = 0, Z = 1 };
BOOST_DESCRIBE_ENUM(CurveAxis, Y, Z)

/// Bends the label of its object: around a circle, whose middle is that of the label, or along a curve.
class CurvedText final : public Component {
public:
    CurveMode curveMode = CurveMode::Circle;
    CurveAxis curveAxis = CurveAxis::Y;
    float rotationStrength = 1; // 0 to 1: how much each letter turns with the curve
    // Of the curve: its height over the width of the text, and what that is multiplied with.
    Curve vertexCurve = Curve::Smooth({{0, 0}, {0.5f, 0.25f}, {1, 0}});
    float curveScaling = 100;
    // Of the circle: 0 degrees is on the left, 90 at the top. A short text stays in the middle of its arc.
    float radius = 100;
    float fromArcDegrees = 0, toArcDegrees = 180;
    int maxDegreesPerLetter = 360;

    /// To be called after a change of the values above. A new text is bent by itself.
    void RefreshCurve();

    void Created() override;
    void Enabled() override;
    void Disabled() override;

private:
    using Quads = std::vector<Label::Quad>;
    struct Span { // of all letters that are seen
        float min = 0, max = 0;
        float Width() const { return max - min; }
    };
    void Bend(Quads& quads) const;
    void BendAroundCircle(Quads& quads, Span span) const;
    void BendAlongCurve(Quads& quads, Span span) const;
    /// Turns the corners around a point, and moves them with it.
    void Place(Label::Quad& quad, Vec2 pivot, Vec2 to, float degrees) const;
    std::vector<float> MeasureCurve(float width) const;

    Ref<Label> text;
    BOOST_DESCRIBE_CLASS(CurvedText, (),
                         (curveMode, curveAxis, rotationStrength, vertexCurve, curveScaling, radius,
                          fromArcDegrees, toArcDegrees, maxDegreesPerLetter),
                         (), ())
};

} // namespace QorCommon
