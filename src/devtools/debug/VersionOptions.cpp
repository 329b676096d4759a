/*
 * Offers a list of configuration versions and asks ApiService to move to the chosen one, before
 * ConfigReloader fetches it. ChangeRemoteConfigVersion acts as soon as the choice changes,
 * ChangeConfigVersion only at a click on its button. Both build their list with ConfigVersions.
 */
#include "devtools/debug/VersionOptions.h"

#include "devtools/debug/ConfigReloader.h"
#include "foundation/app/QorApp.h"
#include "foundation/service/ApiService.h"

#include <algorithm>

COMPONENT(DebugElements::ChangeRemoteConfigVersion)
COMPONENT(DebugElements::ChangeConfigVersion)

namespace DebugElements {

std::vector<std::string> ConfigVersions::Create(int amount) {
    // Of the services' version the last number is that of the configuration.
    const std::string current = ApiService::Instance()->NuviKitVersion();
    const std::string application = current.substr(0, current.rfind('.'));
    std::vector<std::string> versions;
    for (int i = 0; i < amount; ++i)
        versions.push_back(i == 0 ? application : application + '.' + std::to_string(i));
    return versions;
}

int ConfigVersions::FindCurrent(const std::vector<std::string>& versions) {
    const auto found = std::ranges::find(versions, ApiService::Instance()->NuviKitVersion());
    return found == versions.end() ? 0 : int(found - versions.begin());
}

void ChangeRemoteConfigVersion::Created() {
    Dropdown& dropdown = *GetObject().Get<Dropdown>();
    const auto versions = ConfigVersions::Create(amountOfVersions);
    dropdown.SetOptions(versions, ConfigVersions::FindCurrent(versions));
    changes = dropdown.OnChanged.Subscribe([this](int) { ChangeVersion_OnChanged(); });
}

void ChangeRemoteConfigVersion::ChangeVersion_OnChanged() const {
    const std::string version = GetObject().Get<Dropdown>()->GetChosenText();
    // Choosing the version in use again must not load the game anew.
    if (version == ApiService::Instance()->NuviKitVersion()) return;
    ApiService::Instance()->RequestConfigMigration(version);
    ConfigReloader::FetchAndReload();
    if (isNeedRestartApp) QorApp::RestartApplication();
}

void ChangeConfigVersion::Created() {
    const auto versions = ConfigVersions::Create(amountOfVersion);
    versionDropdown->SetOptions(versions, ConfigVersions::FindCurrent(versions));
    clicks = changeVersionButton->OnClick.Subscribe([this](CustomButton&) {
        // There is no such check here, so a click with the same version fetches it again.
        ApiService::Instance()->RequestConfigMigration(versionDropdown->GetChosenText());
        ConfigReloader::FetchAndReload();
    });
}

} // namespace DebugElements
