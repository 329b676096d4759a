/*
 * Loads the pictures of a life from their record, or gives a default configuration when nothing
 * could be loaded.
 */
#include "app/config/LivesViewConfig.h"

#include "engine/scene/RecordFile.h"

namespace VortaConfigs::Lives {

LivesViewConfig LivesViewConfig::Load() {
    const auto loaded = LoadRecord<LivesViewConfig>("lives pictures", "config/lives_view_config");
    return loaded ? *loaded : LivesViewConfig();
}

} // namespace VortaConfigs::Lives
