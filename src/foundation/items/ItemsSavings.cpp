/*
 * Stores a list of items under one key of the player prefs and reads it back. Saving turns each
 * item into a JSON text of its own; loading reads these texts one by one, so a text without a
 * usable item costs no other item its place.
 */
#include "foundation/items/ItemsSavings.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game::Savings {

namespace {
/// Each item is a record of its own, as text.
struct SaveData {
    std::vector<std::string> itemsInfo;
    BOOST_DESCRIBE_CLASS(SaveData, (), (itemsInfo), (), ())
};
struct SavedItem {
    // Optional, so that a field missing from the text can be told from an empty key or an amount
    // of 0.
    std::optional<std::string> key;
    std::optional<float> amount;
    BOOST_DESCRIBE_CLASS(SavedItem, (), (key, amount), (), ())
};

using Core::Items::Item;
} // namespace

bool ItemsSavings::IsClear() const { return !CustomPlayerPrefs::HasKey(key); }

std::vector<Item> ItemsSavings::LoadItems() const {
    std::vector<Item> items;
    const auto readItems = [&](const SaveData& data) {
        for (const std::string& text : data.itemsInfo) {
            const auto item = QorJson::GetFromJson<SavedItem>(text);
            if (item.key && item.amount) items.push_back({*item.key, *item.amount});
        }
        // False when a text gave no item: of three texts with one lacking its amount, two items
        // are kept, and 2 is not 3.
        return items.size() == data.itemsInfo.size();
    };
    CustomPlayerPrefs::GetObjectValue<SaveData>(key, {}, readItems);
    return items;
}

void ItemsSavings::SaveItems(const std::vector<Item>& items) {
    SaveData data;
    for (const Item& item : items) data.itemsInfo.push_back(QorJson::ToJson(item, true));
    CustomPlayerPrefs::SetObjectValue(key, data, false, true);
}

void ItemsSavings::ClearItems() { CustomPlayerPrefs::DeleteKey(key); }

} // namespace Game::Savings
