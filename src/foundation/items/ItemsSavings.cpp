#include "foundation/items/ItemsSavings.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game::Savings {

namespace {
/// Each item is a record of its own, as text.
struct SaveData {
    std::vector<std::string> itemsInfo;
    BOOST_DESCRIBE_CLASS(SaveData, (), (itemsInfo), (), ())
};
} // namespace

using Core::Items::Item;

bool ItemsSavings::IsClear() const { return !CustomPlayerPrefs::HasKey(key); }

std::vector<Item> ItemsSavings::LoadItems() const {
    std::vector<Item> items;
    for (const std::string& text : CustomPlayerPrefs::GetObjectValue<SaveData>(key).itemsInfo) {
        Item item = QorJson::GetFromJson<Item>(text);
        if (!item.key.empty()) items.push_back(std::move(item));
    }
    return items;
}

void ItemsSavings::SaveItems(const std::vector<Item>& items) {
    SaveData data;
    for (const Item& item : items) data.itemsInfo.push_back(QorJson::ToJson(item, true));
    CustomPlayerPrefs::SetObjectValue(key, data, false, true);
}

void ItemsSavings::ClearItems() { CustomPlayerPrefs::DeleteKey(key); }

} // namespace Game::Savings
