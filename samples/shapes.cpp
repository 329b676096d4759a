/*
 * Draws a grid of cards, each with the points that a placement shape or a spline generator yields.
 * The shapes come from the JSON list: each entry is turned into a figure creator, then into an
 * outline and a fill, and ends in AddCard. Splines skip the figures and bring their points as the
 * fill. AddCard fits both sets of points into the card with one common scale, and AddDots makes an
 * image for each point.
 */
#include "dormant/utilities/SplinePointsGenerators.h"
#include "engine/data/Json.h"
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "level-content/figures/ByFigurePlacer.h"
#include "level-content/figures/FigureCreatorJson.h"

using namespace Engine;
using namespace QorCommon::CustomTypes::Figures;
using Helpers::ByFigurePlacer;

namespace {

// Each with the spacing of its fill; what has no inside shows its outline alone.
constexpr const char* Shapes = R"([
  [1, {"type": "Circle", "radius": 2}], [1, {"type": "CircleAnnulus"}], [0.5, {"type": "CircleSector", "radius": 3}],
  [0.5, {"type": "CircleSectorAnnulus", "outerAngleDegrees": 90, "innerAngleDegrees": 90}],
  [0.7, {"type": "Ellipse"}], [0.35, {"type": "EllipseAnnulus"}],
  [1, {"type": "Square", "size": [10, 4]}], [0.35, {"type": "SquareAnnulus"}], [1, {"type": "RoundSquare"}],
  [0.35, {"type": "RoundSquareAnnulus"}],
  [0.3, {"type": "Triangle", "bottomLength": 3, "leftSideLength": 3}],
  [0.5, {"type": "Polygon", "offsets": [[4, 0], [1, 2], [-3, 2], [-3, -1]]}],
  [0.8, {"type": "EquilateralPolygon", "vertexCount": 6}], [0.25, {"type": "Cross", "lineLength": 3}],
  [0.25, {"type": "Line", "isRelativeCenter": true}], [0.15, {"type": "Sin"}], [0.4, {"type": "Spiral"}],
  [0.4, {"type": "Star"}], [1, {"type": "Cube", "size": [2, 4, 2]}], [1, {"type": "Cylinder", "radius": 2}],
  [0.5, {"type": "Pyramid", "width": 3, "depth": 3, "height": 3}], [0.5, {"type": "Tube"}]])";

// Without anchors set here, the place is an offset under the defaults of RectTransform.
RectTransform& Add(SceneObject& parent, Vec2 place, Vec2 size) {
    auto& rect = parent.AddChild("Part").Add<RectTransform>();
    rect.SetAnchoredPosition(place);
    rect.SetSizeDelta(size);
    return rect;
}

void AddDots(SceneObject& card, const std::vector<Vec3>& points, float scale, Vec2 middle, float size,
             Color color) {
    for (const Vec3& p : points) {
        // Solids are seen from above and a little from the side.
        const Vec2 flat{p.x + 0.35f * p.z, p.y + 0.5f * p.z};
        // The points are centred on the middle of their bounds, scaled, and moved down by 12 to
        // leave room for the title.
        auto& dot = Add(card, (flat - middle) * scale + Vec2(0, -12), Vec2(size)).GetObject().Add<Image>();
        dot.sprite = "pictures/circle";
        dot.color = color;
    }
}

/// The outline in small blue dots, what fills it in large green ones.
void AddCard(SceneObject& canvas, int index, const std::string& name, const std::vector<Vec3>& outline,
             const std::vector<Vec3>& fill) {
    // Four cards to a row: index 5 is column 1 of row 1, at (-129, 478). The 22 shapes and two
    // splines fill six rows if every shape can be created.
    const Vec2 place{-387 + 258 * (index % 4), 790 - 312 * (index / 4)};
    SceneObject& card = Add(canvas, place, {250, 290}).GetObject();
    auto& panel = card.Add<Image>();
    panel.sprite = "pictures/panel";
    panel.kind = Image::Kind::Sliced;

    // Starts inside out, so that the first point sets both corners. If there are no points at all,
    // nothing is drawn with these values.
    Vec2 min(1e9f), max(-1e9f);
    // The bounds cover both sets, because outline and fill must share one scale and one middle to
    // lie on each other.
    for (const auto* points : {&outline, &fill})
        for (const Vec3& p : *points) {
            // The same projection as in AddDots, and it has to stay so, or the dots would leave
            // the card. The point (1, 2, 1) becomes (1.35, 2.5).
            const Vec2 flat{p.x + 0.35f * p.z, p.y + 0.5f * p.z};
            min = glm::min(min, flat);
            max = glm::max(max, flat);
        }
    // The longer side fills 175 units: a circle of radius 2 is 4 wide and gets a scale of 43.75.
    // The lower limit of 0.5 prevents a division by zero for a single point and holds the scale to
    // 350.
    const float scale = 175 / std::max({max.x - min.x, max.y - min.y, 0.5f});
    // The outline is added before the fill, and both use the same scale and middle.
    AddDots(card, outline, scale, (min + max) * 0.5f, 4, {0.45f, 0.7f, 0.95f, 1});
    AddDots(card, fill, scale, (min + max) * 0.5f, 11, {0.3f, 0.72f, 0.25f, 1});

    auto& label = Add(card, {0, 108}, {215, 40}).GetObject().Add<Label>();
    // The number after the name counts the fill alone, not the outline.
    label.text = name + "  " + std::to_string(fill.size());
    label.fontSize = 26;
    label.minFontSize = 10;
    label.color = {0.1f, 0.25f, 0.4f, 1};
}

// The outline takes a fixed fine step of 0.1 for every shape; only the fill follows the spacing
// from the list.
void AddShape(SceneObject& canvas, int index, const std::string& name, const Figure& figure, float spacing) {
    AddCard(canvas, index, name, ByFigurePlacer::GetPositionsByBorderUniform(figure, Vec3(0.1f)),
            ByFigurePlacer(figure, Helpers::PlaceType::InsideUniform, Vec3(spacing), Vec3(0))
                .CalculatePositions());
}

void AddSpline(SceneObject& canvas, int index, const std::string& name,
               const QorCommon::ISplinePointsGenerator& generator) {
    std::vector<Vec3> places;
    // Only the positions are used; whatever else a generated point holds has no part in the
    // picture.
    for (const auto& point : generator.GeneratePoints()) places.push_back(point.position);
    AddCard(canvas, index, name, {}, places);
}

} // namespace

SAMPLE(shapes, "every placement shape with its fill") {
    world.Create("Camera").Add<Camera>().background = {0.45f, 0.83f, 0.4f, 1};
    SceneObject& canvas = world.Create("Canvas");
    canvas.Add<Canvas>();
    std::string fault;
    int index = 0;
    for (const Json& shape : ParseJson(Shapes, fault)) {
        RecordReading reading;
        std::shared_ptr<IFigureCreator> creator;
        // Leaves the creator empty if the record yields none, which the next line relies on.
        FromJson(shape[1], creator, reading);
        // A shape without a creator is passed over before the index grows, so it leaves no gap in
        // the grid.
        if (!creator) continue;
        // The first element of an entry is the spacing and the second the figure, whose type also
        // serves as the title.
        AddShape(canvas, index, shape[1]["type"].get<std::string>(), *creator->Create(),
                 shape[0].get<float>());
        ++index;
    }
    AddSpline(canvas, index++, "Points of a wave", QorCommon::SinSpinePointsGenerator());
    AddSpline(canvas, index++, "Points of a spiral", QorCommon::SpiralSplinePointsGenerator());
}
