#pragma once

#include "engine/render/Texture.h"
#include "foundation/items/CurrencyData.h"

#include <vector>

namespace VortaConfigs::Currency {

/// How a currency is called and drawn.
struct CurrencyInfo {
    std::string itemKey;
    std::string name;
    Asset<Texture> icon;

    BOOST_DESCRIBE_CLASS(CurrencyInfo, (), (itemKey, name, icon), (), ())
};

/// The currencies of the game, in the order in which they are shown; `content/config/currencies.json`.
struct CurrenciesConfig {
    std::vector<CurrencyInfo> itemsInfos;

    static CurrenciesConfig Load();
    /// Without name and icon for a currency that isn't listed.
    const CurrencyInfo& GetView(const std::string& key) const;
    const CurrencyInfo& GetView(const Core::Currency::CurrencyKey& key) const { return GetView(key.key); }

    BOOST_DESCRIBE_CLASS(CurrenciesConfig, (), (itemsInfos), (), ())
};

} // namespace VortaConfigs::Currency
