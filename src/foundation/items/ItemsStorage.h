#pragma once

#include "engine/core/Event.h"
#include "foundation/items/Item.h"
#include "foundation/types/LongNumber.h"

#include <map>
#include <vector>

namespace Core::Items {

enum class ChangeType { Add, Remove };

struct ItemChangedInfo {
    std::string key;
    ChangeType changeType;
    float amount; // as it was asked for
    float amountAfterChange;
    float amountBeforeChange;
    std::string placement;
};

/// Where a storage is kept from run to run.
class IItemsSaving {
public:
    virtual ~IItemsSaving() = default;
    /// Nothing was ever saved.
    virtual bool IsClear() const = 0;
    virtual std::vector<Item> LoadItems() const = 0;
    virtual void SaveItems(const std::vector<Item>& items) = 0;
};

/// Things that the player owns, counted by key, and saved after each change. Every change carries its
/// placement: who made it, such as "win_level".
class ItemsStorage {
public:
    /// After the subscribers of the key; `OnItemAmountChanged` comes last.
    Event<const ItemChangedInfo&> OnItemChanged;
    Event<> OnItemAmountChanged;

    /// Without a saving it lasts as long as it lives; otherwise the saving must outlive it.
    explicit ItemsStorage(IItemsSaving* itemsSaving = nullptr);

    const std::vector<Item>& Items() const { return items; }
    /// 0 for what is not there.
    float GetAmount(const std::string& key) const;
    /// What is not there doesn't even have an amount of 0.
    bool HasItem(const std::string& key, LongNumber amount) const;
    bool HasItems(const std::vector<Item>& wanted) const;

    void AddItem(const std::string& key, const std::string& placement, float amount);
    void AddItem(const Item& item, const std::string& placement) {
        AddItem(item.key, placement, item.amount);
    }
    /// Takes what there is, down to nothing: ask `HasItem` before you sell.
    void RemoveItem(std::string key, float amount, const std::string& placement, bool shouldSave = true);
    void RemoveItems(const std::string& placement, const std::vector<Item>& removed);
    void Clear();
    void Save();

    Subscription SubscribeToItemAmountChanged(const std::string& key, std::function<void()> callback) {
        return itemAmountChanged[key].Subscribe(std::move(callback));
    }

private:
    std::vector<Item>::iterator Find(const std::string& key);
    void Notify(const std::string& key, ChangeType type, float amount, float result,
                const std::string& placement);

    std::vector<Item> items;
    IItemsSaving* itemsSaving;
    std::map<std::string, Event<>> itemAmountChanged;
};

} // namespace Core::Items
