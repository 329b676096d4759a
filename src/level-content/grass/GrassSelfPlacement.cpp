/*
 * Plants a grass field from a figure: a placer yields the positions, and each gets a random turn
 * and size before all go to the field at once. Blades already there block planting, so replanting
 * has to clear the field first.
 */
#include "level-content/grass/GrassSelfPlacement.h"

#include "engine/scene/ComponentType.h"
#include "level-content/figures/GlobalFigure.h"
#include "level-content/figures/PlaneFigures.h"
#include "level-content/figures/SquareFigure.h"

COMPONENT(TalvexGrass::GrassSelfPlacement)

namespace TalvexGrass {

using namespace CustomTypes::Figures;

void GrassSelfPlacement::InitializeBySelf() {
    // The default is stored, so later plantings use the same creator.
    if (!zoneFigureCreatorEditor) zoneFigureCreatorEditor = std::make_shared<SquareFigureCreator>();
    // The flat figure is first laid from XY onto the ground, then placed by the object's matrix.
    const GlobalFigure figure(std::make_unique<XYToXZFigure>(zoneFigureCreatorEditor->Create()),
                              GetTransform().GetMatrix());
    InitializeByFigure(figure, distanceBetweenEditor, randomDistanceEditor, figurePlaceTypeEditor,
                       Field().shouldDrawIfCut);
}

void GrassSelfPlacement::InitializeByFigure(const Figure& figure, float grassDistance, Vec3 randomDistance,
                                            Helpers::PlaceType placeType, bool shouldDrawIfCut) {
    if (Field().StartCount() > 0) return;
    const auto positions =
        Helpers::ByFigurePlacer(figure, placeType, Vec3(grassDistance), randomDistance).CalculatePositions();
    std::vector<Quat> rotations;
    std::vector<Vec3> scales;
    // Positions, rotations and scales belong together by index, so each position needs exactly one
    // of both.
    for (std::size_t i = 0; i < positions.size(); ++i) {
        const float x = minMaxXRotation.RandomValue(), y = minMaxYRotation.RandomValue();
        const float z = minMaxZRotation.RandomValue(), scale = Random::Shared().Float(minScale, maxScale);
        rotations.push_back(FromEuler({x, y, z}));
        scales.emplace_back(scale);
    }
    Field().InitializeByPregenerated(positions, scales, rotations, figure.GetBounds(), shouldDrawIfCut);
}

// Without the disposal first, InitializeByFigure would return early.
void GrassSelfPlacement::Recreate() {
    Field().Dispose();
    InitializeBySelf();
}

} // namespace TalvexGrass
