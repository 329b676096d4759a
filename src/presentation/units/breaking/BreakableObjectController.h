#pragma once

#include "engine/scene/Template.h"
#include "foundation/types/Layer.h"
#include "presentation/units/breaking/BreakableObject.h"

namespace View::Units {

class UnitBehaviour;

/// The breakable object of a view, made when the first part breaks. Once the view lets go of it, it lives on
/// by itself until all has landed and is gone.
class BreakableObjectController final {
public:
    /// What a view component authors about it.
    struct Settings {
        TemplateAsset breakableObjectPrefab;
        std::optional<BreakConfig> overridingBreakConfig;
        Layer breakableObjectLayer;
    };
    Event<int /*the part*/> OnBroke;

    /// `shouldDisableVisualTransform`: it stands in the place of the view's model, which is hidden.
    BreakableObjectController(UnitBehaviour& unitBehaviour, Settings settings,
                              bool shouldDisableVisualTransform)
        : unitBehaviour(unitBehaviour), settings(std::move(settings)),
          shouldDisableVisualTransform(shouldDisableVisualTransform) {}
    ~BreakableObjectController() { Release(); }

    BreakableObject& GetBreakableObjectInstance();
    /// Null before it is needed.
    BreakableObject* BreakableObjectInstance() const { return instance.Get(); }
    void BrokeAllParts(Vec3 whoBrokePosition) {
        GetBreakableObjectInstance().BrokeAllParts(whoBrokePosition);
    }
    void BrokeCuttingPart(Vec3 whoBrokePosition) {
        GetBreakableObjectInstance().TryBrokeCuttingPart(whoBrokePosition);
    }
    void BrokeCuttingPartImmediate() { GetBreakableObjectInstance().TryBrokeCuttingPartImmediate(); }
    BreakableObject& ReCreateInstance() {
        Release();
        return GetBreakableObjectInstance();
    }

private:
    void Release();
    void PartBroke(BaseBreakPart& part, int index);

    UnitBehaviour& unitBehaviour;
    Settings settings;
    bool shouldDisableVisualTransform;
    Ref<BreakableObject> instance;
    Subscription broke;
};

} // namespace View::Units
