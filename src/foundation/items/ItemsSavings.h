/*
 * Ties the saving of a storage to one key of the player prefs, so two objects with the same key
 * share one saved list.
 */
#pragma once

#include "foundation/items/ItemsStorage.h"

namespace Game::Savings {

/// Keeps a storage among the saved values.
class ItemsSavings : public Core::Items::IItemsSaving {
public:
    explicit ItemsSavings(std::string key) : key(std::move(key)) {}

    bool IsClear() const override;
    std::vector<Core::Items::Item> LoadItems() const override;
    void SaveItems(const std::vector<Core::Items::Item>& items) override;
    void ClearItems();

private:
    std::string key;
};

} // namespace Game::Savings
