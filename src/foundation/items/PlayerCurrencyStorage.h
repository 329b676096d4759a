#pragma once

#include "foundation/items/CurrencyData.h"
#include "foundation/items/ItemsSavings.h"

namespace Game::Savings {

class PlayerCurrencySavings final : public ItemsSavings {
public:
    static constexpr char PLAYER_STORAGE[] = "player_storage";
    PlayerCurrencySavings() : ItemsSavings(PLAYER_STORAGE) {}
};

} // namespace Game::Savings

namespace Core::Items {

/// The player's wallet: every coin of the game passes through it.
class PlayerCurrencyStorage final : public ItemsStorage {
public:
    explicit PlayerCurrencyStorage(Game::Savings::PlayerCurrencySavings& saving) : ItemsStorage(&saving) {}
};

} // namespace Core::Items
