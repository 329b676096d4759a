/*
 * Gives the saw's view its turbo skin when the unit is connected, if the turbo saw is active by
 * then. Outside a level it also listens for the tenth win and changes the skin at once.
 */
#include "meta/perks/TurboSawSkinComponentBehaviour.h"

#include "app/flow/ILevelManager.h"
#include "app/shell/GameExtensions.h"
#include "engine/scene/ComponentType.h"
#include "meta/perks/TurboSawManager.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/saw/PlayerSkinsComponentBehaviour.h"

COMPONENT(View::Units::TurboSawSkinComponentBehaviour)

namespace View::Units {

void TurboSawSkinComponentBehaviour::TryConnectUnitInternal() {
    using Game::Extensions::GameExtensions;
    auto* skins = UnitBehaviour().GetViewComponent<PlayerSkinsComponentBehaviour>();
    auto* turboSaw = GameExtensions::Resolve<Game::TurboSawManager>();
    if (!skins || !turboSaw) return;
    // The pointer is captured by value, because the event calls this after the method has
    // returned.
    const auto dress = [skins] { skins->SetDefaultSkin(PlayerSkinType::TurboSaw); };
    // In a level the saw stays as it began.
    if (!GameExtensions::Resolve<Game::ILevelManager>()) Listen(turboSaw->OnActive.Subscribe(dress));
    // The event tells only of a change, so a saw that is already active needs this check.
    if (turboSaw->IsActive()) dress();
}

} // namespace View::Units
