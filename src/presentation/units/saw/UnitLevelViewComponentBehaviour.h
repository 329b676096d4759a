#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/saw/PlayerLevelUi.h"
#include "units/components/UnitLevelComponent.h"

namespace View::Units {

/// Hangs a badge with the size of the saw on its view.
class UnitLevelViewComponentBehaviour final : public TUnitComponentBehaviour<UnitLevelComponent> {
public:
    TemplateAsset playerLevelUiPrefab;
    Ref<SceneObject> connectedUiTransform; // what it follows; left out: its own object
    Vec2 screenOffset{0};                  // in units of the canvas

private:
    void OnInitialize() override;
    void OnDeitilitalize() override;
    SceneObject& LinkTransform() { return connectedUiTransform ? *connectedUiTransform : GetObject(); }

    Ref<UiElementsShower> uiElementsShower;
    Ref<PlayerLevelUi> playerLevelUi;
    bool isShown = false;
    BOOST_DESCRIBE_CLASS(UnitLevelViewComponentBehaviour, (),
                         (playerLevelUiPrefab, connectedUiTransform, screenOffset), (), ())
};

} // namespace View::Units
