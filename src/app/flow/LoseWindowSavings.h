#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <string>

namespace Game {

/// How many revives are still to be had for an advertisement on that day.
struct AdsReviveInfo {
    int dayOfTheYear = -1;
    int adsRevivesLeft = 0;

    BOOST_DESCRIBE_CLASS(AdsReviveInfo, (), (dayOfTheYear, adsRevivesLeft), (), ())
};

/// Where the revive window keeps its daily allowance, for each way to lose.
class ILoseWindowSavings {
public:
    virtual ~ILoseWindowSavings() = default;
    virtual AdsReviveInfo GetAdsReviveInfo(const std::string& loseTypeKey) const = 0;
    virtual void SetAdsReviveInfo(const std::string& loseTypeKey, const AdsReviveInfo& info) = 0;
};

class LoseWindowSavings final : public ILoseWindowSavings {
public:
    static constexpr char ADS_REVIVE_INFO_PREFIX[] = "ads_revive_info_";

    AdsReviveInfo GetAdsReviveInfo(const std::string& loseTypeKey) const override;
    void SetAdsReviveInfo(const std::string& loseTypeKey, const AdsReviveInfo& info) override;
};

} // namespace Game
