#pragma once

#include "foundation/singletons/SettingsAssetSingleton.h"

namespace QorCommon {

/// What the authoring tools keep about the project.
struct EditorSettings {
    bool isNeedCheckNaming = true;
    std::vector<std::string> subFoldersToCheck{"content/balance",  "content/levels",   "content/models",
                                               "content/pictures", "content/settings", "content/sounds",
                                               "content/texts",    "content/units",    "content/windows"};
    bool isNeedUseGitHookInRepository = true;
    bool shouldLoadBuildsAutomatically = true;
    bool shouldAskForDebugBuild = true;
    bool shouldCheckLocalizedItems = false;
    bool shouldPreCreateFontAtlases = true;
    std::string iosAdHocProvisionProfile, iosAppStoreProvisionProfile, iosTeamId;

    BOOST_DESCRIBE_CLASS(EditorSettings, (),
                         (isNeedCheckNaming, subFoldersToCheck, isNeedUseGitHookInRepository,
                          shouldLoadBuildsAutomatically, shouldAskForDebugBuild, shouldCheckLocalizedItems,
                          shouldPreCreateFontAtlases, iosAdHocProvisionProfile, iosAppStoreProvisionProfile,
                          iosTeamId),
                         (), ())
};

/// The build's number, and the settings of the authoring tools, which lie beside the project instead of in
/// the game.
class QorCommonProjectSettings final : public SettingsAssetSingleton<QorCommonProjectSettings> {
public:
    static constexpr char EDITOR_SETTINGS_PATH[] = "ProjectSettings/QorCommonProjectSettings.json";

    int buildNumber = 0;
    std::string buildToolPath;
    /// Where players rate the game; empty until there is such a page.
    std::string storePageUrl;

    /// The version that players see: that of the publisher's services, and the build's number.
    static std::string BuildVersion();

    /// Read when they are first asked for; written with their defaults where there are none.
    static EditorSettings& GetEditorSettings();
    static void SaveSettingsToJson();
    static void ForceResetLocalSettings();
    /// Whether the path leads through a folder that the tools check.
    static bool HasSubFolder(std::string_view path);

    BOOST_DESCRIBE_CLASS(QorCommonProjectSettings, (), (buildNumber, buildToolPath, storePageUrl), (), ())
};

} // namespace QorCommon
