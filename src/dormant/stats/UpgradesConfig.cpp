/*
 * Reads upgrade entries by index, where an index outside the list gives a default in place of an
 * error: value 0, no price, no modifier. The two subclasses differ only in the kind of modifier
 * that they make from an entry's value.
 */
#include "dormant/stats/UpgradesConfig.h"

#include "foundation/items/CurrencyData.h"

namespace Core::Upgrades {

using namespace ValueModifiers;

const UpgradesConfig::Entry* UpgradesConfig::Find(int index) const {
    return index >= 0 && index < UpgradesCount() ? &entries[std::size_t(index)] : nullptr;
}

float UpgradesConfig::GetValue(int index) const {
    const Entry* entry = Find(index);
    return entry ? entry->value : 0;
}

std::vector<Items::Item> UpgradesConfig::GetPrice(int index) const {
    const Entry* entry = Find(index);
    // A price of zero or less gives the same empty list as a missing entry.
    if (!entry || entry->price <= 0) return {};
    return {{Currency::CurrencyKey::Coins.key, entry->price}};
}

ModifierPtr AdditiveUpgradesConfig::TryCreateModifier(int index) const {
    const Entry* entry = Find(index);
    return entry ? std::make_shared<AdditiveModifierFloat>(entry->value) : nullptr;
}

ModifierPtr MultiplyUpgradesConfig::TryCreateModifier(int index) const {
    const Entry* entry = Find(index);
    return entry ? std::make_shared<MultiplyModifierFloat>(entry->value) : nullptr;
}

} // namespace Core::Upgrades
