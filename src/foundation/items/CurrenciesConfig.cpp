/*
 * Loads the currency list and looks up entries by key, with defaults when either is not found.
 */
#include "foundation/items/CurrenciesConfig.h"

#include "engine/scene/RecordFile.h"

#include <algorithm>

namespace VortaConfigs::Currency {

CurrenciesConfig CurrenciesConfig::Load() {
    const auto config = LoadRecord<CurrenciesConfig>("currencies", "config/currencies");
    return config ? *config : CurrenciesConfig();
}

const CurrencyInfo& CurrenciesConfig::GetView(const std::string& key) const {
    // Static, so the returned reference stays valid. A reference to a found entry lasts only as
    // long as itemsInfos is unchanged.
    static const CurrencyInfo unknown;
    const auto found = std::ranges::find(itemsInfos, key, &CurrencyInfo::itemKey);
    return found == itemsInfos.end() ? unknown : *found;
}

} // namespace VortaConfigs::Currency
