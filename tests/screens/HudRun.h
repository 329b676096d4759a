#pragma once

#include "engine/ui/UiInput.h"
#include "screens/hud/GameWindow.h"
#include "tests/app/LevelGame.h"

namespace View {

/// A level with the game's own window over it.
struct HudRun : Game::LevelGame {
    const TemplateAsset windowTemplate{"windows/game_window"};
    GameWindow& window = *world.Instantiate(windowTemplate->GetRoot()).Get<GameWindow>();

    HudRun() { window.Show(); }
};

} // namespace View
