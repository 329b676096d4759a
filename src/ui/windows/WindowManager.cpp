#include "ui/windows/WindowManager.h"

#include "engine/scene/RecordFile.h"

namespace QorCommon {

static WindowManagerConfig LoadConfig() {
    const auto config = LoadRecord<WindowManagerConfig>("list of windows", "windows");
    return config ? *config : WindowManagerConfig();
}

WindowManager::WindowManager(World& world) : WindowManager(world, LoadConfig()) {}

} // namespace QorCommon
