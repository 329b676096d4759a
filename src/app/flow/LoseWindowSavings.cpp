/*
 * Stores one allowance for each way to lose, under the prefix joined with its key: "abc" is kept
 * under "ads_revive_info_abc".
 */
#include "app/flow/LoseWindowSavings.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game {

AdsReviveInfo LoseWindowSavings::GetAdsReviveInfo(const std::string& loseTypeKey) const {
    return CustomPlayerPrefs::GetObjectValue<AdsReviveInfo>(ADS_REVIVE_INFO_PREFIX + loseTypeKey);
}

void LoseWindowSavings::SetAdsReviveInfo(const std::string& loseTypeKey, const AdsReviveInfo& info) {
    CustomPlayerPrefs::SetObjectValue(ADS_REVIVE_INFO_PREFIX + loseTypeKey, info);
}

} // namespace Game
