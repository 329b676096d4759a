/*
 * Picks the background and text style for a number from two tables and loads those tables from a
 * record.
 */
#include "dormant/grid/GridCellBackgroundConfig.h"

#include "engine/scene/RecordFile.h"

namespace View::Grid {

auto GridCellBackgroundConfig::GetSpriteByNumber(int number) const -> std::optional<Look> {
    // Both fallbacks below take an entry from their table, so neither may be empty.
    if (cellInfoByNumber.empty() || textStylesByType.empty()) {
        Log::Error("There is no look for cells with numbers");
        return std::nullopt;
    }
    const CellInfo* found = cellInfoByNumber.Find(number);
    // With entries for 2, 4 and 8, the number 3 looks like the last entry.
    const CellInfo& info = found ? *found : std::prev(cellInfoByNumber.end())->second;
    const TextStyleInfo* style = textStylesByType.Find(info.textStyle);
    return Look{info.backgroundSprite, style ? *style : textStylesByType.begin()->second};
}

} // namespace View::Grid

std::shared_ptr<View::Grid::GridCellBackgroundConfig>
Engine::ContentLoader<View::Grid::GridCellBackgroundConfig>::Load(const std::string& name) {
    return LoadRecord<View::Grid::GridCellBackgroundConfig>("cell looks", name);
}
