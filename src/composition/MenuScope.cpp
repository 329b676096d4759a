/*
 * Instantiates the menu's scene from its template, finds the two managers in it and hands them
 * what they need from the application.
 */
#include "composition/MenuScope.h"

namespace Game {

// `scene` is declared first in the struct, so it is bound before the lookups that use it.
MenuScope::MenuScope(ApplicationScope& application)
    : scene(application.shared.world.Instantiate(TemplateAsset("menu/scene")->GetRoot())),
      stage(*scene.Get<View::MainMenuManager>()), windows(*scene.Get<View::MainMenuUiManager>()) {
    stage.Initialize(application.generalLevelConfig, application.updateManager);
    windows.Initialize({application.refills, *application.gameManager, application.livesViewConfig,
                        application.GetBoostersServices(), application.GetPerksServices(),
                        application.GetRaceServices(), *application.qualityManager});
}

} // namespace Game
