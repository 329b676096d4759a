#pragma once

#include "foundation/Vocabulary.h"

#include <string>
#include <vector>

namespace Core::Boosters {
class IBooster;
}

namespace Game {

/// What the player takes along into a level.
struct LevelLoadout {
    std::vector<const Core::Boosters::IBooster*> preBoosters;
    /// Where they were chosen, such as "main_menu_pre_booster".
    std::string preBoosterSelectPlacement;
};

} // namespace Game
