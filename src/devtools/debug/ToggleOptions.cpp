/*
 * Write stands here so that the header needn't include ConfigReloader. Flipping this toggle
 * fetches a configuration and loads the game anew.
 */
#include "devtools/debug/ToggleOptions.h"

#include "devtools/debug/ConfigReloader.h"

COMPONENT(DebugElements::IsAdsEnabledOption)
COMPONENT(DebugElements::IsFromNuviKitOption)
COMPONENT(DebugElements::IsNeedShowFpsOption)
COMPONENT(DebugElements::ShouldDisableUiOption)

namespace DebugElements {

void IsFromNuviKitOption::Write(bool isOn) { ConfigReloader::FetchAndReload(isOn); }

} // namespace DebugElements
