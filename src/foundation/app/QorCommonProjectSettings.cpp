/*
 * Joins the build's version and keeps the tools' settings in memory, backed by a JSON file outside
 * the content folder. GetEditorSettings() loads them once, and the other methods go through it, so
 * any of them may come first.
 */
#include "foundation/app/QorCommonProjectSettings.h"

#include "engine/data/Files.h"
#include "engine/data/RecordWriting.h"
#include "foundation/json/QorJson.h"
#include "foundation/service/ApiService.h"

#include <algorithm>

namespace QorCommon {

namespace {
std::optional<EditorSettings> editorSettings;

std::filesystem::path EditorSettingsFile() {
    return Content::File("..") / QorCommonProjectSettings::EDITOR_SETTINGS_PATH;
}
} // namespace

std::string QorCommonProjectSettings::BuildVersion() {
    const QorCommonProjectSettings* settings = Instance();
    // With a services version of "1.4" and build 27 this gives "1.4.27"; without a settings asset
    // the last part is 0.
    return ApiService::Instance()->NuviKitVersion() + '.' +
           std::to_string(settings ? settings->buildNumber : 0);
}

EditorSettings& QorCommonProjectSettings::GetEditorSettings() {
    if (editorSettings) return *editorSettings;
    const std::string text = ReadFile(EditorSettingsFile()).value_or("");
    editorSettings = QorJson::GetFromJson<EditorSettings>(text);
    // Must follow the assignment above: saving calls GetEditorSettings() again, which would come
    // back here without end if nothing were cached yet.
    if (text.empty()) SaveSettingsToJson();
    return *editorSettings;
}

void QorCommonProjectSettings::SaveSettingsToJson() {
    const std::error_code error =
        WriteFile(EditorSettingsFile(), WriteJson(Engine::ToJson(GetEditorSettings()), 4));
    if (error) Log::Error("The project's settings can't be written: " + error.message());
}

// Drops changes that weren't saved and ends the references handed out so far; the next question
// reads the file again.
void QorCommonProjectSettings::ForceResetLocalSettings() { editorSettings.reset(); }

bool QorCommonProjectSettings::HasSubFolder(std::string_view path) {
    return std::ranges::any_of(GetEditorSettings().subFoldersToCheck,
                               [&](const std::string& folder) { return path.find(folder) != path.npos; });
}

} // namespace QorCommon
