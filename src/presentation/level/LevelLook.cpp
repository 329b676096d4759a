#include "presentation/level/LevelLook.h"

#include "app/level/Level.h"
#include "presentation/units/saw/PlayerSkinsComponentBehaviour.h"

namespace View::Level {

LevelWindController::LevelWindController(Atmosphere& air, const WindConfig& wind) {
    air.windSpeed = wind.windSpeed;
    air.windStrength = wind.windStrength;
    air.windDirection = wind.windDirection;
    air.windNoiseScale = wind.windNoiseScale;
    air.gustFrequency = wind.gustFrequency;
    air.gustStrength = wind.gustStrengthScale;
}

void PlayerOverrideVisualLevelViewController::Initialize(Game::Level& level) {
    const Unit* player = level.GetPlayerUnit();
    if (!overrideGlowSprite || !player || !player->View()) return;
    if (auto* glow = player->View()->GetViewComponent<Units::PlayerGlowTextureComponentBehaviour>())
        glow->OverrideSprite(overrideGlowSprite);
}

} // namespace View::Level
