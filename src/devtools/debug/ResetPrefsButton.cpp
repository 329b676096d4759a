#include "devtools/debug/ResetPrefsButton.h"

#include "devtools/debug/ConfigReloader.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "publisher-sdk/sdk/NuviKit.h"

COMPONENT(DebugElements::ResetPrefsButton)

namespace DebugElements {

void ResetPrefsButton::Created() {
    clicks = GetObject().Get<CustomButton>()->OnClick.Subscribe([this](CustomButton&) { Reset(); });
}

void ResetPrefsButton::Reset() const {
    if (beforeReset) beforeReset();
    // Else the services write back what they still know. Those of the new game switch it on again.
    if (isNeedRestartApplication) CustomPlayerPrefs::IsSavingEnabled = false;
    CustomPlayerPrefs::DeleteAll();
    if (afterReset) afterReset(isNeedRestartApplication);
    if (!isNeedRestartApplication) return;
    if (NuviKit* kit = NuviKit::Instance()) kit->ForgetLanguage();
    ConfigReloader::ForgetPresets();
    ConfigReloader::FetchAndReload();
}

} // namespace DebugElements
