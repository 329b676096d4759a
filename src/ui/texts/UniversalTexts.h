#pragma once

#include "foundation/types/DifficultyType.h"
#include "foundation/types/NameContainer.h"

#include <map>
#include <string>

namespace QorCommon {
class ApiService;
}

namespace View {

/// Words that texts all over the game are made with; read once, when the publisher's services are ready.
class UniversalTexts final {
public:
    /// Also gives the units of durations their names.
    static void Initialize(ApiService& apiService);

    /// Patterns with one placeholder for the number: "Lvl {0}", "Level {0}".
    inline static NameContainer lvlNameContainer{""}, levelNameContainer{""};
    /// Without a name: Tutorial and None.
    inline static std::map<Game::DifficultyType, std::string> DifficultyToName;
    inline static std::string UnlockAtLvlPattern;
};

} // namespace View
