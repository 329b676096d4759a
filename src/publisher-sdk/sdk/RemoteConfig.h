/*
 * Holds the delivered configuration as plain records, with RemoteConfig as the root that gathers
 * the others. The describe macros list the members for reflection, through which a document is
 * read into them by RemoteConfigManager. The initial values matter: they apply before the first
 * document, and Config is reset to them before each reading.
 */
#pragma once

#include "publisher-sdk/sdk/NuviKitGameConfig.h"

#include <vector>

namespace NuviKitInternal {

/// Where an advertisement may be shown.
struct RCAdsPlaceDTO {
    std::string place, group, status, type;
    // The lists are bases, public, protected and private members. A new field has to be added here
    // as well, or reflection doesn't see it.
    BOOST_DESCRIBE_CLASS(RCAdsPlaceDTO, (), (place, group, status, type), (), ())
};

/// Pauses between advertisements, in seconds; the native side keeps to them.
struct RCAdsGroupDTO {
    std::string group;
    int skip_after_start = 0, skip_after_first_app_start = 0, skip_after_interstitial = 0,
        skip_after_rewarded = 0, skip_period_duration = 0, skip_period_limit = 0, force_impression_every = 0;
    BOOST_DESCRIBE_CLASS(RCAdsGroupDTO, (),
                         (group, skip_after_start, skip_after_first_app_start, skip_after_interstitial,
                          skip_after_rewarded, skip_period_duration, skip_period_limit,
                          force_impression_every),
                         (), ())
};

struct RCAdsSettingsDTO {
    int mediation_enabled = 0, banner_disabled = 0, banner_bg_padding = 0;
    std::string mediation_interstitial_id, mediation_rewarded_id;
    // The delay is in seconds and serves when ShowPopup gets no positive countdown; the popup
    // raises anything below 1 to 1.
    int nk_interstitial_popup_enabled = 1, nk_interstitial_popup_delay = 5;
    std::string inplay_id;
    int inplay_ads_count = 5, inplay_refresh_timeout = 15;
    BOOST_DESCRIBE_CLASS(RCAdsSettingsDTO, (),
                         (mediation_enabled, banner_disabled, banner_bg_padding, mediation_interstitial_id,
                          mediation_rewarded_id, nk_interstitial_popup_enabled, nk_interstitial_popup_delay,
                          inplay_id, inplay_ads_count, inplay_refresh_timeout),
                         (), ())
};

/// Switches of the publisher's kit itself.
struct RCRuntimeDTO {
    int timestamp = 0;
    std::string country;
    // A debug value of 1 or more turns on the kit's log.
    int debug = 0, segment = 0;
    std::string hash;
    // Sampling starts only if fps_tag_enabled is exactly 1, and thresholds below 1 leave the
    // values in PerfomanceManager. With nk_performance_service_enabled at 0, segments are neither
    // opened nor closed.
    int fps_tag_min_rate = 20, fps_tag_min_spikes = 4, fps_tag_enabled = 1, fps_optimisation_enable = 0,
        disable_rc_v2 = 0, disable_new_interstitial_ads = 0, disable_live_request = 0,
        nk_performance_service_enabled = 0, nk_age_verification_enabled = 1, disable_local_notifications = 0;
    BOOST_DESCRIBE_CLASS(RCRuntimeDTO, (),
                         (timestamp, country, debug, segment, hash, fps_tag_min_rate, fps_tag_min_spikes,
                          fps_tag_enabled, fps_optimisation_enable, disable_rc_v2,
                          disable_new_interstitial_ads, disable_live_request, nk_performance_service_enabled,
                          nk_age_verification_enabled, disable_local_notifications),
                         (), ())
};

/// The document that the publisher delivers.
struct RemoteConfig {
    std::vector<RCAdsPlaceDTO> ads_places;
    std::vector<RCAdsGroupDTO> ads_groups;
    RCAdsSettingsDTO ads_settings;
    RCRuntimeDTO runtime;
    NuviKitGameConfig game_settings;
    BOOST_DESCRIBE_CLASS(RemoteConfig, (), (ads_places, ads_groups, ads_settings, runtime, game_settings), (),
                         ())
};

} // namespace NuviKitInternal
