#include "level-content/figures/FigureCreatorJson.h"

#include "level-content/figures/AnnulusCreators.h"
#include "level-content/figures/CrossFigure.h"
#include "level-content/figures/CubeFigure.h"
#include "level-content/figures/LineFigure.h"
#include "level-content/figures/PolygonFigure.h"
#include "level-content/figures/PyramidFigure.h"
#include "level-content/figures/RoundSolidFigure.h"
#include "level-content/figures/SinFigure.h"
#include "level-content/figures/SpiralFigure.h"
#include "level-content/figures/SplineWidthFigure.h"
#include "level-content/figures/StarFigure.h"

namespace Engine {

namespace {

using namespace QorCommon::CustomTypes::Figures;
using namespace Annulus;
using namespace _3D;

struct Kind {
    const char* name;
    const std::type_info& type;
    std::function<std::shared_ptr<IFigureCreator>(const Json&, RecordReading&)> read;
    std::function<Json(const IFigureCreator&)> write;
};

template <class T> Kind Of(const char* name) {
    return {name, typeid(T),
            [](const Json& json, RecordReading& reading) {
                auto creator = std::make_shared<T>();
                FromJson(json, *creator, reading);
                return creator;
            },
            [](const IFigureCreator& creator) { return ToJson(static_cast<const T&>(creator)); }};
}

const std::vector<Kind>& Kinds() {
    static const std::vector<Kind> kinds{
        Of<CircleFigureCreator>("Circle"),
        Of<CircleSectorFigureCreator>("CircleSector"),
        Of<EllipseFigureCreator>("Ellipse"),
        Of<SquareFigureCreator>("Square"),
        Of<RoundSquareFigureCreator>("RoundSquare"),
        Of<TriangleFigureCreator>("Triangle"),
        Of<PolygonFigureCreator>("Polygon"),
        Of<EquilateralPolygonCreator>("EquilateralPolygon"),
        Of<CrossFigureCreator>("Cross"),
        Of<LineFigureCreator>("Line"),
        Of<SinFigureCreator>("Sin"),
        Of<SpiralFigureCreator>("Spiral"),
        Of<StarFigureCreator>("Star"),
        Of<CircleAnnulusFigureCreator>("CircleAnnulus"),
        Of<CircleSectorAnnulusFigureCreator>("CircleSectorAnnulus"),
        Of<EllipseAnnulusFigureCreator>("EllipseAnnulus"),
        Of<SquareAnnulusFigureCreator>("SquareAnnulus"),
        Of<RoundSquareAnnulusFigureCreator>("RoundSquareAnnulus"),
        Of<CubeFigureCreator>("Cube"),
        Of<CylinderFigureCreator>("Cylinder"),
        Of<PyramidFigureCreator>("Pyramid"),
        Of<TubeFigureCreator>("Tube"),
        Of<Game::Figures::SplineWidthFigureCreator>("SplineWidth"),
    };
    return kinds;
}

} // namespace

Json RecordCodec<std::shared_ptr<IFigureCreator>>::Write(const Creator& creator) {
    if (!creator) return nullptr;
    const IFigureCreator& figure = *creator;
    for (const Kind& kind : Kinds()) {
        if (kind.type != typeid(figure)) continue;
        Json json{{"type", kind.name}};
        json.update(kind.write(figure));
        return json;
    }
    return nullptr;
}

void RecordCodec<std::shared_ptr<IFigureCreator>>::Read(const Json& json, Creator& creator,
                                                        RecordReading& reading) {
    if (json.is_null()) return creator.reset();
    const std::string type = json.is_object() ? json.value("type", Json()).dump() : "";
    for (const Kind& kind : Kinds()) {
        if (type != '"' + std::string(kind.name) + '"') continue;
        Json fields = json;
        fields.erase("type");
        creator = kind.read(fields, reading);
        return;
    }
    reading.Problem("expected a figure such as {\"type\": \"Circle\"}, found type " + type);
}

} // namespace Engine
