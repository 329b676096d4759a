/*
 * Changes the corners of a label's letters through a function that the label holds. Enabled hangs
 * Bend into the label as `placeLetters` and Disabled takes it out, each followed by a redraw. Bend
 * measures the visible letters and hands them to the circle or the curve, which find a place and a
 * slope for each and leave the turning to Place.
 */
#include "ui/texts/CurvedText.h"

#include <algorithm>
#include <cmath>

COMPONENT(QorCommon::CurvedText)

namespace QorCommon {

void CurvedText::Created() { text = GetObject().Get<Label>(); }

void CurvedText::Enabled() {
    if (!text) return;
    text->placeLetters = [this](Quads& quads) { Bend(quads); };
    RefreshCurve();
}

void CurvedText::Disabled() {
    if (!text) return;
    text->placeLetters = nullptr;
    RefreshCurve();
}

void CurvedText::RefreshCurve() {
    if (text) text->Redraw();
}

static float MiddleOf(const Label::Quad& quad) { return (quad.corners[0].x + quad.corners[2].x) / 2; }
static float WidthOf(const Label::Quad& quad) { return quad.corners[2].x - quad.corners[0].x; }

void CurvedText::Bend(Quads& quads) const {
    // Starts inside out, so that the first visible corner sets both ends. With none the width
    // stays negative, and Bend stops before anything divides by it.
    Span span{1e9f, -1e9f};
    for (const Label::Quad& quad : quads)
        for (const Vec2 corner : quad.corners)
            if (quad.isVisible) span = {std::min(span.min, corner.x), std::max(span.max, corner.x)};
    if (span.Width() <= 0) return;
    if (curveMode == CurveMode::Circle)
        BendAroundCircle(quads, span);
    else
        BendAlongCurve(quads, span);
}

void CurvedText::Place(Label::Quad& quad, Vec2 pivot, Vec2 to, float degrees) const {
    // At a strength of 0 the letters move but don't turn. Into the depth, 60 degrees at full
    // strength halve a letter's width, as cos 60 = 0.5.
    const float angle = degrees * Clamp01(rotationStrength) * DegreesToRadians;
    const float cos = std::cos(angle), sin = std::sin(angle);
    for (Vec2& corner : quad.corners) {
        const Vec2 way = corner - pivot;
        // What turns into the depth is seen from the front: it gets narrower.
        corner =
            to + (curveAxis == CurveAxis::Z ? Vec2(way.x * cos, way.y)
                                            : Vec2(way.x * cos - way.y * sin, way.x * sin + way.y * cos));
    }
}

void CurvedText::BendAroundCircle(Quads& quads, Span span) const {
    const float whole = std::abs(toArcDegrees - fromArcDegrees);
    // Four letters with at most 20 degrees each use 80 of an arc from 0 to 180: they begin at (180
    // - 80) / 2 = 50 and end at 130. Invisible letters count here too.
    const float used = std::min(whole, float(maxDegreesPerLetter) * float(quads.size()));
    const float way = toArcDegrees < fromArcDegrees ? -1.0f : 1.0f;
    const float start = fromArcDegrees + way * (whole - used) / 2;
    const float firstBaseline = quads.front().baseline;
    for (Label::Quad& quad : quads) {
        if (!quad.isVisible) continue;
        const float middle = MiddleOf(quad);
        const float degrees = start + way * used * (middle - span.min) / span.Width();
        const float cos = std::cos(degrees * DegreesToRadians), sin = std::sin(degrees * DegreesToRadians);
        // The direction of reading along the circle: with rising degrees it is 90 on the left, 0
        // at the top and -90 on the right.
        const float slope = std::atan2(way * cos, way * sin) / DegreesToRadians;
        if (curveAxis == CurveAxis::Z) {
            Place(quad, {middle, 0}, {-radius * cos, 0}, slope);
            continue;
        }
        // Further lines lie below the first one.
        const float distance = radius - way * (firstBaseline - quad.baseline);
        Place(quad, {middle, quad.baseline}, Vec2(-cos, sin) * distance, slope);
    }
}

/// The length of the curve up to each of a hundred steps.
std::vector<float> CurvedText::MeasureCurve(float width) const {
    constexpr int Steps = 100;
    // Begins with 0, so there are 101 entries, and an index divided by 100 is the place on the
    // curve.
    std::vector<float> lengths{0};
    for (int i = 0; i < Steps; ++i) {
        const float from = float(i) / Steps, to = float(i + 1) / Steps;
        const float rise = (vertexCurve.At(to) - vertexCurve.At(from)) * curveScaling;
        lengths.push_back(lengths.back() + std::hypot(width / Steps, rise));
    }
    return lengths;
}

/// The letters keep their distances: only their height and slope come from the curve.
void CurvedText::BendAlongCurve(Quads& quads, Span span) const {
    const std::vector<float> lengths = MeasureCurve(span.Width());
    float sum = 0, passed = 0;
    for (const Label::Quad& quad : quads) sum += quad.isVisible ? WidthOf(quad) : 0;
    for (Label::Quad& quad : quads) {
        if (!quad.isVisible) continue;
        // Each letter goes by its middle: widths of 10 and 30 give 5 / 40 = 0.125 and 25 / 40 =
        // 0.625 of the length.
        const float share = sum > 0 ? (passed + WidthOf(quad) / 2) / sum : 0.5f;
        passed += WidthOf(quad);
        const auto next = std::ranges::lower_bound(lengths, share * lengths.back());
        const float t = float(next - lengths.begin()) / float(lengths.size() - 1);
        // At either end of the curve one side is cut off, so the slope takes its width from what
        // is left.
        const float before = Clamp01(t - 0.005f), after = Clamp01(t + 0.005f);
        const Vec2 slope{span.Width() * (after - before),
                         (vertexCurve.At(after) - vertexCurve.At(before)) * curveScaling};
        const Vec2 middle = (quad.corners[0] + quad.corners[2]) * 0.5f;
        const float height = curveAxis == CurveAxis::Z ? 0 : vertexCurve.At(t) * curveScaling;
        Place(quad, middle, middle + Vec2(0, height), std::atan2(slope.y, slope.x) / DegreesToRadians);
    }
}

} // namespace QorCommon
