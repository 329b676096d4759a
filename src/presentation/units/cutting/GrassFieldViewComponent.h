#pragma once

#include "level-content/presets/ViewContracts.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/cutting/ICuttableViewComponentBehaviour.h"
#include "units/grass/CuttableZoneUnitComponent.h"
#include "units/grass/QorGrassGPUInstancing.h"

namespace View::Units {

/// Draws a field with the grass beside it. A field without plant tips never gives its view back: when its
/// last blade is cut, the stubble stays until the level ends.
class GrassFieldViewComponent final : public TUnitComponentBehaviour<CuttableZoneUnitComponent>,
                                      public ICuttableViewComponentBehaviour,
                                      public Level::Presets::IGrassFieldView {
public:
    TalvexGrass::QorGrassGPUInstancing& GrassGPUInstancing() const {
        return *GetObject().Get<TalvexGrass::QorGrassGPUInstancing>();
    }

    void OnOcclusionChanged(bool isOccluded) override {
        GrassGPUInstancing().SetUpdateAvailable(!isOccluded);
    }
    void OnDespawn() override { GrassGPUInstancing().Dispose(); }

private:
    void OnInitialize() override;
    void OnDeitilitalize() override;
    BOOST_DESCRIBE_CLASS(GrassFieldViewComponent, (), (), (), ())
};

} // namespace View::Units
