/*
 * Finds unit presets by name, searching the list from the front, so among equal names only the
 * first is reached. MakeKeysDistinct renames the later ones.
 */
#include "dormant/presets/UnitsConfigsPresets.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <set>

namespace View::Level::Presets {

std::vector<std::string> UnitsConfigsPresets::GetAllKeys() const {
    std::vector<std::string> keys;
    for (const PresetInfo& preset : presets) keys.push_back(preset.presetKey);
    return keys;
}

// The result points into `presets`, so adding or removing presets can leave it dangling.
const UnitsConfigsPresets::PresetInfo* UnitsConfigsPresets::TryGetInfo(const std::string& key) const {
    const auto found = std::ranges::find(presets, key, &PresetInfo::presetKey);
    return found == presets.end() ? nullptr : &*found;
}

const UnitsConfigsPresets::UnitInfo* UnitsConfigsPresets::TryGetFruitByKey(const std::string& key) const {
    const PresetInfo* preset = TryGetInfo(key);
    return preset && preset->fruit.IsValid() ? &preset->fruit : nullptr;
}

void UnitsConfigsPresets::MakeKeysDistinct(const std::string& assetName) {
    std::set<std::string> seen;
    // Repeats until the name is new: three presets named A become A, A (Duplicate) and A
    // (Duplicate) (Duplicate), with three errors in the log.
    for (PresetInfo& preset : presets)
        while (!seen.insert(preset.presetKey).second) {
            preset.presetKey += " (Duplicate)";
            Log::Error("Duplicate preset key: " + preset.presetKey + " in " + assetName);
        }
}

} // namespace View::Level::Presets
