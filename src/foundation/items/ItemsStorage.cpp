/*
 * Keeps keyed amounts in a list in memory, tells subscribers about changes and hands the whole
 * list to the saving, if there is one. The list is loaded once, in the constructor, and questions
 * are answered from memory. Adding and removing tell first and save afterwards, so what a
 * subscriber changes meanwhile is in that save too; clearing saves first.
 */
#include "foundation/items/ItemsStorage.h"

#include <algorithm>

namespace Core::Items {

ItemsStorage::ItemsStorage(IItemsSaving* itemsSaving) : itemsSaving(itemsSaving) {
    if (itemsSaving) items = itemsSaving->LoadItems();
}

std::vector<Item>::iterator ItemsStorage::Find(const std::string& key) {
    return std::ranges::find(items, key, &Item::key);
}

float ItemsStorage::GetAmount(const std::string& key) const {
    const auto found = std::ranges::find(items, key, &Item::key);
    return found == items.end() ? 0 : found->amount;
}

bool ItemsStorage::HasItem(const std::string& key, LongNumber amount) const {
    const auto found = std::ranges::find(items, key, &Item::key);
    return found != items.end() && LongNumber(found->amount) >= amount;
}

bool ItemsStorage::HasItems(const std::vector<Item>& wanted) const {
    return std::ranges::all_of(wanted, [this](const Item& item) { return HasItem(item.key, item.amount); });
}

void ItemsStorage::AddItem(const std::string& key, const std::string& placement, float amount) {
    auto item = Find(key);
    // Inserting may move the whole vector, so the iterator that `insert` returns must replace the
    // old one.
    if (item == items.end()) item = items.insert(item, {key, 0});
    item->amount += amount;
    Notify(key, ChangeType::Add, amount, item->amount, placement);
    Save();
}

// The key is taken as a copy: a caller may pass the key of an entry in `items`, which `erase`
// destroys before `Notify` needs it.
void ItemsStorage::RemoveItem(std::string key, float amount, const std::string& placement, bool shouldSave) {
    const auto item = Find(key);
    if (item == items.end()) return;
    // Read before the entry can be erased. With 5 owned and 8 removed it is -3: the entry goes,
    // and subscribers hear of a result of 0.
    const float left = item->amount -= amount;
    if (left <= 0) items.erase(item);
    Notify(key, ChangeType::Remove, amount, std::max(left, 0.0f), placement);
    if (shouldSave) Save();
}

void ItemsStorage::RemoveItems(const std::string& placement, const std::vector<Item>& removed) {
    // Subscribers hear of each item, but the list is written once, after the last one. `removed`
    // must not be the storage's own list, which shrinks during the loop.
    for (const Item& item : removed) RemoveItem(item.key, item.amount, placement, false);
    Save();
}

void ItemsStorage::Clear() {
    // The old entries are moved out, because their keys are still needed for the messages after
    // the list is emptied.
    const std::vector<Item> former = std::exchange(items, {});
    Save();
    for (const Item& item : former) Notify(item.key, ChangeType::Remove, 0, 0, "clear");
}

void ItemsStorage::Save() {
    if (itemsSaving) itemsSaving->SaveItems(items);
}

void ItemsStorage::Notify(const std::string& key, ChangeType type, float amount, float result,
                          const std::string& placement) {
    if (const auto subscribers = itemAmountChanged.find(key); subscribers != itemAmountChanged.end())
        subscribers->second.Raise();
    const float before = type == ChangeType::Add ? result - amount : result + amount;
    OnItemChanged.Raise({key, type, amount, result, before, placement});
    OnItemAmountChanged.Raise();
}

} // namespace Core::Items
