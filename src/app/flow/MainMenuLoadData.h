#pragma once

#include "foundation/items/CurrencyData.h"

#include <map>

namespace Game {

/// What the main menu shows when it opens after a won level.
struct MainMenuLoadData {
    /// What was earned, to fly into the wallet.
    std::map<Core::Currency::CurrencyKey, int> CollectedCurrencyByKey;
};

} // namespace Game
