#include "composition/MenuScope.h"

namespace Game {

MenuScope::MenuScope(ApplicationScope& application)
    : leaving(application.shared.world.OnFrameOver.Subscribe([this, &application] {
          leaving.End();
          application.gameManager->TryPlayCurrentLevel(LevelSequenceType::General, LevelLoadout());
      })) {}

} // namespace Game
