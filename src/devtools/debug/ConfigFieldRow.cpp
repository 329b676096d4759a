/*
 * Shows one field of the configuration and turns edits into values of the field's own type. Show
 * picks the toggle or the input by the field's note and listens to that one alone; what is typed
 * goes through Input_OnChanged, which marks faults and raises OnChanged. The text of the fieldName
 * label is also the key by which ShowFault finds the note, so it has to be set first.
 */
#include "devtools/debug/ConfigFieldRow.h"

#include "foundation/logging/Logging.h"

#include <algorithm>
#include <charconv>

COMPONENT(DebugElements::ConfigFieldRow)

namespace DebugElements {

namespace {

/// What the record itself doesn't tell of its numbers.
struct FieldNote {
    std::string_view field, explanation;
    // Both ends are still right values.
    int min = 0, max = 1;
    bool isSwitch = false;
};

constexpr FieldNote Notes[] = {
    {"default_coins_count", "Coins at the very first start", 0, 10000},
    {"open_menu_level_number", "From this level on a win leads to the menu", 1, 1000000},
    {"rate_us_after_level_number", "After this level the game asks for a rating and shows advertisements", 1,
     1000000},
    {"win_window_ads_coins_from_level_number", "From this level on a win offers coins for an advertisement",
     1, 1000000},
    {"win_level_coins_by_ads", "That many", 0, 10000},
    {"should_enable_pre_boosters_and_speedster", "Boosters before a level, and the turbo saw", 0, 1, true},
    {"is_save_bombs_enabled", "Bombs that killed the player are gone at the next try", 0, 1, true},
    {"is_new_saw_visual", "The new look of the saw", 0, 1, true}};

// Null for a field without a note: it is shown in the input, with no explanation and no range.
// Otherwise the pointer leads into the static table, so it stays valid.
const FieldNote* FindNote(const std::string& field) {
    const auto note = std::ranges::find(Notes, field, &FieldNote::field);
    return note == std::end(Notes) ? nullptr : note;
}

/// It may be saved all the same.
std::string FindRangeFault(const std::string& field, int value) {
    const FieldNote* note = FindNote(field);
    // An empty text means no fault. For open_menu_level_number 0 gives "Should be 1 to 1000000",
    // and 1 gives nothing.
    if (!note || (value >= note->min && value <= note->max)) return {};
    return "Should be " + std::to_string(note->min) + " to " + std::to_string(note->max);
}

} // namespace

void ConfigFieldRow::Show(const std::string& field, const FieldData& value) {
    const FieldNote* note = FindNote(field);
    const bool isSwitch = note && note->isSwitch;
    fieldName->text = field;
    ShowFault("");
    toggle->GetObject().SetActive(isSwitch);
    input->GetObject().SetActive(!isSwitch);
    if (isSwitch) {
        // A switch has to hold an int, else std::get throws. Numbers other than 1 show as off.
        toggle->SetOn(std::get<int>(value) == 1);
        changes = toggle->OnChanged.Subscribe([this](bool isOn) { OnChanged.Raise(FieldName(), int(isOn)); });
        return;
    }
    const int* number = std::get_if<int>(&value);
    input->SetText(number ? std::to_string(*number) : std::get<std::string>(value));
    ShowFault(number ? FindRangeFault(field, *number) : "");
    // The handler keeps its own copy of the value, so what it falls back to stays that of this
    // Show, however much is typed later.
    changes =
        input->OnChanged.Subscribe([this, value](const std::string& text) { Input_OnChanged(text, value); });
}

void ConfigFieldRow::ShowFault(const std::string& fault) {
    const FieldNote* note = FindNote(FieldName());
    input->text->color = fault.empty() ? rightColor : wrongColor;
    explanation->color = fault.empty() ? explanationColor : wrongColor;
    explanation->text = !fault.empty() ? fault : note ? note->explanation : "";
}

void ConfigFieldRow::Input_OnChanged(const std::string& text, const FieldData& before) {
    ShowFault("");
    if (std::holds_alternative<std::string>(before)) return OnChanged.Raise(FieldName(), text);
    int number = 0;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character that doesn't fit: "12a" reads 12 but leaves the "a",
    // so it isn't whole. An empty text, a leading space or plus, and a number too big for an int
    // fail too.
    const bool isWhole = read.ec == std::errc() && read.ptr == text.data() + text.size();
    ShowFault(isWhole ? FindRangeFault(FieldName(), number) : "No whole number: isn't saved");
    OnChanged.Raise(FieldName(), isWhole ? number : before);
    if (!isWhole) CustomDebug::LogError(FieldName() + ": \"" + text + "\" is no whole number");
}

} // namespace DebugElements
