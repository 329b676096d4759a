/*
 * Loads the authored level view record, or gives the members' defaults when loading yields
 * nothing.
 */
#include "presentation/level/LevelViewConfig.h"

#include "engine/scene/RecordFile.h"

namespace View::Level {

LevelViewConfig LevelViewConfig::Load() {
    const auto loaded = LoadRecord<LevelViewConfig>("level view", "config/level_view");
    return loaded ? *loaded : LevelViewConfig();
}

} // namespace View::Level
