/*
 * Gives names and defaults to a few shared settings and reads and writes them through
 * `CustomPlayerPrefs`. Nothing is cached here: a getter asks the store each time. While saving is
 * disabled there, the setters change nothing.
 */
#pragma once

#include "foundation/prefs/CustomPlayerPrefs.h"

namespace QorCommon {

namespace CommonKeys {
// Values are stored under these texts; after a change of one, its setting is no longer found and
// falls back to the default.
inline constexpr char IS_HAPTIC_ENABLED[] = "is_haptic_enabled";
inline constexpr char IS_SOUND_ENABLED[] = "is_sound_enabled";
inline constexpr char IS_MUSIC_ENABLED[] = "is_music_enabled";
inline constexpr char ADDED_DATE_TIME_KEY[] = "added_date_time_key";
inline constexpr char IS_NEED_SHOW_FPS_TEXT[] = "is_need_show_fps_text";
} // namespace CommonKeys

/// The few settings that the whole house shares.
namespace CommonPlayerPrefs {
// The switches count as on until something else is stored, so a player who never touched them has
// them on.
inline bool IsHapticEnabled() { return CustomPlayerPrefs::GetBool(CommonKeys::IS_HAPTIC_ENABLED, true); }
inline bool IsSoundEnabled() { return CustomPlayerPrefs::GetBool(CommonKeys::IS_SOUND_ENABLED, true); }
inline bool IsMusicEnabled() { return CustomPlayerPrefs::GetBool(CommonKeys::IS_MUSIC_ENABLED, true); }
inline bool IsNeedShowFps() { return CustomPlayerPrefs::GetBool(CommonKeys::IS_NEED_SHOW_FPS_TEXT, true); }
/// How far the house clock was moved.
inline double AddedDateTimeSeconds() { return CustomPlayerPrefs::GetDouble(CommonKeys::ADDED_DATE_TIME_KEY); }

inline void SetHapticEnabled(bool value) { CustomPlayerPrefs::SetBool(CommonKeys::IS_HAPTIC_ENABLED, value); }
inline void SetSoundEnabled(bool value) { CustomPlayerPrefs::SetBool(CommonKeys::IS_SOUND_ENABLED, value); }
inline void SetMusicEnabled(bool value) { CustomPlayerPrefs::SetBool(CommonKeys::IS_MUSIC_ENABLED, value); }
inline void SetNeedShowFps(bool value) {
    CustomPlayerPrefs::SetBool(CommonKeys::IS_NEED_SHOW_FPS_TEXT, value);
}
// A double, because a float can't hold every whole second beyond 16,777,216, which is about 194
// days.
inline void SetAddedDateTimeSeconds(double value) {
    CustomPlayerPrefs::SetDouble(CommonKeys::ADDED_DATE_TIME_KEY, value);
}
} // namespace CommonPlayerPrefs

} // namespace QorCommon
