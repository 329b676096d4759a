/*
 * Turns a delivered JSON text into camera overrides, and falls back to the defaults where it can't
 * be used. Parse reads the text, fills the record and then checks the field of view; problems go
 * to the log, not to the caller.
 */
#include "presentation/level/CameraOverrides.h"

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "publisher-sdk/native/GameRecords.h"

GAME_RECORD(camera_overrides, View::Level::CameraRemote::CameraOverrides)

namespace View::Level::CameraRemote {

CameraOverrides CameraOverrides::Parse(const std::string& text) {
    CameraOverrides overrides;
    if (text.empty()) return overrides;
    std::string fault;
    const Json json = ParseJson(text, fault);
    if (json.is_discarded() || !json.is_object()) {
        Log::Error("camera_overrides: " + fault);
        return overrides;
    }
    RecordReading reading;
    FromJson(json, overrides, reading);
    for (const std::string& problem : reading.problems) Log::Error("camera_overrides: " + problem);
    // One bad member discards the whole record, also what was read well.
    if (!reading.problems.empty()) return {};
    const float fov = overrides.overrideFOV.value;
    // Negated, so that NaN fails as well; 10 and 120 themselves pass. The angles and the width
    // flag stay in force.
    if (overrides.overrideFOV.shouldOverride && !(fov >= 10 && fov <= 120)) {
        Log::Error("camera_overrides: the field of view must lie between 10 and 120 degrees");
        overrides.overrideFOV.shouldOverride = false;
    }
    return overrides;
}

} // namespace View::Level::CameraRemote
