#pragma once

#include "engine/render/Graphics.h"
#include "presentation/level/ILevelViewController.h"
#include "presentation/level/LevelViewConfig.h"

namespace View::Level {

/// Lets the wind blow; it goes on until another level brings its own.
class LevelWindController final : public ILevelViewController {
public:
    LevelWindController(Atmosphere& air, const WindConfig& wind);
    void Initialize(Game::Level&) override {}
};

/// Gives the saw's blade, and the light below it, what suits the island.
class PlayerOverrideVisualLevelViewController final : public ILevelViewController {
public:
    PlayerOverrideVisualLevelViewController(Asset<Texture> overrideGlowSprite, Asset<Material> bladeMaterial)
        : overrideGlowSprite(std::move(overrideGlowSprite)), bladeMaterial(std::move(bladeMaterial)) {}
    void Initialize(Game::Level& level) override;

private:
    const Asset<Texture> overrideGlowSprite;
    const Asset<Material> bladeMaterial;
};

} // namespace View::Level
