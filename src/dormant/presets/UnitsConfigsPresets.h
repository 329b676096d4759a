#pragma once

#include "units/core/UnitConfig.h"

namespace View::Level::Presets {

/// Kinds of units by a name, for tools that write levels.
class UnitsConfigsPresets final {
public:
    struct UnitInfo {
        Core::Units::UnitTypeSerialized unitType;
        Core::Units::UnitConfigAsset unitConfig;

        bool IsValid() const { return unitConfig && unitType.ViewTemplate(); }
        BOOST_DESCRIBE_CLASS(UnitInfo, (), (unitType, unitConfig), (), ())
    };
    struct PresetInfo : UnitInfo {
        std::string presetKey;
        /// What hangs in it, if anything.
        UnitInfo fruit;

        BOOST_DESCRIBE_CLASS(PresetInfo, (UnitInfo), (presetKey, fruit), (), ())
    };

    std::vector<PresetInfo> presets;

    std::vector<std::string> GetAllKeys() const;
    /// The first one of that name; null when there is none.
    const PresetInfo* TryGetInfo(const std::string& key) const;
    /// Null without a valid fruit.
    const UnitInfo* TryGetFruitByKey(const std::string& key) const;
    /// Marks every name that was there before, with an error in the log.
    void MakeKeysDistinct(const std::string& assetName);

    BOOST_DESCRIBE_CLASS(UnitsConfigsPresets, (), (presets), (), ())
};

} // namespace View::Level::Presets
