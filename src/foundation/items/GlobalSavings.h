#pragma once

#include "foundation/prefs/CustomPlayerPrefs.h"

namespace Game::Savings {

/// Saved values that belong to no feature.
namespace GlobalSavings {
inline constexpr char DEFAULT_COINS_KEY[] = "default_coins";
inline constexpr char VERSIONS[] = "versions";

/// The player has had the coins that everybody starts with.
inline bool WasPlayerGetDefaultCoins() { return CustomPlayerPrefs::GetBool(DEFAULT_COINS_KEY); }
inline void SetPlayerGotDefaultCoins() { CustomPlayerPrefs::SetBool(DEFAULT_COINS_KEY, true); }
/// The versions of the game that ran on this device.
inline std::string Versions() { return CustomPlayerPrefs::GetString(VERSIONS); }
inline void SetVersions(const std::string& versions) { CustomPlayerPrefs::SetString(VERSIONS, versions); }
} // namespace GlobalSavings

} // namespace Game::Savings
