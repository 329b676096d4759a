#include "foundation/items/ItemsSavings.h"

#include "engine/core/Numbers.h"
#include "foundation/prefs/SavedObjects.h"

#include <regex>

namespace Game::Savings {

namespace {
/// Each item is a record of its own, as text.
struct SaveData {
    std::vector<std::string> itemsInfo;
    BOOST_DESCRIBE_CLASS(SaveData, (), (itemsInfo), (), ())
};
struct SavedItem {
    std::optional<std::string> key;
    std::optional<float> amount;
    BOOST_DESCRIBE_CLASS(SavedItem, (), (key, amount), (), ())
};

using Core::Items::Item;

/// Whatever still has a key, and a number behind it.
std::vector<Item> Rescue(const std::string& damaged) {
    static const std::regex item(R"(key\W+(\w+)[^{}\d-]*(-?\d+(\.\d+)?))");
    std::vector<Item> items;
    for (std::sregex_iterator found(damaged.begin(), damaged.end(), item), end; found != end; ++found)
        items.push_back({(*found)[1], float(ReadNumber((*found)[2].str()).value_or(0))});
    return items;
}
} // namespace

bool ItemsSavings::IsClear() const { return !CustomPlayerPrefs::HasKey(key); }

std::vector<Item> ItemsSavings::LoadItems() const {
    std::vector<Item> items;
    const auto readItems = [&](const SaveData& data) {
        items.clear();
        for (const std::string& text : data.itemsInfo) {
            const auto item = QorJson::GetFromJson<SavedItem>(text);
            if (!item.key || !item.amount) return false;
            items.push_back({*item.key, *item.amount});
        }
        return true;
    };
    const bool isSound = CustomPlayerPrefs::ReadObjectValue<SaveData>(key, {}, readItems).isSound;
    return isSound ? items : Rescue(CustomPlayerPrefs::GetString(key));
}

void ItemsSavings::SaveItems(const std::vector<Item>& items) {
    SaveData data;
    for (const Item& item : items) data.itemsInfo.push_back(QorJson::ToJson(item, true));
    CustomPlayerPrefs::SetObjectValue(key, data, false, true);
}

void ItemsSavings::ClearItems() { CustomPlayerPrefs::DeleteKey(key); }

} // namespace Game::Savings
