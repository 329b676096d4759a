/*
 * Writes a spawn point as a record with both fields, and reads either that or a bare array.
 */
#include "level-content/templates/LevelPlace.h"

#include "engine/data/RecordWriting.h"

using View::Level::LevelPlace;
using View::Level::SpawnPoint;

namespace Engine {

// The cast picks the codec of the base; without it this method would call itself.
Json RecordCodec<SpawnPoint>::Write(const SpawnPoint& point) {
    return ToJson(static_cast<const LevelPlace&>(point));
}

void RecordCodec<SpawnPoint>::Read(const Json& json, SpawnPoint& point, RecordReading& reading) {
    // [4, 0, -4] sets the position alone and leaves the rotation as it was.
    if (json.is_array())
        FromJson(json, point.position, reading);
    else
        FromJson(json, static_cast<LevelPlace&>(point), reading);
}

} // namespace Engine
