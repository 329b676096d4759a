/*
 * Ties each kind of figure creator to the name that stands for it in JSON. Writing and reading
 * both go through the one table in Kinds, so a name that is written is also one that can be read.
 * The codec itself only hands the creator on; the fields of a kind are no concern of this code.
 */
#include "level-content/figures/FigureCreatorJson.h"

#include "engine/data/Json.h"
#include "engine/data/RecordKinds.h"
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

// A new kind of creator has to be added here before it can be stored. The names are part of the
// stored data and independent of the class names: a class may be renamed freely, but changing a
// string cuts off the data that already uses it.
const RecordKinds<IFigureCreator>& Kinds() {
    // Built on the first call and kept from then on, so it is ready even if a static initialiser
    // elsewhere asks for it.
    static const auto kinds = RecordKinds<IFigureCreator>()
                                  .Add<CircleFigureCreator>("Circle")
                                  .Add<CircleSectorFigureCreator>("CircleSector")
                                  .Add<EllipseFigureCreator>("Ellipse")
                                  .Add<SquareFigureCreator>("Square")
                                  .Add<RoundSquareFigureCreator>("RoundSquare")
                                  .Add<TriangleFigureCreator>("Triangle")
                                  .Add<PolygonFigureCreator>("Polygon")
                                  .Add<EquilateralPolygonCreator>("EquilateralPolygon")
                                  .Add<CrossFigureCreator>("Cross")
                                  .Add<LineFigureCreator>("Line")
                                  .Add<SinFigureCreator>("Sin")
                                  .Add<SpiralFigureCreator>("Spiral")
                                  .Add<StarFigureCreator>("Star")
                                  .Add<CircleAnnulusFigureCreator>("CircleAnnulus")
                                  .Add<CircleSectorAnnulusFigureCreator>("CircleSectorAnnulus")
                                  .Add<EllipseAnnulusFigureCreator>("EllipseAnnulus")
                                  .Add<SquareAnnulusFigureCreator>("SquareAnnulus")
                                  .Add<RoundSquareAnnulusFigureCreator>("RoundSquareAnnulus")
                                  .Add<CubeFigureCreator>("Cube")
                                  .Add<CylinderFigureCreator>("Cylinder")
                                  .Add<PyramidFigureCreator>("Pyramid")
                                  .Add<TubeFigureCreator>("Tube")
                                  .Add<Game::Figures::SplineWidthFigureCreator>("SplineWidth");
    return kinds;
}

} // namespace

// Passes a plain pointer, which may be null for no creator; ownership stays with the shared
// pointer.
Json RecordCodec<std::shared_ptr<IFigureCreator>>::Write(const Creator& creator) {
    return Kinds().Write(creator.get());
}

void RecordCodec<std::shared_ptr<IFigureCreator>>::Read(const Json& json, Creator& creator,
                                                        RecordReading& reading) {
    // Takes the shared pointer itself by reference, as the kind, and with it the object to hold,
    // is known only from the JSON.
    Kinds().Read(json, creator, reading);
}

} // namespace Engine
