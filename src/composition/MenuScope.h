#pragma once

#include "composition/ApplicationScope.h"
#include "screens/menu/MainMenuManager.h"
#include "screens/menu/MainMenuUiManager.h"

namespace Game {

/// What the main menu's scene adds to the application.
struct MenuScope final {
    explicit MenuScope(ApplicationScope& application);

    SceneObject& scene;
    View::MainMenuManager& stage;
    View::MainMenuUiManager& windows;
};

} // namespace Game
