/*
 * Puts the PowerUp skin on the saw when that booster starts and goes back to the default skin when
 * it ends. The skins component does the dressing.
 */
#include "presentation/units/saw/PowerUpSkinComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/level/LevelBoosterAppliers.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/saw/PlayerSkinsComponentBehaviour.h"

COMPONENT(View::Units::PowerUpSkinComponentBehaviour)

namespace View::Units {

void PowerUpSkinComponentBehaviour::TryConnectUnitInternal() {
    skins = UnitBehaviour().GetViewComponent<PlayerSkinsComponentBehaviour>();
    auto* scene = Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
    // FollowPowerUp uses skins without a check, so it must not be reached without them.
    if (!skins || !scene) return;
    const auto* level = scene->GetLevelManager();
    // A level may exist before its boosters do, so both are needed to follow one now.
    if (level && level->GetBoosters())
        FollowPowerUp();
    else // a saw mostly gets its view while its level is being made
        Listen(scene->OnLevelCreated.Subscribe(this, &PowerUpSkinComponentBehaviour::FollowPowerUp));
}

void PowerUpSkinComponentBehaviour::FollowPowerUp() {
    using Core::Boosters::BoosterType;
    Listen(Level::FollowBooster(Level::FindTimableApplier(BoosterType::PowerUp), [this](bool isStarted) {
        if (isStarted)
            skins->ChangeSkin(PlayerSkinType::PowerUp);
        else
            skins->ResetToDefaultSkin();
    }));
}

} // namespace View::Units
