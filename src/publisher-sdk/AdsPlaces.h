/*
 * Names the advertising places as text constants, so that callers asking for an advertisement and
 * those reporting an offer share one spelling.
 */
#pragma once

/// The places at which the game offers or shows advertisements.
namespace ApiServiceConfig::AdsPlaces {

// Being inline, each constant is one object for the whole program, however many sources include
// the header.
inline constexpr char AD_REWARDED_REVIVE_TIME[] = "ad_rewarded_revive_time";
inline constexpr char AD_REWARDED_REVIVE_DEATH[] = "ad_rewarded_revive_death";
inline constexpr char AD_REWARDED_REVIVE_LOSE_ITEMS[] = "ad_rewarded_revive_lose_items";
inline constexpr char AD_REWARDED_WIN_COINS[] = "ad_rewarded_win_coins";
inline constexpr char AD_REWARDED_NOT_ENOUGH_COINS[] = "ad_rewarded_not_enough_coins";
inline constexpr char AD_REWARDED_REFILL_LIFE[] = "ad_rewarded_refill_life";
inline constexpr char AD_INTERSTITIAL_WIN[] = "ad_interstitial_win";
inline constexpr char AD_INTERSTITIAL_LOSE[] = "ad_interstitial_lose";
inline constexpr char AD_INTERSTITIAL_HOME[] = "ad_interstitial_home";
inline constexpr char AD_INTERSTITIAL_RESTART[] = "ad_interstitial_restart";

} // namespace ApiServiceConfig::AdsPlaces
