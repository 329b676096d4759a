#pragma once

#include "foundation/Vocabulary.h"
#include "foundation/items/Item.h"

#include <boost/describe/class.hpp>
#include <string>

namespace Core::Currency {

struct CurrencyKey {
    std::string key;

    /// The only currency of the game.
    static const CurrencyKey Coins;

    auto operator<=>(const CurrencyKey&) const = default;
    BOOST_DESCRIBE_CLASS(CurrencyKey, (), (key), (), ())
};
inline const CurrencyKey CurrencyKey::Coins{"coins"};

/// A price or a reward.
struct CurrencyData {
    CurrencyKey key;
    float amount = 0;

    Items::Item ToItemData() const { return {key.key, amount}; }

    BOOST_DESCRIBE_CLASS(CurrencyData, (), (key, amount), (), ())
};

} // namespace Core::Currency
