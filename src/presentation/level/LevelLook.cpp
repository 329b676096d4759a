/*
 * Applies a level's own look to the air and to the player's saw. The wind is written as soon as
 * its controller is constructed, while the saw's parts wait for Initialize, since they are found
 * through the player's view.
 */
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
    if (!player || !player->View()) return;
    auto* glow = player->View()->GetViewComponent<Units::PlayerGlowTextureComponentBehaviour>();
    // Glow and blade are independent: an unset asset or an absent component leaves that part as it
    // is.
    if (glow && overrideGlowSprite) glow->OverrideSprite(overrideGlowSprite);
    auto* skins = player->View()->GetViewComponent<Units::PlayerSkinsComponentBehaviour>();
    if (skins && bladeMaterial) skins->SetPlainBlade(bladeMaterial);
}

} // namespace View::Level
