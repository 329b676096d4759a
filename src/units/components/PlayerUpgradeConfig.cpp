/*
 * Loads, checks and converts the table of player levels. Load prefers the delivered JSON and goes
 * back to the built-in one when ReadUsable refuses it, while ApplyFromSheet fills the same rows
 * from tab-separated text. Row i of configs belongs to level i + 1. The first row is the state at
 * the start, so the lists made for other components begin with the second row.
 */
#include "units/components/PlayerUpgradeConfig.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/extensions/StringExtensions.h"
#include "foundation/json/QorJson.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

namespace Core::Units {

namespace {

using Row = PlayerUpgradeConfig::RemoteConfig;

constexpr float DEFAULT_CAMERA_DISTANCE = 10;

// Tests the value as a float, because upgrades hold floats: 1e-60 is above zero as a double but
// becomes 0 here. NaN and infinity fail too.
bool IsAboveZero(double value) { return std::isfinite(float(value)) && float(value) > 0; }

// A single reading problem refuses the whole table, even if its rows could be played with;
// FindFault is asked only when the reading had none.
std::optional<PlayerUpgradeConfig> ReadUsable(const std::string& json) {
    RecordReading reading;
    auto config = QorJson::GetFromJson<PlayerUpgradeConfig>(json, {}, reading);
    const std::string fault = reading.problems.empty() ? config.FindFault() : "it is damaged";
    if (fault.empty()) return config;
    Log::Error("Player upgrades config is replaced by the built-in one: " + fault);
    return std::nullopt;
}

// Both lists must grow together, because ToUpgradeConfig drops all coefficients of a row when
// their lengths differ.
void SetCoefficient(Row& row, SlowDownType type, double value) {
    row.speedCoefficientsOnSlowDown.m_keys.push_back(int(type));
    row.speedCoefficientsOnSlowDown.m_values.push_back(float(value));
}

// Leaves the field as it was for 12.5, NaN or anything from 1e9 up; that limit also keeps the cast
// within the range of int.
void SetWhole(int& field, double value) {
    if (value == std::trunc(value) && std::abs(value) < 1e9) field = int(value);
}

using Column = std::function<void(Row&, double)>;

// Built once and not changed afterwards, so the pointers to its values that ApplyFromSheet
// collects stay valid.
const std::map<std::string_view, Column>& Columns() {
    static const std::map<std::string_view, Column> columns{
        {"exp", [](Row& row, double v) { SetWhole(row.experiencesCount, v); }},
        {"cut_radius", [](Row& row, double v) { row.cutRadius = v; }},
        {"cam_distance",
         [](Row& row, double v) {
             // The sheet gives the whole distance, the row only what is added to the usual one: 14
             // becomes 4, and so {0, 4, -4}.
             const float added = float(v) - DEFAULT_CAMERA_DISTANCE;
             row.cameraOffset = {0, added, -added};
         }},
        {"move_speed", [](Row& row, double v) { row.moveSpeed = v; }},
        {"low_slowdown", [](Row& row, double v) { SetCoefficient(row, SlowDownType::Low, v); }},
        {"medium_slowdown", [](Row& row, double v) { SetCoefficient(row, SlowDownType::Medium, v); }},
        {"high_slowdown", [](Row& row, double v) { SetCoefficient(row, SlowDownType::High, v); }},
        {"damage", [](Row& row, double v) { SetWhole(row.damage, v); }},
        {"damage_delay", [](Row& row, double v) { row.damageDelay = v; }},
        {"animation_speed", [](Row& row, double v) { row.animationRotateSpeed = v; }},
    };
    return columns;
}

// Pairs cells with columns by position. A short line leaves the remaining fields at their
// defaults, and surplus cells are ignored.
Row ReadRow(std::string_view line, const std::vector<const Column*>& columns) {
    Row row;
    const auto cells = Split(line, "\t");
    for (std::size_t i = 0; i < std::min(cells.size(), columns.size()); ++i) {
        const auto number = ReadNumber(Trimmed(cells[i]));
        if (number && columns[i]) (*columns[i])(row, *number);
    }
    return row;
}

} // namespace

std::shared_ptr<const PlayerUpgradeConfig> PlayerUpgradeConfig::Load(const std::string& deliveredJson,
                                                                     const std::string& builtInJson) {
    if (deliveredJson.empty())
        Log::Error("Player upgrades config is null or empty");
    else if (auto delivered = ReadUsable(deliveredJson))
        return std::make_shared<PlayerUpgradeConfig>(std::move(*delivered));
    return std::make_shared<PlayerUpgradeConfig>(QorJson::GetFromJson<PlayerUpgradeConfig>(builtInJson));
}

std::string PlayerUpgradeConfig::FindFault() const {
    if (configs.empty()) return "it has no levels";
    for (std::size_t i = 0; i < configs.size(); ++i) {
        const RemoteConfig& row = configs[i];
        const std::string where = " of level " + std::to_string(i + 1);
        if (!IsAboveZero(row.cutRadius)) return "the radius" + where;
        if (!IsAboveZero(row.moveSpeed)) return "the speed" + where;
        if (row.damage <= 0) return "the damage" + where;
        if (!IsAboveZero(row.damageDelay)) return "the delay" + where;
        // Level 2 must need more than 0, and each later level more than the one before: 0, 10, 10
        // fails at level 3. A total of 0 for level 2 would make CurrentLevelFactor divide by zero
        // at the start.
        const int before = i > 1 ? configs[i - 1].experiencesCount : 0;
        if (i > 0 && row.experiencesCount <= before) return "the experience" + where;
    }
    return {};
}

UpgradeConfig PlayerUpgradeConfig::RemoteConfig::ToUpgradeConfig() const {
    UpgradeConfig upgrade{float(cutRadius), float(moveSpeed), damage, float(damageDelay), {}};
    const auto& [keys, values] = speedCoefficientsOnSlowDown;
    // Without matching pairs the upgrade keeps its other values and has no coefficients;
    // SlowDownDataComponent then takes 1 for each kind.
    if (keys.size() != values.size()) return upgrade;
    for (std::size_t i = 0; i < keys.size(); ++i)
        upgrade.newSlowDownCoefficients[SlowDownType(keys[i])] = values[i];
    return upgrade;
}

std::vector<UpgradeConfig> PlayerUpgradeConfig::Upgrades() const {
    std::vector<UpgradeConfig> upgrades;
    for (std::size_t i = 1; i < configs.size(); ++i) upgrades.push_back(configs[i].ToUpgradeConfig());
    return upgrades;
}

// Shifted like Upgrades, so the first entry is the total for level 2, as UnitLevelComponent
// expects.
std::vector<int> PlayerUpgradeConfig::ExperienceCountsForLevels() const {
    std::vector<int> counts;
    for (std::size_t i = 1; i < configs.size(); ++i) counts.push_back(configs[i].experiencesCount);
    return counts;
}

// With five rows, level 0 gives the first and level 9 the fifth. The table must not be empty, or
// the clamp has no valid range.
const PlayerUpgradeConfig::RemoteConfig& PlayerUpgradeConfig::Row(int level) const {
    return configs[std::size_t(std::clamp(level, 1, int(configs.size())) - 1)];
}

void PlayerUpgradeConfig::ApplyFromSheet(std::string_view sheetValue) {
    auto lines = Split(sheetValue, "\r\n");
    // Blank lines go first, so that the header is the first line with text and no blank line
    // becomes a level.
    std::erase(lines, std::string_view());
    if (lines.size() < 2) return;

    std::vector<const Column*> columns;
    for (const auto name : Split(lines.front(), "\t")) {
        const auto found = Columns().find(Trimmed(name));
        // An unknown column keeps its place as null; leaving it out would shift the cells after it
        // into the wrong fields.
        columns.push_back(found == Columns().end() ? nullptr : &found->second);
    }
    // The old rows go only once there is a new one. New rows start from the defaults, so a column
    // that the sheet lacks does not keep its old values.
    configs.clear();
    for (std::size_t i = 1; i < lines.size(); ++i) configs.push_back(ReadRow(lines[i], columns));
}

} // namespace Core::Units
