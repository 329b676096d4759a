#pragma once

#include "devtools/debug/ConfigFieldRow.h"
#include "ui/controls/Dropdown.h"

#include <filesystem>
#include <map>

namespace DebugElements {

using FieldsData = std::map<std::string, FieldData>;

/// Edits the configuration with which the game runs, field by field, and loads presets in its place. What it
/// writes counts until a configuration is delivered again.
class ChangeConfigDataComponent final : public Component {
public:
    /// The panel; while it is open it covers the whole window.
    Ref<RectTransform> rootTransform;
    Ref<ScrollArea> rows;
    TemplateAsset rowPrefab;
    Ref<CustomButton> showButton, closeButton, saveButton, resetButton, loadVersionButton;
    Ref<Dropdown> versionsDropdown; // of the presets

    void Created() override;

private:
    void GetPresets();
    void ShowButton_OnClick();
    void CloseButton_OnClick();
    void SaveButton_OnClick();
    void LoadVersionButton_OnClick() const;
    void Show();
    /// False where a text can't be used by the game; its row tells.
    bool CheckTexts() const;
    void Reveal(const ConfigFieldRow& row) const;
    static void SetValues(const FieldsData& updatedFieldsData);

    /// The configuration as it was when this was first opened; a reset returns to it.
    static inline FieldsData snapshot;

    FieldsData fieldDataInfo; // changed, and not saved yet
    std::vector<std::filesystem::path> presets;
    std::vector<Subscription> clicks, changes;
    BOOST_DESCRIBE_CLASS(ChangeConfigDataComponent, (),
                         (rootTransform, rows, rowPrefab, showButton, closeButton, saveButton, resetButton,
                          loadVersionButton, versionsDropdown),
                         (), ())
};

} // namespace DebugElements
