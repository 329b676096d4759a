#pragma once

#include "composition/ApplicationScope.h"

namespace Game {

/// The main menu's scene. There is none yet: whoever goes there comes back to the level.
struct MenuScope final {
    explicit MenuScope(ApplicationScope& application);

private:
    Subscription leaving;
};

} // namespace Game
