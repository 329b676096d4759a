/*
 * Lets the running configuration be edited in a panel. Show reads the fields of
 * NuviKitDefaultConfig::Config() into rows, the rows' changes gather in fieldDataInfo by name, and
 * a save checks the changed texts, writes the values back and reloads the game. Reset writes
 * snapshot in the same way but skips the check. Presets go another way: a CSV file is imported,
 * and ConfigReloader is called if that went well.
 */
#include "devtools/debug/ChangeConfigDataComponent.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/shell/StaticInitializer.h"
#include "devtools/authoring/NuviKitDefaultConfigImporter.h"
#include "devtools/debug/ConfigReloader.h"
#include "engine/ui/Canvas.h"
#include "foundation/logging/Logging.h"
#include "publisher-sdk/native/GameRecords.h"

#include <algorithm>

COMPONENT(DebugElements::ChangeConfigDataComponent)

namespace DebugElements {

using NuviKitAppConfig::NuviKitDefaultConfig;

static FieldsData ReadFields() {
    FieldsData fields;
    ForEachField(NuviKitDefaultConfig::Config(),
                 [&](const char* name, const auto& field) { fields[name] = field; });
    return fields;
}

void ChangeConfigDataComponent::Created() {
    const auto listen = [this](const Ref<CustomButton>& button, std::function<void()> action) {
        clicks.push_back(
            button->OnClick.Subscribe([action = std::move(action)](CustomButton&) { action(); }));
    };
    listen(showButton, [this] { ShowButton_OnClick(); });
    listen(closeButton, [this] { CloseButton_OnClick(); });
    listen(saveButton, [this] { SaveButton_OnClick(); });
    listen(resetButton, [] { SetValues(snapshot); });
    listen(loadVersionButton, [this] { LoadVersionButton_OnClick(); });
    GetPresets();
}

void ChangeConfigDataComponent::GetPresets() {
    std::error_code error;
    // With the error code a missing folder doesn't throw: the loop has nothing to do, and dropdown
    // and button are hidden.
    for (const auto& file :
         std::filesystem::directory_iterator(Content::File("config/DefaultConfigVersions"), error))
        if (file.path().extension() == ".csv") presets.push_back(file.path());
    // Directory order is unspecified. names is built from the sorted list, so the dropdown's index
    // also fits presets.
    std::ranges::sort(presets);
    std::vector<std::string> names;
    for (const auto& preset : presets) names.push_back(preset.stem());
    versionsDropdown->SetOptions(names);
    versionsDropdown->GetObject().SetActive(!names.empty());
    loadVersionButton->GetObject().SetActive(!names.empty());
}

void ChangeConfigDataComponent::ShowButton_OnClick() {
    rootTransform->GetObject().SetParent(&GetObject().GetAbove<Canvas>()->GetObject(), false);
    rootTransform->Stretch();
    rootTransform->GetObject().SetActive(true);
    Show();
}

void ChangeConfigDataComponent::Show() {
    const FieldsData fields = ReadFields();
    // Static and filled once, before a row can change anything, so later openings and other
    // instances keep the first values.
    if (snapshot.empty()) snapshot = fields;
    float height = 0;
    for (const auto& [name, value] : fields) {
        auto& row =
            *GetWorld().Instantiate(rowPrefab->GetRoot(), &rows->content->GetObject()).Get<ConfigFieldRow>();
        RectTransform& rect = *row.GetObject().Get<RectTransform>();
        // Rows further down have a lower y: rows 40 high stand at 0, -40 and -80, and height ends
        // as their sum, 120.
        rect.SetAnchoredPosition({0, -height});
        height += rect.GetSize().y;
        row.Show(name, value);
        changes.push_back(row.OnChanged.Subscribe(
            [this](const std::string& field, const FieldData& changed) { fieldDataInfo[field] = changed; }));
    }
    rows->content->SetSizeDelta({rows->content->GetSizeDelta().x, height});
    rows->ScrollTo(0);
}

void ChangeConfigDataComponent::CloseButton_OnClick() {
    // Unsaved edits are dropped here; the next opening builds new rows from the configuration.
    fieldDataInfo.clear();
    changes.clear();
    rootTransform->GetObject().SetActive(false);
    for (auto* row : rows->GetObject().GetAllBelow<ConfigFieldRow>()) row->GetObject().Destroy();
}

void ChangeConfigDataComponent::SaveButton_OnClick() {
    if (CheckTexts()) SetValues(fieldDataInfo);
}

void ChangeConfigDataComponent::Reveal(const ConfigFieldRow& row) const {
    const auto& rect = *row.GetObject().Get<RectTransform>();
    // The sign is turned to get a distance from the top: a row at -80 is revealed at 80.
    rows->Reveal(-rect.GetAnchoredPosition().y, rect.GetSize().y);
}

bool ChangeConfigDataComponent::CheckTexts() const {
    bool isSound = true;
    for (auto* row : rows->GetObject().GetAllBelow<ConfigFieldRow>()) {
        const auto changed = fieldDataInfo.find(row->FieldName());
        // Rows that weren't changed, and values that aren't text, aren't checked.
        if (changed == fieldDataInfo.end() || !std::holds_alternative<std::string>(changed->second)) continue;
        const std::string fault =
            Game::FindRecordFault(changed->first, std::get<std::string>(changed->second));
        row->ShowFault(fault.empty() ? "" : "Nothing is saved: " + fault);
        if (fault.empty()) continue;
        // exchange gives true just for the first fault, so the list goes to that row, while later
        // faults are still shown and logged.
        if (std::exchange(isSound, false)) Reveal(*row);
        CustomDebug::LogError("Nothing is saved: " + changed->first + " is damaged: " + fault);
    }
    return isSound;
}

void ChangeConfigDataComponent::SetValues(const FieldsData& updatedFieldsData) {
    ForEachField(NuviKitDefaultConfig::Config(), [&](const char* name, auto& field) {
        const auto updated = updatedFieldsData.find(name);
        // std::get throws if the value holds another type than the field, so a changed value must
        // keep the type that ReadFields put in.
        if (updated != updatedFieldsData.end())
            field = std::get<std::remove_reference_t<decltype(field)>>(updated->second);
    });
    Game::StaticInitializer::ReloadGame();
}

void ChangeConfigDataComponent::LoadVersionButton_OnClick() const {
    const auto problems = NuviKitTools::NuviKitDefaultConfigImporter::ImportCsvFromFile(
        presets[std::size_t(versionsDropdown->GetValue())]);
    for (const std::string& problem : problems) CustomDebug::LogError(problem);
    // One problem is enough to hold back the reload.
    if (problems.empty()) ConfigReloader::FetchAndReload(false);
}

} // namespace DebugElements
