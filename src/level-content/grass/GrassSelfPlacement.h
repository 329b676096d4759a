#pragma once

#include "foundation/types/MinMax.h"
#include "level-content/figures/ByFigurePlacer.h"
#include "level-content/figures/FigureCreatorJson.h"
#include "units/grass/QorGrassGPUInstancing.h"

namespace TalvexGrass {

/// Plants the field beside it in a figure around its object, for fields that belong to no level: icons and
/// samples.
class GrassSelfPlacement final : public Component {
public:
    bool isAutoInitialize = true; // when it starts
    /// A square of one unit when missing.
    std::shared_ptr<CustomTypes::Figures::IFigureCreator> zoneFigureCreatorEditor;
    float distanceBetweenEditor = 0.5f;
    CustomTypes::Figures::Helpers::PlaceType figurePlaceTypeEditor =
        CustomTypes::Figures::Helpers::PlaceType::InsideUniform;
    Vec3 randomDistanceEditor{0};
    MinMaxValue minMaxXRotation{0, 0}, minMaxYRotation{-180, 180}, minMaxZRotation{0, 0};
    float minScale = 0.8f, maxScale = 1.2f;

    void Started() override {
        if (isAutoInitialize) InitializeBySelf();
    }
    /// Does nothing while there are blades, nor does the next.
    void InitializeBySelf();
    /// In any figure that lies in the world; the blades turn and grow as authored here.
    void InitializeByFigure(const CustomTypes::Figures::Figure& figure, float grassDistance,
                            Vec3 randomDistance, CustomTypes::Figures::Helpers::PlaceType placeType,
                            bool shouldDrawIfCut);
    /// Plants anew.
    void Recreate();

private:
    QorGrassGPUInstancing& Field() const { return *GetObject().Get<QorGrassGPUInstancing>(); }

    BOOST_DESCRIBE_CLASS(GrassSelfPlacement, (),
                         (isAutoInitialize, zoneFigureCreatorEditor, distanceBetweenEditor,
                          figurePlaceTypeEditor, randomDistanceEditor, minMaxXRotation, minMaxYRotation,
                          minMaxZRotation, minScale, maxScale),
                         (), ())
};

} // namespace TalvexGrass
