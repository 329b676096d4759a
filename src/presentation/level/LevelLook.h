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

/// Gives the light below the saw the picture that suits the island.
class PlayerOverrideVisualLevelViewController final : public ILevelViewController {
public:
    explicit PlayerOverrideVisualLevelViewController(Asset<Texture> overrideGlowSprite)
        : overrideGlowSprite(std::move(overrideGlowSprite)) {}
    void Initialize(Game::Level& level) override;

private:
    const Asset<Texture> overrideGlowSprite;
};

} // namespace View::Level
