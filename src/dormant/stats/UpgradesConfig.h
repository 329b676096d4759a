#pragma once

#include "dormant/stats/ValueModifiers.h"
#include "foundation/items/Item.h"

#include <boost/describe/class.hpp>

namespace Core::Upgrades {

/// What the levels of a stat do and what they cost; the first entry is the level that everybody starts with.
/// Prices and values are also asked for one entry past the last.
class IConfig {
public:
    virtual ~IConfig() = default;
    virtual float GetValue(int index) const = 0;
    /// A new one each time; null when the entry changes nothing.
    virtual ValueModifiers::ModifierPtr TryCreateModifier(int index) const = 0;
    virtual int UpgradesCount() const = 0;
    /// For the step that leads to the entry; it is free where nothing is asked for.
    virtual std::vector<Items::Item> GetPrice(int index) const = 0;
};

/// Upgrades as a list of values, paid in coins.
class UpgradesConfig : public IConfig {
public:
    struct Entry {
        float value = 0;
        float price = 0;
        BOOST_DESCRIBE_CLASS(Entry, (), (value, price), (), ())
    };
    std::vector<Entry> entries;

    float GetValue(int index) const override;
    int UpgradesCount() const override { return int(entries.size()); }
    std::vector<Items::Item> GetPrice(int index) const override;

protected:
    const Entry* Find(int index) const;
};

/// Each value is added to the stat.
class AdditiveUpgradesConfig final : public UpgradesConfig {
public:
    ValueModifiers::ModifierPtr TryCreateModifier(int index) const override;
};

/// Each value is a factor for the stat.
class MultiplyUpgradesConfig final : public UpgradesConfig {
public:
    ValueModifiers::ModifierPtr TryCreateModifier(int index) const override;
};

} // namespace Core::Upgrades
